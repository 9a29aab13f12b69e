namespace MonsterFive;

/// <summary>Pays out energy when its time is up.</summary>
public sealed class MultiplyEnergy : BuffControllerBase
{
    private const int Energy = 3;

    public override void OnExpired() => mMonster.AddMP(Energy);
}
