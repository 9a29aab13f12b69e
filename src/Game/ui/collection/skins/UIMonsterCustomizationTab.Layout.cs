/*
 * Builds the object tree of the customization tab and stores its parts in the tab's fields, on
 * which OnWake and Initialize rely. The strip of skins, the skin's name and the turn button stand
 * above; below them the colour panel and the offer to buy share one area, and ShowChosenSkin
 * activates one of the two by ownership. The strip starts without cells, as ShowSkinCells adds
 * them through AddSkinCell when it needs more.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterCustomizationTab
{
    /// <summary>Fills the editor's paper. It belongs below a canvas with a <see cref="CanvasCallbackManager"/>.</summary>
    public static UIObject Build(UIMonsterEditorPopup editor, UISkinBuyConfirmationPopup buyPopup, UIReRollConfirmationPopup reRollPopup,
        out UIMonsterCustomizationTab tab)
    {
        tab = new() { _monsterEditorPopup = editor, _skinBuyConfirmationPopup = buyPopup, _reRollConfirmationPopup = reRollPopup };
        var skins = Widgets.Strip(Place.At(50, 80, 760, 232), out tab._skinPoolRoot, spacing: 32);
        tab._skinPoolRoot.Get<HorizontalLayout>()!.Padding = 24;
        return new("Customization", Place.Fill)
        {
            Components = [tab],
            Children =
            [
                Widgets.Heading("UIMonsterCustomizationTab_skins", Place.At(50, 18, 480, 56)),
                skins,
                Widgets.Heading(Caption.None, Place.At(850, 100, 320, 84), out tab._skinNameText, 64, align: Alignment.Middle),
                Widgets.Button(
                        "UIMonsterCustomizationTab_turn",
                        Place.At(870, 204, 280, 88),
                        tab.OnTurnMonsterClicked,
                        ButtonStyle.Calm,
                        "turn",
                        34)
                    .Named("Turn"),
                Widgets.Heading("UIMonsterCustomizationTab_colours", Place.At(50, 330, 300, 56)),
                Widgets.Shape(Boxes.Well, Place.At(26, 394, 1160, 416)),
                tab._colorSelectorPanel = tab.BuildColorSelector(),
                tab._buySkinPanel = tab.BuildOffer(),
            ],
        };
    }

    /// <summary>
    /// Building also fills _chromaPanels: the spread runs BuildOption for each position, and OnWake
    /// later subscribes to each panel in the array.
    /// </summary>
    private UIObject BuildColorSelector() => new("Colors", Place.Fill)
    {
        Children =
        [
            Widgets.Text("UIMonsterCustomizationTab_hint", Place.At(360, 332, 806, 56), color: Theme.Dim, align: Alignment.MiddleRight),
            .. Enumerable.Range(0, _chromaPanels.Length).Select(BuildOption),
        ],
    };

    /// <summary>
    /// Option 0 is the skin's own colours, so it has no re-roll. Panels start 278 apart: option 2
    /// stands at 77 + 556 = 633.
    /// </summary>
    private UIObject BuildOption(int option) =>
        UIChromaElementPanel.Build(Place.At(77 + 278 * option, 440, 224, 332), canReRoll: option > 0, out _chromaPanels[option])
            .Named($"Option{option}");

    /// <summary>
    /// It has the same place as the well behind the colours, and starts inactive until
    /// ShowChosenSkin meets a skin that the player does not own.
    /// </summary>
    private UIObject BuildOffer() => new("Offer", Place.At(26, 394, 1160, 416))
    {
        Active = false,
        Children =
        [
            Widgets.Icon("lock", Place.Top(0, 44, 120, 120)),
            Widgets.Text("UIMonsterCustomizationTab_locked", Place.Top(0, 176, 1000, 64), 34, Theme.Dim, Alignment.Middle),
            PriceFace.Build(Place.Top(0, 264, 336, 100), out _buyButton, click: OnBuyClicked).Named("BuySkin"),
        ],
    };

    private UISkinCollectionElementPanel AddSkinCell()
    {
        UISkinCollectionElementPanel.Build(Place.At(0, 0, 208, 208), out var cell).SetParent(_skinPoolRoot, keepPlace: false);
        return cell;
    }
}
