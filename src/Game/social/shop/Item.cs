namespace MonsterFive;

/// <summary>One thing for sale in the shop.</summary>
public class Item : Element
{
    public string? UID;

    /// <summary>Its id in the catalogue.</summary>
    public string? ItemId;
    public string? ImageAsset;

    /// <summary>Chooses the card's look. A type with "_FIXED" is bought by its <see cref="ItemId"/>, any number of times.</summary>
    public string? ItemType;
    public Dictionary<string, string>? CustomData;

    /// <summary>UTC; <see cref="DateTime.MinValue"/> for no end.</summary>
    public DateTime EndDate;
    public string? Subtitle;
    public string? Currency;
    public float Price;

    /// <summary>The price without a discount.</summary>
    public float StandardPrice;
    public bool Bought;
}

public class BigItem : Item;

public class SmallItem : Item;

public class OfferItem : Item;
