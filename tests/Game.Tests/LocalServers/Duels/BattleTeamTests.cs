using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public sealed class BattleTeamTests : GameTest
{
    [Fact]
    public void NothingThatAPlayerHasStoredMakesATeamTooBigToSend()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        var user = store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).ReadUserData());
        var entry = user.Teams[user.SelectedTeamIndex].monsterEntries[0];
        entry.attributeLevels = Enumerable.Range(100, 800).ToDictionary(key => (MonsterDef.Attribute)key, _ => 0);
        entry.attributeLevels[MonsterDef.Attribute.Fire] = -50;
        user.GetCorrespondingPoolEntry(entry)!.nickName = new('x', 70_000);

        var team = BattleTeams.Create(user);

        Assert.InRange(Write(team.Serialize).Length, 0, 4000);
        Assert.All(team.GetMonster(0)!.attributeLevels.Values, level => Assert.True(level.baseValue >= 0));
    }

    [Fact]
    public void ATeamThatWasNotSelectedAtALevelUpComesWithItsPointsSpent()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        var user = store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).ReadUserData());
        user.SelectedTeamIndex = 3;
        var entry = user.Teams[3].monsterEntries[0];
        user.GetCorrespondingPoolEntry(entry)!.level = 10;
        var before = entry.attributeLevels.Values.Sum();

        Assert.True(BattleTeams.Create(user).GetMonster(0)!.attributeLevels.Values.Sum(level => level.baseValue) > 2 * before);
    }

    [Fact]
    public void APointThatThePlayerHasTakenBackStaysFree()
    {
        GameTables.Load();
        using var store = new Store(":memory:");
        var user = store.Run(transaction => NewPlayers.Create(transaction, NewPlayers.TutorialDone).ReadUserData());
        var entry = user.Teams[0].monsterEntries[0];
        entry.attributeLevels[entry.attributeLevels.Keys.First()]--;

        var fighting = BattleTeams.Create(user).GetMonster(0)!;

        Assert.Equal(entry.attributeLevels, fighting.attributeLevels.ToDictionary(pair => pair.Key, pair => pair.Value.baseValue));
    }
}
