using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>A monster on a page of the interface: a camera of its own sees it, and the page shows what the camera draws.</summary>
internal static class PreviewPage
{
    private const int Layer = 5;

    private static readonly RenderTarget Target = new("Preview", 800, 800);

    [Entry("Monsters", "Preview", Seconds = 0.6f)]
    public static SceneObject Build()
    {
        var monster = Stage.BuildMonster(7, "front");
        foreach (var part in monster.Children)
            part.Layer = Layer;
        var outline = monster.Find("Sprite")!.Get<SpriteRenderer>()!.Overrides;
        outline.Set("_OutlineBlend", 1);
        outline.Set("_OutlineColor", Theme.Gold);
        return new("Preview")
        {
            Children =
            [
                monster,
                new("Main Camera") { Components = [new Camera { Layers = ~(1 << Layer), ClearColor = Theme.Night }] },
                new("Preview Camera")
                {
                    LocalPosition = new(0, 1.35f, -6),
                    Components = [new Camera { Layers = 1 << Layer, FieldOfView = 30, Target = Target }],
                },
                new UIObject("Page", Place.Fill) { Components = [new Canvas()], Children = [BuildCard()] },
            ],
        };
    }

    /// <summary>The effect lies behind the monster, as it comes first. Below a canvas a unit is a pixel, hence its scale.</summary>
    private static UIObject BuildCard() => new("Card", Place.Centre(800, 800))
    {
        Components = [new Box(new() { Radius = 28, Border = 6, BorderColor = Theme.Ink, Fill = Theme.Paper })],
        Children =
        [
            new("Effect")
            {
                LocalPosition = new(0, -300, 0), LocalScale = new(220),
                Components = [new Repeating(Visuals.HealBurst(MonsterDef.Attribute.Rainbow, Power.Medium).Address, lifetime: 2)],
            },
            new UIObject("Monster", Place.Fill) { Components = [new RawImage { Texture = Target.Texture }] },
        ],
    };
}
