using MonsterFive.Engine;

namespace MonsterFive;

public static class ShopEvents
{
    /// <summary>The countdown of an offer, a section or an item has run out, so the shop must be fetched again.</summary>
    public static GameEvent ElementExpiredEvent { get; } = new();
}
