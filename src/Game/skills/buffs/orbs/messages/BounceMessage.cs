using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells a <see cref="SuperOrbBuff"/> where it is and which way it goes on.</summary>
public sealed class BounceMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.BOUNCE)
{
    public int clockwise;
    public float angle;
    public Vector3 bouncePosition;

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Int(ref clockwise);
        archive.Float(ref angle);
        archive.Vector(ref bouncePosition);
    }
}
