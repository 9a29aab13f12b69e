using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a client that joins late has missed, and cannot tell from the monster's records, state and buffs.</summary>
public partial class MonsterController
{
    private static readonly RemoteCall<MonsterController, byte[]> ProgressSet =
        RemoteCall.ToAll<MonsterController, byte[]>(nameof(RpcSetProgress), Wire.Bytes,
            (monster, progress) => monster.ReceiveProgress(new PacketReader(progress)));

    /// <summary>For a joining client, after the state and the buffs.</summary>
    public void RpcSetProgress()
    {
        var writer = new PacketWriter();
        writer.WriteInt(BuffDebuffs.Count);
        foreach (var buff in BuffDebuffs)
        {
            writer.WriteInt(buff.EffectorId);
            writer.WriteInt(buff.BuffLevel);
            writer.WriteFloat(buff.LifeTimeRemaining);
        }
        writer.WriteFloat(CurrentState?.Timer ?? 0);
        writer.WriteBool(LastSkillCasted != null);
        LastSkillCasted?.Serialize(writer);
        foreach (var skill in _dealtSkills)
            skill.SerializeProgress(writer);
        ProgressSet.Send(this, writer.ToArray());
    }

    private void ReceiveProgress(PacketReader reader)
    {
        for (var count = reader.ReadInt(); count > 0; count--)
        {
            var buff = FindBuff(reader.ReadInt());
            var level = reader.ReadInt();
            var timeLeft = reader.ReadFloat();
            if (buff == null)
                continue;
            if (buff.BuffLevel != level)
            {
                buff.RestoreLevel(level);
                NotifyBuffLevelCustomUpdated(buff);
            }
            buff.LifeTimeRemaining = timeLeft;
        }
        var stateTimeLeft = reader.ReadFloat();
        CurrentState?.Timer = stateTimeLeft;
        LastSkillCasted = _lastAcceptedCast = reader.ReadBool() ? SkillRecord.Deserialize(reader) : null;
        foreach (var skill in _dealtSkills)
            skill.DeserializeProgress(reader);
    }
}
