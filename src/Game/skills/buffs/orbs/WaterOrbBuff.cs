namespace MonsterFive;

/// <summary>Heals its bearer in steps, by the levels that its maker had.</summary>
public sealed class WaterOrbBuff : BaseOrbBuff
{
    public int numberOfSteps { get; private set; }

    public int healPerStep { get; private set; }

    /// <summary>What the last step adds.</summary>
    public int remainder { get; private set; }

    public override void OnCreate()
    {
        base.OnCreate();
        var total = Def.GetScaledCustomDataFloat("totalHeal", mOwnerMonster.ModifiableAttributes);
        numberOfSteps = Def.timeStepInSecs > 0 ? Math.Max(1, (int)(TotalLifetime / Def.timeStepInSecs)) : 1;
        healPerStep = (int)total / numberOfSteps;
        remainder = (int)(total % numberOfSteps);
    }

    protected override void OnExplode() => Burst();
}
