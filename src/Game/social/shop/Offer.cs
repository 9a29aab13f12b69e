namespace MonsterFive;

/// <summary>Several shop items for one price.</summary>
public class Offer : Element
{
    public string? UID;
    public float Price;

    /// <summary>The price without a discount.</summary>
    public float StandardPrice;
    public string? Currency;
    public float ValueMultiplier;
    public bool OneTimePurchaseLabel;
    public bool ValueMultiplierPanel;

    /// <summary>UTC; <see cref="DateTime.MinValue"/> for no end.</summary>
    public DateTime EndDate;
    public string? PanelColor;
    public string? BackgroundAsset;
    public List<OfferItem> Items = [];
    public bool Bought;
}
