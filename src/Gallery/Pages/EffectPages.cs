using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Gallery;

/// <summary>Each effect at both monsters, since one is seen from near and the other from afar.</summary>
internal static class EffectPages
{
    [Entry("Effects", "Cast glow", Seconds = 1.5f)]
    public static SceneObject CastGlow() => Build("CastGlow", Attribute.Fire, lifetime: 4);

    [Entry("Effects", "Ball", Seconds = 0.3f)]
    public static SceneObject Ball() => Build("Ball", Attribute.Water, lifetime: 0.7f, Arena.MonsterCentre, speed: 18);

    [Entry("Effects", "Burst", Seconds = 0.2f)]
    public static SceneObject Burst() => Build("Burst", Attribute.Astral, lifetime: 1.2f, Arena.MonsterCentre);

    [Entry("Effects", "Heal burst", Seconds = 0.6f)]
    public static SceneObject HealBurst() => Build("HealBurst", Attribute.Rainbow, lifetime: 2);

    [Entry("Effects", "Aura up", Seconds = 1.5f)]
    public static SceneObject AuraUp() => Build("AuraUp", Attribute.Electric, lifetime: 6);

    [Entry("Effects", "Aura down", Seconds = 1.5f)]
    public static SceneObject AuraDown() => Build("AuraDown", Attribute.Evil, lifetime: 6);

    [Entry("Effects", "Attributes", Seconds = 0.2f)]
    public static SceneObject Attributes() => new UIObject("Attributes", Place.Fill)
    {
        Components = [new Canvas()],
        Children = [Widgets.Ground(), .. Enum.GetValues<Attribute>().Select(BuildHit)],
    };

    /// <summary>A monster that is hit. Below a canvas a unit is a pixel, hence the effect's scale.</summary>
    private static UIObject BuildHit(Attribute attribute, int i) => new($"{attribute}", Place.At(i % 6 * 320, i / 6 * 350, 320, 350))
    {
        Children =
        [
            Widgets.Picture($"FrontSprites/base_{i % 12 + 1}", Place.Centre(0, 20, 170, 170)),
            new SceneObject("Effect")
            {
                LocalPosition = new(0, 20, 0), LocalScale = new(55),
                Components = [new Repeating(EffectTemplates.GetAddress("Burst", attribute), lifetime: 1.2f)],
            },
            Widgets.Text(Caption.Plain($"{attribute}"), Place.Bottom(0, 6, 300, 40), color: Theme.Soft, align: Alignment.Middle),
        ],
    };

    private static SceneObject Build(string name, Attribute attribute, float lifetime, float height = 0, float speed = 0) =>
        Stage.Build(ArenaTheme.All[0], own: 2, other: 4, () => new SceneObject("Effect")
        {
            LocalPosition = new(0, height, 0),
            Components = [new Repeating(EffectTemplates.GetAddress(name, attribute), lifetime, speed)],
        });
}
