/*
 * Shows effects in a grid of cells before a camera, each effect wrapped in a Repeating with its
 * address and lifetime. The entries only choose the visuals, their lifetime, their height and
 * whether monsters stand beside them. Most go through the overload that makes one visual per
 * attribute; Kit passes its own list. Both ways end in the same layout.
 */
using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Gallery;

/// <summary>The kit of effects: each visual in all sixteen attributes, side by side.</summary>
internal static class EffectPages
{
    /// <summary>
    /// The layout centres the columns with a literal 2.5, which is (6 - 1) / 2, so it has to change
    /// along with this number.
    /// </summary>
    private const int Columns = 6;
    private const float CellSize = 5.8f;

    [Entry("Effects", "Bursts", Seconds = 0.17f)]
    public static SceneObject Bursts() => BuildSheet(attribute => Visuals.Burst(attribute, Power.Light), lifetime: 1.4f, Arena.MonsterCentre);

    [Entry("Effects", "Casts")]
    public static SceneObject Casts() => BuildSheet(attribute => Visuals.CastGlow(attribute, Power.Medium), lifetime: 2);

    /// <summary>
    /// Without monsters the cells are turned a quarter about the upright axis instead of tilted,
    /// which shows the balls from the side.
    /// </summary>
    [Entry("Effects", "Balls")]
    public static SceneObject Balls() => BuildSheet(attribute => Visuals.Ball(attribute, Power.Turbo), lifetime: 10, Arena.MonsterCentre, hasMonsters: false);

    [Entry("Effects", "Auras", Seconds = 1.4f)]
    public static SceneObject Auras() => BuildSheet(Visuals.AuraUp, lifetime: 10);

    /// <summary>The visuals that no other page shows.</summary>
    [Entry("Effects", "Kit", Seconds = 0.3f)]
    public static SceneObject Kit() => BuildSheet(
    [
        Visuals.HealBurst(Attribute.Plant, Power.Heavy), Visuals.Boost(Attribute.Ki), Visuals.Weaken(Attribute.Evil), Visuals.AuraDown(Attribute.Food),
        Visuals.Aura(Attribute.Fire), Visuals.Shield(Attribute.Water), Visuals.Circle(Attribute.Rock), Visuals.Field(Attribute.Light),
        Visuals.Snare(Attribute.Bug), Visuals.Dizzy(), Visuals.Sleep(), Visuals.GroundRing(Attribute.Wind, Power.Light),
        Visuals.Eruption(Attribute.Rock, Power.Light), Visuals.Dash(Attribute.Electric), Visuals.Orb(Attribute.Mind), Visuals.Blast(Attribute.Fire),
        Visuals.Sparks(Attribute.Rainbow), Visuals.Whiff(),
    ], lifetime: 2.5f);

    /// <summary>
    /// One cell per attribute, in the order of Enum.GetValues, which sorts by the unsigned value of
    /// the members.
    /// </summary>
    private static SceneObject BuildSheet(Func<Attribute, AssetReference> visual, float lifetime, float height = 0, bool hasMonsters = true) =>
        BuildSheet([.. Enum.GetValues<Attribute>().Select(visual)], lifetime, height, hasMonsters);

    private static SceneObject BuildSheet(AssetReference[] visuals, float lifetime, float height = 0, bool hasMonsters = true)
    {
        // The camera belongs to the sheet, so each page brings its own view. Three rows fit 16
        // attributes as well as the 18 visuals of Kit.
        var camera = new SceneObject("Camera")
        {
            LocalPosition = new(0, 26, -15),
            Components = [new Camera { ClearColor = Color.Hex("DDD2BA"), FieldOfView = 66 }],
        };
        var sheet = new SceneObject("Sheet") { Children = [camera] };
        foreach (var (i, visual) in visuals.Index())
        {
            var effect = new SceneObject("Effect") { LocalPosition = new(0, height, 0), Components = [new Repeating(visual.Address, lifetime)] };
            // Cells run from left to right, then down. For i = 7, column 1 and row 1 give x = (1 -
            // 2.5) * 5.8 = -8.7 and y = 30.5 - 5.8 = 24.7. Monsters repeat after twelve, so i = 12
            // shows race 1 again.
            var cell = new SceneObject("Cell")
            {
                LocalPosition = new((i % Columns - 2.5f) * CellSize, 30.5f - i / Columns * CellSize, 0),
                LocalRotation = hasMonsters ? MathX.AngleAxis(-20, Vector3.UnitX) : MathX.AngleAxis(90, Vector3.UnitY),
                Children = hasMonsters ? [Stage.BuildMonster(i % 12 + 1, "front"), effect] : [effect],
            };
            cell.SetParent(sheet, keepPlace: false);
        }
        return sheet;
    }
}
