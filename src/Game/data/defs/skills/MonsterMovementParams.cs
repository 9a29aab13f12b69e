using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The steps in which a race walks up to its target.</summary>
public class MonsterMovementParams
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
        curveName = other.curveName;
        stepTime = other.stepTime;
        waitBetweenSteps = other.waitBetweenSteps;
        heightOffset = other.heightOffset;
        stepHeight = other.stepHeight;
        stepLength = other.stepLength;
        lastStepMultiplier = other.lastStepMultiplier;
    }

    public void Serialize(PacketWriter writer)
    {
        writer.WriteString(curveName);
        writer.WriteFloat(stepTime);
        writer.WriteFloat(waitBetweenSteps);
        writer.WriteFloat(heightOffset);
        writer.WriteFloat(stepHeight);
        writer.WriteFloat(stepLength);
        writer.WriteFloat(lastStepMultiplier);
    }

    public static MonsterMovementParams Deserialize(PacketReader reader) => new()
    {
        curveName = reader.ReadString(),
        stepTime = reader.ReadFloat(),
        waitBetweenSteps = reader.ReadFloat(),
        heightOffset = reader.ReadFloat(),
        stepHeight = reader.ReadFloat(),
        stepLength = reader.ReadFloat(),
        lastStepMultiplier = reader.ReadFloat(),
    };
}
