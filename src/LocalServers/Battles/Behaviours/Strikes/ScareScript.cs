namespace MonsterFive.LocalServers;

/// <summary>Lets the clients show the fright of a monster that the skill has reached.</summary>
internal sealed class ScareScript : SkillScript<ScareSkill>
{
    protected override void Affect(Fighter target)
    {
        Skill.SendToClients(new ScareNetMessage { action = ScareNetMessage.Action.PLAY_ENEMY_ANIM });
        base.Affect(target);
    }
}
