/*
 * Plays the tutorial from progress 0 with a simulated player, against servers that this class
 * starts for itself. PlayUntil lets the player act until a condition holds, and its hook before an
 * action lets a test kill the game or add stray input. Three tests reach the end and compare what
 * is stored after a restart; the fourth follows a new account on a hosted back end as far as its
 * name.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The whole tutorial, once with each starter.</summary>
[Trait("Duration", "Long")]
public sealed class PlayThroughTests : TutorialTest
{
    public PlayThroughTests() : base(HighSpeed) => UseOwnServers("--start-progress", "0");

    [Fact]
    public void APlayerDodgesTheInkAndEndsInAMenuThatIsAllTheirs()
    {
        var player = new TutorialPlayer(Driver);
        Launch();

        // Stops when the hand appears, before the skill is used, so that the listener is in place
        // for the first hit.
        PlayUntil(player, () => TutorialState is Tutorial7_UseDodgeSkill && Driver.Find("HandPointer") != null);
        var dodger = BattleUtils.GetLocalMonster()!;
        var dodged = new List<bool>();
        dodger.EventDamageReceived += damage => dodged.Add(
            damage.damageFlags.HasFlag(MonsterController.DamageEventData.DamageFlags.Dodged));
        player.Act();
        RunUntil(() => dodged.Count > 0);
        Assert.True(dodged[0]);
        Assert.Equal("10", dodger.Data.monsterRaceID);

        PlayUntil(player, () => TutorialState is Tutorial17_GoodLuck);
        // The shop stays locked up to this last lesson; the taps further down show that it and the
        // other parts open afterwards.
        Assert.True(Driver.Find("ShopTab")!.Get<Button>()!.Face.IsLocked);
        PlayUntil(player, () => TutorialPlayer.IsTutorialOver);

        Assert.NotNull(Driver.Find("Season"));
        Assert.Null(Driver.Find("TutorialProgress"));
        Driver.Tap("PlayerName");
        Driver.Tap("UIPlayerNameScreen/Close");
        Driver.Tap("CurrenciesPanel/Gems/plus");
        Driver.WaitUntil(() => Driver.Find("ShopPage")?.GetInChildren<UIItem>() != null, "the shop's goods");
        Driver.Tap("FriendsTab");
        Assert.NotNull(Driver.Find("FriendsPage"));
        AssertFinished(player, starterRace: "1");
    }

    [Fact]
    public void AGameThatIsKilledInEveryStateGoesOnEachTime()
    {
        var player = new TutorialPlayer(Driver) { Starter = 1 };
        var killedIn = new HashSet<(int Step, Type State)>();
        Launch();

        PlayUntil(player, () => TutorialPlayer.IsTutorialOver, beforeEachAction: () =>
        {
            // Add is true only for a new pair of step and state. After the relaunch the same pair
            // no longer kills the game, so the player can get past it.
            if (TutorialState is { } state && killedIn.Add((User.tutorialProgress, state.GetType())))
                KillAndBeginLaunch();
        });

        // Steps 0 to 17 and the finished value must each have been seen, so a step that is skipped
        // fails here.
        Assert.Equal([.. Enumerable.Range(0, 18), UserData.TutorialFinished], killedIn.Select(kill => kill.Step).Distinct().Order());
        AssertFinished(player, starterRace: "4");
    }

    [Fact]
    public void ALostBattleIsRepeatedAndTapsBesideTheTargetLeadNowhere()
    {
        var player = new TutorialPlayer(Driver) { Starter = 2, Fights = false };
        // A fixed seed repeats the same stray taps in each run.
        var random = new Random(5);
        Launch();

        PlayUntil(player, () => Driver.Find("UIEndBattleScreen_defeat") != null);
        PlayUntil(player, () => TutorialState is Tutorial1_UseFirstSkill);
        player.Fights = true;
        PlayUntil(player, () => TutorialPlayer.IsTutorialOver, beforeEachAction: () =>
        {
            // Asked again before each tap, because the guidance may end between two of them.
            for (var tap = 0; tap < 4 && IsGuided(); tap++)
                Driver.Tap(new Vector2(random.NextSingle(), random.NextSingle()) * Screen.Size);
            if (IsGuided())
                Driver.PressKey(Key.Escape);
        });

        AssertFinished(player, starterRace: "7");
    }

    [Fact]
    public void ANewAccountOfAHostedBackEndComesToItsName()
    {
        using var backEnd = new HostedBackEndProxy(Servers);
        // The proxy configures the client after the servers are prepared, whenever the game calls
        // this.
        GameManager.PrepareServers = () =>
        {
            var prepared = PrepareServers();
            backEnd.ConfigureClient();
            return prepared;
        };
        var player = new TutorialPlayer(Driver);
        Launch();
        Assert.Equal("", User.DisplayName);

        PlayUntil(player, () => User.tutorialProgress == 1);
        Restart();
        PlayUntil(player, () => User.tutorialProgress == 9);
        Assert.Equal(player.Name, User.DisplayName);
        Restart();

        // Both values must come back from the back end, since the restart follows the naming.
        Assert.Equal((player.Name, 9), (User.DisplayName, User.tutorialProgress));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Not while the request for the name is pending: its response unlocks the menu, where a stray tap opens popups that this player
    /// never closes.
    /// </summary>
    private static bool IsGuided()
    {
        if (Driver.Find("UIPlayerNameScreen/Ok")?.Get<Button>() is { Face.IsBusy: true })
            return false;
        return Driver.Find("GreyScreen") != null || TutorialState is TutorialLesson or TutorialFormState;
    }

    /// <summary>Checks what the back end has stored.</summary>
    private void AssertFinished(TutorialPlayer player, string starterRace)
    {
        // Looked at before the restart, so that errors from playing are caught.
        Assert.Empty(Errors);
        Restart();
        Assert.True(User.IsTutorialFinished);
        Assert.Equal(player.Name, User.DisplayName);
        // Exactly one monster may have level 2, and it must be the starter: race 1, 4 or 7 for the
        // choices 0, 1 and 2.
        Assert.Equal(starterRace, Assert.Single(User.MonsterPool, monster => monster.level == 2).monsterRaceID);
        Assert.Equal(5, User.MonsterPool.DistinctBy(monster => monster.monsterRaceID).Count());
        Assert.Null(Driver.Find("GreyScreen") ?? Driver.Find("Narrator"));
    }
}
