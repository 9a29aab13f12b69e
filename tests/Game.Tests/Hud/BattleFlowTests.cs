/*
 * Stages battles and checks which parts of the display show from the first phase to the result
 * screen. Begin or BeginFight sets up the teams, and PlayUntil lets the battle run to a phase,
 * while Announce sends a phase directly without playing up to it. ShownParts condenses the visible
 * parts into one string for comparison. Rewards are checked twice: in the texts of the result and
 * as pending changes kept for the menu.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>What shows in which phase, and the result.</summary>
public sealed class BattleFlowTests : HudTest
{
    /// <summary>
    /// The order matters, because ShownParts lists the names in it and the expected strings follow
    /// it.
    /// </summary>
    private static readonly string[] Parts =
    [
        "WaitingForPlayers", "Countdown", "PlayerHUD", "EnemyHUD", "EnemyMonster", "EnemyInfo", "BattleTimer", "Toast", "EndBattleScreen",
    ];

    private static string ShownParts => string.Join(" ", Parts.Where(name => Driver.Find(name) != null));

    [Fact]
    public void EachPhaseShowsItsOwnParts()
    {
        Begin(new() { StartPhase = Battle.States.PREBATTLE, OwnTeam = [new(1), new(4)] });
        Assert.Equal("", ShownParts);
        PlayUntil(() => Battle.CurrentState == Battle.States.COUNTDOWN);
        Assert.Equal("Countdown", ShownParts);
        PlayUntil(() => Battle.CurrentState == Battle.States.INBATTLE);
        Assert.Equal("PlayerHUD EnemyMonster EnemyInfo BattleTimer", ShownParts);
        // The toast is still up when the battle ends, so the check for an empty display covers it
        // too.
        UISystem.ShowToast("busy");
        Staged.SetTimeLeft(0);
        PlayUntil(() => Battle.CurrentState == Battle.States.POSTBATTLE);
        // At 0.15 seconds the display is half faded and must no longer take taps. At 0.4 seconds
        // in all, nothing may be left.
        Driver.Wait(0.15);
        Assert.InRange(Get<GroupFader>("PlayerHUD").Alpha, 0.1f, 0.9f);
        Assert.False(Driver.IsInReach(Driver.Find("PlayerHUD/Skill0")!));
        // While fading, the timer must not jump back to the full duration; with 180 seconds that
        // would read "3:00".
        Assert.NotEqual($"{Battle.BattleDuration / 60}:{Battle.BattleDuration % 60:00}", Get<RichText>("BattleTimer").Text);
        Driver.Wait(0.25);
        Assert.Equal("", ShownParts);
        PlayUntil(() => Battle.CurrentState == Battle.States.AFTERMATCH);
        Assert.Equal("EndBattleScreen", ShownParts);
        // The time is over, and more monsters of the own team stand.
        Assert.Equal(["Victory!"], Read("EndBattleScreen/Banner"));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheSearchDoesNotCoverTheFightWhenTheArenaWasLate()
    {
        var search = UIPermanentCanvas.Instance.MatchmakingScreen.Object;
        search.Active = true;
        Begin(new() { StartPhase = Battle.States.COUNTDOWN });
        // The countdown alone leaves the search screen up. The start of the fight is the last
        // moment for it to go.
        Assert.True(search.Active);

        Announce(Battle.States.INBATTLE);

        Assert.False(search.Active);
    }

    [Theory]
    [InlineData(Battle.States.PREBATTLE)]
    [InlineData(Battle.States.WAITING_PLAYERS)]
    [InlineData(Battle.States.COUNTDOWN)]
    [InlineData(Battle.States.INBATTLE)]
    public void ABattleThatEndsAtAnyMomentLeavesAWayHome(Battle.States phase)
    {
        Begin(new() { StartPhase = phase, EnemyIsLate = phase == Battle.States.WAITING_PLAYERS });
        // With the opponent gone, the result must do without the enemy's side and queue no gains
        // for the menu.
        Battle.Players!.RemoveAll(player => player != LocalPlayer);

        Announce(Battle.States.AFTERMATCH);

        Hand.WaitForResult();
        Assert.Equal("EndBattleScreen", ShownParts);
        Assert.Null(Driver.Find("EndBattleScreen/Enemy"));
        Assert.Empty(GameManager.Instance.pendingPlayerDataEvents);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheWaitingTextCountsDownToZero()
    {
        Begin(new() { StartPhase = Battle.States.WAITING_PLAYERS, EnemyIsLate = true });
        // The text counts from ten, so 6 is left after four seconds. After eleven it must stop at
        // 0 and not go below.
        Driver.Wait(4);
        Assert.EndsWith(" 6", Assert.Single(Read("WaitingForPlayers")));
        Driver.Wait(7);
        Assert.EndsWith(" 0", Assert.Single(Read("WaitingForPlayers")));
    }

    /// <summary>
    /// Seconds are cut and not rounded, so 95.7 reads "1:35". Below zero the text stays at "0:00".
    /// </summary>
    [Theory]
    [InlineData(95.7f, "1:35", false)]
    [InlineData(44.9f, "0:44", true)]
    [InlineData(-3, "0:00", true)]
    public void TheTimerShowsWhatIsLeft(float secondsLeft, string text, bool isRed)
    {
        Begin(new());
        // Staging is switched off so that the time set below is the one shown.
        Staged.Enabled = false;

        // The battle clock counts up, so the time left is turned into the time passed.
        Battle.m_CurrentBattleTime.Value = Battle.BattleDuration - secondsLeft;
        Step();

        var label = Get<RichText>("BattleTimer");
        Assert.Equal(text, label.Text);
        Assert.Equal(isRed, label.Color != Color.White);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    public void TheResultTellsWhoWonAndLeavesTheGainsForHome(int localTeam, bool wins)
    {
        StagedMonster[] strong = [new(1, "CinderSpit")];
        // With a single point of health, one hit decides the battle for the stronger side.
        StagedMonster[] weak = [new(7) { Health = 1 }];
        BeginFight(new() { LocalTeam = localTeam, OwnTeam = wins ? strong : weak, EnemyTeam = wins ? weak : strong });
        LocalPlayer.PlayerName = "<color=red>Mira";

        (wins ? Staged.Own : Staged.Enemy).Use("CinderSpit");
        PlayUntil(() => Battle.CurrentState == Battle.States.AFTERMATCH);

        var reward = Battle.receivedReward!;
        Assert.Equal([wins ? "Victory!" : "Defeat"], Read("EndBattleScreen/Banner"));
        Assert.Equal([RichText.Literal("<color=red>Mira")], Read("EndBattleScreen/Player"));
        // The "<" behind the number makes the match exact: a gain of 12 would otherwise also be
        // found in "+120".
        Assert.Contains($"{(wins ? '+' : '-')}{reward.famePoints}<", Assert.Single(Read("Gains/Fame")));
        Assert.Equal(wins, Read("Gains/Rewards").Exists(text => text.EndsWith($" {reward.gold}")));
        Assert.Equal(!wins, Driver.Find("Gains/battle") != null);
        Assert.Equal(wins, Driver.Find("Player/Crown") != null);
        Assert.Equal(!wins, Driver.Find("Enemy/Crown") != null);
        // The gains are not booked yet: each pending change carries the player's present value as
        // the previous one and the reward as the amount.
        Assert.Equal(
            [
                (PlayerDataChangedEvent.DataType.GOLD, User.Gold, reward.gold),
                (PlayerDataChangedEvent.DataType.DAILY_KO, User.DailyKillsCount, reward.koCount),
            ],
            GameManager.Instance.pendingPlayerDataEvents.Select(change => (change.type, change.prevValue, change.changedAmount)));
    }

    /// <summary>
    /// The missing chest is explained only if gold was won and the slots are full. With no gold or
    /// with a free slot, a dash stands in its place.
    /// </summary>
    [Theory]
    [InlineData("", 40, "UIEndBattleScreen_noChest")]
    [InlineData("Battle", 40, "chest_battle_name")]
    [InlineData("", 0, "-")]
    [InlineData("", 40, "-", true)]
    public void AVictoryWithoutAChestSaysWhy(string chestType, int gold, string expected, bool hasRoom = false)
    {
        // Frees a slot, so a lack of room cannot be the reason for the missing chest.
        if (hasRoom)
            User.Chests.RemoveAt(0);
        BeginFight(new() { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7) { Health = 1 }] });
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => Battle.receivedReward != null);
        // The reward is changed after it arrives and before the result is shown, so the screen is
        // built from these values.
        Battle.receivedReward!.chestType = chestType;
        Battle.receivedReward.gold = gold;

        Hand.WaitForResult();

        // The expected value is either a text key or the literal dash, which has no translation.
        var expectedText = LocalizationManager.HasLocalizedValue(expected) ? LocalizationManager.GetLocalizedValue(expected) : expected;
        Assert.Equal([gold > 0 ? $"<sprite=\"ui_icons\" index=1> {gold}" : "-", expectedText], Read("Gains/Rewards"));
    }

    [Fact]
    public void ASteadyFrameAllocatesNothingWhileTheClockRuns()
    {
        BeginFight(new());
        SetEnergy(10);
        Staged.Enabled = false;

        // The arena's particles take new memory until their number has settled.
        Scenes.FindAll<ParticleSystem>().ForEach(system => system.Destroy());
        // Read once, so that looking the battle up is not part of the measured loop.
        var battle = Battle;
        // The first run warms everything up, such as compiling methods and filling caches. Only
        // the second is measured.
        RunClock();

        // Counts this thread's allocations alone, so background work does not disturb the result.
        var before = GC.GetAllocatedBytesForCurrentThread();
        RunClock();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void RunClock()
        {
            for (var frame = 0; frame < 240; frame++)
            {
                // 240 frames of a sixtieth make four seconds, so the timer's text changes several
                // times within the measured run.
                battle.m_CurrentBattleTime.Value += 1 / 60f;
                Step();
            }
        }
    }

    private void Announce(Battle.States phase)
    {
        // Sent from the server's side as in a real match. The four frames after it let the message
        // arrive and the display react.
        Staged.Own.OnServer(monster => monster.CurrentBattle!.RpcOnStateChanged(phase));
        Step(4);
    }
}
