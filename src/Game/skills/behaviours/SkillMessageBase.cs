using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for one skill. A behaviour's own fields follow it.</summary>
public class SkillMessageBase : IPacketRecord
{
    public uint ownerMonsterControllerNetId;

    /// <summary>The skill's <see cref="SkillControllerBase.ControllerID"/>.</summary>
    public int skillControllerId;

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void Deserialize(PacketReader reader) => ExchangeFields(reader);

    public virtual void ExchangeFields(IPacketArchive archive)
    {
        archive.Packed(ref ownerMonsterControllerNetId);
        archive.Int(ref skillControllerId);
    }

    /// <summary>Hands a message to its skill, which reads it from the head on. One for a skill that is not here is dropped.</summary>
    public static void HandleSkillMessage(PacketReader message)
    {
        var start = message.Position;
        var head = message.Read<SkillMessageBase>();
        message.Position = start;
        if (NetClient.Find(head.ownerMonsterControllerNetId) is MonsterController monster)
            monster.GetSkillByControllerId(head.skillControllerId)?.ReceiveMessage(message);
    }
}
