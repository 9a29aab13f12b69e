using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill as it was when its monster cast or finished it.</summary>
public class SkillRecord : IPacketRecord
{
    /// <summary>The hashed id of the skill's monster.</summary>
    public int monsterUID;
    public int skillID;
    public int skillIndex;
    public int mpCost;
    public float castTime;
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> modifiableAttributes = [];
    public MonsterMovementParams? monsterMovementParams;

    public static SkillRecord Deserialize(PacketReader reader) => reader.Read<SkillRecord>();

    public void Serialize(PacketWriter writer) => ExchangeFields(writer);

    /// <summary>All but attributes and steps.</summary>
    public void ExchangeFields(IPacketArchive archive)
    {
        archive.Int(ref monsterUID);
        archive.Int(ref skillID);
        archive.Int(ref skillIndex);
        archive.Int(ref mpCost);
        archive.Float(ref castTime);
    }
}
