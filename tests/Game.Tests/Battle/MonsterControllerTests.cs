using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class MonsterControllerTests : RoomTest
{
    [Theory]
    [InlineData(-5, 0, StateTags.DEAD)]
    [InlineData(40, 40, StateTags.INIT)]
    [InlineData(110, 100, StateTags.INIT)]
    public void HitPointsStayWithinTheirLimits(int set, int expected, StateTags next)
    {
        ServedMine.SetHP(set);
        Assert.Equal((expected, expected, next), (ServedMine.CurHP, ServedMine.Data.curHP, ServedMine.NextStateTag));
    }

    [Fact]
    public void CollisionsComeBackWhenNobodyNeedsThemOffAnyMore()
    {
        ServedMine.PopDisableCollision();
        ServedMine.PushDisableCollision();
        ServedMine.PushDisableCollision();
        ServedMine.PopDisableCollision();
        Assert.False(ServedMine.DynamicEntity!.CollisionsEnabled);
        ServedMine.PopDisableCollision();
        Assert.True(ServedMine.DynamicEntity.CollisionsEnabled);
    }

    [Theory]
    [InlineData(-6.9f, false, false)]
    [InlineData(-7.1f, false, true)]
    [InlineData(-6.9f, true, true)]
    public void OthersAimAtTheHomeOfAMonsterBehindItOrHidden(float z, bool isHidden, bool atHome)
    {
        ServedMine.DynamicEntity!.Position = new Vector3(0, 1.5f, z);
        if (isHidden)
            ServedMine.BuffDebuffs.Add(new Cover());
        Assert.Equal(atHome ? ServedMine.OriginEntity : ServedMine.DynamicEntity, ServedMine.GetTrackeableEntity());
    }

    [Fact]
    public void ASkillsBehaviourBringsAnAuxiliaryOneBehindAllSlots()
    {
        foreach (var id in new[] { Claws, Balm })
            GameDataManager.Instance.SkillDefs[id].controllerScript = id == Claws ? "NoSuchSkill" : nameof(FinishHim);
        ServedMine.SetMonsterData(ServedMine.Data);
        Assert.Equal([0, 1, 2, 3, 100, 102], ServedMine.Skills.Select(skill => skill.ControllerID));
        Assert.IsType<FinishHim>(ServedMine.GetSkillById(Balm));
        Assert.Equal(Claws, ServedMine.GetSkill(0)!.SkillDef!.id);
        Assert.Contains("NoSuchSkill", Logged[^1]);
    }

    private sealed class Cover : BuffControllerBase
    {
        public override bool MovementIsTrackeable() => false;
    }
}
