/*
 * Plays the tutorial against the running test servers and checks the stored progress number after
 * each action. BeginAt puts the account on a step with a chosen inventory. Complete then wraps one
 * action and demands that progress rises by exactly one. The actions are account scripts, requests
 * on the social socket, and whole battles that EnterBattle joins and AttackUntilTheEnd plays. The
 * tests share the servers through the class fixture, so whatever a test leaves waiting there is
 * still present for the next.
 */
using MonsterFive.Engine;
using static MonsterFive.PlayerRequestTypes;

namespace MonsterFive.Game.Tests;

/// <summary>A new player's way through the tutorial, by the raw protocols of all servers.</summary>
public sealed class TutorialRoadTests(TestServers servers) : SearchTest(servers), IClassFixture<TestServers>
{
    /// <summary>Seconds of game time between two commands.</summary>
    private const double CommandInterval = 0.5;

    /// <summary>
    /// Fetches the record anew at each use, so reading it before and after an action shows what the
    /// servers stored in between.
    /// </summary>
    private int Progress => (int)Account.GetRecord()["UserReadOnlyData"]!["TutorialProgress"]!["Value"]!;

    [Fact]
    public void EachStepLeadsToTheNext()
    {
        // Starting without items matters: the later lookups and the final list then see only what
        // the tutorial itself has given.
        BeginAt(0);
        using var social = SocialSocket.LogIn(Servers.Ports.Social, Account.Ticket!);

        // Starter index 2 yields Monster_7, which step 3 levels up and which heads the final list.
        Complete(0, () => Succeed("RequestStarter", new { StarterMonsterIndex = 2 }));
        Complete(1, () => Win(opponents: 1, "Chest_1"));
        Complete(2, () => Open(Account.Find("Chest_1")));
        Complete(3, () => Succeed("LevelUpMonster", new { monsterItemId = Account.Find("Monster_7") }));
        Complete(4, () => Win(opponents: 1, "Chest_2"));
        Complete(5, () => Open(Account.Find("Chest_2")));
        Complete(6, () => Open(Account.Find("Egg_0")));
        Complete(7, () => Win(opponents: 2, "Chest_3"));
        // A refused name must not count: the Complete(8) that follows first checks that progress
        // still stands at 8.
        Assert.False(social.Ask(ChangeDisplayName, "x").success);
        Complete(8, () => social.Ask(ChangeDisplayName, "Pupil"));
        Complete(9, () => Open(Account.Find("Chest_3")));
        Complete(10, () => Open(Account.Find("Egg_1")));
        Complete(11, () => Win(opponents: 2, "Chest_4"));
        Complete(12, () => Open(Account.Find("Chest_4")));
        Complete(13, () => Open(Account.Find("Egg_2")));
        Complete(14, () => Win(opponents: 3, "Chest_5"));
        Complete(15, () => Open(Account.Find("Chest_5")));
        Complete(16, () => Open(Account.Find("Egg_3")));
        Assert.False(social.Ask(ChangeAvatar, "999").success);
        // The refused avatar has left progress at 17. The accepted one leads to 100 and not to 18,
        // so Complete, which expects step + 1, cannot be used for this last step.
        Assert.Equal(17, Progress);
        social.Ask(ChangeAvatar, "1");

        Assert.Equal(100, Progress);
        // No chest or egg may be left over. After the starter comes one monster for each of the
        // four eggs, and the last may be either Monster_1 or Monster_4.
        Assert.Matches("^Monster_7 Monster_10 Monster_11 Monster_12 Monster_[14]$", string.Join(' ', GetItemIds()));
    }

    [Fact]
    public void WhatAnotherStepAsksForMovesNothing()
    {
        // Step 9 waits for Chest_3 to be opened. The items granted here let the actions of other
        // steps succeed, among them the opening of a different chest, so an unchanged 9 is not
        // owed to a failed request.
        BeginAt(9, "Monster_1", "Chest_1", "Egg_0");
        using var social = SocialSocket.LogIn(Servers.Ports.Social, Account.Ticket!);

        Succeed("RequestStarter", new { StarterMonsterIndex = 0 });
        Open(Account.Find("Chest_1"));
        Succeed("LevelUpMonster", new { monsterItemId = Account.Find("Monster_1") });
        Open(Account.Find("Egg_0"));
        Assert.True(social.Ask(ChangeDisplayName, "Early bird").success);
        Assert.True(social.Ask(ChangeAvatar, "1").success);

        Assert.Equal("", Search(Account));
        Assert.Equal(9, Progress);
    }

    /// <summary>
    /// In the cases for steps 5 and 6 the real container lies in the inventory and is used up; in
    /// those for 9 and 13 it is absent, and its content comes all the same. At step 5, for example,
    /// opening FakeChest removes Chest_2 and grants Egg_0.
    /// </summary>
    [Theory]
    [InlineData(5, "FakeChest", "Monster_1 Chest_2", "Monster_1 Egg_0")]
    [InlineData(9, "FakeChest", "Monster_1", "Monster_1 Egg_1")]
    [InlineData(6, "FakeEgg", "Monster_1 Egg_0", "Monster_1 Monster_10")]
    [InlineData(13, "FakeEgg", "Monster_1", "Monster_1 Monster_12")]
    public void AStandInNamesTheStepsOwnContainerOnce(int step, string standIn, string before, string after)
    {
        BeginAt(step, before.Split(' '));

        Complete(step, () => Open(standIn));

        Assert.False((bool)Account.Run("UseContainer", new { ItemInstanceId = standIn, action = "open", accelerate = true })["success"]!);
        Assert.Equal(after.Split(' '), GetItemIds());
    }

