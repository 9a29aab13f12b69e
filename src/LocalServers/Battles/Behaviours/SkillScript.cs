using System.Collections;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>
/// One use of a skill on the server. This base does what the row says: cast, run or shoot, hit, give the buff. A behaviour that
/// acts in its own way derives from <see cref="SkillScript{T}"/> and overrides the smallest step that differs. The fighter
/// returns to IDLE when <see cref="Use"/> ends.
/// </summary>
internal class SkillScript : BattleScript
{
    /// <summary>Seconds, for skills that name no time of their own.</summary>
    private const float DefaultAttackTime = 0.6f;

    /// <summary>The monsters that the skill has reached so far.</summary>
    private readonly List<MonsterController> _affected = [];

    /// <summary>The last hit has interrupted its target.</summary>
    private bool _hasInterrupted;

    /// <summary>The attack lasts as long as it shines, but the clients show the hit when the skill is concluded.</summary>
    private BeamShot? _beam;

    public SkillControllerBase Skill { get; set; } = null!;

    /// <summary>The controller that the player has tapped: <see cref="Skill"/>, unless that is its <see cref="Substitute"/>.</summary>
    public SkillControllerBase SlotSkill { get; set; } = null!;

    /// <summary>Another skill, whose script runs in this one's slot and under its id.</summary>
    public virtual SkillControllerBase? Substitute => null;

    /// <summary>All that the skill aims at.</summary>
    public List<Fighter> Targets { get; set; } = [];

    /// <summary>Whom it runs to or shoots at: the enemy, if that is among the targets.</summary>
    public Fighter Target => Targets.Contains(Fighter.Enemy) ? Fighter.Enemy : Targets[0];

    public SkillDef Def => Skill.SkillDef!;

    public int Slot => SlotSkill.m_skillIndex;

    /// <summary>Seconds that ATTACK lasts at least.</summary>
    public float AttackTime => Def.attackTime > 0 ? Def.attackTime : DefaultAttackTime;

    public override IBattleEffector Effector => Skill;

    /// <summary>The whole use, as a <see cref="BattleRoutine"/>.</summary>
    public virtual IEnumerable Use()
    {
        yield return Fighter.Cast();
        yield return Approach();
        yield return Fighter.Strike();
        yield return Deliver();
        Conclude();
        if (_beam != null)
            yield return _beam.WaitForEnd();
        yield return Fighter.WaitInState(AttackTime);
    }

    /// <summary>A second tap during the cast.</summary>
    /// <param name="castTimer">Seconds that were left of it.</param>
    public virtual void UseAgain(float castTimer) => SlotSkill.CastUse(castTimer);

    /// <summary>The monster has survived damage during this use.</summary>
    public virtual void OnHurt(int damage, IBattleEffector cause) { }

    public override void OnShotHit(Shot shot, Fighter target) => Hit(target);

    public override void OnShotMissed(Shot shot) => Hit(shot.Target, hasMissed: true);

    /// <summary>Between the cast and the attack.</summary>
    protected virtual IEnumerable Approach()
    {
        if (Skill.GetMovementType() is MovementType.Melee or MovementType.Charge)
            yield return Fighter.RunTo(Target);
    }

    /// <summary>From the moment of the blow until every target is hit or missed.</summary>
    protected virtual IEnumerable Deliver()
    {
        switch (Skill.GetMovementType())
        {
            case MovementType.Projectile or MovementType.Explosion:
                yield return Shoot(Target).WaitForEnd();
                break;
            case MovementType.Disconnected_Projectile:
                Shoot(Target).IsDisconnected = true;
                _affected.Add(Target.Monster);
                break;
            case MovementType.Beam:
                _beam = Beam(Target, AttackTime);
                yield return _beam.WaitForLastHit();
                break;
            default:
                Hit(Target);
                break;
        }
        foreach (var other in Targets.FindAll(target => target != Target))
            Hit(other);
    }

    /// <summary>
    /// Brings the skill to one monster, which may be protected, or still on its way into the arena. True when it was affected: by a skill
    /// that brings nothing but a debuff, when it bears that or was interrupted.
    /// </summary>
    protected bool Hit(Fighter target, bool hasMissed = false)
    {
        var isAffected = target.IsStanding && !hasMissed && target.Monster.IsAffectedBySkill(Def, Monster);
        target.Monster.TriggerSkillReceived(Monster, Def, isAffected);
        if (isAffected)
            Affect(target);
        else if (target.Monster.CurHP > 0)
            target.Report(DamageFlags.Dodged, 0, Skill);
        target.Monster.NotifySkillReceived(Monster, Def, isAffected);
        target.TellBuffScripts(script => script.OnSkillReceived(this, isAffected));
        if (!isAffected)
            return false;
        Skill.ProcessBuff(Def, target.Monster);
        if (FindOwnBuff() is { isDebuff: true } debuff)
        {
            GiveBuff(target, debuff);
            target.EndStoppedBuffs();
            if (!Def.DoesDamage && !_hasInterrupted && target.FindBuff(debuff) == null)
                return false;
        }
        if (!_affected.Contains(target.Monster))
            _affected.Add(target.Monster);
        return true;
    }

    /// <summary>Damage, healing and interruption, for a monster that the skill has reached.</summary>
    protected virtual void Affect(Fighter target)
    {
        if (Def.DoesDamage)
            Damage(target);
        if (Skill.CalculateHeal() is > 0 and var heal)
            target.Heal(heal, Skill);
        _hasInterrupted = Skill.DetermineInterruption(target.Monster) && target.TryInterrupt(Skill);
    }

    /// <summary>Deals the skill's damage after all modifiers.</summary>
    protected void Damage(Fighter target) =>
        target.Hurt(Skill.CalculateDamageAfterModifiers(target.Monster), Skill, Skill.CalculateDamageFlags());

    /// <summary>Gives the buff that the row names: a debuff with each hit, any other to the caster at the end.</summary>
    protected virtual void GiveBuff(Fighter bearer, BuffDef buff) => bearer.GiveBuff(buff, Skill);

    /// <summary>Gives the caster its buff and reports the skill as executed, with success if it has reached anybody.</summary>
    protected void Conclude()
    {
        if (IsOver)
            return;
        if (FindOwnBuff() is { isDebuff: false } buff)
            GiveBuff(Fighter, buff);
        Fighter.EndStoppedBuffs();
        Fighter.Enemy.EndStoppedBuffs();
        var success = _affected.Count > 0;
        Monster.TriggerSkillExecuted(SlotSkill.SkillDef!, success, [.. _affected]);
        Fighter.TellBuffScripts(script => script.OnSkillExecuted(this, success));
    }

    /// <summary>Starts the beam that the row's movement parameters describe.</summary>
    /// <param name="seconds">How long it lasts after its flight time.</param>
    protected BeamShot Beam(Fighter target, float seconds)
    {
        var shot = new BeamShot(this, MonsterFive.Beam.Create(Skill, target.Monster, Fighter.Room.NextEntityId()), seconds);
        Fighter.Room.Shots.Add(shot);
        return shot;
    }

    private BuffDef? FindOwnBuff() => GameDataManager.Instance.BuffDefs.GetValueOrDefault(Def.buffDebuff);
}

/// <summary>The script of every skill whose controller is a <typeparamref name="T"/>. Deriving from it is all the registration.</summary>
internal abstract class SkillScript<T> : SkillScript where T : SkillControllerBase
{
    public new T Skill => (T)base.Skill;
}
