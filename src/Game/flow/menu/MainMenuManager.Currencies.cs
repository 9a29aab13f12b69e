using MonsterFive.Engine;
using DataType = MonsterFive.PlayerDataChangedEvent.DataType;

namespace MonsterFive;

/// <summary>Adds granted currencies to the local data, each with a record for the home screen to animate.</summary>
public partial class MainMenuManager
{
    private static readonly (DataType Type, string Code)[] CurrencyTypes =
    [
        (DataType.GOLD, Currencies.Gold),
        (DataType.GEMS, Currencies.Gems),
        (DataType.RAINBOW_STONES, Currencies.RainbowStones),
    ];

    /// <summary>Adds the currencies of a bundle from the shop.</summary>
    public void ProcessBundle(ItemDefinition itemDefinition, SceneObject? originator)
    {
        var bundled = itemDefinition.Bundle?.BundledVirtualCurrencies ?? [];
        foreach (var (type, code) in CurrencyTypes)
        {
            if (bundled.TryGetValue(code, out var amount))
                PushRewardDataEvents(type, (int)amount, originator);
        }
        OnUpdatePlayerData();
    }

    /// <summary>Adds gold, gems or rainbow stones. Other types do nothing.</summary>
    public void PushRewardDataEvents(DataType type, int amount, SceneObject? originator)
    {
        if (CurrencyTypes.FirstOrDefault(currency => currency.Type == type).Code is not { } code)
            return;
        GameManager.Instance.pendingPlayerDataEvents.Push(
            new() { type = type, prevValue = Purse.GetBalance(code), changedAmount = amount, originator = originator });
        Purse.Add(code, amount);
    }
}