    [Fact]
    public void TheOpponentIsTheProfessorWhoeverElseSearches()
    {
        BeginAt(1, "Monster_1");
        // The other player queues first, so that a human opponent is already waiting when the
        // account searches.
        var other = Search(Servers.LogIn(), ignoresBots: true);
        Ask(other);
        var ticket = Search(Account, ignoresBots: true);
        Ask(ticket);

        Assert.Equal((int)PlayerMatchmakingStatus.WAITING_FOR_MATCH, (int)Ask(other)["Status"]!);
        Assert.Equal("Prof. Chalk", (string?)Ask(ticket)["EnemiesPlayerData"]![0]!["UserName"]);
        // The servers outlive this test, and a ticket left in the queue could meet the searches of
        // later ones.
        Call("clientCancelMatchmake", new { Ticket = other });
    }

    [Fact]
    public void ALostConnectionEndsTheBattleWithoutAResult()
    {
        BeginAt(1, "Monster_1");
        // The whole record is kept as text, so a change to any part of it, not just to progress or
        // items, fails the comparison.
        var before = Account.GetRecord().ToString();
        var match = EnterBattle();

        NetClient.Stop();

        // The server needs time to notice the loss. Comparing before it has closed the battle
        // would prove nothing.
        StepUntil(() => !IsFighting(Account, match.RoomUID!));
        Assert.Equal(before, Account.GetRecord().ToString());
    }

    /// <summary>
    /// Replaces the account's progress and its entire inventory, and grants each named item at
    /// level 1. Without names the inventory ends up empty.
    /// </summary>
    private void BeginAt(int step, params string[] items) => Account.Change(player =>
    {
        player.SetText("TutorialProgress", $"{step}");
        player.GetItems().ForEach(player.Remove);
        foreach (var item in items)
            player.Grant(item, new() { ["Level"] = "1" });
    });

    /// <summary>
    /// The check before the action catches a step that is out of order or was moved by something in
    /// between; the one after it requires that progress is stored by the time the action returns.
    /// </summary>
    private void Complete(int step, Action act)
    {
        Assert.Equal(step, Progress);
        act();
        Assert.Equal(step + 1, Progress);
    }

    private IEnumerable<string> GetItemIds() => Account.GetRecord()["UserInventory"]!.Select(item => (string)item["ItemId"]!);

    private void Succeed(string script, object arguments)
    {
        var result = Account.Run(script, arguments);
        Assert.True((bool)result["success"]!, result.ToString());
    }

    /// <summary>A gem skips the five seconds.</summary>
    private void Open(string container)
    {
        Succeed("UseContainer", new { ItemInstanceId = container, action = "unlock" });
        Succeed("UseContainer", new { ItemInstanceId = container, action = "open", accelerate = true });
    }

    private ClientMatchmakeResponse EnterBattle()
    {
        // The road fights five battles in one process, so the connection and the listeners of the
        // last one have to go before the next is joined.
        NetClient.Stop();
        BattleEvents.RemoveAllClientListeners();
        Step();
        var match = FindMatch(Search(Account));
        Join(match.ServerPort, Write(new JoinMessage { matchmakingTicket = match.Ticket! }.Serialize));
        // Joining only sends the ticket. Callers look up the Battle at once, so this returns only
        // when it exists and fighting has begun.
        StepUntil(() => Scenes.Find<Battle>() is { CurrentState: Battle.States.INBATTLE });
        return match;
    }

    /// <summary>
    /// Expects the named chest to be the only one held, so chests from earlier battles must have
    /// been opened before.
    /// </summary>
    private void Win(int opponents, string chest)
    {
        EnterBattle();
        var battle = Scenes.Find<Battle>()!;
        // Counted before the first attack, while the opposing team is still complete.
        Assert.Equal(opponents, battle.Players!.Single(player => player.TeamNumber == 1).mMonstersAlive.Value);
        AttackUntilTheEnd(battle);
        Assert.Equal([chest], GetItemIds().Where(item => item.StartsWith("Chest")));
        Assert.Equal(chest, $"Chest_{battle.receivedReward!.chestId}");
    }

    private static void AttackUntilTheEnd(Battle battle)
    {
        var player = BattleUtils.GetLocalPlayer()!;
        var nextCommand = Clock.GameTime;
        StepUntil(() =>
        {
            if (Clock.GameTime >= nextCommand)
            {
                // Adding the interval to the planned time, not to the current one, keeps the
                // average pace even when a frame comes late.
                nextCommand += CommandInterval;
                // The monster is read afresh for each command because it may have changed. Its
                // first skill is used if that does damage, otherwise its second.
                player.DoSkill(player.Monster!.Skills[0].SkillDef!.DoesDamage ? 0 : 1, 1, param: 0f);
            }
            return battle.CurrentState >= Battle.States.POSTBATTLE;
        });
    }
}
