using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the ranking.</summary>
public sealed class UILeaderboardPopUp : UIComponent
{
    public static UIObject Build(out UILeaderboardPopUp item) => new UIObject(nameof(UILeaderboardPopUp), Place.Fill).Inactive().With(item = new());
}
