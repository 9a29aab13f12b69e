/*
 * Lays visuals out in a grid before one camera, each repeated by an EffectLoop. The attribute
 * pages pass a function, which one BuildSheet overload calls for each Attribute in enum order; the
 * kit pages pass a ready array. Both routes end in the array overload, which places the cells.
 * Height lifts the effect alone, from a monster's feet to its middle, while the monster stays on
 * the cell's origin.
 */
using System.Numerics;
using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive.Workshop;

/// <summary>The building blocks of effects: each visual in all sixteen attributes, side by side.</summary>
internal static class EffectPages
{
    /// <summary>
    /// The layout's 2.5 is the middle of columns 0 to 5, so change the two together.
    /// </summary>
    private const int Columns = 6;
    /// <summary>
    /// Distance between neighbouring cells, both across and down.
    /// </summary>
    private const float CellSize = 5.3f;

    [Entry("Effects", "Bursts", Seconds = 0.17f)]
    public static SceneObject Bursts() =>
        BuildSheet(attribute => Visuals.Burst(attribute, Power.Light), lifetime: 1.4f, Arena.MonsterCentre);

    [Entry("Effects", "Casts")]
    public static SceneObject Casts() => BuildSheet(attribute => Visuals.CastGlow(attribute, Power.Medium), lifetime: 2);

    /// <summary>
    /// Without monsters the cells are turned by 90 degrees, so each ball is seen from its side.
    /// </summary>
    [Entry("Effects", "Balls")]
    public static SceneObject Balls() =>
        BuildSheet(attribute => Visuals.Ball(attribute, Power.Turbo), lifetime: 10, Arena.MonsterCentre, hasMonsters: false);

    [Entry("Effects", "Auras", Seconds = 1.4f)]
    public static SceneObject Auras() => BuildSheet(Visuals.AuraUp, lifetime: 10);

    /// <summary>The other visuals that stand at a monster's feet.</summary>
    [Entry("Effects", "Kit", Seconds = 0.33f)]
    public static SceneObject Kit() => BuildSheet(
    [
        Visuals.HealBurst(Attribute.Plant, Power.Heavy), Visuals.Boost(Attribute.Ki),
        Visuals.Weaken(Attribute.Evil), Visuals.AuraDown(Attribute.Food),
        Visuals.Aura(Attribute.Fire), Visuals.Shield(Attribute.Water), Visuals.Circle(Attribute.Rock), Visuals.Field(Attribute.Light),
        Visuals.Snare(Attribute.Bug), Visuals.Dizzy(), Visuals.Sleep(), Visuals.GroundRing(Attribute.Wind, Power.Light),
        Visuals.Eruption(Attribute.Rock, Power.Light), Visuals.Dash(Attribute.Electric), Visuals.AuraUp(Attribute.Astral),
    ], lifetime: 2.5f);

    /// <summary>Those of them that begin at a monster's middle.</summary>
    [Entry("Effects", "Kit at the middle", Seconds = 0.14f)]
    public static SceneObject KitAtTheMiddle() => BuildSheet(
    [
        .. Enum.GetValues<Power>().Select(power => Visuals.MeleeHit(Attribute.Fighter, power)),
        Visuals.Sparks(Attribute.Rainbow), Visuals.Whiff(),
        Visuals.Orb(Attribute.Mind), Visuals.Blast(Attribute.Fire),
    ], lifetime: 1.5f, Arena.MonsterCentre);

    private static SceneObject BuildSheet(
        Func<Attribute, AssetReference> visual, float lifetime, float height = 0, bool hasMonsters = true) =>
        BuildSheet([.. Enum.GetValues<Attribute>().Select(visual)], lifetime, height, hasMonsters);

    /// <summary>
    /// A visual's index decides both its cell and its monster, so inserting one in the array shifts
    /// all that follow.
    /// </summary>
    private static SceneObject BuildSheet(AssetReference[] visuals, float lifetime, float height = 0, bool hasMonsters = true)
    {
        var camera = new Camera { ClearColor = Color.Hex("DDD2BA"), FieldOfView = 19 };
        // The camera must have its final place and tilt before the loop, because the cells are
        // positioned through its ToWorld.
        var eye = new SceneObject("Camera")
        {
            LocalPosition = new(0, 40, 0),
            LocalRotation = MathX.AngleAxis(14, Vector3.UnitX),
            Components = [camera],
        };
        var sheet = new SceneObject("Sheet") { Children = [eye] };
        foreach (var (i, visual) in visuals.Index())
        {
            var effect = new SceneObject("Effect")
            {
                LocalPosition = new(0, height, 0),
                Components = [new EffectLoop(visual.Address, lifetime)],
            };
            // Cells lie on a plane 54 in front of the camera, filled left to right and then down.
            // Index 0 gives (-13.25, 3.975); index 7 is column 1 of row 1 and gives (-7.95,
            // -1.325). The row needs the integer division. Monster numbers run from 1 to 12 and
            // start again, so index 12 shows monster 1.
            var cell = new SceneObject("Cell")
            {
                LocalPosition = eye.ToWorld(new((i % Columns - 2.5f) * CellSize, (0.75f - i / Columns) * CellSize, 54)),
                LocalRotation = MathX.AngleAxis(hasMonsters ? 0 : 90, Vector3.UnitY),
                Children = hasMonsters ? [Stage.BuildMonster(i % 12 + 1, "front"), effect] : [effect],
            };
            // The sheet is given no place of its own, so the world point from ToWorld also serves
            // as the cell's local position.
            cell.SetParent(sheet, keepPlace: false);
        }
        return sheet;
    }
}
