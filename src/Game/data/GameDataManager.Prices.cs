namespace MonsterFive;

/// <summary>What progress costs. Screens show these prices, and the back end takes them.</summary>
public partial class GameDataManager
{
    /// <summary>
    /// Gems for opening a chest or an egg before its time. More can be left than the whole time when the clock was set back.
    /// </summary>
    public static int GetAccelerationPrice(TimeSpan timeLeft, int unlockTimeInSeconds)
    {
        var minutes = Math.Min(timeLeft.TotalMinutes, unlockTimeInSeconds / 60.0);
        return Math.Max(1, (int)MathF.Ceiling((float)minutes / 60 * GameConfig.GEMS_PRICE_PER_HOUR));
    }

    /// <summary>
    /// The candy that a monster needs for its next level, and the gold that this costs. None at the last level, and for a race whose curves
    /// are not in the table. If its levels have become dearer than all the candy that it ever got, the price includes the difference.
    /// </summary>
    public (float Candy, int Gold)? GetLevelUpPrice(MonsterData monster)
    {
        var race = MonsterDefs[monster.monsterRaceID];
        var candy = MonsterLevelUpCurves.ElementAtOrDefault(race.levelUpCurve);
        var gold = MonsterLevelUpCurves.ElementAtOrDefault(race.goldLevelUpCurve);
        var next = monster.level + 1;
        var missing = Math.Max(0, -GetUnspentCandy(monster));
        return candy?.values.Count >= next && gold != null ? (candy[next] + missing, (int)gold[next]) : null;
    }

    /// <summary>The candy that a monster has towards its next level.</summary>
    public float GetCandyForNextLevel(MonsterData monster) => Math.Max(0, GetUnspentCandy(monster));

    /// <summary>The evolution that a monster has reached. It can then no longer level up, only evolve.</summary>
    public MonsterEvolutionDef? GetDueEvolution(MonsterData monster) =>
        MonsterEvolutionDefs.Find(row => row.monsterRaceID == monster.monsterRaceID) is { } evolution && monster.level >= evolution.evoLevel
            ? evolution
            : null;

    /// <summary>Below 0 if its levels have become dearer since it reached them.</summary>
    private float GetUnspentCandy(MonsterData monster)
    {
        var curve = MonsterLevelUpCurves.ElementAtOrDefault(MonsterDefs[monster.monsterRaceID].levelUpCurve) ?? new();
        return MonsterData.GetCandyForCurrentLevel(monster.level, monster.totalCandy, curve);
    }
}
