using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>An arena's name in the player's language.</summary>
public static class ArenaName
{
    /// <summary>For an arena without a name the label keeps its text.</summary>
    public static void Show(RichText label, int arena)
    {
        var key = GameDataManager.Instance.RankDefs.Find(rank => rank.arena == arena)?.localizedNameKey;
        if (string.IsNullOrEmpty(key))
            Log.Error("UIClientOffline - rankDef not defined or localizedNameKey not present");
        else
            label.Text = LocalizationManager.GetLocalizedValue(key);
    }
}
