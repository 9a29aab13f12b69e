using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The player's currencies in the monster editor, which covers those of the home screen.</summary>
public sealed class EditorCurrencies(UIWindowBase editor) : UIComponent
{
    private CounterFace _gold;
    private CounterFace _gems;
    private CounterFace _rainbowStones;
    private bool _leadsToShop = true;

    public static UIObject Build(UIWindowBase editor)
    {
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

    // Gems and stones announce no change.
    protected override void OnLateStep()
    {
        if (!editor.IsOpen)
            return;
        var user = GameManager.Instance.UserData;
        Show(_gold, user.Gold);
        Show(_gems, user.Gems);
        Show(_rainbowStones, user.RainbowStones);
        if (_leadsToShop == user.IsTutorialFinished)
            return;
        _leadsToShop = user.IsTutorialFinished;
        Control.SetInteractable(Object, _leadsToShop);
    }

    private static void Show(CounterFace counter, int amount)
    {
        if (counter.Value != amount || counter.Label.Text == "")
            counter.Value = amount;
    }

    private void GoToShop()
    {
        editor.Close();
        Scenes.Find<UIClientOffline>()?.GoToGoldShopScreen();
    }
}
