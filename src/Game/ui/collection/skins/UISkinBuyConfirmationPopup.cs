using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks before gems are spent on a skin, and buys it.</summary>
public sealed partial class UISkinBuyConfirmationPopup : UIWindowBase
{
    private RichText _skinNameText;
    private HeadFace _head;
    private PriceFace _buyButton;
    private MonsterSkinData _monsterSkinData;
    private ItemDefinition _item;

    /// <summary>After a purchase, once the popup has closed.</summary>
    public GameEvent OnSkinBuyed { get; } = new();

    /// <summary>Fills and opens the popup. The skin must be in the catalogue.</summary>
    public void Initialize(MonsterSkinData monsterSkinData)
    {
        _monsterSkinData = monsterSkinData;
        var family = GameDataManager.Instance.GetSkinDef(monsterSkinData)!;
        _item = family.FindItem()!;
        _skinNameText.Text = LocalizationManager.GetLocalizedValue(family.GetNameKey(monsterSkinData.monsterRaceId));
        UpdateCustomization().Forget();
        _buyButton.Show(CounterFace.Format(_item.GetGemPrice()), "gems");
        SetBusy(false, _buyButton.Button);
        Open();
    }

    public Task UpdateCustomization() => _head.ShowMonster(_monsterSkinData);

    public void OnBuyButtonClicked()
    {
        SetBusy(true, _buyButton.Button);
        ItemInstanceData? granted = null;
        Purse.Buy(Currencies.Gems, _item.GetGemPrice(),
            order: answer => MainMenuManager.Instance.PurchaseSkin(_item, response =>
            {
                granted = response.success ? response.grantedItem : null;
                answer(granted != null);
            }),
            answered: _ => OnAnswer(granted));
    }

    /// <summary>After a failure it stays busy: the game restarts, and reads from the back end what the player owns.</summary>
    private void OnAnswer(ItemInstanceData? granted)
    {
        if (granted == null)
        {
            GameEvents.AlertAndRestart(NetErrorCode.ONLINESERVICE_NET_ERROR);
            Log.Error("Error purchasing skin");
            return;
        }
        GameManager.Instance.UserData.MonsterSkins.Add(
            new() { Id = granted.ItemId[ItemIds.MonsterSkinPrefix.Length..], ItemInstanceId = granted.ItemInstanceId });
        if (IsDestroyed)
            return;
        SetBusy(false, _buyButton.Button);
        Close();
        OnSkinBuyed.Raise();
    }
}
