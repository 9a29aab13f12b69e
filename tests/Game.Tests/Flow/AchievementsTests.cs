/*
 * Takes a snapshot of a user with Achievements.Of, applies one named change, and asks which losses
 * a second snapshot shows. Changes pairs each change with a fragment of the expected line, or with
 * null where nothing may be reported.
 */
using MonsterFive.Workshop;

namespace MonsterFive.Game.Tests;

/// <summary>What the soak that kills the game counts as a loss, and what as a pending request.</summary>
public sealed class AchievementsTests
{
    /// <summary>
    /// "level bought" and "gold lost" both take 100 gold, but the first raises the level from 3 to
    /// 4 and so is no loss. A vanished chest is likewise excused by the 100 gold of "chest opened".
    /// </summary>
    public static TheoryData<string, string?> Changes => new()
    {
        { "nothing", null },
        { "level bought", null },
        { "chest opened", null },
        { "gold lost", "gold was 500" },
        { "level lost", "level of m was 3" },
        { "monster lost", "level of m was 3" },
        { "chest lost", "has left nothing" },
        { "chest stopped", "Battle chest c was 2" },
        { "battle lost", "battles was 7" },
        { "team lost", "the team was" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void OnlyAStepBackIsALoss(string change, string? loss)
    {
        var user = new UserData
        {
            Gold = 500,
            TotalBattles = 7,
            MonsterPool = [new() { monsterUID = "m", level = 3 }],
            Chests = [new() { ItemInstanceId = "c", Type = ChestData.ChestType.Battle, StartUnlockingTimestamp = DateTime.UnixEpoch }],
        };
        // Has to come before Apply, which changes the same user object.
        var shown = Achievements.Of(user, "team", new());

        Apply(change, user);
        // The team is passed as text beside the user, so "team lost" is made here and not in
        // Apply.
        var losses = shown.FindLosses(Achievements.Of(user, change == "team lost" ? "older team" : "team", shown));

        if (loss == null)
            Assert.Empty(losses);
        else
            Assert.Contains(losses, line => line.Contains(loss));
    }

    private static void Apply(string change, UserData user)
    {
        user.Gold += change switch { "level bought" or "gold lost" => -100, "chest opened" => 100, _ => 0 };
        // Has to run before "monster lost" clears the pool, since index 0 of an empty list throws.
        user.MonsterPool[0].level += change switch { "level bought" => 1, "level lost" => -1, _ => 0 };
        if (change is "chest opened" or "chest lost")
            user.Chests.Clear();
        else if (change == "monster lost")
            user.MonsterPool.Clear();
        else if (change == "chest stopped")
            user.Chests[0].StartUnlockingTimestamp = DateTime.MaxValue;
        else if (change == "battle lost")
            user.TotalBattles--;
    }
}
