using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill as it was when its monster cast or finished it.</summary>
public class SkillRecord
{
    /// <summary>The hashed id of the skill's monster.</summary>
    public int monsterUID;
    public int skillID;
    public int skillIndex;
    public int mpCost;
    public float castTime;
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> modifiableAttributes = [];
    public MonsterMovementParams? monsterMovementParams;

    /// <summary>Without attributes and steps.</summary>
    public static SkillRecord Deserialize(PacketReader reader) => new()
    {
        monsterUID = reader.ReadInt(),
        skillID = reader.ReadInt(),
        skillIndex = reader.ReadInt(),
        mpCost = reader.ReadInt(),
        castTime = reader.ReadFloat(),
    };

    public void Serialize(PacketWriter writer)
    {
        writer.WriteInt(monsterUID);
        writer.WriteInt(skillID);
        writer.WriteInt(skillIndex);
        writer.WriteInt(mpCost);
        writer.WriteFloat(castTime);
    }
}
