using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Slides the shop's page to the division with its own index.</summary>
public sealed class UIShopTabButton : UIComponent
{
    public const float FullWidth = 248;

    /// <summary>It can be pressed all the same: the start of its division may be out of view.</summary>
    private static readonly ButtonStyle Chosen = ButtonStyle.Choice with
    {
        Normal = ButtonStyle.Choice.Off, Hovered = ButtonStyle.Choice.Off, Pressed = ButtonStyle.Choice.Off,
    };

    private Button _button;
    private UIShopScreen_new _shopScreen;

    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            _button.Face.Style = value ? Chosen : ButtonStyle.Choice;
        }
    }

    public static UIObject Build()
    {
        var tab = new UIShopTabButton();
        return Widgets.Choice(Caption.None, Place.At(0, 0, FullWidth, 84), out tab._button, 36, tab.OnClick).With(tab);
    }

    public void Initialize(string? name, UIShopScreen_new shopScreen)
    {
        Object.Name = $"{name}";
        _button.Face.Label!.Text = ShopGoods.GetHeading(name);
        _shopScreen = shopScreen;
    }

    public void OnClick() => _shopScreen.GoToMainDivision(Object.SiblingIndex);
}
