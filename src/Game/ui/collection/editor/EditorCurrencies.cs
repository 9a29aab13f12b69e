/*
 * Shows the balances of gold, gems and rainbow stones as a row of counters over the monster
 * editor. Show reads them from Purse whenever the editor opens or a currency changes, and a tap on
 * a counter leads through GoToShop to the shop.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player's currencies in the monster editor, which covers those of the home screen.</summary>
public sealed class EditorCurrencies(UIWindowBase editor) : UIComponent
{
    private CounterFace _gold;
    private CounterFace _gems;
    private CounterFace _rainbowStones;

    public static UIObject Build(UIWindowBase editor)
    {
        // Created before the tree, because the counters are stored in its fields and call its
        // GoToShop.
        var row = new EditorCurrencies(editor);
        return new("Currencies", Place.Fill)
        {
            Components = [row],
            Children =
            [
                CounterFace.Build("gold", Place.At(1100, 26, 270, 64), out row._gold, row.GoToShop).Named("EditorGold"),
                CounterFace.Build("gems", Place.At(1386, 26, 200, 64), out row._gems, row.GoToShop).Named("EditorGems"),
                CounterFace.Build("stones", Place.At(1602, 26, 180, 64), out row._rainbowStones, row.GoToShop).Named("EditorStones"),
            ],
        };
    }

    protected override void OnWake()
    {
        Listen(editor.OnOpen, Show);
        Listen(MainMenuManager.Instance.OnVirtualCurrencyChangedEvent, Show);
    }

    private void Show()
    {
        _gold.Value = Purse.GetBalance(Currencies.Gold);
        _gems.Value = Purse.GetBalance(Currencies.Gems);
        _rainbowStones.Value = Purse.GetBalance(Currencies.RainbowStones);
        // Checked again at each refresh, so the counters start to react once the tutorial is
        // finished.
        Control.SetInteractable(Object, GameManager.Instance.UserData.IsTutorialFinished);
    }

    private void GoToShop()
    {
        editor.Close();
        // If no UIClientOffline is found, the tap just closes the editor.
        Scenes.Find<UIClientOffline>()?.GoToGoldShopScreen();
    }
}
