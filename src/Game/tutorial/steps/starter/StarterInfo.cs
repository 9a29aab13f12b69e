namespace MonsterFive;

/// <summary>One of the monsters that a new player chooses from.</summary>
/// <param name="description">In the player's language.</param>
public sealed record StarterInfo(int monsterRaceId, string description)
{
    private static readonly int[] Races = [1, 4, 7];

    /// <summary>The back end knows them by their place in this list.</summary>
    public static StarterInfo[] GetAll() =>
        [.. Races.Select((race, index) => new StarterInfo(race, LocalizationManager.GetLocalizedValue($"Starter{index}Description")))];

    public static MonsterSkinData GetBaseSkin(string monsterRaceId) =>
        new(monsterRaceId, GameDataManager.Instance.GetBaseSkinForMonster(monsterRaceId)?.Id ?? "");

    public MonsterSkinData GetSkin() => GetBaseSkin($"{monsterRaceId}");
}
