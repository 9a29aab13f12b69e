using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names the shape that a <see cref="CustomTargetSkill"/> runs to.</summary>
public abstract class CustomTargetMessage : SkillMessageBase
{
    /// <summary>0 for none.</summary>
    public int customTargetEntityId;

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt(customTargetEntityId);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        customTargetEntityId = reader.ReadInt();
    }
}
