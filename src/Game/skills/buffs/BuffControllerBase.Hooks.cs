using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a behaviour may answer or do in its own way.</summary>
public partial class BuffControllerBase
{
    // Only the server runs these.

    /// <summary>Its time is up; <see cref="OnDestroy"/> follows.</summary>
    public virtual void OnExpired() { }

    /// <summary>It is given again. The clients have not been told yet; <see cref="OnRefresh"/> follows on both sides.</summary>
    public virtual void OnWillRefresh() { }

    /// <summary>A step of a periodic buff.</summary>
    public virtual void OnSequentialEffect() { }

    public virtual void OnMonsterIsChanging() { }

    public virtual void OnMonsterDied(MonsterController monster) { }

    public virtual void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster) { }

    public virtual void OnSkillExecuted(SkillDef skilldata, bool success, List<MonsterController> targets) { }

    public virtual void OnBuffReceived(BuffDef data) { }

    public virtual void OnBuffEnded(BuffDef data) { }

    public virtual void ModifyReceivedHeal(IBattleEffector effectorController, ref float damage) { }

    public virtual void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage) { }

    /// <summary>What its monster's skill interrupts besides its own.</summary>
    public virtual InterruptFlags WillSkillExecutionInterruptTarget(SkillDef skilldata, MonsterController target) => InterruptFlags.None;

    public virtual bool OnWillUseSkill(int skillIndex, int targetIndex, float param) => true;

    public virtual bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => false;

    public virtual bool ProtectsFromBuff(BuffDef buffDef, MonsterController attacker) => false;

    public virtual bool ProtectsFromBuffBeingAddedOrRefreshed(BuffDef def, IBattleEffector effectorController) => false;

    public virtual bool ProtectsFromInterrupt() => false;

    /// <summary>Never asked so far: no skill forces a change.</summary>
    public virtual bool ProtectsFromForcedChange() => false;

    public virtual bool AllowZeroDamageEvent(IBattleEffector effectorController, IScaledDef battleEffectorData) => true;

    public virtual void SerializeCustomData(PacketWriter writer) { }

    // The server and clients both run these.

    /// <summary>0.3 lets its monster cast 30 % faster.</summary>
    public virtual float CastSpeedModifier => 0;

    public virtual float MoveSpeedModifier => 0;

    public virtual float AttackSpeedModifier => 0;

    /// <summary>The buff stands on its monster with all its data.</summary>
    public virtual void OnCreate() { }

    /// <summary>Given again: the full time follows.</summary>
    public virtual void OnRefresh() { }

    public virtual void OnDestroy() { }

    /// <summary>False lets it outlast its time.</summary>
    public virtual bool ShouldExpire() => true;

    /// <summary>After the monster's own update: every frame on clients, every step of the battle on the server.</summary>
    public virtual void OnClientPostUpdate(float deltaTime) { }

    public virtual void OnMonsterStateChange(StateTags newState) { }

    public virtual void OnDamageTaken(MonsterController.DamageEventData data) { }

    public virtual void OnHealTaken(float healAmount) { }

    /// <summary>On clients only when an orb is made.</summary>
    public virtual void ModifyInflictedDamage(IScaledDef skillData, ref float damage) { }

    public virtual bool CanUseSkill(int skillIndex, int targetIndex) => true;

    /// <summary>Whether its monster may be changed for this one.</summary>
    public virtual bool CanChangeMonster(MonsterDataInBattle nextMonster) => true;

    /// <summary>False holds the monster on the ground where it stands.</summary>
    public virtual bool CanMove() => true;

    /// <summary>The buff itself moves its monster.</summary>
    public virtual bool OverridesMonsterMovement() => false;

    /// <summary>False hides the moving monster: others then aim at its home.</summary>
    public virtual bool MovementIsTrackeable() => true;

    public virtual bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData) => true;

    public virtual bool AcceptsProjectileCollision(Projectile projectile) => true;

    // Only clients run these.

    /// <summary>Every frame, until its time is up.</summary>
    public virtual void OnClientUpdate(float deltaTime) { }

    /// <summary>A battle message for this buff, from its head on.</summary>
    public virtual void ReceiveMessage(PacketReader msg) { }

    /// <summary>The behaviour's own part of the buff's record, exactly as <see cref="SerializeCustomData"/> wrote it.</summary>
    public virtual void DeserializeCustomData(PacketReader r) { }
}
