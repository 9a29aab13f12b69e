using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the server tells clients about a monster.</summary>
public partial class MonsterController
{
    internal static readonly Wire<MonsterDataInBattle> DataWire = Wire.InBytes(Wire.Record<MonsterDataInBattle>());

    private static readonly Wire<(int Buff, int Effector)> BuffWire = Wire.Of(Wire.Packed, Wire.Packed);

    private static readonly Wire<(StateTags, int)> StateWire = Wire.Of(Wire.Enum<StateTags>(), Wire.InBytes(Wire.Int));

    private static readonly Wire<(Player?, Battle?, Vector3, byte[])> StartWire =
        Wire.Of(Wire.Object<Player>(), Wire.Object<Battle>(), Wire.Vector, Wire.Bytes);

    private static readonly RemoteCall<MonsterController, (Player?, Battle?, Vector3, byte[])> ClientInitialize =
        RemoteCall.ToAll<MonsterController, (Player? Owner, Battle? Battle, Vector3 Home, byte[] State)>(
            nameof(RpcClientInitialize), StartWire,
            (monster, start) => monster.Initialize(start.Owner, start.Battle, start.Home, new PacketReader(start.State)));

    private static readonly RemoteCall<MonsterController, (Player?, Battle?, Vector3, byte[])> OwnerInitialize =
        RemoteCall.ToOwner<MonsterController, (Player? Owner, Battle? Battle, Vector3 Home, byte[] State)>(
            nameof(TargetClientInitialize), StartWire,
            (monster, start) => monster.Initialize(start.Owner, start.Battle, start.Home, new PacketReader(start.State)));

    private static readonly RemoteCall<MonsterController, (StateTags, int)> StateChanged =
        RemoteCall.ToAll<MonsterController, (StateTags State, int Skill)>(nameof(RpcOnStateChanged), StateWire,
            (monster, news) => monster.ReceiveState(news.State, news.Skill, isAccepted: true));

    private static readonly RemoteCall<MonsterController, (StateTags, int)> OwnerStateChanged =
        RemoteCall.ToOwner<MonsterController, (StateTags State, int Skill)>(nameof(TargetOnStateChanged), StateWire,
            (monster, news) => monster.ReceiveState(news.State, news.Skill, isAccepted: false));

    private static readonly RemoteCall<MonsterController, int> CurrentSkillChanged =
        RemoteCall.ToAll<MonsterController, int>(nameof(RpcCurrentSkillChanged), Wire.Packed,
            (monster, slot) => monster.CurrentSkillIndex = slot);

    private static readonly RemoteCall<MonsterController, MonsterDataInBattle> MonsterDataSet =
        RemoteCall.ToAll<MonsterController, MonsterDataInBattle>(nameof(RpcSetMonsterData), DataWire,
            (monster, data) => monster.SetMonsterData(data));

    private static readonly RemoteCall<MonsterController, (int, SkillControllerBase.States)> SkillStateChanged =
        RemoteCall.ToOwner<MonsterController, (int Slot, SkillControllerBase.States State)>(nameof(TargetSkillStateChanged),
            Wire.Of(Wire.Packed, Wire.Enum<SkillControllerBase.States>()),
            (monster, news) => monster.GetSkill(news.Slot)?.ClientSetState(news.State));

    private static readonly RemoteCall<MonsterController, byte[]> BuffsSet =
        RemoteCall.ToOwner<MonsterController, byte[]>(nameof(TargetSetBuffs), Wire.Bytes,
            (monster, buffs) => monster.ReceiveBuffs(new PacketReader(buffs)));

    private static readonly RemoteCall<MonsterController, byte[]> BuffAdded =
        RemoteCall.ToAll<MonsterController, byte[]>(nameof(RpcBuffDebuffAdded), Wire.Bytes,
            (monster, buff) => monster.ReceiveBuff(new PacketReader(buff)));

