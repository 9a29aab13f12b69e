/*
 * Stages scripted battles that bring the HUD and the result screen into a chosen state. A page
 * fills a StagedBattle with teams and sometimes a start phase, queues timed actions with At, and
 * passes it to Show, which signs in the sample client and then builds the scene. The actions
 * either drive a side of the battle or look up a HUD object through Scenes, so they depend on what
 * exists by their time. Low health, short teams and an altered clock are what make an outcome come
 * soon.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive.Workshop;

/// <summary>The HUD and the result, on real battles.</summary>
internal static class BattlePages
{
    private const string Group = "Battle";

    [Entry(Group, "Waiting")]
    public static SceneObject Waiting() =>
        Show(new StagedBattle { ArenaNumber = 2, StartPhase = Battle.States.WAITING_PLAYERS, EnemyIsLate = true });

    [Entry(Group, "Countdown", Seconds = 1.5f)]
    public static SceneObject Countdown() => Show(new StagedBattle { ArenaNumber = 3, StartPhase = Battle.States.COUNTDOWN });

    /// <summary>
    /// The strip starts at 1, after both skills of 0.2 have been used, and Seconds of 5.3 leaves
    /// 0.7 after the last use at 4.6.
    /// </summary>
    [Entry(Group, "Fight", StripStart = 1, Seconds = 5.3f)]
    public static SceneObject Fight() => Show(CreateFullBattle()
        .At(0.2, battle => battle.Own.Use("QuickBoil"))
        .At(0.2, battle => battle.Enemy.Use("BrineShot"))
        .At(2.9, battle => battle.Own.Use("CinderSpit"))
        .At(4.6, battle => battle.Enemy.Use("BrineShot")));

    /// <summary>
    /// The first own monster has 1 health, so the shot at 0.2 can knock it out long before the tab
    /// is switched at 6.2. The others differ in health and style so that the tab has something to
    /// tell apart. The lookup expects a HUD in the scene by then and throws without one.
    /// </summary>
    [Entry(Group, "Team tab", Seconds = 7)]
    public static SceneObject TeamTab() => Show(new StagedBattle
        {
            ArenaNumber = 4,
            OwnTeam = [new(12) { Health = 1 }, new(1), new(4) { Health = 70 }, new(10) { Style = nameof(BattleTimeStyle) }],
            EnemyTeam = [new(7, "BrineShot"), new(8), new(9)],
        }
        .At(0.2, battle => battle.Enemy.Use("BrineShot"))
        .At(6.2, _ => Scenes.Find<UIPlayerHUD>()!.SetActiveTab(1)));

    [Entry(Group, "Interrupted", StripStart = 2, Seconds = 3.6f)]
    public static SceneObject Interrupted() =>
        Show(new StagedBattle { OwnTeam = [new(1, "ShoulderKnock")], EnemyTeam = [new(7, "BrineShot"), new(8)] }
            .At(0.2, battle => battle.Own.Use("ShoulderKnock"))
            .At(2.6, battle => battle.Enemy.Use("BrineShot")));

    [Entry(Group, "Change", Seconds = 1.4f)]
    public static SceneObject Change() =>
        Show(CreateFullBattle().At(0.2, battle => battle.Own.Change()).At(0.4, battle => battle.Enemy.Use("BrineShot")));

    [Entry(Group, "Double tap", Seconds = 1.2f)]
    public static SceneObject DoubleTap() =>
        Show(new StagedBattle { OwnTeam = [new(1, "Bullseye")] }.At(0.2, battle => battle.Own.Use("Bullseye")));

    [Entry(Group, "Double tap of the enemy", Seconds = 1.2f)]
    public static SceneObject EnemysDoubleTap() =>
        Show(new StagedBattle { EnemyTeam = [new(1, "Bullseye")] }.At(0.2, battle => battle.Enemy.Use("Bullseye")));

    [Entry(Group, "Long names", Seconds = 1.2f)]
    public static SceneObject LongNames() => Show(new StagedBattle().At(0.2, _ =>
    {
        // The name is stored before OnNameSynced, which takes no argument and so can only learn it
        // from the player. W is among the widest letters, so 25 of them strain the panel's width.
        // A panel that still has no player at 0.2 would throw here.
        foreach (var panel in Scenes.FindAll<UIBattlePlayerInfoPanel>())
        {
            panel.Player!.m_PlayerName.Value = new('W', 25);
            panel.OnNameSynced();
        }
    }));

    /// <summary>
    /// The click at 4 goes to index 3, the fourth button, though KilnRoar is the only skill given;
    /// the page counts on the battle putting it there.
    /// </summary>
    [Entry(Group, "Spent turbo", Seconds = 5)]
    public static SceneObject SpentTurbo() => Show(new StagedBattle { OwnTeam = [new(1, "KilnRoar")] }
        .At(0.2, battle => battle.Own.Use("KilnRoar"))
        .At(4, _ => ClickSkill(3)));

    /// <summary>
    /// Goes through the button's OnClick instead of battle.Own.Use, so the HUD's own handling of
    /// the press is what the page shows.
    /// </summary>
    [Entry(Group, "Turbo without its style", Seconds = 1.5f)]
    public static SceneObject TurboWithoutStyle() =>
        Show(new StagedBattle { OwnTeam = [new(1, "KilnRoar") { Style = nameof(TeamMateStyle) }] }.At(0.4, _ => ClickSkill(3)));

    /// <summary>
    /// Energy has to be lowered at 0.1, before the click at 0.4, or ShoulderKnock at index 0 would
    /// be pressed with whatever energy the battle began with.
    /// </summary>
    [Entry(Group, "Skill without energy", Seconds = 1.5f)]
    public static SceneObject SkillWithoutEnergy() => Show(new StagedBattle { OwnTeam = [new(1, "ShoulderKnock", "KilnRoar")] }
        .At(0.1, battle => battle.Own.SetEnergy(1))
        .At(0.4, _ => ClickSkill(0)));

    [Entry(Group, "Under the HUD, flight", StripStart = 1.2f, Seconds = 3.2f)]
    public static SceneObject Flight() => ShowSkill(race: 6, "KiteDive");

    [Entry(Group, "Under the HUD, jump", StripStart = 0.6f, Seconds = 3)]
    public static SceneObject Jump() => ShowSkill(race: 5, "HighKite");

    [Entry(Group, "Under the HUD, stampede", StripStart = 1.8f, Seconds = 6.6f)]
    public static SceneObject Stampede() => ShowSkill(race: 11, "DrumParade");

    /// <summary>
    /// Three uses of EnergyBlast at 0.3, 1.4 and 2.5 come before the beam at 5.5. Only EnergyBlast
    /// is in the loadout, because the beam takes over its slot. The strip starts at 4.8, so it
    /// leaves out the charging and catches the release.
    /// </summary>
    [Entry(Group, "Under the HUD, beam", StripStart = 4.8f, Seconds = 7.2f)]
    public static SceneObject Beam() => Show(new StagedBattle { OwnTeam = [new(2, "EnergyBlast")] }
        .At(0.3, battle => battle.Own.Use("EnergyBlast"))
        .At(1.4, battle => battle.Own.Use("EnergyBlast"))
        .At(2.5, battle => battle.Own.Use("EnergyBlast"))
        .At(5.5, battle => battle.Own.Use("EnergyBlastBeam")));

    [Entry(Group, "Under the HUD, confusion", StripStart = 1.4f, Seconds = 4)]
    public static SceneObject Confusion() =>
        Show(new StagedBattle { EnemyTeam = [new(12, "Scribble")] }.At(0.2, battle => battle.Enemy.Use("Scribble")));

    /// <summary>
    /// Feeds damage events in directly, so amounts and flags are exact and do not hang on a skill's
    /// result. The enemy gets 126 and 31 at the same moment, 0.3, which shows how two numbers share
    /// the space.
    /// </summary>
    [Entry(Group, "Numbers", Seconds = 0.9f)]
    public static SceneObject Numbers() => Show(CreateFullBattle()
        .At(0.2, battle => Report(battle.Own, DamageFlags.Heal, 40))
        .At(0.3, battle => Report(battle.Enemy, DamageFlags.Damage | DamageFlags.Critical, 126))
        .At(0.3, battle => Report(battle.Enemy, DamageFlags.Damage, 31))
        .At(0.6, battle => Report(battle.Own, DamageFlags.Energy, 3))
        .At(0.6, battle => Report(battle.Own, DamageFlags.Damage, 12))
        .At(0.7, battle => Report(battle.Enemy, DamageFlags.Damage, 8)));

    [Entry(Group, "Misses", Seconds = 0.9f)]
    public static SceneObject Misses()
    {
        var staged = CreateFullBattle();
        // Five misses 0.1 apart crowd the display. At adds to the battle it is called on, which is
        // why its result can be dropped here.
        foreach (var time in new[] { 0.2, 0.3, 0.4, 0.5, 0.6 })
            staged.At(time, battle => Report(battle.Enemy, DamageFlags.Dodged, 0));
        return Show(staged);
    }

    /// <summary>
    /// Claws at 0.2 brings the enemy near before the shot at 1.3 meets it. It has 1 health, and the
    /// second enemy monster keeps the battle from ending with the knock-out.
    /// </summary>
    [Entry(Group, "Knock-out up close", StripStart = 2.2f, Seconds = 3.4f)]
    public static SceneObject NearKnockOut() =>
        Show(new StagedBattle { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7, "Claws") { Health = 1 }, new(8)] }
            .At(0.2, battle => battle.Enemy.Use("Claws"))
            .At(1.3, battle => battle.Own.Use("CinderSpit")));

    [Entry(Group, "Knock-out", StripStart = 1.5f, Seconds = 2.8f)]
    public static SceneObject KnockOut() =>
        Show(new StagedBattle { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7) { Health = 1 }, new(8)] }
            .At(0.2, battle => battle.Own.Use("CinderSpit")));

    /// <summary>
    /// The only enemy monster has 1 health, so one shot wins the battle. The Knock-out page uses
    /// the same shot, but a second enemy there lets the battle go on.
    /// </summary>
    [Entry(Group, "Victory", StripStart = 4, Seconds = 5.8f)]
    public static SceneObject Victory() =>
        Show(new StagedBattle { OwnTeam = [new(1, "CinderSpit"), new(4), new(10)], EnemyTeam = [new(7) { Health = 1 }] }
            .At(0.2, battle => battle.Own.Use("CinderSpit")));

    [Entry(Group, "Friendly victory", StripStart = 4, Seconds = 5.8f)]
    public static SceneObject FriendlyVictory() =>
        Show(new StagedBattle { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7) { Health = 1 }], IsFriendly = true }
            .At(0.2, battle => battle.Own.Use("CinderSpit")));

    /// <summary>
    /// Mirrors Victory: the own team is a single monster with 1 health, and the enemy is the one to
    /// shoot.
    /// </summary>
    [Entry(Group, "Defeat", Seconds = 10)]
    public static SceneObject Defeat() =>
        Show(new StagedBattle { OwnTeam = [new(1) { Health = 1 }], EnemyTeam = [new(7, "BrineShot"), new(8)] }
            .At(0.2, battle => battle.Enemy.Use("BrineShot")));

    [Entry(Group, "Last seconds")]
    public static SceneObject LastSeconds() => Show(CreateFullBattle().At(0.2, battle => battle.SetTimeLeft(12)));

    /// <summary>
    /// Runs the clock out at 0.2 with no skill used, so neither side is ahead.
    /// </summary>
    [Entry(Group, "Draw", Seconds = 8)]
    public static SceneObject Draw() => Show(new StagedBattle().At(0.2, battle => battle.SetTimeLeft(0)));

    [Entry(Group, "Result in the tutorial", Seconds = 6)]
    public static SceneObject TutorialResult()
    {
        // Victory signs the sample client in, so the progress is set afterwards and lands on that
        // client's user data. This is still in time for the result, since the deciding shot is
        // only queued for 0.2.
        var page = Victory();
        GameManager.Instance.UserData.tutorialProgress = 1;
        return page;
    }

    /// <summary>
    /// Gives both sides five monsters, and the leading own monster four skills and a style. Each
    /// call makes a new battle, so a page can queue actions on it without touching another page's.
    /// </summary>
    private static StagedBattle CreateFullBattle() => new()
    {
        OwnTeam =
        [
            new(1, "QuickBoil", "CinderSpit", "ShoulderKnock", "KilnRoar") { Style = nameof(BattleTimeStyle) },
            new(4), new(10), new(11), new(12),
        ],
        EnemyTeam = [new(7, "BrineShot"), new(8), new(9), new(2), new(3)],
    };

    /// <summary>
    /// Raises the event through OnServer, as a battle would, and adds FromSkill to whatever flags
    /// the caller gives: Damage and Critical become Damage, Critical and FromSkill. All reports
    /// carry the same skill id, 1.
    /// </summary>
    private static void Report(StagedSide side, DamageFlags flags, int amount) =>
        side.OnServer(monster => monster.TriggerDamageEvent(new()
        {
            damageFlags = flags | DamageFlags.FromSkill,
            amount = amount,
            skillOrBuffId = 1,
        }));

    /// <summary>
    /// The slot is a zero-based index into the buttons in the order FindAll gives them. It throws
    /// if there are fewer, so call it from a timed action, when the HUD exists, and not while the
    /// page is being built.
    /// </summary>
    private static void ClickSkill(int slot) => Scenes.FindAll<UISkillButton>()[slot].OnClick();

    /// <summary>
    /// Gives the race this one skill and lets the own side use it at 0.2; a page's StripStart is
    /// chosen with that time in mind.
    /// </summary>
    private static SceneObject ShowSkill(int race, string skill) =>
        Show(new StagedBattle { OwnTeam = [new(race, skill)] }.At(0.2, battle => battle.Own.Use(skill)));

    private static SceneObject Show(StagedBattle battle)
    {
        // Comes before Build so that the client's data is in place when the battle scene is made.
        SampleClient.SignIn();
        return battle.Build();
    }
}
