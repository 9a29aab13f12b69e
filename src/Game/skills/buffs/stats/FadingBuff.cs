namespace MonsterFive;

/// <summary>A <see cref="StackingBuff"/> that loses one level when its time is up, and then lasts for the time of the next.</summary>
public abstract class FadingBuff : StackingBuff
{
    /// <summary>Clients take levels off by themselves, too. The server's word sets right who does so too early or too late.</summary>
    public override bool ShouldExpire()
    {
        if (BuffLevel <= 1 || ShouldBeRestarted)
            return true;
        RestoreLevel(BuffLevel - 1);
        if (NetUtils.IsServer)
            mMonster.RpcBuffLevelChanged(this);
        mMonster.NotifyBuffLevelCustomUpdated(this);
        return false;
    }

    /// <summary>A client may have taken a level off in this instant.</summary>
    public override void OnWillRefresh() => mMonster.RpcBuffLevelChanged(this);

    public override void RestoreLevel(int level)
    {
        BuffLevel = level;
        UpdateParametersForLevel();
    }

    public virtual void UpdateParametersForLevel() => SetLifetime(Def.lifeTimeInSecs);
}
