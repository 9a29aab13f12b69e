/*
 * Shows skills by letting two monsters use them on each other. Nearly all pages are one call of
 * Duel, which takes a skill name for each side, or null for a side that only stands there, and
 * builds the battle. Three buffs stages its own battle, because Duel allows one skill and one use
 * a side. StripStart and Seconds are set for each page, as skills take different times to show
 * their effect.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// The effects of the basic skills and buffs in a real battle. Both sides act, since one is seen from near and the other from afar.
/// </summary>
internal static class SkillEffectPages
{
    private const string Group = "Skill effects";
    /// <summary>
    /// Shared by both sides, so that their skills begin together; the StripStart values count from
    /// the same zero, not from here.
    /// </summary>
    private const double Start = 0.3;

    /// <summary>
    /// The strip starts at 0.8, which is 0.5 after both shots are used.
    /// </summary>
    [Entry(Group, "Shots", StripStart = 0.8f, Seconds = 2.9f)]
    public static SceneObject Shots() => Duel("CinderSpit", "BrineShot");

    [Entry(Group, "Heavy shots", StripStart = 1.8f, Seconds = 3.7f)]
    public static SceneObject HeavyShots() => Duel("StarNeedle", "BrickDrop", arena: 5);

    [Entry(Group, "Blow", StripStart = 1.5f, Seconds = 4)]
    public static SceneObject Blow() => Duel("SparkWhip", null, arena: 2);

    /// <summary>
    /// Null for the own side leaves the near monster idle, so that only the blow it takes is seen.
    /// </summary>
    [Entry(Group, "Blow taken", StripStart = 1.3f, Seconds = 3.8f)]
    public static SceneObject BlowTaken() => Duel(null, "Claws", arena: 4);

    [Entry(Group, "Turbo", StripStart = 1.6f, Seconds = 4)]
    public static SceneObject Turbo() => Duel("KilnRoar", "StormBanner", arena: 3);

    [Entry(Group, "Spells", StripStart = 1.4f, Seconds = 4.4f)]
    public static SceneObject Spells() => Duel("WingLullaby", "SlowSimmer");

    /// <summary>
    /// Both skills start at the same moment here, unlike the Dodge page of the fights, where the
    /// sidestep comes 0.5 later.
    /// </summary>
    [Entry(Group, "Dodge", StripStart = 0.5f, Seconds = 2.7f)]
    public static SceneObject Dodge() => Duel("InkBlot", "Sidestep", arena: 2);

    [Entry(Group, "Heal and shield", StripStart = 1.2f, Seconds = 3)]
    public static SceneObject HealAndShield() => Duel("WarmBroth", "BrickCoat", arena: 4);

    [Entry(Group, "Volley and powder", StripStart = 1.2f, Seconds = 3.6f)]
    public static SceneObject VolleyAndPowder() => Duel("SourVolley", "WingPowder", arena: 3);

    [Entry(Group, "Palm and second helping", StripStart = 1.4f, Seconds = 4.2f)]
    public static SceneObject PalmAndSecondHelping() => Duel("PulsePalm", "SecondHelping", arena: 5);

    [Entry(Group, "Updraft and last page", StripStart = 1.2f, Seconds = 4)]
    public static SceneObject UpdraftAndLastPage() => Duel("Updraft", "LastPage", arena: 2);

    [Entry(Group, "Pickling and sky fall", StripStart = 1.6f, Seconds = 4.4f)]
    public static SceneObject PicklingAndSkyFall() => Duel("GreatPickling", "SkyFall", arena: 4);

    [Entry(Group, "Drum solo", StripStart = 1.6f, Seconds = 4.4f)]
    public static SceneObject DrumSolo() => Duel(null, "DrumSolo");

    /// <summary>
    /// Each side uses its three skills in turn, at 0.3, 2.2 and 4.4. The strip starts at 5, after
    /// the last pair, so that the effects can be seen together. Both sides finish with SlowSimmer,
    /// which shows the same effect near and far.
    /// </summary>
    [Entry(Group, "Three buffs", StripStart = 5, Seconds = 7.2f)]
    public static SceneObject ThreeBuffs() =>
        new StagedBattle
        {
            OwnTeam = [new(2, "DeepBreath", "BadOmen", "SlowSimmer")],
            EnemyTeam = [new(8, "BrickCoat", "QueasyFumes", "SlowSimmer")],
        }
            .At(Start, battle => battle.Own.Use("DeepBreath"))
            .At(Start, battle => battle.Enemy.Use("BrickCoat"))
            .At(2.2, battle => battle.Own.Use("BadOmen"))
            .At(2.2, battle => battle.Enemy.Use("QueasyFumes"))
            .At(4.4, battle => battle.Own.Use("SlowSimmer"))
            .At(4.4, battle => battle.Enemy.Use("SlowSimmer"))
            .Build();

    [Entry(Group, "Beam taken", StripStart = 1.6f, Seconds = 3.2f)]
    public static SceneObject BeamTaken() => Duel(null, "BakedToACrisp");

    /// <summary>Both sides use a skill at once, or only one.</summary>
    public static SceneObject Duel(string? own, string? enemy, int arena = 1)
    {
        // A side without a skill still gets its monster, with an empty loadout, so the other has
        // an opponent. Duel(null, "Claws") gives monster 1 no skills and monster 11 just Claws.
        var staged = new StagedBattle
        {
            ArenaNumber = arena,
            OwnTeam = [new(1, own == null ? [] : [own])],
            EnemyTeam = [new(11, enemy == null ? [] : [enemy])],
        };
        // The loadout above and this use take the same name, so the monster has the skill it is
        // told to use. Null queues nothing; with both null, nobody acts.
        if (own != null)
            staged.At(Start, battle => battle.Own.Use(own));
        if (enemy != null)
            staged.At(Start, battle => battle.Enemy.Use(enemy));
        return staged.Build();
    }
}
