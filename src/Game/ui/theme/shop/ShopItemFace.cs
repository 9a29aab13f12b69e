/*
 * Gives the parts of a shop card to the code that fills it in, and turns the card's states into
 * visibility. IsMonster, HasInfo and IsSold keep no flag of their own: the getters read back the
 * Active value of the objects that the setters switch.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A card of the shop: a picture, or a monster with its candy.</summary>
public sealed partial class ShopItemFace : UIComponent
{
    private RichText _name;
    private Image _picture;
    private HeadFace _head;
    private UIAnimatedProgressBar _candy;
    private PriceFace _price;
    private Button _info;
    private RichText _timer;
    private RichText _sold;
    private UIObject _monster;
    private UIObject _soldCover;

    public RichText Name => _name;

    public Image Picture => _picture;

    public HeadFace Head => _head;

    public UIAnimatedProgressBar Candy => _candy;

    public PriceFace Price => _price;

    public Button Info => _info;

    public RichText Timer => _timer;

    /// <summary>Why it cannot be bought any more.</summary>
    public RichText Sold => _sold;

    public bool IsMonster
    {
        get => _monster.Active;
        set
        {
            // Both objects are switched together and opposite to each other, so after a set
            // exactly one of them is active.
            _monster.Active = value;
            _picture.Object.Active = !value;
        }
    }

    public bool HasInfo { get => _info.Object.Active; set => _info.Object.Active = value; }

    public bool IsSold { get => _soldCover.Active; set => _soldCover.Active = value; }
}
