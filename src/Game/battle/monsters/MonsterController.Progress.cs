using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What a client that joins late has missed, and cannot tell from the monster's records, state and buffs.</summary>
public partial class MonsterController
{
    private static readonly ToAll<MonsterController, byte[]> ProgressSet =
        new(nameof(RpcSetProgress), Wire.Bytes, (monster, progress) => monster.ReceiveProgress(new PacketReader(progress)));

    /// <summary>
    /// For a joining client. Send it before the state and the buffs, which depend on what the slots hold, and again after them, to set
    /// right what they have changed.
    /// </summary>
    public void RpcSetProgress()
    {
        var writer = new PacketWriter();
        writer.WriteFloat(CurrentState?.Timer ?? 0);
        writer.WriteBool(LastSkillCasted != null);
        LastSkillCasted?.Serialize(writer);
        foreach (var skill in _dealtSkills)
            skill.SerializeProgress(writer);
        ProgressSet.Send(this, writer.ToArray());
    }

    private void ReceiveProgress(PacketReader reader)
    {
        var stateTimeLeft = reader.ReadFloat();
        CurrentState?.Timer = stateTimeLeft;
        LastSkillCasted = _lastAcceptedCast = reader.ReadBool() ? SkillRecord.Deserialize(reader) : null;
        foreach (var skill in _dealtSkills)
            skill.DeserializeProgress(reader);
    }
}
