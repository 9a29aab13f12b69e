using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>What the player has of each currency, with the ways to more of it.</summary>
public sealed class CurrencyCounters : UIComponent
{
    private CounterFace _gold;
    private CounterFace _gems;
    private CounterFace _rainbowStones;

    /// <summary>The player whose gold is being followed.</summary>
    private UserData? _followedUser;

    public CounterFace Gold => _gold;

    public CounterFace Gems => _gems;

    public CounterFace RainbowStones => _rainbowStones;

    public static UIObject Build(UIClientOffline home, out CurrencyCounters counters)
    {
        counters = new();
        return new("CurrenciesPanel", Place.Fill)
        {
            Components = [counters],
            Children =
            [
                CounterFace.Build("gold", Place.At(1100, 26, 270, 64), out counters._gold, home.GoToGoldShopScreen).Named("Gold"),
                CounterFace.Build("gems", Place.At(1386, 26, 200, 64), out counters._gems, home.GoToGemsShopScreen).Named("Gems"),
                CounterFace.Build("stones", Place.At(1602, 26, 180, 64), out counters._rainbowStones, home.GoToColorStonesShopScreen)
                    .Named("RainbowStones"),
            ],
        };
    }

    public void Refresh()
    {
        var user = GameManager.Instance.UserData;
        _gold.Value = user.Gold;
        _gems.Value = user.Gems;
        _rainbowStones.Value = user.RainbowStones;
    }

    protected override void OnWake() => MainMenuManager.Instance.OnVirtualCurrencyChangedEvent.Add(Refresh);

    protected override void OnStart()
    {
        _followedUser = GameManager.Instance.UserData;
        _followedUser.OnGoldChangedEvent += UpdateGold;
    }

    protected override void OnDestroy()
    {
        if (!MainMenuManager.IsDestroyed)
            MainMenuManager.Instance.OnVirtualCurrencyChangedEvent.Remove(Refresh);
        _followedUser?.OnGoldChangedEvent -= UpdateGold;
    }

    private void UpdateGold(int newAmount) => _gold.Value = newAmount;
}
