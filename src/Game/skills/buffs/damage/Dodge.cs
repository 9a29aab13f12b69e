namespace MonsterFive;

/// <summary>Nothing that others do reaches its monster.</summary>
public sealed class Dodge : BuffControllerBase
{
    private bool _isAway;

    public override void OnCreate() => OnRefresh();

    // A buff that was stopped, but not removed yet, may be given again.
    public override void OnRefresh()
    {
        if (!_isAway)
            mMonster.PushDisableCollision();
        _isAway = true;
    }

    public override void OnDestroy()
    {
        if (_isAway)
            mMonster.PopDisableCollision();
        _isAway = false;
    }

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => attacker != mMonster;
}
