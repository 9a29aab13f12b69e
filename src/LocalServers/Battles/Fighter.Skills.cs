using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>How a skill is used: from the command over cast, run and shot to the blow. What the blow does stands beside this.</summary>
internal sealed partial class Fighter
{
    /// <summary>Seconds, like the next two. For skills that name no time of their own.</summary>
    private const float UsualAttackTime = 0.6f;
    private const float LongestRun = 4;
    private const float LongestFlight = 4;

    /// <summary>The player asks for a skill.</summary>
    /// <param name="target">A player's number. It counts only where there is a choice.</param>
    public void UseSkill(int slot, int target)
    {
        if (slot is < 0 or >= MonsterData.SkillSlots)
            return;
        if (_room.IsFighting && Monster.GetSkill(slot) is { SkillDef: { } def } skill && skill.CanBeUsed() == SkillAvailability.AVAILABLE
            && SkillControllerBase.GetSelectedTargetsFromIndex(Monster, target, def.targetType) is [var first, ..])
            Begin(Use(skill, _room.Fighters[first.PlayerNumber]));
        else
            Refuse(slot);
    }

    /// <summary>The game has begun the cast without waiting. Only a cast that ends takes it back for certain.</summary>
    private void Refuse(int slot)
    {
        if (Monster.CurrentStateTag == StateTags.IDLE)
        {
            Monster.RpcOnStateChanged(StateTags.CAST, slot);
            Monster.RpcOnStateChanged(StateTags.IDLE, -1);
        }
        Monster.RpcOnForceReplicateMP(Monster.CurMP);
    }

    private IEnumerable Use(SkillControllerBase skill, Fighter target)
    {
        var def = skill.SkillDef!;
        Monster.currentTargetIndex.Value = target.Player.TeamNumber;
        Monster.SendChanges(Monster.currentTargetIndex);
        Enter(StateTags.CAST, skill.m_skillIndex);
        if (skill.IsTurbo)
            Monster.TriggerTurboUsed();
        while (Monster.CastTimer > 0)
            yield return null;

        var type = skill.GetMovementType();
        if (type is MovementType.Melee or MovementType.Charge)
        {
            foreach (var step in RunTo(target, skill.m_skillIndex))
                yield return step;
        }

        Enter(StateTags.ATTACK, skill.m_skillIndex);
        var attackTime = def.attackTime > 0 ? def.attackTime : UsualAttackTime;
        while (Monster.TimeInCurrentState < attackTime * def.attackMomentPercent)
            yield return null;
        if (type is MovementType.Projectile or MovementType.Explosion)
        {
            foreach (var step in Shoot(skill, target))
                yield return step;
        }
        else
        {
            Hit(skill, target);
        }
        while (Monster.TimeInCurrentState < attackTime)
            yield return null;
        Enter(StateTags.IDLE);
    }

    /// <summary>Until the monster stands before its target.</summary>
    private IEnumerable RunTo(Fighter target, int slot)
    {
        Enter(StateTags.MOVE, slot);
        do
            yield return null;
        while (Monster.TimeInCurrentState < LongestRun && !(Body.Position == _lastPosition && Body.CollidesWith(target.Body)));
        SendBody();
    }

    /// <summary>Until the shot has met its target or flown past it. It is gone, too, when its monster is interrupted.</summary>
    private IEnumerable Shoot(SkillControllerBase skill, Fighter target)
    {
        var shot = Projectile.Create(skill, target.Monster, _room.NextEntityId());
        _room.Send(ProjectileMessageCode.Created, shot, ProjectileMessage.Serialize);
        try
        {
            var time = 0f;
            for (; time < LongestFlight && !shot.HasMissed() && !target.IsReachedBy(shot); time += Room.StepTime)
            {
                yield return null;
                shot.OnUpdate(Room.StepTime);
            }
            Hit(skill, target, hasMissed: time >= LongestFlight || shot.HasMissed());
        }
        finally
        {
            _room.Send(ProjectileMessageCode.Destroyed, shot, ProjectileMessage.Serialize);
            _room.Send(EntityMessageCode.Destroyed, shot.Entity!, BattleEntityMessage.Serialize);
        }
    }

    private bool IsReachedBy(Projectile shot) =>
        IsStanding && Body.CollisionsEnabled && shot.Entity!.CollidesWith(Body)
        && shot.CanCollideWith(Body, Monster.GetBattleEffectorData()) && Monster.CanCollideWith(shot.Entity, shot.BattleEffectData)
        && Monster.AcceptsProjectileCollision(shot);
}
