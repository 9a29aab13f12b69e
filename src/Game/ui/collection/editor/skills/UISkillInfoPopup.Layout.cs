/*
 * Builds the widgets of the skill popup and stores those that change in the fields that the rest
 * of the class fills. Build makes the popup first, since the section builders are instance methods
 * that write its fields. Head, description, scaling line and offer are stacked by a vertical
 * layout, and the fitter takes the height from them, so a section that is switched off leaves no
 * gap.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UISkillInfoPopup
{
    private const float Width = 1040;
    private const int Margin = 40;
    /// <summary>
    /// 1040 - 2 * (40 + 6) = 948. The right column of the head ends there too: 736 + 212 and 564 +
    /// 384.
    /// </summary>
    private const float InnerWidth = Width - 2 * (Margin + 6);

    /// <summary>Its height follows its content.</summary>
    public static UIObject Build(out UISkillInfoPopup popup)
    {
        popup = new UISkillInfoPopup();
        var window = Widgets.Popup(popup, Caption.None, Width, 700,
        [
            popup.BuildHead(),
            popup.BuildDescription(),
            popup.BuildScalingLine(),
            popup.BuildOffer(),
        ]);
        var paper = window.FindInChildren(Motions.PopupBody)!;
        // Keeps the cross out of the vertical layout added next, which would otherwise place it as
        // a row.
        popup.Cross!.Add(new LayoutElement { IsIgnored = true });
        paper.Add(new VerticalLayout { Padding = Margin, Spacing = 28 });
        paper.Add(new ContentFitter { Height = Fit.Preferred });
        return window;
    }

    private UIObject BuildHead() => new("Head", Place.At(0, 0, InnerWidth, 232))
    {
        Children =
        [
            SkillCellFace.Build(Place.At(4, 4, 224, 224), out _skillFace),
            Widgets.Heading(Caption.None, Place.At(264, 4, 456, 80), out _skillNameText, 60),
            Widgets.Shape(Boxes.Chip with { Fill = Theme.PaperShade }, Place.At(736, 14, 212, 64),
                Widgets.Picture(Place.At(-4, -4, 64, 64), out _attributeLeftSprite),
                Widgets.Heading(Caption.None, Place.Inset(64, 0, 14, 0), out _attributeNameText, 32, align: Alignment.Middle)),
            Widgets.StatCard("energy", "MonsterInfoTab_energy", Place.At(264, 100, 284, 128), out _mpCostText),
            Widgets.StatCard("timer", "UISkillInfoPopup_castTime", Place.At(564, 100, 384, 128), out _castTimeText),
        ],
    };

    private UIObject BuildDescription()
    {
        // The height of 100 is only a start; the ContentFitter replaces it with what the wrapped
        // text needs.
        var text = Widgets.Text(Caption.None, Place.At(0, 0, InnerWidth, 100), out _skillDescriptionText, 38, wraps: true);
        _skillDescriptionText.AutoSize = false;
        return text.With(new UIExpandibleText(), new ContentFitter { Height = Fit.Preferred }).Named("Description");
    }

    /// <summary>
    /// The centred row places the three parts, and the picture asks it for a width of 60. The whole
    /// row is kept in a field so that ShowDescription can hide it for a skill without scaling.
    /// </summary>
    private UIObject BuildScalingLine() => _perLevelpanel = Widgets.Shape(Boxes.Well, Place.At(0, 0, InnerWidth, 92),
            Widgets.Picture(Place.Fill, out _attributeRightSprite).With(new LayoutElement { PreferredWidth = 60 }),
            Widgets.Heading("UISkillInfoPopup_perLevel", Place.Fill, 34, Theme.Dim),
            Widgets.Heading(Caption.None, Place.Fill, out _attributeScalingText, 38, Theme.GoodNewsOnPaper))
        .With(Widgets.CentredRow(16));

    /// <summary>
    /// ShowOffer switches this row off as a whole, so the button and its space go together.
    /// </summary>
    private UIObject BuildOffer() => _bottomPanel = new("Offer", Place.At(0, 0, InnerWidth, 148))
    {
        Children =
        [
            Widgets.CostlyButton("UISkillInfoPopup_learn", Place.Top(0, 0, 540, 136), out _buyButton, out _goldRequiredText,
                LearnSkillButtonOnClick)
                .Named("Learn"),
        ],
    };
}
