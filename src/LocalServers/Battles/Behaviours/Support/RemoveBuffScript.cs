namespace MonsterFive.LocalServers;

/// <summary>Ends the newest debuff before it heals, since that debuff may hinder healing.</summary>
internal sealed class RemoveBuffScript : SkillScript<RemoveBuff>
{
    protected override void Affect(Fighter target)
    {
        RemoveBuff.RemoveMostRecentBuff(target.Monster);
        target.EndStoppedBuffs();
        base.Affect(target);
    }
}
