using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Names the shape that a <see cref="CustomTargetSkill"/> runs to.</summary>
public abstract class CustomTargetMessage : SkillMessageBase
{
    /// <summary>0 for none.</summary>
    public int customTargetEntityId;

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Int(ref customTargetEntityId);
    }
}
