using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A card of the shop: a picture, or a monster with its candy.</summary>
public sealed class ShopItem(UIObject monster) : UIComponent
{
    public RichText Name { get; init; }

    public Image Picture { get; init; }

    public MonsterHead Head { get; init; }

    public ProgressBar Candy { get; init; }

    public PriceTag Price { get; init; }

    public Button Info { get; init; }

    public RichText Timer { get; init; }

    /// <summary>Why it cannot be bought any more.</summary>
    public RichText Sold { get; init; }

    public bool IsMonster
    {
        get => monster.Active;
        set
        {
            monster.Active = value;
            Picture.Object.Active = !value;
        }
    }

    public bool HasInfo { get => Info.Object.Active; set => Info.Object.Active = value; }

    public bool HasTimer { get => Timer.Object.Parent!.Active; set => Timer.Object.Parent!.Active = value; }

    public bool IsSold { get => Sold.Object.Parent!.Active; set => Sold.Object.Parent!.Active = value; }
}