    private static readonly RemoteCall<MonsterController, (int, int)> BuffRestarted =
        RemoteCall.ToAll<MonsterController, (int, int Effector)>(nameof(RpcBuffDebuffRestarted), BuffWire,
            (monster, buff) => monster.FindBuff(buff.Effector)?.Restart());

    private static readonly RemoteCall<MonsterController, (int, int)> BuffStep =
        RemoteCall.ToAll<MonsterController, (int, int Effector)>(nameof(RpcBuffDebuffStep), BuffWire, (monster, buff) =>
        {
            if (monster.FindBuff(buff.Effector) is { } stepping)
                monster.BuffStepEvent?.Invoke(stepping);
        });

    private static readonly RemoteCall<MonsterController, (int, int)> BuffEnded =
        RemoteCall.ToAll<MonsterController, (int, int Effector)>(nameof(RpcBuffDebuffEnded), BuffWire,
            (monster, buff) => monster.EndBuff(buff.Effector));

    private static readonly RemoteCall<MonsterController, (MonsterController?, int, bool)> SkillReceived =
        RemoteCall.ToAll<MonsterController, (MonsterController? Attacker, int Skill, bool IsAffected)>(nameof(RpcOnSkillReceived),
            Wire.Of(Wire.Object<MonsterController>(), Wire.Packed, Wire.Bool),
            (monster, news) => monster.SkillReceivedEvent?.Invoke(news.Attacker, news.Skill, news.IsAffected));

    private static readonly RemoteCall<MonsterController, (int, bool, List<MonsterController>)> SkillExecuted =
        RemoteCall.ToAll<MonsterController, (int Skill, bool Success, List<MonsterController> Targets)>(nameof(RpcOnSkillExecuted),
            Wire.Of(Wire.Packed, Wire.Bool, Wire.InBytes(new Wire<List<MonsterController>>(WriteTargets, ReadTargets))),
            (monster, news) => monster.ReceiveSkillExecuted(news.Skill, news.Success, news.Targets));

    private static readonly RemoteCall<MonsterController, ValueTuple> TurboUsed =
        RemoteCall.ToAll<MonsterController>(nameof(RpcTurboUsedEvent), monster => monster.Data.statistics.turboUsed = true);

    private static readonly RemoteCall<MonsterController, DamageEventData> DamageReceived =
        RemoteCall.ToAll<MonsterController, DamageEventData>(nameof(RpcDamageReceivedEvent), Wire.Record<DamageEventData>(),
            (monster, damage) => monster.ReceiveDamage(damage));

    private static readonly RemoteCall<MonsterController, float> EnergyForced =
        RemoteCall.ToAll<MonsterController, float>(nameof(RpcOnForceReplicateMP), Wire.Float,
            (monster, energy) => monster.CurMPSyncVar.Value = energy);

    private static readonly RemoteCall<MonsterController, ValueTuple> Died =
        RemoteCall.ToAll<MonsterController>(nameof(RpcOnMonsterDied), monster => monster.MonsterDiedEvent?.Invoke(monster));

    /// <summary>Sends the whole monster. Its owner, battle, entities and data must be set.</summary>
    public void RpcClientInitialize() => ClientInitialize.Send(this, (OwnerPlayer, CurrentBattle, InitialPosition, GetState()));

    /// <inheritdoc cref="RpcClientInitialize"/>
    public void TargetClientInitialize() => OwnerInitialize.Send(this, (OwnerPlayer, CurrentBattle, InitialPosition, GetState()));

    /// <param name="skillIndex">The skill that the state is for; -1 for none.</param>
    public void RpcOnStateChanged(StateTags newStateTag, int skillIndex) => StateChanged.Send(this, (newStateTag, skillIndex));

    /// <summary>A state that the monster enters on its owner's screen only, to take back a refused cast.</summary>
    public void TargetOnStateChanged(StateTags newStateTag, int skillIndex) => OwnerStateChanged.Send(this, (newStateTag, skillIndex));

    public void RpcCurrentSkillChanged(int newSkillIndex) => CurrentSkillChanged.Send(this, newSkillIndex);

