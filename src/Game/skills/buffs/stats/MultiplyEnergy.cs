namespace MonsterFive;

/// <summary>Pays out energy when its time is up.</summary>
public sealed class MultiplyEnergy : BuffControllerBase
{
    public const int Energy = 3;

    public override void OnExpired() => mMonster.AddMP(Energy);
}
