/*
 * Checks when each battle style counts as fulfilled. The constructor puts the served battle into
 * INBATTLE before each test. Begin creates a style by name and binds it to ServedMine; progress is
 * then read from the style, while activation is read from the statistics of the monster's data.
 */
namespace MonsterFive.Game.Tests;

public sealed class StyleTests : RoomTest
{
    public StyleTests() => Served.CurrentState = Battle.States.INBATTLE;

    /// <summary>
    /// Full progress is not yet activation: LowHPStyle shows 1 at 50 health but activates at 49.
    /// BattleTimeStyle fills over 15 seconds, so 7.5 is half. ImpatientStyle works the other way
    /// round and is lost at 10 seconds.
    /// </summary>
    [Theory]
    [InlineData("BattleTimeStyle", 7.5f, 100, 0.5f)]
    [InlineData("BattleTimeStyle", 15, 100, 1, true)]
    [InlineData("LowHPStyle", 0, 75, 0.5f)]
    [InlineData("LowHPStyle", 0, 50, 1)]
    [InlineData("LowHPStyle", 0, 49, 1, true)]
    [InlineData("ImpatientStyle", 9.9f, 100, 1, true)]
    [InlineData("ImpatientStyle", 10, 100, 0)]
    [InlineData("VictoriousStyle", 60, 10, 0)]
    [InlineData("", 60, 10, 0)]
    public void AStyleIsReadyWhenItsConditionIsMet(string name, float time, int health, float progress, bool activated = false)
    {
        var style = Begin(name);
        // The monster's own time and that of the battle are set alike, so the result does not
        // depend on which one a style reads.
        ServedMine.Data.statistics.timeInCurrentBattle = Served.m_CurrentBattleTime.Value = time;
        ServedMine.SetHP(health);
        style.Update(0.05f, 0.05f);
        Assert.Equal((progress, activated), (style.GetProgress(), ServedMine.Data.statistics.styleActivated));
    }

    [Theory]
    [InlineData("ABC", 1)]
    [InlineData("AB", 0)]
    public void TeamMatesMustHaveFallenBefore(string fallen, float progress)
    {
        // Set before the style begins, because its progress is read without any update in between.
        foreach (var monster in ServedPlayers[0].MonsterTeam!.Monsters)
            monster!.curHP = fallen.Contains(monster.nickname) ? 0 : 10;
        Assert.Equal(progress, Begin("TeamMateStyle").GetProgress());
    }

    [Fact]
    public void AVictoryCountsForWhoeverIsOnTheFieldThen()
    {
        // The monsters refer to their style by this id; -1 is a monster without a style.
        GameDataManager.Instance.BattleStyleDefs = [new() { id = 4, name = "VictoriousStyle" }];
        var first = CreateMonster("A");
        var second = CreateMonster("B");
        first.styleID = 4;
        second.styleID = -1;
        // The first monster enters and is then replaced by the second. The opponent's death
        // afterwards must not be credited to the first, although its style was in charge earlier.
        foreach (var monster in new[] { first, second })
        {
            ServedMine.OnStateChangedInternal(StateTags.CHANGE, -1);
            ServedMine.SetMonsterData(monster);
            ServedMine.OnStateChangedInternal(StateTags.SPAWN, -1);
        }
        ServedTheirs.TriggerMonsterDeathEvent();
        Assert.Equal((false, false), (first.statistics.styleActivated, second.statistics.styleActivated));

        // With the first monster back on the field, the same event counts for it.
        ServedMine.SetMonsterData(first);
        ServedMine.OnStateChangedInternal(StateTags.CHANGE, -1);
        ServedMine.OnStateChangedInternal(StateTags.SPAWN, -1);
        ServedTheirs.TriggerMonsterDeathEvent();
        Assert.Equal((1, true), (ServedMine.StyleController!.GetProgress(), first.statistics.styleActivated));
    }

    [Fact]
    public void AnUnknownStyleIsNone()
    {
        // An unknown id gives null and a log line, not an exception.
        Assert.Null(StyleFactory.Create(77));
        Assert.Contains("Unsupported Stance Type: 77", Logged[^1]);
    }

    private StyleController Begin(string name)
    {
        var style = StyleFactory.Create(name)!;
        style.Initialize(ServedMine);
        return style;
    }
}
