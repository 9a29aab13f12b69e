/*
 * Shows the engine's ways of drawing an image or a box, one captioned sample per field. Show
 * builds a field with its caption and sample, Fill adds a moving fill to it, and ShowMask puts a
 * picture inside it. All fields are created at the same spot, and Build then shifts them into a
 * grid before handing them to the page.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.Caption;

namespace MonsterFive.Workshop;

/// <summary>What the engine can do with pictures and shapes of the interface.</summary>
internal static class DrawingPages
{
    private const int Side = 200;

    private static Sprite Picture => Samples.SkillIcon(26);

    [Entry("Drawing", "Pictures and shapes", Seconds = 0.9f)]
    public static SceneObject Build()
    {
        // A frame that keeps its width, around a middle that stretches or repeats.
        var framed = new Sprite("Framed", Picture.Texture, border: new(40, 40, 40, 40));
        var chest = Assets.Get<Sprite>("Art/Chests/chest_4")!;
        UIObject[] fields =
        [
            Show("Simple", new Image { Sprite = Picture }),
            Show("Keeps its proportions", new Image { Sprite = Picture, PreserveAspect = true }, 100),
            Show("Sliced", new Image { Sprite = framed, Type = ImageType.Sliced, PixelScale = 0.6f }),
            Show("Tiled", new Image { Sprite = framed, Type = ImageType.Tiled, PixelScale = 0.4f }),
            Fill("Filled: across", FillMethod.Horizontal), Fill("Upwards", FillMethod.Vertical),
            Fill("A quarter turn", FillMethod.Radial90), Fill("Half a turn", FillMethod.Radial180),
            Fill("Like a clock", FillMethod.Radial360),
            ShowMask(),
            Show("A band of light", new Box(ButtonStyle.Press.Normal.Box), 100, new ShineEffect { Interval = 1.8f }),
            Show("Without colour", new Image { Sprite = chest }, Side, new ColorEffect { EffectFactor = 1 }),
            Show("Tinted", new Image { Sprite = chest }, Side, new ColorEffect { EffectColor = Theme.Danger, ColorFactor = 0.6f }),
            Show("Half transparent", new Image { Sprite = chest }, Side, new GroupFader { Alpha = 0.5f }),
            Show("Turning", new Image { Sprite = chest }, Side, new LoadingEffect { rotSpeed = 60 }),
            Show("Dashed", new Box(Boxes.Slot)), Show("Open to the left", new Box(ButtonStyle.Main.Normal.Box)),
            Show("Lip, shine and shadow", new Box(ButtonStyle.Big.Normal.Box)),
        ];
        // Adds to the position that Show gave, six fields to a row. Field 8 is in column 2 of row
        // 1, so it moves 616 to the right and 340 down; down is negative here.
        foreach (var (i, field) in fields.Index())
            field.AnchoredPosition += new Vector2(i % 6 * 308, -(i / 6 * 340));
        return Samples.Page(fields);
    }

    /// <summary>
    /// The tween waits for the field to start and writes its share straight into FillAmount, so the
    /// fill runs between empty and full. It runs on the field, although the image sits on the
    /// sample inside.
    /// </summary>
    private static UIObject Fill(string name, FillMethod method)
    {
        var image = new Image { Sprite = Picture, Type = ImageType.Filled, FillMethod = method };
        var item = Show(name, image);
        item.Add(new RunAtStart(() => item.Tween(2, share => image.FillAmount = share).PingPong(-1)));
        return item;
    }

    private static UIObject ShowMask()
    {
        var mask = new Mask();
        var field = Show("Cut by a rounded mask", new Box(Boxes.Frame with { Radius = 60 }), Side, mask);
        var background = new Image { Sprite = Assets.Get<Sprite>("Art/Backgrounds/versus") };
        var picture = new UIObject("Picture", Place.Fill) { Components = [background] };
        // Comes after Show, because mask belongs to an object only once Show has put it into the
        // sample's components. The parent has to be mask.Object: field is the outer object, which
        // also holds the caption, and a picture placed there would not be under the mask.
        picture.SetParent(mask.Object, keepPlace: false);
        return field;
    }

    /// <summary>
    /// Extra components go on the inner sample together with the graphic, so an effect such as a
    /// fader or a rotation leaves the caption alone. Callers that need the sample itself must reach
    /// it through a component, since the outer field is returned.
    /// </summary>
    private static UIObject Show(string name, Graphic graphic, int height = Side, params Component[] more)
    {
        var item = new UIObject("Sample", Place.At(0, 56, Side, height)) { Components = [graphic, .. more] };
        var caption = Widgets.Text(Plain(name), Place.At(0, 0, 270, 44), 26, Theme.Soft);
        return new(name, Place.At(64, 36, 270, 300)) { Children = [caption, item] };
    }
}
