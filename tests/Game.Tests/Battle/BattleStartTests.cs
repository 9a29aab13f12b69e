using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class BattleStartTests : BattleTest
{
    [Fact]
    public void AMonsterStandsAtItsPlaceWithAllItHas()
    {
        Assert.Equal("A", Mine.Data.nickname);
        Assert.Equal(Battle, Mine.CurrentBattle);
        Assert.Equal(Mine, Local.Monster);
        Assert.Equal((100, 100, 5f, 10f), (Mine.CurHP, Mine.maxHP, Mine.CurMP, Mine.maxMP));
        Assert.Equal(3, Mine.ModifiableAttributes[MonsterDef.Attribute.Fire].GetTotalValue());
        Assert.Equal(new Vector3(0, 1.5f, -7), Mine.DynamicEntity!.Position);
        Assert.Equal(new Vector3(0, 1.5f, -7), Mine.GetEntityPosition());
        Assert.Equal((2f, 3f, 1f), (Mine.GetEntityWidth(), Mine.GetEntityHeight(), Mine.GetEntityDepth()));
        Assert.Equal([0, 1, 2, 3], Mine.Skills.Select(skill => skill.ControllerID));
        Assert.False(Mine.CanUseSkill(1, 0));
    }

    [Fact]
    public void TheBattleKnowsWhoFightsWhom()
    {
        Assert.True(Battle.AllMonstersReady);
        Assert.Equal(180, Battle.BattleDuration);
        Assert.Equal([Theirs], Battle.GetEnemies(Mine)!);
        Assert.Equal([Mine], Battle.GetAllies(Mine)!);
        Assert.Equal(0, Player.LocalPlayerTeam);
        Assert.Equal(Local, BattleUtils.GetLocalPlayer());
    }
}
