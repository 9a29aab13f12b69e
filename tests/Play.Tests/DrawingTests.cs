/*
 * Draws small pictures into an off-screen target and checks the pixels read back. Draw runs a
 * test's drawing on the shared hidden window, between the start of the list and its rendering, and
 * returns the picture; DrawSquare adds one textured square to that list. The view spans 0 to 1
 * both ways unless a test sets another, so in a target of n pixels one pixel is 1 / n wide. The
 * list and the mesh are reused within a test.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;

namespace MonsterFive.Play.Tests;

public sealed class DrawingTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    private static readonly Color32 Red = new(255, 0, 0);
    private static readonly Color32 Blue = new(0, 0, 255);

    private readonly DrawList _list = new();
    /// <summary>
    /// Refilled for each square, so tests that draw several also need DrawList.Draw to take in the
    /// vertices at once.
    /// </summary>
    private readonly Mesh _square = new();

    [Fact]
    public void WhatIsDrawnAndReadBackIsThePictureItself()
    {
        // The half transparent pixel must come back with its full 200 and 100, not with values
        // darkened by its alpha.
        var picture = new Picture(2, 2) { [0, 0] = Red, [1, 0] = new(0, 200, 100, 128), [0, 1] = Blue, [1, 1] = new(0, 0, 0, 0) };

        var drawn = Draw(2, 2, Color.Clear, () => DrawSquare(Rect.Unit, new Texture("Picture", picture)));

        AssertNear(picture, drawn);
        AssertNear(picture, Picture.Decode(drawn.ToPng())!);
    }

    [Fact]
    public void PicturesThatOverflowIntoAReservedPageStayThemselves()
    {
        const int MoreThanTwoPages = 110;
        // The target is 110 pixels wide, so each picture covers exactly one pixel.
        const float Width = 1f / MoreThanTwoPages;
        window.Run(Texture.ReserveSharedPage);
        var expected = new Picture(MoreThanTwoPages, 1);
        var textures = new Texture[MoreThanTwoPages];
        for (var i = 0; i < textures.Length; i++)
        {
            // Red grows by 2, up to 218, and green alternates between 0 and 255. Neighbours thus
            // differ in green and others by at least 4 in red, more than AssertNear forgives, so a
            // mixed-up picture is noticed.
            expected[i, 0] = new((byte)(2 * i), (byte)(i % 2 * 255), 0);
            var picture = new Picture(256, 256);
            MemoryMarshal.Cast<byte, Color32>(picture.Pixels.AsSpan()).Fill(expected[i, 0]);
            textures[i] = new("Small", picture);
        }

        var drawn = Draw(textures.Length, 1, Color.Clear, () =>
        {
            for (var i = 0; i < textures.Length; i++)
                DrawSquare(new(i * Width, 0, Width, 1), textures[i]);
        });

        AssertNear(expected, drawn);
    }

    [Fact]
    public void HalfTransparentPicturesCoverHalf()
    {
        var half = new Picture(1, 1) { [0, 0] = new(255, 255, 255, 128) };

        var drawn = Draw(1, 1, Color.Black, () => DrawSquare(Rect.Unit, new Texture("Half", half)));

        // White at alpha 128 over black gives 255 * 128 / 255 = 128.
        AssertNear(new Picture(1, 1) { [0, 0] = new(128, 128, 128) }, drawn);
    }

    /// <summary>
    /// A third of a turn moves red to pure green or blue. Half a turn gives 00AAAA, not cyan, which
    /// fits a rotation about the grey axis: red becomes (-1/3, 2/3, 2/3), the negative part is cut
    /// to 0, and 2/3 of 255 is 170, or AA.
    /// </summary>
    [Theory]
    [InlineData(1 / 3f, "#00FF00FF")]
    [InlineData(-1 / 3f, "#0000FFFF")]
    [InlineData(0.5f, "#00AAAAFF")]
    public void PicturesAndPlainColoursShiftTheirHueAlike(float turns, string expected)
    {
        var hue = new Material("Hue");
        hue.Set("_Hue", turns);

        var drawn = Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, Plain(Red), hue));

        AssertNear(new Picture(1, 1) { [0, 0] = Color.Hex(expected[1..]) }, drawn);
        Assert.Equal(expected, ((Color)Red).ShiftHue(turns).ToHex());
    }

    [Fact]
    public void MaskCountsWhereItsAlphaIsZero()
    {
        var monster = new Material("Monster");
        // The mask's red is 255 at alpha 0. White turns into _color1 only if that red survives
        // loading and drawing without being multiplied by the alpha.
        monster.Set("_colorMaskTexture", new Texture("Mask", new Picture(1, 1) { [0, 0] = new(255, 0, 0, 0) }, isMask: true));
        monster.Set("_color1", Color.Hex("FF0000"));

        var drawn = Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, Plain(Color32.White), monster));

        AssertNear(new Picture(1, 1) { [0, 0] = Red }, drawn);
    }

    [Fact]
    public void ClosedEyesLieAtTheirPlaceInTheMonstersColours()
    {
        var eyes = new Picture(4, 1) { [1, 0] = Color32.White };
        var mask = new Picture(4, 1) { [1, 0] = new(255, 0, 0, 0) };
        var monster = new Material("Monster");
        monster.Set("_color1", Color.Hex("FF0000"));
        monster.Set("_closedEyesTexture", new Texture("Eyes", eyes));
        monster.Set("_closedEyesMaskTexture", new Texture("Mask", mask, isMask: true));
        // A shift of 0.25 across 4 pixels is one pixel, so the white eye at 1 appears at 2,
        // coloured red by the mask that moves along with it.
        monster.Set("_closedEyesPlace", new Vector4(0.25f, 0, 1, 1));

        var drawn = Draw(4, 1, Color.Clear, () => DrawSquare(Rect.Unit, Plain(Blue, 4), monster));

        AssertNear(new Picture(4, 1) { [0, 0] = Blue, [1, 0] = Blue, [2, 0] = Red, [3, 0] = Blue }, drawn);
    }

    [Theory]
    [InlineData("Sprite")]
    [InlineData("Monster")]
    public void FlashLeavesOnlyTheShape(string shader)
    {
        var half = new Picture(1, 1) { [0, 0] = new(200, 0, 0, 128) };

        var drawn = Draw(1, 1, Color.Clear, () =>
        {
            _square.Clear();
            _square.AddQuad(Rect.Unit, Rect.Unit, Color32.White);
            // Set between AddQuad and Draw, which is why DrawSquare is not used here. The ref
            // makes the change reach the mesh's own vertices. The flash turns the colour white but
            // keeps alpha 128.
            foreach (ref var vertex in _square.Vertices)
                vertex.Uv2 = new(0, 1);
            _list.Draw(_square, new Texture("Half", half), Matrix4x4.Identity, Color32.White, new Material(shader));
        });

        AssertNear(new Picture(1, 1) { [0, 0] = new(255, 255, 255, 128) }, drawn);
    }

    [Fact]
    public void SmallPicturesOnOnePageKeepTheirEdges()
    {
        var textures = Enumerable.Range(0, 40).Select(i => Plain(i % 2 == 0 ? Red : Blue, 20)).ToArray();

        var drawn = Draw(40, 1, Color.Clear, () =>
        {
            for (var i = 0; i < textures.Length; i++)
                DrawSquare(new(i / 40f, 0, 1 / 40f, 1), textures[i]);
        });

        // One batch shows that the 40 textures share a page. Each 20 pixel picture shrinks to one
        // pixel, so an exact colour means that no neighbour on the page has bled in.
        Assert.Equal(1, _list.BatchCount);
        for (var i = 0; i < textures.Length; i++)
            Assert.Equal(i % 2 == 0 ? Red : Blue, drawn[i, 0]);
    }

    [Fact]
    public void ListsMayHoldMoreThanIndicesCount()
    {
        var red = Plain(Red);
        var blue = Plain(Blue);

        var drawn = Draw(2, 1, Color.Clear, () =>
        {
            // 20,000 squares have 80,000 corners, more than the 65,536 a 16-bit index can reach.
            // The blue square comes after them, so it would go missing if indices wrapped.
            for (var i = 0; i < 20000; i++)
                DrawSquare(new(0, 0, 0.5f, 1), red);
            DrawSquare(new(0.5f, 0, 0.5f, 1), blue);
        });

        Assert.Equal((Red, Blue), (drawn[0, 0], drawn[1, 0]));
    }

    /// <summary>
    /// The clip spans pixels 4 to 15. With radius 6 the corner's circle is centred on (10, 10):
    /// pixel (4, 4) lies about 7.8 away and is cut, while (10, 4) lies about 5.5 away and stays.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 5, true)]
    [InlineData(0, 2, 5, false)]
    [InlineData(0, 4, 4, true)]
    [InlineData(6, 4, 4, false)]
    [InlineData(6, 10, 4, true)]
    public void ClippingCutsAreasAndCorners(float radius, int x, int y, bool isDrawn)
    {
        var drawn = Draw(20, 20, Color.Clear, () =>
        {
            _list.PushClip(new(0.2f, 0.2f, 0.6f, 0.6f), radius / 20);
            DrawSquare(Rect.Unit, null);
            _list.PopClip();
        });

        Assert.Equal(isDrawn, drawn[x, y].A > 127);
    }

    [Fact]
    public void SpaceIsLeftHandedAndNearThingsHideFarOnes()
    {
        var camera = View.Camera(new(0, 0, -5), Vector3.UnitZ, Vector3.UnitY, 60, 1);

        var drawn = Draw(20, 20, Color.Clear, () =>
        {
            _list.SetView(camera);
            _list.Depth = DepthUse.TestAndWrite;
            DrawSquare(new(0, 0, 9, 9), Plain(Red), z: 0);
            // Drawn later but farther away, so it must not cover the red square. Red fills the
            // part where x and y are positive, which has to be at the right and at high y in the
            // picture.
            DrawSquare(new(-9, -9, 18, 18), Plain(Blue), z: 3);
        });

        Assert.Equal((Red, Blue, Blue), (drawn[15, 15], drawn[5, 15], drawn[15, 5]));
    }

    [Fact]
    public void DamagedShaderStillShowsThePicture()
    {
        var texture = Plain(Red);
        using var log = new LogRecorder();

        var drawn = Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, texture, new Material("NoSuchShader")));

        Assert.Equal(Red, drawn[0, 0]);
        Assert.Single(log.Lines);
    }

    [Fact]
    public void DestroyedTextureDrawsNothing()
    {
        var texture = Plain(Red, 300);
        // Draws the texture once while it is alive, so that the next drawing destroys one already
        // in use, after it was queued and before the list is rendered.
        Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, texture));

        var drawn = Draw(1, 1, Color.Clear, () =>
        {
            DrawSquare(Rect.Unit, texture);
            texture.Destroy();
        });

        Assert.Equal(0, drawn[0, 0].A);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(300)]
    public void PicturesOutliveTheirWindow(int side)
    {
        var texture = Plain(Red, side);
        Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, texture));
        window.Run(() =>
        {
            // The texture has been drawn in the old window and must be usable in the new one
            // without being made again.
            Window.Close();
            Window.Open("Test", isHidden: true);
        });

        Assert.Equal(Red, Draw(1, 1, Color.Clear, () => DrawSquare(Rect.Unit, texture))[0, 0]);
    }

    private static Texture Plain(Color32 color, int side = 1)
    {
        var picture = new Picture(side, side);
        for (var i = 0; i < side * side; i++)
            picture[i % side, i / side] = color;
        return new("Plain", picture);
    }

    private static void AssertNear(Picture expected, Picture actual)
    {
        Assert.Equal(expected.Pixels.Length, actual.Pixels.Length);
        // The subtraction is done in int, so the bounds around 0 and 255 don't wrap.
        for (var i = 0; i < expected.Pixels.Length; i++)
            Assert.InRange(actual.Pixels[i], expected.Pixels[i] - 2, expected.Pixels[i] + 2);
    }

    private Picture Draw(int width, int height, Color ground, Action draw)
    {
        Picture? drawn = null;
        window.Run(() =>
        {
            using var target = new RenderTarget("Test", width, height);
            _list.Begin(View.Flat(Rect.Unit));
            draw();
            target.Draw(_list, ground);
            // Must be read before the target is disposed at the end of this block.
            drawn = target.Texture.GetPicture();
        });
        return drawn!;
    }

    private void DrawSquare(Rect place, Texture? texture, Material? material = null, float z = 0)
    {
        _square.Clear();
        _square.AddQuad(place, Rect.Unit, Color32.White);
        _list.Draw(_square, texture, Matrix4x4.CreateTranslation(0, 0, z), Color32.White, material);
    }
}
