namespace MonsterFive.Engine;

/// <summary>A <see cref="PacketWriter"/> or a <see cref="PacketReader"/>.</summary>
public interface IPacketArchive : IArchive
{
    /// <summary>One to five bytes, small values short.</summary>
    void Packed(ref int value);

    /// <inheritdoc cref="Packed(ref int)"/>
    void Packed(ref uint value);
}
