/*
 * Holds the numbers of a race's stepped walk and carries them through packets. Serialize hands its
 * writer to ExchangeFields, which passes each field by reference, so that an archive can take the
 * value or replace it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The steps in which a race walks up to its target.</summary>
public class MonsterMovementParams : IPacketRecord
{
    public string curveName;
    public float stepTime;
    public float waitBetweenSteps;
    public float heightOffset;
    public float stepHeight;
    public float stepLength;
    public float lastStepMultiplier;

    public MonsterMovementParams()
    {
    }

    public MonsterMovementParams(MonsterMovementParams other)
    {
        // Each field is copied by hand, so a new field must be added here too, or copies will keep
        // its default.
        curveName = other.curveName;
        stepTime = other.stepTime;
        waitBetweenSteps = other.waitBetweenSteps;
        heightOffset = other.heightOffset;
        stepHeight = other.stepHeight;
        stepLength = other.stepLength;
        lastStepMultiplier = other.lastStepMultiplier;
    }

    public static MonsterMovementParams Deserialize(PacketReader reader) => reader.Read<MonsterMovementParams>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    public void ExchangeFields(IPacketArchive archive)
    {
        // The order of these calls sets the order of the fields in the packet, so both ends must
        // agree on it.
        archive.Text(ref curveName);
        archive.Float(ref stepTime);
        archive.Float(ref waitBetweenSteps);
        archive.Float(ref heightOffset);
        archive.Float(ref stepHeight);
        archive.Float(ref stepLength);
        archive.Float(ref lastStepMultiplier);
    }
}
