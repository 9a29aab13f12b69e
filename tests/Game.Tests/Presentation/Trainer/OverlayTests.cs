/*
 * Checks how overlay textures are merged into one picture on a material. The constructor gives the
 * material a main texture of 2 by 1 pixels and adds a receiver that targets it. Tests add or
 * remove overlays, step a few frames because merging does not happen within the call, and read the
 * corner pixel through Merged.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class OverlayTests : GameTest
{
    private readonly Material _material = new("Toon");
    private readonly ReceiveOverlayTextures _receiver;

    public OverlayTests()
    {
        _material.Set("_MainTex", new Texture("Main", new Picture(2, 1)));
        _receiver = Scenes.Add(new SceneObject()).Add(new ReceiveOverlayTextures { targetMaterial = _material });
    }

    private Color32 Merged => _material.GetTexture("OverlayTexture")!.GetPicture()[0, 0];

    [Fact]
    public void OverlaysMergeByLayerAndOneOfAnotherShapeIsLeftOut()
    {
        _receiver.AddOverlayTexture(Overlay(2, new(0, 0, 255, 51)));
        _receiver.AddOverlayTexture(Overlay(1, new(255, 0, 0)));
        _receiver.AddOverlayTexture(Overlay(3, new(0, 255, 0), width: 1, height: 2));
        Step(5);

        // Layer 1 lies under layer 2 although it came later. Blue at alpha 51 covers a fifth: red
        // 255 × 0.8 = 204, blue 255 × 0.2 = 51, alpha 255 × 0.8 + 51 × 0.2 = 214. The overlay of 1
        // by 2 pixels adds no green.
        Assert.Equal(new Color32(204, 0, 51, 214), Merged);
    }

    [Fact]
    public void AHiddenReceiverMergesWhenShownAndTheLastRemovalEndsTheBlend()
    {
        var red = Overlay(0, new(255, 0, 0));
        _receiver.Object.Active = false;
        _receiver.AddOverlayTexture(red);
        _receiver.Object.Active = true;
        Step(3);
        Assert.Equal(new Color32(255, 0, 0), Merged);
        Assert.Equal(1, _material.GetFloat("BlendFactor"));

        _receiver.RemoveOverlayTexture(red);
        // No step in between: the blend ends with the removal itself.
        Assert.Equal(0, _material.GetFloat("BlendFactor"));
    }

    [Fact]
    public void AddingTwiceAndRemovingWhatIsNotThereOnlyComplain()
    {
        var faint = Overlay(0, new(0, 0, 255, 51));
        _receiver.RemoveOverlayTexture(faint);
        _receiver.AddOverlayTexture(faint);
        _receiver.AddOverlayTexture(faint);
        Step(3);

        // One layer gives blue 255 × 0.2 = 51; a second one on top would have raised it to about
        // 92.
        Assert.Equal(new Color32(0, 0, 51, 10), Merged);
        Assert.Equal(
            [
                "Error: [ReceiveOverlayTextures] - texture Overlay couldn't be found",
                "Warning: [ReceiveOverlayTextures] - texture Overlay is already applied",
            ],
            Logged);
    }

    private static OverlayTextureData Overlay(int layer, Color32 color, int width = 2, int height = 1) =>
        new() { layer = layer, texture = new("Overlay", new Picture(width, height) { [0, 0] = color }) };
}
