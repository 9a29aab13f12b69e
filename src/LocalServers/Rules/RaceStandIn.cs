namespace MonsterFive.LocalServers;

/// <summary>Replaces races that new players and the tutorial count on, but that are switched off.</summary>
internal static class RaceStandIn
{
    /// <summary>The race itself if it is in the game, or else one from the end of the table: those know a dodge from the start.</summary>
    /// <param name="taken">Races that stand in only if there is no other.</param>
    public static string Find(string race, IReadOnlyCollection<string> taken)
    {
        var data = GameDataManager.Instance;
        if (data.MonsterDefs.ContainsKey(race))
            return race;
        var races = data.GetAllNonEvolvedMonsters()!.ConvertAll(other => other.monsterRaceID);
        return races.FindLast(other => !taken.Contains(other)) ?? races[^1];
    }

    /// <summary>The races of one team, each as in <see cref="Find"/>. None comes twice as long as there are others.</summary>
    public static List<string> FindAll(string[] team)
    {
        var found = new List<string>();
        foreach (var race in team)
            found.Add(Find(race, taken: [.. team, .. found]));
        return found;
    }
}
