using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a behaviour may answer or do in its own way.</summary>
public partial class SkillControllerBase
{
    // Only the server runs these.

    /// <summary>Starts the cast. False unless the skill was ready.</summary>
    public virtual bool Use(float param)
    {
        if (CurrentState != States.READY)
            return false;
        GoTo_CASTING();
        return true;
    }

    /// <summary>A second tap during the cast.</summary>
    /// <param name="param">What was left of the cast, in seconds.</param>
    public virtual void CastUse(float param) { }

    public virtual MonsterController.DamageEventData.DamageFlags CalculateDamageFlags() =>
        MonsterController.DamageEventData.DamageFlags.None;

    public virtual int ModifyDamageRegardingCaster(int originalDamage) => originalDamage;

    public virtual int ModifyDamageRegardingTarget(MonsterController target, int originalDamage) => originalDamage;

    public virtual void ProcessBuff(SkillDef skillDef, MonsterController targetMonster) { }

    /// <summary>Only while the monster uses this skill.</summary>
    public virtual void OnDamageTaken(MonsterController.DamageEventData damageEvent) { }

    /// <summary>Writes exactly what <see cref="Deserialize"/> reads.</summary>
    public virtual void Serialize(PacketWriter writer) { }

    /// <summary>Writes exactly what <see cref="DeserializeProgress"/> reads.</summary>
    public virtual void SerializeProgress(PacketWriter writer) { }

    // The server and clients both run these.

    public virtual SkillAvailability CanBeUsed() => skillCanBeUsedMethod.CanBeUsed(this);

    /// <summary>The monster has got other skills.</summary>
    public virtual void OnDestroy() { }

    /// <summary>Every frame on clients, every step of the battle on the server.</summary>
    public virtual void OnClientUpdate(float deltaTime) { }

    public virtual void OnMonsterStateChanged(StateTags newState) { }

    /// <summary>After <see cref="OnMonsterStateChanged"/>, once the server has the same state. A refused cast never gets here.</summary>
    public virtual void OnMonsterStateConfirmed(StateTags newState) { }

    /// <summary>The monster sets out to its target with this skill.</summary>
    public virtual void MoveOnEnter() { }

    public virtual void MoveOnUpdate(float dt) { }

    public virtual void MoveOnExit() { }

    /// <summary>The skill itself moves its monster.</summary>
    public virtual bool OverridesMonsterMovement() => false;

    /// <summary>False hides the moving monster: others then aim at its home.</summary>
    public virtual bool MovementIsTrackeable() => true;

    public virtual MovementType GetMovementType() => SkillDef!.movementType;

    public virtual MovementParams? GetMovementParams() => SkillDef!.movementParams;

    /// <summary>A shape to run to in place of the target monster.</summary>
    public virtual BattleEntity? GetCustomTarget(MonsterController? target) => null;

    // Only clients run these.

    /// <summary>The local player has just asked for the skill.</summary>
    /// <param name="param">What was left of a cast in progress, in seconds.</param>
    public virtual void ClientUse(float param) { }

    /// <summary>The name of the effects to play.</summary>
    /// <remarks>Empty for a slot without a skill, whose refused cast passes through the casting state too.</remarks>
    public virtual string GetFxName() => SkillDef?.fxName ?? "";

    public virtual bool GetSkillCastIsTurbo() => IsTurbo;

    /// <summary>What others see while the skill is cast.</summary>
    public virtual string GetDisplayableName() => displayableNameGetter.GetName(this);

    public virtual int GetDisplayableIconIndex_Cast() => displayableCastIconGetter.GetIcon(this);

    public virtual int GetDisplayableIconIndex_Button() => displayableButtonIconGetter.GetIcon(this);

    public virtual int GetDisplayableMpCost() => ModifiableMpCost;

    /// <summary>The behaviour's own description; empty for the usual one. Asked of controllers without a monster too.</summary>
    public virtual string GetDescription(SkillDef skillDef, Dictionary<MonsterDef.Attribute, ModifiableIntStat> monsterAttributes) => "";

    /// <summary>A battle message for this skill, from its head on.</summary>
    public virtual void ReceiveMessage(PacketReader message) { }

    /// <summary>The behaviour's own part of the monster's first state. It has no length: read exactly what belongs to it.</summary>
    public virtual void Deserialize(PacketReader reader) { }

    /// <summary>
    /// What else a joining client must know. It comes before the monster's state and buffs and once more after them, and has no length
    /// either.
    /// </summary>
    public virtual void DeserializeProgress(PacketReader reader) { }
}
