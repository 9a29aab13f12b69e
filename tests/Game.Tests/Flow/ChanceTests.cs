/*
 * Plants a fault in a launched game and checks that StoreComparison or ChanceGame reports it. The
 * first test changes the store behind the game's back; the others change the running game and let
 * Play take random steps, which must end in a single fault. Launch comes first in each test, since
 * the faults are planted in a running game or its account.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;
using MonsterFive.Workshop;

namespace MonsterFive.Game.Tests;

/// <summary>The random player's checks find the faults that are planted here.</summary>
public class ChanceTests : ClientTest
{
    /// <summary>
    /// Each key is the word before the colon in a line of FindDifferences, so it has to match that
    /// text.
    /// </summary>
    private static readonly Dictionary<string, Action<PlayerRecord>> UnshownChanges = new()
    {
        ["gold"] = player => player.Earn(Currencies.Gold, 1),
        ["gems"] = player => player.Earn(Currencies.Gems, 1),
        ["monsters"] = player => NewPlayers.GrantMonster(player, "1"),
        ["battle chests"] = player => player.Grant("Chest_10"),
        ["egg"] = player => player.Grant("Egg_4"),
    };

    [Fact]
    public void EveryChangeThatTheScreenDoesNotShowIsADifference()
    {
        Launch();
        RunUntil(() => StoreComparison.FindDifferences(Servers).Count == 0);

        foreach (var (what, change) in UnshownChanges)
        {
            // Earlier changes stay in the store, so this proves that none of them already causes
            // the difference expected next.
            Assert.DoesNotContain(StoreComparison.FindDifferences(Servers), difference => difference.StartsWith(what + ":"));
            Account.Change(change);
            Assert.Contains(StoreComparison.FindDifferences(Servers), difference => difference.StartsWith(what + ":"));
        }
    }

    [Fact]
    public void GoldThatOnlyTheGameKnowsEndsTheRunWithSeedAndSteps()
    {
        Launch();
        User.Gold += 1_000_000;

        // The limit is as long as the whole run, which leaves time for the gold difference to be
        // found.
        var fault = Assert.Single(Play(maxStepsWithoutWayOn: 3000, settlingTime: TimeSpan.FromSeconds(0.5)).Faults);

        // 1,000,000 plus an opening sum below 10,000 is shown with spaces, as in 1 000 500, hence
        // the beginning "1 00".
        Assert.Matches(@"^FAULT with seed 7 at step \d+: gold: the screen has ""1 00", fault);
    }

    [Fact]
    public void ACoverThatNothingTakesAwayIsNoWayOn()
    {
        Launch();
        // Fills the screen at the order of alerts, so its hit area takes the taps meant for what
        // lies below.
        Scenes.Add(new UIObject("Cover", Place.Fill) { Components = [new Canvas { Order = CanvasOrder.Alerts }, new HitArea()] });

        var fault = Assert.Single(Play(maxStepsWithoutWayOn: 100).Faults);

        Assert.Matches(@"^FAULT with seed 7 at step \d+: no way on", fault);
        Assert.Contains("  99: ", fault);
    }

    [Fact]
    public void ADeadBattleButtonIsNoWayOn()
    {
        Launch();
        Scenes.Find<UIClientOffline>()!.GoToBattleFunction = () => { };
        // Nothing else is left to tap, since some of it restarts the game.
        foreach (var button in Scenes.FindAll<Button>())
            button.Enabled = button.Object.Name is Whereabouts.BattleButton or "Stay";

        var fault = Assert.Single(Play(maxStepsWithoutWayOn: 3000).Faults);

        Assert.Contains("the battle button starts no search", fault);
    }

    /// <param name="settlingTime">A short one only where a difference is planted, since a slow response looks like one.</param>
    private ChanceReport Play(int maxStepsWithoutWayOn, TimeSpan? settlingTime = null)
    {
        // Locals declared with using are disposed in reverse order, so the log outlasts the game.
        using var log = new FaultLog();
        using var game = new ChanceGame(Servers, log, seed: 7, speed: 10)
        {
            TroublesServers = false,
            WayOn = new() { MaxSteps = maxStepsWithoutWayOn, MinTime = TimeSpan.Zero },
            SettlingTime = settlingTime ?? BusyMachine.Timeout,
        };
        return game.Play(steps: 3000);
    }
}
