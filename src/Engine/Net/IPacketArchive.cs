namespace MonsterFive.Engine;

/// <summary>A <see cref="PacketWriter"/> or a <see cref="PacketReader"/>.</summary>
public interface IPacketArchive : IArchive
{
    /// <summary>A variable-length integer of one to five bytes, fewer for small values.</summary>
    void Packed(ref int value);

    /// <inheritdoc cref="Packed(ref int)"/>
    void Packed(ref uint value);
}
