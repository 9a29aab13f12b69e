using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells a <see cref="ScareSkill"/> what to show.</summary>
public sealed class ScareNetMessage : SkillMessageBase
{
    public enum Action
    {
        PLAY_ENEMY_ANIM,
    }

    public Action action;

    public override void Serialize(PacketWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt((int)action);
    }

    public override void Deserialize(PacketReader reader)
    {
        base.Deserialize(reader);
        action = (Action)reader.ReadInt();
    }
}
