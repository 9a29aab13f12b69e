/*
 * Presents an offer as one card and sends it to the confirmation popup as one purchase. Build
 * creates the view and fills the fields, so it must run before Initialize, which sets the texts,
 * sizes the card to its items and shows the price. The item cards inside pass their taps to
 * OnTapped here. The popup reports back through OnBuyRequestProcessed, and SetAsBought then closes
 * the offer for good, as _bought is not cleared.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The card of several goods for one price.</summary>
public sealed class UIOffer : ShopCard
{
    /// <summary>
    /// Serves both as the text sought in an offer's name and as the key of its translation.
    /// </summary>
    private const string MonsterPack = "MonsterPack";
    private const float LeastWidth = 480;
    private const float Margin = 28;

    /// <summary>Above and below the items.</summary>
    private const float OtherHeight = 360;

    private static readonly Place LonePricePlace = Place.Bottom(0, 34, 276, 124);
    /// <summary>
    /// Shifted to the right to leave room for the former price; LonePricePlace is used when there
    /// is none.
    /// </summary>
    private static readonly Place PricePlace = Place.Bottom(74, 34, 276, 124);

    private readonly ShopItemGrid _items = new(gap: 16);
    private UIObject _shadowPanel;
    private RichText _claimedLabel;
    private RichText _nameLabel;
    private RichText _timerLabel;
    private RichText _formerPrice;
    private PriceFace _price;
    private Offer _offerDescription;
    private bool _bought;

    public static UIObject Build()
    {
        var card = new UIOffer();
        return OfferFace.Build(Place.At(0, 0, LeastWidth),
            Widgets.Value(Place.Top(0, 16, 440, 72), out card._nameLabel, 52),
            Widgets.Timer(Place.Top(0, 90, 220, 48), out card._timerLabel, 30),
            new UIObject("Items", Place.Centre(0, 23, 0, 0)).With(card._items),
            FormerPriceFace.Build(Place.Bottom(-142, 52, 140, 90), out card._formerPrice, 54),
            PriceFace.Build(PricePlace, out card._price, ButtonStyle.Press, card.OpenConfirmation),
            card._shadowPanel = Widgets.Shape(new() { Radius = 28, Fill = Theme.Night.WithAlpha(0.72f) }, Place.Fill,
                Widgets.Value(Place.Fill, out card._claimedLabel, 56)).Named("Sold").Inactive()).With(card);
    }

    public void Initialize(Offer offerDescription)
    {
        // Stored first, since ShowPrice and OpenConfirmation read it.
        _offerDescription = offerDescription;
        _nameLabel.Text = GetTitle(offerDescription);
        ShopCountdown.Start(Object, _timerLabel, offerDescription,
            () => Log.Info("[UIOffer] - {0} executing ElementExpiredEvent", offerDescription.Name));

        var items = offerDescription.Items;
        // More than four items take two rows, so their cards are lower.
        _items.Fill(items, new(204, items.Count > ShopItemGrid.LongestRow ? 216 : 252));
        // Needs the grid's size, which Fill has just set. Six items make 3 columns: 3 * 220 - 16 =
        // 644 wide and 2 * 232 - 16 = 448 high, so the card is 700 by 808. Two items come to
        // exactly the least width, 424 + 56 = 480.
        Object.Size = new(Math.Max(LeastWidth, _items.Object.Width + 2 * Margin), _items.Object.Height + OtherHeight);

        // A free offer needs no currency.
        if (offerDescription.Price != 0 && !ShopGoods.IsKnownCurrency(offerDescription.Currency))
            Log.Error("[UIOffer] - Currency not set or not recognized!");
        ShowPrice();
        // A changed purse can change whether the price is affordable, so it is drawn again.
        Listen(MainMenuManager.Instance.OnUserdDataChangedEvent, ShowPrice);
        ShopGoods.ShowFormerPrice(_formerPrice, offerDescription.StandardPrice, offerDescription.Price);
        // Reads what ShowFormerPrice has just decided, so it must follow it.
        _price.Object.Put(_formerPrice.Object.Parent!.Active ? PricePlace : LonePricePlace);
        // Last, because it hides the price and the former price that the steps above may have
        // shown.
        if (offerDescription.Bought)
            SetAsBought();
    }

    public void OnBuyRequestProcessed(bool success)
    {
        // Unlike an item's card, an offer is marked whatever its type. The card may be destroyed
        // before the answer comes.
        if (success && !IsDestroyed)
            SetAsBought();
    }

    public void SetAsBought()
    {
        _bought = true;
        _shadowPanel.Active = true;
        _claimedLabel.Text = LocalizationManager.GetLocalizedValue("Claimed");
        _price.Object.Active = false;
        _formerPrice.Object.Parent!.Active = false;
    }

    protected internal override void OnTapped() => OpenConfirmation();

    private static string GetTitle(Offer offer)
    {
        if (offer.Name?.Contains(MonsterPack, StringComparison.OrdinalIgnoreCase) != true)
            return ShopGoods.GetHeading(offer.Name);
        // The first monster among the items names the pack. Without one, or with an unknown race,
        // the name is missing and TrimEnd removes the space left behind.
        var race = offer.Items.Find(item => item.IsMonster())?.GetRaceId() ?? "";
        var monster = GameDataManager.Instance.MonsterDefs.GetValueOrDefault(race);
        return $"{LocalizationManager.GetLocalizedValue(MonsterPack)} {monster?.name}".TrimEnd();
    }

    private void ShowPrice() => _price.ShowPrice(_offerDescription.Currency, _offerDescription.Price);

    private void OpenConfirmation()
    {
        // The sold panel does not stop OnTapped, so the state is checked here.
        if (_bought)
            return;
        var offer = _offerDescription;
        Scenes.Find<UIShopConfirmationPopup>()!.Initialize(
            new() { [PurchaseKeys.Uid] = $"{offer.UID}" }, offer.Currency, offer.Price, [.. offer.Items], Object, OnBuyRequestProcessed);
    }
}
