/*
 * Tests in which order sprites reach the draw list and which are left out. Show makes a sprite
 * whose red value is its mark, Draw runs a frame and lets the world fill _list, and GetDrawn reads
 * the marks back in drawing order. Sprites below a canvas go through Canvases.Draw instead.
 */
namespace MonsterFive.Engine.Tests.World;

/// <summary>Every sprite has a colour of its own, so that the list's vertices tell what was drawn, and when.</summary>
public class DrawingOrderTests : SceneTest
{
    private readonly Camera _camera = new();
    private readonly DrawList _list = new();
    private readonly Sprite _sprite = new("White", new("White", new Picture(1, 1)));

    public DrawingOrderTests() => Scenes.Add(new SceneObject("Camera") { Components = [_camera] });

    /// <summary>
    /// Sprite 6 uses no depth and comes first although it is nearest; 4 writes depth and follows.
    /// The rest go from far to near: z = 9, 7, 5. Sprites 3 and 2 share z = 9, where order -3 goes
    /// before 3.
    /// </summary>
    [Fact]
    public void SceneryThenSolidThenFarToNearThenByOrder()
    {
        Scenes.Add(Show(1, z: 5));
        Scenes.Add(Show(2, z: 9, order: 3));
        Scenes.Add(Show(3, z: 9, order: -3));
        Scenes.Add(Show(4, z: 2, depth: DepthUse.TestAndWrite));
        Scenes.Add(Show(5, z: 7));
        Scenes.Add(Show(6, z: 1, depth: DepthUse.None));
        Assert.Equal([6, 4, 3, 2, 5, 1], Draw());
    }

    /// <summary>
    /// By distance sprite 2 would come before 1, being farther away. The group is sorted as one
    /// thing at 5 - 1 = 4 because of its Lead, which is nearer than 4.5, so sprite 3 is drawn
    /// before both.
    /// </summary>
    [Fact]
    public void InAGroupOnlyTheOrderCounts()
    {
        Scenes.Add(new SceneObject
        {
            Position = new(0, 0, 5),
            Components = [new SortingGroup { Lead = 1 }],
            Children = [Show(1, z: -1, order: -1), Show(2, z: 1)],
        });
        Scenes.Add(Show(3, z: 4.5f));
        Assert.Equal([3, 1, 2], Draw());
    }

    [Fact]
    public void HiddenOnesAndOtherLayersAreLeftOutButKeepTheirBounds()
    {
        var hidden = Show(1, z: 5);
        var off = Show(2, z: 5);
        hidden.Active = false;
        off.Components[0].Enabled = false;
        Scenes.Add(hidden);
        Scenes.Add(off);
        var preview = Scenes.Add(Show(3, z: 5));
        preview.Layer = 4;
        // Layers is a mask with one bit for a layer. This one leaves out layer 4, the next lets in
        // nothing else.
        _camera.Layers = ~(1 << 4);
        Assert.Empty(Draw());
        _camera.Layers = 1 << 4;
        Assert.Equal([3], Draw());
        Assert.Equal(new Bounds(new(0, 0, 5), new(0.01f, 0.01f, 0)), hidden.Get<SpriteRenderer>()!.Bounds);
    }

    [Fact]
    public void BelowACanvasSpritesAreDrawnWithItInTreeOrder()
    {
        Scenes.Add(new UIObject("Canvas", Place.Centre(100, 100))
        {
            Components = [new Canvas()],
            Children = [new SceneObject { Children = [Show(1, z: 0)] }, Show(2, z: 9)],
        });
        // The world's own pass must skip these sprites, or they would be drawn twice.
        Assert.Empty(Draw());
        _list.Begin(View.Canvas);
        Canvases.Draw(_list);
        // Sprite 1 sits one level deeper but in the first child. Its z of 0 against 9 has no say.
        Assert.Equal([1, 2], GetDrawn());
    }

    private SceneObject Show(byte mark, float z, int order = 0, DepthUse depth = DepthUse.Test) => new()
    {
        Position = new(0, 0, z),
        Components = [new SpriteRenderer { Sprite = _sprite, Color = new Color32(mark, 0, 0), Order = order, Depth = depth }],
    };

    private IEnumerable<int> Draw()
    {
        // The frame comes first so that the scene's latest changes are in place when it is drawn.
        Step();
        _list.Begin(View.Canvas);
        // Engine has to be named here, since World alone would mean the namespace of these tests.
        Engine.World.Draw(_list, _camera);
        return GetDrawn();
    }

    /// <summary>
    /// A sprite takes four vertices of one colour, so the first corner of each four is enough.
    /// </summary>
    private int[] GetDrawn() => [.. _list.Vertices.ToArray().Chunk(4).Select(corners => (int)corners[0].Color.R)];
}
