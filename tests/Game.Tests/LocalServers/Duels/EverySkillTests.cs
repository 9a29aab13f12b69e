using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

/// <summary>Every row of the game's skills in a real duel, where server and client are compared at every step.</summary>
public sealed class EverySkillTests : DuelTest
{
    /// <summary>Seconds that a buff may forbid a skill or a change before the test goes on without it.</summary>
    private const float MaxWait = 12;

    private DuelSide _caster;
    private DuelSide _target;
    private int _slot;

    public static TheoryData<string> Rows()
    {
        GameTables.Load();
        return [.. GameDataManager.Instance.SkillDefs.Values.Select(skill => skill.name)];
    }

    public static TheoryData<string> SkillClassesWithoutRow()
    {
        GameTables.Load();
        var named = GameDataManager.Instance.SkillDefs.Values.SelectMany(
            skill => new[] { skill.controllerScript, skill.auxControllerScript });
        return [.. GetClassNames<SkillControllerBase>().Except(named)];
    }

    public static TheoryData<string> BuffClassesWithoutRow()
    {
        GameTables.Load();
        return [.. GetClassNames<BuffControllerBase>().Except(
            GameDataManager.Instance.BuffDefs.Values.Select(buff => buff.controllerScript))];
    }

    [Theory]
    [MemberData(nameof(SkillClassesWithoutRow))]
    public void ASkillClassWithoutARowWorksWithAMadeUpOne(string className)
    {
        var row = MakeUpRow();
        row.controllerScript = className;
        ServerAndClientAgreeAcrossAChangeADeathAndARejoin(row.name);
    }

    [Theory]
    [MemberData(nameof(BuffClassesWithoutRow))]
    public void ABuffClassWithoutARowWorksWithAMadeUpOne(string className)
    {
        var buff = new BuffDef { name = $"MadeUp{className}", controllerScript = className, lifeTimeInSecs = 4 };
        if (className == nameof(BaseOrbBuff))
        {
            var orb = BuffControllerBase.FindDef(nameof(WaterOrbBuff))!;
            buff.custom = orb.custom;
            buff.projectileMovementParams = orb.projectileMovementParams;
        }
        AddRow(buff);
        var row = MakeUpRow();
        row.buffName = $"MadeUp{className}";
        ServerAndClientAgreeAcrossAChangeADeathAndARejoin(row.name);
    }

    /// <summary>First the local player, whose casts are predicted, and then the enemy, who is only mirrored.</summary>
    [Theory]
    [MemberData(nameof(Rows))]
    public void ServerAndClientAgreeAcrossAChangeADeathAndARejoin(string name)
    {
        var row = Row(name);
        _slot = row.isTurbo ? 3 : 2;
        Start(teamSize: 5, adjust: monster =>
        {
            monster.curHP = monster.maxHP = 5000;
            // Somebody must have a turbo to lend.
            if (row.auxControllerScript != nameof(SkillBorrow) || !monster.monsterUID.EndsWith('1'))
                monster.SetSkill(_slot, row.id);
        });
        // A condition that the row misspells is logged here.
        _ = new BotRule(Own.Fighter, row);

        InBothRoles(UseUndisturbed);
        InBothRoles(() => UseAndChange(_caster));
        InBothRoles(() => UseAndChange(_target));
        InBothRoles(() => UseAndThen(_target.Kill));
        InBothRoles(() => UseAndThen(_caster.Kill));
        InBothRoles(() => UseAndThen(Rejoin));
        Rejoin();
        InBothRoles(() => UseAndThen(() => { }));
        Play(3);
        AssertNoErrors();
    }

    private static IEnumerable<string> GetClassNames<T>() =>
        typeof(T).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(T))).Select(type => type.Name);

    private static SkillDef MakeUpRow()
    {
        var row = new SkillDef
        {
            mpCost = 2,
            castTime = 1,
            attackTime = 0.5f,
            attackMomentPercent = 0.5f,
            movementType = MovementType.Insta,
            targetType = GameDataManager.Instance.SkillDefs[Claws].targetType,
            custom = new() { ["damage"] = 10, ["middlePoint"] = 0.6f, ["threshold"] = 0.2f, ["cooldownPoint"] = 0.3f },
        };
        AddRow(row);
        return row;
    }

    private void InBothRoles(Action scene)
    {
        foreach (var caster in new[] { Own, Enemy })
        {
            _caster = caster;
            _target = caster == Own ? Enemy : Own;
            Room.Battle.TimeInCurrentState = 0;
            scene();
            PlayUntilIdle();
        }
    }

    private void UseUndisturbed()
    {
        var executions = 0;
        // What the other side has just cast may yet turn into a stun.
        TryPlayUntil(() => !_caster.Served.BuffDebuffs.Exists(buff => buff.Def.isDebuff), MaxWait);
        Assert.True(TryBeginCast(), $"The skill is {_caster.Served.Skills[_slot].CanBeUsed()}");
        _caster.Shown.SkillExecutedEvent += (_, _, _) => executions++;
        PlayUntilIdle();
        Assert.True(executions > 0, "The skill was never reported as executed");
        Play(2);
    }

    private void UseAndChange(DuelSide side)
    {
        TryBeginCast();
        if (TryPlayUntil(() => side.Fighter.Player.CanChangeMonster(1) == ChangeAvailability.AVAILABLE, MaxWait))
            side.Change(1);
    }

    /// <summary>Disturbs the use when its monster is running, or its shot is flying.</summary>
    private void UseAndThen(Action disturb)
    {
        TryBeginCast();
        PlayUntil(() => _caster.Served.CurrentStateTag != StateTags.CAST);
        Play(0.4f);
        disturb();
    }

    private bool TryBeginCast()
    {
        // A copying skill needs a cast to copy.
        if (_caster.Served.Skills[_slot].CanBeUsed() == SkillAvailability.PREVENTED_BY_SKILL)
        {
            foreach (var side in new[] { _target, _caster })
            {
                TryBeginCast(side, 0);
                PlayUntilIdle();
            }
        }
        return TryBeginCast(_caster, _slot);
    }

    private bool TryBeginCast(DuelSide side, int slot)
    {
        side.Recharge();
        if (!TryPlayUntil(() => side.Served.CanUseSkill(slot, 0), MaxWait))
            return false;
        side.Use(slot);
        Assert.Equal(StateTags.CAST, side.Served.CurrentStateTag);
        return true;
    }
}
