using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for one buff. A behaviour's own fields follow it.</summary>
public class BuffMessageBase : IPacketRecord
{
    /// <summary>The bearer.</summary>
    public uint ownerMonsterControllerNetId;

    /// <summary>The buff's <see cref="BuffControllerBase.EffectorId"/>.</summary>
    public int buffId;

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void Deserialize(PacketReader reader) => ExchangeFields(reader);

    public virtual void ExchangeFields(IPacketArchive archive)
    {
        archive.Packed(ref ownerMonsterControllerNetId);
        archive.Int(ref buffId);
    }

    /// <summary>Hands a message to its buff, which reads it from the head on. One for a buff that is not here is dropped.</summary>
    public static void HandleBuffMessage(PacketReader message)
    {
        var start = message.Position;
        var head = message.Read<BuffMessageBase>();
        message.Position = start;
        if (NetClient.Find(head.ownerMonsterControllerNetId) is MonsterController monster)
            monster.FindBuff(head.buffId)?.ReceiveMessage(message);
    }
}
