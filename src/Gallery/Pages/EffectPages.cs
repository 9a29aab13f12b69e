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

    private static SceneObject Build(string name, Attribute attribute, float lifetime, float height = 0, float speed = 0) =>
        Stage.Build(ArenaTheme.All[0], own: 2, other: 4, () => new SceneObject("Effect")
        {
            LocalPosition = new(0, height, 0),
            Components = [new Repeating(EffectTemplates.GetAddress(name, attribute), lifetime, speed)],
        });
}
