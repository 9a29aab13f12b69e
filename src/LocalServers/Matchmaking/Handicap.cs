namespace MonsterFive.LocalServers;

/// <summary>
/// What makes bots easier for players who still learn: they hesitate, and most have a monster less. The first points of fame take
/// away most of it, and in the last arena nothing is left.
/// </summary>
internal static class Handicap
{
    /// <summary>Seconds that a bot waits longer than usual before each action.</summary>
    private const float MaxHesitation = 3.5f;

    public static float GetHesitation(int fame) => MaxHesitation * GetShare(fame);

    /// <summary>Whether this bot comes with a monster less than its opponent.</summary>
    public static bool LacksMonster(int fame, Random random) => random.NextSingle() < GetShare(fame);

    /// <summary>1 without any fame, 0 in the last arena.</summary>
    private static float GetShare(int fame)
    {
        var lastArena = GameDataManager.Instance.RankDefs.Max(rank => rank.minRankPoints);
        if (fame >= lastArena)
            return 0;
        var wayToGo = 1 - (float)fame / lastArena;
        return wayToGo * wayToGo;
    }
}
