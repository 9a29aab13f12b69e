using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The head of every message for one buff. A behaviour's own fields follow it.</summary>
public class BuffMessageBase
{
    /// <summary>The bearer.</summary>
    public uint ownerMonsterControllerNetId;

    /// <summary>The buff's <see cref="BuffControllerBase.EffectorId"/>.</summary>
    public int buffId;

    public virtual void Serialize(PacketWriter writer)
    {
        writer.WritePacked(ownerMonsterControllerNetId);
        writer.WriteInt(buffId);
    }

    public virtual void Deserialize(PacketReader reader)
    {
        ownerMonsterControllerNetId = reader.ReadPackedUInt();
        buffId = reader.ReadInt();
    }

    /// <summary>Hands a message to its buff, which reads it from the head on. One for a buff that is not here is dropped.</summary>
    public static void HandleBuffMessage(PacketReader message)
    {
        var start = message.Position;
        var head = new BuffMessageBase();
        head.Deserialize(message);
        message.Position = start;
        if (NetClient.Find(head.ownerMonsterControllerNetId) is MonsterController monster)
            monster.FindBuff(head.buffId)?.ReceiveMessage(message);
    }
}
