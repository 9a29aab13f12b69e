/*
 * Stages short battles that each show one kind of movement. A page sets the teams, queues its
 * skill uses with At and calls Build directly, with no sign-in. The acting side is given the skill
 * it will use in its loadout, and StripStart skips the wait before the motion of interest.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Monsters in motion, in real battles. Best seen as strips.</summary>
internal static class FightPages
{
    /// <summary>
    /// Nothing is queued: the PREBATTLE phase plays by itself.
    /// </summary>
    [Entry("Fights", "Intro", Seconds = 4)]
    public static SceneObject Intro() => new StagedBattle { ArenaNumber = 4, StartPhase = Battle.States.PREBATTLE }.Build();

    [Entry("Fights", "Spawn", Seconds = 1.3f)]
    public static SceneObject Spawn() => new StagedBattle { StartPhase = Battle.States.COUNTDOWN }.Build();

    [Entry("Fights", "Melee blow", StripStart = 2, Seconds = 3.6f)]
    public static SceneObject MeleeBlow() => new StagedBattle { ArenaNumber = 2, OwnTeam = [new(11, "Claws")], EnemyTeam = [new(5)] }
        .At(0.2, battle => battle.Own.Use("Claws"))
        .Build();

    /// <summary>
    /// The same skill and timing as the blow above, but from the enemy's side, so it is seen
    /// coming.
    /// </summary>
    [Entry("Fights", "Melee blow received", StripStart = 2, Seconds = 3.6f)]
    public static SceneObject MeleeBlowReceived() => new StagedBattle { OwnTeam = [new(9)], EnemyTeam = [new(3, "Claws")] }
        .At(0.2, battle => battle.Enemy.Use("Claws"))
        .Build();

    [Entry("Fights", "Shot", StripStart = 1, Seconds = 2.6f)]
    public static SceneObject Shot() => new StagedBattle { ArenaNumber = 3, OwnTeam = [new(2, "CinderSpit")], EnemyTeam = [new(8)] }
        .At(0.2, battle => battle.Own.Use("CinderSpit"))
        .Build();

    /// <summary>
    /// The sidestep follows the shot by 0.5. The gap is the point of the page: moving either time
    /// changes whether the two meet.
    /// </summary>
    [Entry("Fights", "Dodge", StripStart = 1.2f, Seconds = 2.8f)]
    public static SceneObject Dodge() =>
        new StagedBattle { ArenaNumber = 4, OwnTeam = [new(12, "Sidestep")], EnemyTeam = [new(9, "BrineShot")] }
            .At(0.2, battle => battle.Enemy.Use("BrineShot"))
            .At(0.7, battle => battle.Own.Use("Sidestep"))
            .Build();

    /// <summary>
    /// The own team needs its second monster here, as the one to change to. LocalTeam is set to 1
    /// on this page.
    /// </summary>
    [Entry("Fights", "Change", Seconds = 3.2f)]
    public static SceneObject Change() =>
        new StagedBattle { ArenaNumber = 5, OwnTeam = [new(10), new(3)], EnemyTeam = [new(6)], LocalTeam = 1 }
            .At(0.2, battle => battle.Own.Change())
            .Build();

    /// <summary>
    /// With 1 health the first enemy falls to a single hit, and monster 12 is there to follow it
    /// within the 5 seconds.
    /// </summary>
    [Entry("Fights", "Knock-out", StripStart = 1.8f, Seconds = 5)]
    public static SceneObject KnockOut() =>
        new StagedBattle { OwnTeam = [new(4, "RibbonFlick")], EnemyTeam = [new(7) { Health = 1 }, new(12)] }
            .At(0.2, battle => battle.Own.Use("RibbonFlick"))
            .Build();
}
