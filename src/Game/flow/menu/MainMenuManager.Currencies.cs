using MonsterFive.Engine;
using DataType = MonsterFive.PlayerDataChangedEvent.DataType;

namespace MonsterFive;

/// <summary>Adds granted currencies to the local data, each with a record for the home screen to animate.</summary>
public partial class MainMenuManager
{
    private static readonly (string Code, DataType Type)[] Currencies = [("GC", DataType.GOLD), ("GS", DataType.GEMS), ("RS", DataType.RAINBOW_STONES)];

    /// <summary>Adds the currencies of a bundle from the shop.</summary>
    public void ProcessBundle(ItemDefinition itemDefinition, SceneObject? originator)
    {
        var bundled = itemDefinition.Bundle?.BundledVirtualCurrencies ?? [];
        foreach (var (code, type) in Currencies)
        {
            if (bundled.TryGetValue(code, out var amount))
                PushRewardDataEvents(type, (int)amount, originator);
        }
        OnUpdatePlayerData();
    }

    /// <summary>Adds gold, gems or rainbow stones. Other types do nothing.</summary>
    public void PushRewardDataEvents(DataType type, int amount, SceneObject? originator)
    {
        switch (type)
        {
            case DataType.GOLD:
                Push(User.Gold);
                User.Gold += amount;
                break;
            case DataType.GEMS:
                Push(User.Gems);
                User.Gems += amount;
                break;
            case DataType.RAINBOW_STONES:
                Push(User.RainbowStones);
                User.RainbowStones += amount;
                break;
        }

        void Push(int prevValue) => GameManager.Instance.pendingPlayerDataEvents.Push(
            new() { type = type, prevValue = prevValue, changedAmount = amount, originator = originator });
    }
}
