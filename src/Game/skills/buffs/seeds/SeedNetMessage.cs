using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells a seed where it has been planted.</summary>
public sealed class SeedNetMessage : BuffMessageBase
{
    public Vector3 plantedPosition;

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Vector(ref plantedPosition);
    }
}
