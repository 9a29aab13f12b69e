/*
 * Carries a monster's changes from the server to clients. Each ToAll or ToOwner field ties a name
 * to the lambda that handles the call on arrival, with a wire format where there is data; the Rpc
 * and Target methods send through these fields. Short handlers set a value or raise an event, the
 * others go on to the private methods at the end. Those keep _lastAcceptedCast beside
 * LastSkillCasted, so that a refused cast can be undone, and find buffs by effector id, so a buff
 * must have been added here before later news of it has any effect.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the server tells clients about a monster.</summary>
public partial class MonsterController
{
    /// <summary>
    /// Must stay above MonsterDataSet: static fields are initialised in the order of the text, and
    /// that one would otherwise take a null wire.
    /// </summary>
    internal static readonly Wire<MonsterDataInBattle> DataWire = Wire.InBytes(Wire.Record<MonsterDataInBattle>());

    private static readonly ToAll<MonsterController, (Player? Owner, Battle? Battle, Vector3 Home, byte[] State)> Initialized =
        new(nameof(RpcClientInitialize), Wire.Of(Wire.Object<Player>(), Wire.Object<Battle>(), Wire.Vector, Wire.Bytes),
            (monster, start) => monster.Initialize(start.Owner, start.Battle, start.Home, new PacketReader(start.State)));

    /// <summary>
    /// Same data and same handler as Initialized; only the receiver differs.
    /// </summary>
    private static readonly ToOwner<MonsterController, (Player? Owner, Battle? Battle, Vector3 Home, byte[] State)> InitializedForOwner =
        new(nameof(TargetClientInitialize), Wire.Of(Wire.Object<Player>(), Wire.Object<Battle>(), Wire.Vector, Wire.Bytes),
            (monster, start) => monster.Initialize(start.Owner, start.Battle, start.Home, new PacketReader(start.State)));

    private static readonly ToAll<MonsterController, (StateTags State, int Skill)> StateChanged =
        new(nameof(RpcOnStateChanged), Wire.Of(Wire.Enum<StateTags>(), Wire.InBytes(Wire.Int)),
            (monster, news) => monster.ReceiveState(news.State, news.Skill, isAccepted: true));

    /// <summary>
    /// Differs from StateChanged in isAccepted: false makes ReceiveState enter the state without
    /// confirming it or counting a cast as accepted.
    /// </summary>
    private static readonly ToOwner<MonsterController, (StateTags State, int Skill)> StateChangedForOwner =
        new(nameof(TargetOnStateChanged), Wire.Of(Wire.Enum<StateTags>(), Wire.InBytes(Wire.Int)),
            (monster, news) => monster.ReceiveState(news.State, news.Skill, isAccepted: false));

    private static readonly ToAll<MonsterController, int> CurrentSkillChanged =
        new(nameof(RpcCurrentSkillChanged), Wire.Packed, (monster, slot) => monster.CurrentSkillIndex = slot);

    private static readonly ToAll<MonsterController, MonsterDataInBattle> MonsterDataSet =
        new(nameof(RpcSetMonsterData), DataWire, (monster, data) => monster.SetMonsterData(data));

    /// <summary>
    /// News for a slot without a skill is dropped.
    /// </summary>
    private static readonly ToOwner<MonsterController, (int Slot, SkillControllerBase.States State)> SkillStateChanged =
        new(nameof(TargetSkillStateChanged), Wire.Of(Wire.Packed, Wire.Enum<SkillControllerBase.States>()),
            (monster, news) => monster.GetSkill(news.Slot)?.ClientSetState(news.State));

    private static readonly ToOwner<MonsterController, byte[]> BuffsSet =
        new(nameof(TargetSetBuffs), Wire.Bytes, (monster, buffs) => monster.ReceiveBuffs(new PacketReader(buffs)));

    private static readonly ToAll<MonsterController, byte[]> BuffAdded =
        new(nameof(RpcBuffDebuffAdded), Wire.Bytes, (monster, buff) => monster.ReceiveBuff(new PacketReader(buff)));

    /// <summary>
    /// The buff's own id travels along, but the effector id alone finds it, since a monster can
    /// hold several buffs of one kind. If none matches, nothing happens.
    /// </summary>
    private static readonly ToAll<MonsterController, (int Buff, int Effector)> BuffRestarted =
        new(nameof(RpcBuffDebuffRestarted), Wire.Of(Wire.Packed, Wire.Packed),
            (monster, buff) => monster.FindBuff(buff.Effector)?.Restart());

    private static readonly ToAll<MonsterController, (int Effector, int Level)> BuffLevelChanged =
        new(nameof(RpcBuffLevelChanged), Wire.Of(Wire.Packed, Wire.Packed),
            (monster, buff) => monster.SetBuffLevel(buff.Effector, buff.Level));

    /// <summary>
    /// Changes nothing in the buff itself; a step only reaches the listeners of BuffStepEvent.
    /// </summary>
    private static readonly ToAll<MonsterController, (int Buff, int Effector)> BuffStepped =
        new(nameof(RpcBuffDebuffStep), Wire.Of(Wire.Packed, Wire.Packed), (monster, buff) =>
        {
            if (monster.FindBuff(buff.Effector) is { } stepping)
                monster.BuffStepEvent?.Invoke(stepping);
        });

    private static readonly ToAll<MonsterController, (int Buff, int Effector)> BuffEnded =
        new(nameof(RpcBuffDebuffEnded), Wire.Of(Wire.Packed, Wire.Packed), (monster, buff) => monster.EndBuff(buff.Effector));

    private static readonly ToAll<MonsterController, (MonsterController? Attacker, int Skill, bool IsAffected)> SkillReceived =
        new(nameof(RpcOnSkillReceived), Wire.Of(Wire.Object<MonsterController>(), Wire.Packed, Wire.Bool),
            (monster, news) => monster.SkillReceivedEvent?.Invoke(news.Attacker, news.Skill, news.IsAffected));

    private static readonly ToAll<MonsterController, (int Skill, bool Success, List<MonsterController> Targets)> SkillExecuted =
        new(nameof(RpcOnSkillExecuted),
            Wire.Of(Wire.Packed, Wire.Bool, Wire.InBytes(new Wire<List<MonsterController>>(WriteTargets, ReadTargets))),
            (monster, news) => monster.ReceiveSkillExecuted(news.Skill, news.Success, news.Targets));

    private static readonly ToAll<MonsterController> TurboUsed =
        new(nameof(RpcTurboUsedEvent), monster => monster.Data.statistics.turboUsed = true);

    private static readonly ToAll<MonsterController, DamageEventData> DamageReceived =
        new(nameof(RpcDamageReceivedEvent), Wire.Record<DamageEventData>(), (monster, damage) => monster.ReceiveDamage(damage));

    /// <summary>
    /// Writes the value without the checks of OnMPChanged, so it also takes effect during a cast.
    /// </summary>
    private static readonly ToAll<MonsterController, float> EnergyForced =
        new(nameof(RpcOnForceReplicateMP), Wire.Float, (monster, energy) => monster.CurMPSyncVar.Value = energy);

    private static readonly ToAll<MonsterController> Died =
        new(nameof(RpcOnMonsterDied), monster => monster.MonsterDiedEvent?.Invoke(monster));

    /// <summary>Sends the whole monster. Its owner, battle, entities and data must be set.</summary>
    public void RpcClientInitialize() => Initialized.Send(this, (OwnerPlayer, CurrentBattle, InitialPosition, GetState()));

    /// <inheritdoc cref="RpcClientInitialize"/>
    public void TargetClientInitialize() => InitializedForOwner.Send(this, (OwnerPlayer, CurrentBattle, InitialPosition, GetState()));

    /// <param name="skillIndex">The skill that the state is for; -1 for none.</param>
    public void RpcOnStateChanged(StateTags newStateTag, int skillIndex) => StateChanged.Send(this, (newStateTag, skillIndex));

    /// <summary>A state that the monster enters on its owner's screen only, to take back a refused cast.</summary>
    public void TargetOnStateChanged(StateTags newStateTag, int skillIndex) => StateChangedForOwner.Send(this, (newStateTag, skillIndex));

    public void RpcCurrentSkillChanged(int newSkillIndex) => CurrentSkillChanged.Send(this, newSkillIndex);

    public void RpcSetMonsterData(MonsterDataInBattle data) => MonsterDataSet.Send(this, data);

    public void TargetSkillStateChanged(int skillIndex, SkillControllerBase.States newState) =>
        SkillStateChanged.Send(this, (skillIndex, newState));

    /// <summary>Sends all buffs, for a client that has none yet.</summary>
    public void TargetSetBuffs() => BuffsSet.Send(this, GetBuffs());

    public void RpcBuffDebuffAdded(BuffControllerBase buff) => BuffAdded.Send(this, GetBuff(buff));

    public void RpcBuffDebuffRestarted(BuffControllerBase buff) => BuffRestarted.Send(this, (buff.Def.ID, buff.EffectorId));

    public void RpcBuffLevelChanged(BuffControllerBase buff) => BuffLevelChanged.Send(this, (buff.EffectorId, buff.BuffLevel));

    public void RpcBuffDebuffStep(BuffControllerBase buff) => BuffStepped.Send(this, (buff.Def.ID, buff.EffectorId));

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
        // A confused player's touch is refused without a cast to take back.
        if (!isAccepted && state == StateTags.CAST && NextStateTag != StateTags.CAST)
            return;
        // Takes back a predicted cast. If A was accepted and B then predicted but refused, the
        // last cast is A again. After an accepted cast both values are already the same, so
        // nothing changes.
        if (state != StateTags.CAST)
            LastSkillCasted = _lastAcceptedCast;
        OnStateChangedInternal(state, skillIndex);
        // A state sent to the owner alone ends here: it must neither become the confirmed state
        // nor move _lastAcceptedCast, or a later refusal would go back to the wrong cast.
        if (!isAccepted)
            return;
        // Comes after the state has been entered, so the server's slot has the last word over
        // whatever was set on the way in.
        if (state == StateTags.CAST)
            AcceptCast(skillIndex);
        ConfirmState(state);
    }

    // The slot may have got another skill since the cast was predicted.
    private void AcceptCast(int skillIndex)
    {
        CurrentSkillIndex = skillIndex;
        // Without a current skill nothing is recorded, and LastSkillCasted is kept as it stands.
        if (CurrentSkill is { } skill)
            RecordSkillCasted(skill);
        // ReceiveState goes back to this value at the next state that is not a cast.
        _lastAcceptedCast = LastSkillCasted;
    }

    // Small differences come from the delay, and a cast has just taken its cost here.
    private void OnMPChanged(float val)
    {
        // With 3.00 here, 3.01 is ignored and 3.50 is taken over. During a cast a difference of
        // any size is ignored.
        if (MathF.Abs(val - CurMP) > 0.02f && CurrentStateTag != StateTags.CAST)
            CurMPSyncVar.Value = val;
    }

    private void SetBuffLevel(int effectorId, int level)
    {
        // An unknown buff or an unchanged level ends here, so a repeated message notifies nobody
        // twice.
        if (FindBuff(effectorId) is not { } buff || buff.BuffLevel == level)
            return;
        // The level is set before the notice goes out, so that whoever gets it reads the new one.
        buff.RestoreLevel(level);
        NotifyBuffLevelCustomUpdated(buff);
    }

    private void EndBuff(int effectorId)
    {
        // If the buff is already gone, a second message neither stops anything nor raises the
        // event.
        if (FindBuff(effectorId) is not { } buff)
            return;
        buff.Stop();
        // Taken off the list before the event, so that listeners who look through BuffDebuffs no
        // longer meet it. They still get the stopped buff itself.
        BuffDebuffs.Remove(buff);
        BuffEndedEvent?.Invoke(buff);
    }

    private void ReceiveSkillExecuted(int skillId, bool success, List<MonsterController> targets)
    {
        // The first target becomes the monster's target; an empty list leaves the former one in
        // place.
        if (targets.Count > 0)
            mMonsterTarget = targets[0];
        // The use is recorded whatever success says; that flag only goes on to the listeners.
        if (GetSkillById(skillId) is { } skill)
            RecordSkillUsed(skill);
        else
            Log.Error("[RpcOnSkillExecuted] - received skillId: {0} but couldn't find its controller", skillId);
        // Raised even if the skill was not found, so listeners must cope with an id that has no
        // controller here.
        SkillExecutedEvent?.Invoke(skillId, success, targets);
    }

    private void ReceiveDamage(DamageEventData data)
    {
        // Counts by index because a buff may change the list while it reacts, which would make a
        // foreach throw.
        for (var i = 0; i < BuffDebuffs.Count; i++)
        {
            // Healing arrives by the same message as damage and is told apart by its flag alone.
            // Buffs get just the amount of a heal, but the whole record of a blow.
            if (data.HasFlag(DamageEventData.DamageFlags.Heal))
                BuffDebuffs[i].OnHealTaken(data.amount);
            else
                BuffDebuffs[i].OnDamageTaken(data);
        }
        // Comes last, so listeners see the buffs after they have reacted. Heals are announced here
        // too, so a listener has to check the flag itself.
        EventDamageReceived?.Invoke(data);
    }
}
