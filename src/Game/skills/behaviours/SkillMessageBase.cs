using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for one skill. A behaviour's own fields follow it.</summary>
public class SkillMessageBase
{
    public uint ownerMonsterControllerNetId;

    /// <summary>The skill's <see cref="SkillControllerBase.ControllerID"/>.</summary>
    public int skillControllerId;

    public virtual void Serialize(PacketWriter writer)
    {
        writer.WritePacked(ownerMonsterControllerNetId);
        writer.WriteInt(skillControllerId);
    }

    public virtual void Deserialize(PacketReader reader)
    {
        ownerMonsterControllerNetId = reader.ReadPackedUInt();
        skillControllerId = reader.ReadInt();
    }

    /// <summary>Hands a message to its skill, which reads it from the head on. One for a skill that is not here is dropped.</summary>
    public static void HandleSkillMessage(PacketReader message)
    {
        var start = message.Position;
        var head = new SkillMessageBase();
        head.Deserialize(message);
        message.Position = start;
        if (NetClient.Find(head.ownerMonsterControllerNetId) is MonsterController monster)
            monster.GetSkillByControllerId(head.skillControllerId)?.ReceiveMessage(message);
    }
}
