namespace MonsterFive;

/// <summary>
/// The player's gold, gems and rainbow stones as the client counts them; the back end's account is authoritative. Screens buy with
/// <see cref="Buy"/>, or <see cref="BuyAhead"/> where the player should not wait for an answer.
/// </summary>
public static class Purse
{
    private static UserData User => GameManager.Instance.UserData;

    /// <summary>0 for a currency that is unknown.</summary>
    public static int GetBalance(string? currency) => currency switch
    {
        Currencies.Gold => User.Gold,
        Currencies.Gems => User.Gems,
        Currencies.RainbowStones => User.RainbowStones,
        _ => 0,
    };

    /// <summary>Who owes something, as after a refund, still gets what is free.</summary>
    public static bool CanPay(string? currency, double price) => price <= 0 || price <= GetBalance(currency);

    /// <summary>Takes the price once the back end has granted the purchase. Refuses at once if the player cannot afford it.</summary>
    /// <param name="order">Asks the back end, and calls back with whether it has granted the purchase.</param>
    /// <param name="answered">Adds what was bought to the local data, before the screens are told; or deals with the refusal.</param>
    public static void Buy(string currency, int price, Action<Action<bool>> order, Action<bool> answered)
    {
        if (!CanPay(currency, price))
        {
            answered(false);
            return;
        }
        var user = User;
        order(isGranted =>
        {
            if (isGranted)
                Add(user, currency, -price);
            answered(isGranted);
            if (isGranted)
                MainMenuManager.Instance.OnUpdatePlayerData();
        });
    }

    /// <summary>An optimistic purchase: as <see cref="Buy"/>, but takes the price at once and refunds it after a refusal.</summary>
    public static void BuyAhead(string currency, int price, Action<Action<bool>> order, Action<bool> answered)
    {
        if (!CanPay(currency, price))
        {
            answered(false);
            return;
        }
        var user = User;
        Add(user, currency, -price);
        order(isGranted =>
        {
            if (!isGranted)
                Add(user, currency, price);
            answered(isGranted);
            if (!isGranted)
                MainMenuManager.Instance.OnUpdatePlayerData();
        });
    }

    /// <summary>Adds what the back end has given, or takes what it has booked already.</summary>
    public static void Add(string currency, int amount) => Add(User, currency, amount);

    private static void Add(UserData user, string currency, int amount)
    {
        if (amount == 0)
            return;
        switch (currency)
        {
            case Currencies.Gold:
                user.Gold += amount;
                break;
            case Currencies.Gems:
                user.Gems += amount;
                break;
            case Currencies.RainbowStones:
                user.RainbowStones += amount;
                break;
        }
        MainMenuManager.Instance.OnVirtualCurrencyChangedEvent.Raise();
    }
}
