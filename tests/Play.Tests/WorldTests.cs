/*
 * Renders small scenes into targets and compares their pixels, to test cameras, materials,
 * effects, overlays and the reloading of textures. A test builds a scene, steps the frame by hand
 * and reads the target's picture, often through a local function that does both. The scenes are
 * global and the window is shared by the class, so a test ends by destroying its root. Most scenes
 * show the red square from Show, in front of a camera at the origin that looks along positive z.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class WorldTests(HiddenWindow window) : IClassFixture<HiddenWindow>
{
    private static readonly Color32 Red = new(255, 0, 0);
    private static readonly Color32 Black = new(0, 0, 0);
    private static readonly Color32 Green = new(0, 255, 0);
    private static readonly Color32 Blue = new(0, 0, 255);

    [Fact]
    public void PreviewShowsItsLayerOnTransparentGroundWhereverItIsSentTo() => window.Run(() =>
    {
        var first = new RenderTarget("First", 20, 20);
        var second = new RenderTarget("Second", 20, 20);
        // The mask 1 << 3 lets the camera see layer 3 only, so the square on layer 0 must stay
        // invisible. At a field of view of 90 degrees and depth 2 the camera sees from -2 to 2.
        // The square around (1, 1) covers 0 to 2, which is pixels 10 to 20 of 20, with (15, 15) in
        // the middle.
        var camera = new Camera { FieldOfView = 90, Layers = 1 << 3, Target = first };
        var root = Scenes.Add(new SceneObject
        {
            Children = [new SceneObject { Components = [camera] }, Show(new(1, 1, 2), layer: 3), Show(new(-1, 1, 2), layer: 0)],
        });

        Frame.Step(0.01);
        AssertCorners(first, (15, 15), Red);

        // Half a turn of the camera moves the square to the opposite corner, around (5, 5). The
        // first target must keep its former picture, since nothing draws to it any more.
        camera.Target = second;
        camera.Object.LocalRotation = MathX.AngleAxis(180, Vector3.UnitZ);
        Frame.Step(0.01);
        AssertCorners(first, (15, 15), Red);
        AssertCorners(second, (5, 5), Red);
        root.Destroy();
    });

    [Fact]
    public void OverrideWinsOverTheMaterialUntilItIsRemoved() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 20, 20);
        var square = Show(new(1, 1, 2), layer: 0);
        var renderer = square.Get<SpriteRenderer>()!;
        renderer.Material = new("Effect");
        // The override tints the red square black. With a new, empty set the material's own value
        // must count again in the next frame.
        renderer.Overrides.Set("_TintColor", Color.Black);
        var root = Scenes.Add(new SceneObject
        {
            Children = [new SceneObject { Components = [new Camera { FieldOfView = 90, Target = target }] }, square],
        });

        Frame.Step(0.01);
        AssertCorners(target, (15, 15), Black);
        renderer.Overrides = new();
        Frame.Step(0.01);
        AssertCorners(target, (15, 15), Red);
        root.Destroy();
    });

    [Fact]
    public void DistortionMovesThePictureByItsBlend() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 400, 400);
        // The effect is switched off at first, which gives the picture to compare with. A blend of
        // 1 must change it, and a blend of 0 must give the same bytes as no effect.
        var distortion = new DistortRenderer { Enabled = false };
        var camera = new SceneObject { Components = [new Camera { FieldOfView = 90, Target = target }, distortion] };
        var root = Scenes.Add(new SceneObject { Children = [camera, Show(new(1, 1, 2), layer: 0)] });
        var plain = Photograph();

        distortion.Enabled = true;
        distortion.Settings.blend = 1;
        Assert.NotEqual(plain, Photograph());
        distortion.Settings.blend = 0;
        Assert.Equal(plain, Photograph());
        root.Destroy();

        byte[] Photograph()
        {
            Frame.Step(0.01);
            return target.Texture.GetPicture().Pixels;
        }
    });

    [Fact]
    public void EachPicturePassesThroughTheMaterialOfNow() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 20, 20);
        // Both components share one material that turns the hue by a third, from red to green.
        // Applied one after the other they would make two thirds, which is blue, so green shows
        // that the turn counts once.
        var lasting = new RenderToMaterial { mat = ShiftHue(1 / 3f) };
        var passing = new RenderToMaterial { mat = lasting.mat };
        var camera = new SceneObject { Components = [new Camera { FieldOfView = 90, Target = target }, lasting, passing] };
        var root = Scenes.Add(new SceneObject { Children = [camera, Show(new(1, 1, 2), layer: 0)] });
        AssertSeen(Green);
        passing.Enabled = false;
        AssertSeen(Green);
        // Two thirds of a turn lead from red to blue. The material is exchanged between two
        // frames, so one remembered from earlier would still give green.
        lasting.mat = ShiftHue(2 / 3f);
        AssertSeen(Blue);
        lasting.Enabled = false;
        AssertSeen(Red);
        root.Destroy();

        void AssertSeen(Color32 color)
        {
            Frame.Step(0.01);
            AssertCorners(target, (15, 15), color);
        }

        static Material ShiftHue(float turns)
        {
            var material = new Material("Hue");
            material.Set("_Hue", turns);
            return material;
        }
    });

    [Fact]
    public void HotAirMovesOnlyWhatTheBackdropShowsAboveTheHorizon() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 400, 200);
        // Single throws unless exactly one theme has heat, so a second hot theme would need
        // another choice here.
        var place = Arena.BuildPlace(ArenaTheme.All.Single(theme => theme.Heat > 0));
        // Other moving parts of the place could change the picture too, so only the backdrop stays
        // active.
        foreach (var part in place.Children)
            part.Active = part.Name == "Backdrop";
        var camera = new SceneObject { LocalPosition = new(0, 3.3f, 0), Components = [new Camera { FieldOfView = 34, Target = target }] };
        var root = Scenes.Add(new SceneObject { Children = [camera, place] });

        // The two pictures are 0.3 seconds apart. The camera looks level, so the horizon lies in
        // the middle of the 200 rows: rows 0 to 99 below it must be equal, and rows 100 to 199
        // must differ.
        var before = Photograph();
        var after = Photograph();
        Assert.Equal(GetRows(before, 0, 100), GetRows(after, 0, 100));
        Assert.NotEqual(GetRows(before, 100, 200), GetRows(after, 100, 200));
        root.Destroy();

        Picture Photograph()
        {
            Frame.Step(0.3);
            return target.Texture.GetPicture();
        }

        // A pixel takes four bytes and the end is exclusive. At a width of 400, rows 0 to 100 are
        // the first 160,000 bytes.
        static byte[] GetRows(Picture picture, int from, int to) => picture.Pixels[(from * picture.Width * 4)..(to * picture.Width * 4)];
    });

    [Fact]
    public void AnUnloadedPictureIsReadAgainOnlyOnceItHasLeftTheScreen() => window.Run(() =>
    {
        using var folder = new ScratchFolder();
        var file = Path.Combine(folder.Path, "picture.png");
        Save(Red);
        var texture = Texture.FromFile(file);
        var target = new RenderTarget("Target", 1, 1);
        var square = new SceneObject { LocalPosition = new(0, 0, 2), Components = [new SpriteRenderer { Sprite = new("Large", texture) }] };
        var root = Scenes.Add(new SceneObject { Children = [new SceneObject { Components = [new Camera { Target = target }] }, square] });
        Assert.Equal(Red, Photograph());

        // The file now holds another colour, which tells a texture that was read again from one
        // that was kept. While the square is on the screen, red must stay.
        Save(Black);
        texture.Unload();
        for (var frame = 0; frame < 3; frame++)
            Assert.Equal(Red, Photograph());

        square.Active = false;
        // These pictures are taken only for their frames, in which nothing shows the texture.
        // After that it may be let go, and the next use reads the black file.
        Photograph();
        Photograph();
        square.Active = true;
        Assert.Equal(Black, Photograph());
        root.Destroy();

        // A smaller one would share its memory.
        void Save(Color32 color)
        {
            var picture = new Picture(300, 300);
            // Views the bytes as whole pixels and fills them in place, without a copy.
            MemoryMarshal.Cast<byte, Color32>(picture.Pixels.AsSpan()).Fill(color);
            File.WriteAllBytes(file, picture.ToPng());
        }

        Color32 Photograph()
        {
            Frame.Step(0.01);
            return target.Texture.GetPicture()[0, 0];
        }
    });

    [Fact]
    public void APictureThatIsShownCanChange() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 1, 1);
        var square = Show(new(0, 0, 2), layer: 0);
        var root = Scenes.Add(new SceneObject { Children = [new SceneObject { Components = [new Camera { Target = target }] }, square] });
        var texture = square.Get<SpriteRenderer>()!.Sprite!.Texture;

        // The first frame shows the texture unchanged, so that the loop tests changes to one
        // already in use. Two colours follow, because a single change wouldn't show that it works
        // repeatedly.
        Frame.Step(0.01);
        foreach (var color in new[] { Blue, Black })
        {
            texture.GetPicture()[0, 0] = color;
            texture.ShowChanges();
            Frame.Step(0.01);
            Assert.Equal(color, target.Texture.GetPicture()[0, 0]);
        }
        root.Destroy();
    });

    [Fact]
    public void OverlaysThatComeAndGoShowAtOnce() => window.Run(() =>
    {
        var target = new RenderTarget("Target", 1, 1);
        var square = Show(new(0, 0, 2), layer: 0);
        var renderer = square.Get<SpriteRenderer>()!;
        renderer.Material = new("Toon");
        renderer.Material.Set("_MainTex", renderer.Sprite!.Texture);
        // The receiver works on the very material that the renderer uses, so its overlays appear
        // on the square.
        var receiver = square.Add(new ReceiveOverlayTextures { targetMaterial = renderer.Material });
        var root = Scenes.Add(new SceneObject { Children = [new SceneObject { Components = [new Camera { Target = target }] }, square] });
        // Blue has the higher layer and must cover black. Once blue is removed, black must come to
        // light again, not the red below both.
        var black = Overlay(1, Black);
        var blue = Overlay(2, Blue);

        Assert.Equal(Red, Photograph());
        receiver.AddOverlayTexture(black);
        Assert.Equal(Black, Photograph());
        receiver.AddOverlayTexture(blue);
        Assert.Equal(Blue, Photograph());
        receiver.RemoveOverlayTexture(blue);
        Assert.Equal(Black, Photograph());
        root.Destroy();

        Color32 Photograph()
        {
            // An overlay has four frames to appear or vanish before the pixel is read.
            for (var frame = 0; frame < 4; frame++)
                Frame.Step(0.01);
            return target.Texture.GetPicture()[0, 0];
        }

        static OverlayTextureData Overlay(int layer, Color32 color) =>
            new() { layer = layer, texture = new("Overlay", new Picture(1, 1) { [0, 0] = color }) };
    });

    /// <summary>A red square that fills a quarter of what the cameras here see.</summary>
    private static SceneObject Show(Vector3 place, int layer) => new()
    {
        LocalPosition = place, LocalScale = new(200), Layer = layer,
        Components = [new SpriteRenderer { Sprite = new("Red", new("Red", new Picture(1, 1) { [0, 0] = Red })) }],
    };

    /// <summary>One corner has the colour, and the others are transparent.</summary>
    private static void AssertCorners(RenderTarget target, (int X, int Y) filled, Color32 color)
    {
        var picture = target.Texture.GetPicture();
        // The filled corner must be one of these four points, or its colour would not be compared
        // at all. The default colour is zero in its alpha too, hence transparent.
        foreach (var (x, y) in new[] { (5, 5), (15, 5), (5, 15), (15, 15) })
            Assert.Equal((x, y) == filled ? color : default, picture[x, y]);
    }
}
