using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill to copy, with the values that its own monster had.</summary>
/// <param name="Def">Null for no skill.</param>
/// <param name="AttributeLevel">The level that scales the copy.</param>
public sealed record SkillCopy(
    SkillDef? Def, MonsterSkinData Skin, int AttributeLevel, int MpCost, float CastTime, MonsterMovementParams Steps)
{
    public static SkillCopy None => new(null, new(), 0, 0, 0, new());

    public int SkillId => Def?.id ?? -1;

    public static SkillCopy Deserialize(PacketReader reader) => new(
        FindDef(reader.ReadInt()),
        MonsterSkinData.Deserialize(reader),
        reader.ReadInt(),
        reader.ReadInt(),
        reader.ReadFloat(),
        MonsterMovementParams.Deserialize(reader));

    /// <summary>Null for an unknown id.</summary>
    public static SkillDef? FindDef(int skillId) => GameDataManager.Instance.SkillDefs.GetValueOrDefault(skillId);

    public void Serialize(PacketWriter writer)
    {
        writer.WriteInt(SkillId);
        Skin.Serialize(writer);
        writer.WriteInt(AttributeLevel);
        writer.WriteInt(MpCost);
        writer.WriteFloat(CastTime);
        Steps.Serialize(writer);
    }
}
