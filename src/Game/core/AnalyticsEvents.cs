using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Moments that attribution and the rating prompt count. They outlive a restart of the game.</summary>
public static class AnalyticsEvents
{
    /// <summary>With true when the player's team won.</summary>
    public static GameEvent<bool> BattleFinished { get; } = new();

    public static GameEvent AdClick { get; } = new();

    public static GameEvent AdView { get; } = new();

    public static GameEvent Registration { get; } = new();

    /// <summary>With the type of the chest.</summary>
    public static GameEvent<string> ChestOpened { get; } = new();

    public static GameEvent EggOpened { get; } = new();

    public static GameEvent FreeShopItemPurchase { get; } = new();

    public static GameEvent TutorialCompleted { get; } = new();
}