    public void RpcSetMonsterData(MonsterDataInBattle data) => MonsterDataSet.Send(this, data);

    public void TargetSkillStateChanged(int skillIndex, SkillControllerBase.States newState) =>
        SkillStateChanged.Send(this, (skillIndex, newState));

    /// <summary>Sends all buffs, for a client that has none yet.</summary>
    public void TargetSetBuffs() => BuffsSet.Send(this, GetBuffs());

    public void RpcBuffDebuffAdded(BuffControllerBase buff) => BuffAdded.Send(this, GetBuff(buff));

    public void RpcBuffDebuffRestarted(BuffControllerBase buff) => BuffRestarted.Send(this, (buff.Def.ID, buff.EffectorId));

    public void RpcBuffDebuffStep(BuffControllerBase buff) => BuffStep.Send(this, (buff.Def.ID, buff.EffectorId));

    public void RpcBuffDebuffEnded(BuffControllerBase buff) => BuffEnded.Send(this, (buff.Def.ID, buff.EffectorId));

    public void RpcOnSkillReceived(MonsterController attacker, int skillId, bool isAffected) =>
        SkillReceived.Send(this, (attacker, skillId, isAffected));

    public void RpcOnSkillExecuted(int skillId, bool success, List<MonsterController> targets) =>
        SkillExecuted.Send(this, (skillId, success, targets));

    public void RpcTurboUsedEvent() => TurboUsed.Send(this);

    public void RpcDamageReceivedEvent(DamageEventData data) => DamageReceived.Send(this, data);

    /// <summary>Sets the energy on clients whatever the monster is doing.</summary>
    public void RpcOnForceReplicateMP(float val) => EnergyForced.Send(this, val);

    public void RpcOnMonsterDied() => Died.Send(this);

    // A predicted cast is the monster's last one only once the server has accepted it.
    private void ReceiveState(StateTags state, int skillIndex, bool isAccepted)
    {
        if (state != StateTags.CAST)
            LastSkillCasted = _lastAcceptedCast;
        OnStateChangedInternal(state, skillIndex);
        if (!isAccepted)
            return;
        if (state == StateTags.CAST)
            AcceptCast(skillIndex);
        ConfirmState(state);
    }

    // The slot may have got another skill since the cast was predicted.
    private void AcceptCast(int skillIndex)
    {
        CurrentSkillIndex = skillIndex;
        if (CurrentSkill is { } skill)
            RecordSkillCasted(skill);
        _lastAcceptedCast = LastSkillCasted;
    }

    // Small differences come from the delay, and a cast has just taken its cost here.
    private void OnMPChanged(float val)
    {
        if (MathF.Abs(val - CurMP) > 0.02f && CurrentStateTag != StateTags.CAST)
            CurMPSyncVar.Value = val;
    }

    private void EndBuff(int effectorId)
    {
        if (FindBuff(effectorId) is not { } buff)
            return;
        buff.Stop();
        BuffDebuffs.Remove(buff);
        BuffEndedEvent?.Invoke(buff);
    }

    private void ReceiveSkillExecuted(int skillId, bool success, List<MonsterController> targets)
    {
        if (targets.Count > 0)
            mMonsterTarget = targets[0];
        if (GetSkillById(skillId) is { } skill)
            RecordSkillUsed(skill);
        else
            Log.Error("[RpcOnSkillExecuted] - received skillId: {0} but couldn't find its controller", skillId);
        SkillExecutedEvent?.Invoke(skillId, success, targets);
    }

    private void ReceiveDamage(DamageEventData data)
    {
        for (var i = 0; i < BuffDebuffs.Count; i++)
        {
            if (data.HasFlag(DamageEventData.DamageFlags.Heal))
                BuffDebuffs[i].OnHealTaken(data.amount);
            else
                BuffDebuffs[i].OnDamageTaken(data);
        }
        EventDamageReceived?.Invoke(data);
    }
}
