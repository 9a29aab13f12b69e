namespace MonsterFive.LocalServers;

/// <summary>The channel opens only to a monster that the skill has reached.</summary>
internal sealed class LifeLeechScript : ToggleScript<LifeLeechSkillController>
{
    private bool _hasReachedTarget;

    protected override void Affect(Fighter target)
    {
        base.Affect(target);
        _hasReachedTarget = true;
    }

    protected override void GiveBuff(Fighter bearer, BuffDef buff)
    {
        if (_hasReachedTarget || IsSwitchingOff)
            base.GiveBuff(bearer, buff);
    }
}
