/*
 * Draws a white quad into a small target with no window open and checks that the copy has the
 * target's size and only zero pixels, although the clear colour is white too.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class RenderTargetTests
{
    [Fact]
    public void WithoutAWindowItStaysBlank()
    {
        var list = new DrawList();
        var square = new Mesh();
        square.AddQuad(Rect.Unit, Rect.Unit, Color32.White);
        list.Begin(View.Flat(Rect.Unit));
        list.Draw(square, null, Matrix4x4.Identity, Color32.White);
        using var target = new RenderTarget("Portrait", 3, 2);

        target.Draw(list, Color.White);
        var copy = target.Copy("Copy");

        Assert.Equal((3, 2), (copy.Width, copy.Height));
        Assert.All(copy.GetPicture().Pixels, value => Assert.Equal(0, value));
        copy.Destroy();
    }
}
