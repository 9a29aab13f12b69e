using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A card of the shop: a picture, or a monster with its candy.</summary>
public sealed class ShopItem(UIObject card) : UIComponent
{
    private enum Part
    {
        Picture = 1,
        Monster,
        Info = 4,
        Timer,
        Sold,
    }

    public RichText Name { get; init; }

    public Image Picture { get; init; }

    public MonsterHead Head { get; init; }

    public ProgressBar Candy { get; init; }

    public PriceTag Price { get; init; }

    public Button Info { get; init; }

    public RichText Timer { get; init; }

    /// <summary>Why it cannot be bought any more.</summary>
    public RichText Sold { get; init; }

    public bool IsMonster { get; set => Show(field = value, HasInfo, HasTimer, IsSold); }

    public bool HasInfo { get; set => Show(IsMonster, field = value, HasTimer, IsSold); }

    public bool HasTimer { get; set => Show(IsMonster, HasInfo, field = value, IsSold); }

    public bool IsSold { get; set => Show(IsMonster, HasInfo, HasTimer, field = value); }

    protected override void OnWake() => Show(IsMonster, HasInfo, HasTimer, IsSold);

    private void Show(bool isMonster, bool hasInfo, bool hasTimer, bool isSold)
    {
        Switch(Part.Picture, !isMonster);
        Switch(Part.Monster, isMonster);
        Switch(Part.Info, hasInfo);
        Switch(Part.Timer, hasTimer);
        Switch(Part.Sold, isSold);
    }

    private void Switch(Part part, bool isShown) => card.Children[(int)part].Active = isShown;
}
