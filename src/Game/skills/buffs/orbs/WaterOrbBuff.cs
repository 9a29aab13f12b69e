namespace MonsterFive;

/// <summary>Heals its bearer in steps, by the levels that its maker had.</summary>
public sealed class WaterOrbBuff : BaseOrbBuff
{
    private StepShares _shares;

    public int numberOfSteps => _shares.Steps;

    public int healPerStep => _shares.PerStep;

    /// <summary>What the last step adds.</summary>
    public int remainder => _shares.Remainder;

    public override void OnCreate()
    {
        base.OnCreate();
        _shares = StepShares.Split(Def.GetScaledCustomDataFloat("totalHeal", mOwnerMonster.ModifiableAttributes), this);
    }

    protected override void OnExplode() => Burst();
}
