/*
 * Shows gold, gems and rainbow stones, each as the balance less the gains still waiting for their
 * animation. A change of virtual currency refreshes all three counters, while gold also follows
 * the player's own event. Gains calls Refresh once it has taken the waiting gains, and uses the
 * counters as the targets of its flights.
 */
using MonsterFive.Engine;
using DataType = MonsterFive.PlayerDataChangedEvent.DataType;

namespace MonsterFive;

/// <summary>The player's balance in each currency. The plus buttons lead to the shop.</summary>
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
        // Has to exist before the children are built, since their out arguments write into its
        // fields.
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
        Show(_gold, user.Gold, DataType.GOLD);
        Show(_gems, user.Gems, DataType.GEMS);
        Show(_rainbowStones, user.RainbowStones, DataType.RAINBOW_STONES);
    }

    protected override void OnWake() => Listen(MainMenuManager.Instance.OnVirtualCurrencyChangedEvent, Refresh);

    protected override void OnStart()
    {
        // Kept so that OnDestroy unsubscribes from this same object, even if the manager holds
        // another player by then.
        _followedUser = GameManager.Instance.UserData;
        _followedUser.OnGoldChangedEvent += UpdateGold;
    }

    /// <summary>
    /// The player is still null if the component goes before OnStart has run.
    /// </summary>
    protected override void OnDestroy() => _followedUser?.OnGoldChangedEvent -= UpdateGold;

    /// <summary>Leaves out the gains that are not animated yet: <see cref="Gains"/> adds them when they fly.</summary>
    private static void Show(CounterFace counter, int balance, DataType type)
    {
        // With a balance of 500 and waiting changes of +40 and -10, the sum is 30 and the counter
        // shows 470.
        var pending = GameManager.Instance.pendingPlayerDataEvents.Where(gain => gain.type == type).Sum(gain => gain.changedAmount);
        counter.Value = balance - pending;
    }

    private void UpdateGold(int newAmount) => Show(_gold, newAmount, DataType.GOLD);
}
