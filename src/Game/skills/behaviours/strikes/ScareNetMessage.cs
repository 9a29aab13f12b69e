/*
 * Adds one Action value after the fields of SkillMessageBase; ScareSkill plays its effect only
 * when it reads PLAY_ENEMY_ANIM.
 */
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

    public override void ExchangeFields(IPacketArchive archive)
    {
        base.ExchangeFields(archive);
        archive.Enum(ref action);
    }
}
