namespace MonsterFive.TestKit;

/// <summary>The worst case for performance: orbs on both sides, a stampede and a beam at once.</summary>
internal static class BusiestBattle
{
    /// <summary>Seconds from its start between which all of that is visible.</summary>
    public const float PeakStart = 7.5f;
    public const float PeakEnd = 9.5f;

    public static StagedMonster Stampeder { get; } = new(11, "BrineBead", "MoonBounce", "DrumParade") { Level = 10 };

    public static StagedMonster Beamer { get; } = new(3, "BrineBead", "HotCoal", "EnergyBlast") { Level = 10 };

    public static StagedBattle Create() => new StagedBattle { OwnTeam = [Stampeder], EnemyTeam = [Beamer] }
        .At(0.3, battle => battle.Own.Use("BrineBead"))
        .At(0.3, battle => battle.Enemy.Use("BrineBead"))
        .At(2.2, battle => battle.Own.Use("MoonBounce"))
        .At(2.2, battle => battle.Enemy.Use("HotCoal"))
        .At(4.1, battle => battle.Enemy.Use("EnergyBlast"))
        .At(5.9, battle => battle.Own.Use("DrumParade"))
        .At(7, battle => battle.Enemy.Use("EnergyBlastBeam"));
}
