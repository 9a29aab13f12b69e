/*
 * Plays two whole battles by taps and drags, and checks on the way that the input has an effect,
 * that the loading bar does not fall and that the gold rises by exactly the first reward.
 * PlayTwoBattles runs the route and calls FightToTheResult for each battle, which returns the
 * reward for that comparison.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The way of every player through the game, by taps and drags only. It is the same with and without a window.</summary>
public static class MainRoad
{
    /// <summary>From the open menu to the second battle's result.</summary>
    public static void PlayTwoBattles(Driver driver)
    {
        var hand = new PlayerHand(driver);
        var goldBefore = GameManager.Instance.UserData.Gold;
        hand.StartSearch();
        var reward = FightToTheResult(driver);

        hand.LeaveResult();
        var loadingBar = Scenes.Find<UILoadingBar>()!.Object.Get<BarFace>()!;
        // Kept across the polls below, so that a fall between two of them fails with both values.
        var loaded = 0f;
        driver.WaitUntil(() =>
        {
            if (HeadlessClient.IsMenuOpen)
                return true;
            Assert.True(loadingBar.Value >= loaded, $"The loading bar fell from {loaded} to {loadingBar.Value}");
            loaded = loadingBar.Value;
            return false;
        }, "the menu");
        Assert.Equal(goldBefore + reward.gold, GameManager.Instance.UserData.Gold);

        hand.StartSearch();
        FightToTheResult(driver);
    }

    /// <summary>Starts in a running search.</summary>
    public static Battle.BattleRewardData FightToTheResult(Driver driver)
    {
        var hand = new PlayerHand(driver);
        driver.WaitFor("PlayerHUD/Skill0");
        var battle = Scenes.Find<Battle>()!;
        var player = BattleUtils.GetLocalPlayer()!;
        var changes = 0;
        var casts = 0;
        // Counting the monster's own events shows that the drags and taps took effect, not merely
        // that they were made.
        player.Monster!.OnServerStateChangedReceivedEvent += (state, _) => changes += state == StateTags.CHANGE ? 1 : 0;
        player.Monster.SkillExecutedEvent += (_, _, _) => casts++;

        while (battle.CurrentState == Battle.States.INBATTLE)
        {
            // The drag is repeated until a change is reported. From then on random slots are
            // tapped, and a tap that does nothing is followed by another.
            if (changes == 0)
                hand.SendIn(position: 1);
            else
                hand.TapSkill(Random.Shared.Next(MonsterData.SkillSlots));
            driver.Wait(0.2);
        }

        hand.WaitForResult();
        Assert.True(changes > 0, "No drag changed the monster");
        Assert.True(casts > 0, "No tap used a skill");
        // Apart from a draw, the result's number is compared with the player's team: equal is a
        // victory, anything else a defeat.
        var title = battle.CurrentBattleResult == Battle.BattleResult.Draw
            ? "draw"
            : (int)battle.CurrentBattleResult == player.TeamNumber ? "victory" : "defeat";
        Assert.NotNull(Driver.Find($"UIEndBattleScreen_{title}"));
        return battle.receivedReward!;
    }
}
