using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the season's reward. It never calls back, so the inbox keeps its messages.</summary>
public sealed class UISeasonRewardPopup : UIComponent
{
    public static UIObject Build(out UISeasonRewardPopup item) => new UIObject(nameof(UISeasonRewardPopup), Place.Fill).Inactive().With(item = new());

    public void Initialize(SeasonEndRewardMessage message, UIChestOpenWindow rewardWindow, Action callback) { }
}
