namespace MonsterFive;

/// <summary>How the screens show a monster's level, and its progress towards the next one.</summary>
public static class MonsterLevels
{
    public static string GetLabel(MonsterData monster) => $"{LocalizationManager.GetLocalizedValue("level")} {monster.level}";

    public static string GetShortLabel(int level) => $"{LocalizationManager.GetLocalizedValue("levelShort")} {level}";

    /// <param name="hasSounds">Whether candy that is then added is heard.</param>
    /// <returns>Whether the candy is enough for the next level.</returns>
    public static bool ShowCandyOf(this UIAnimatedProgressBar bar, MonsterData monster, bool hasSounds = false)
    {
        var data = GameDataManager.Instance;
        if (data.GetLevelUpPrice(monster) is not { } price)
        {
            bar.Initialize(0, 1);
            bar.SetText(LocalizationManager.GetLocalizedValue("MAX"));
            bar.HideLevelIcon();
            return false;
        }
        var candy = data.GetCandyForNextLevel(monster);
        bar.Initialize((int)candy, (int)price.Candy, enableTickSound: hasSounds, enableCompletionSound: hasSounds);
        return candy >= price.Candy;
    }
}
