namespace MonsterFive;

/// <summary>One monster of a logged battle; an empty slot is all zeros.</summary>
public struct MonsterBattleLogData
{
    /// <summary>Stored as 16 bits.</summary>
    public int raceID;

    /// <summary>Stored as one byte.</summary>
    public int level;

    /// <summary>Share of the hit points that was left.</summary>
    public float hp;

    public readonly void Serialize(BinaryWriter writer)
    {
        writer.Write((ushort)raceID);
        writer.Write((byte)level);
        writer.Write(hp);
    }

    public void Deserialize(BinaryReader reader)
    {
        raceID = reader.ReadUInt16();
        level = reader.ReadByte();
        hp = reader.ReadSingle();
    }
}
