using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows its target's fright when the server says so.</summary>
public sealed class ScareSkill : SkillControllerBase
{
    public override void ReceiveMessage(PacketReader message)
    {
        if (message.Read<ScareNetMessage>().action == ScareNetMessage.Action.PLAY_ENEMY_ANIM)
            fXController?.Skill_PlayCustomFX("ScareTarget");
    }
}
