using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names the projectile of an orb whose record came without one.</summary>
public sealed class OrbCreationMessage() : BaseOrbBuffMessage(BaseOrbBuff.MessageType.CREATION)
{
    public int entityId;
    public float currentAngle;

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Int(ref entityId);
        archive.Float(ref currentAngle);
    }
}
