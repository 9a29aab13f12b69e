/*
 * Builds the card of one team member from top to bottom: head, nickname, level, skills, attributes
 * and style. Build creates the panel first, because each widget is handed out into one of its
 * fields while the tree is put together. SetData later writes a monster's values into those
 * fields, so the card shows no monster until then.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterDetailsPanel
{
    /// <summary>
    /// UITeamViewer multiplies this by the number of members to size its sheet, so a wider card
    /// also widens the popup.
    /// </summary>
    public const float Width = 336;

    private static readonly BoxStyle EmptyAttribute = Boxes.Well with { Radius = Corners.Round, IsDashed = true, Shine = 0 };

    public static UIObject Build(out UIMonsterDetailsPanel panel)
    {
        panel = new();
        return Widgets.Shape(Boxes.Card, Place.At(0, 0, Width, 816),
        [
            HeadFace.BuildFramed(Place.Top(0, 16, 216, 216), out panel._head),
            Widgets.Heading(Caption.None, Place.At(16, 240, 296, 48), out panel._nicknameText, align: Alignment.Middle),
            Widgets.Heading(Caption.None, Place.At(16, 286, 296, 34), out panel._levelText, 28, Theme.Dim, Alignment.Middle),
            .. Enumerable.Range(0, MonsterData.SkillSlots).Select(panel.BuildSkill),
            .. Enumerable.Range(0, AttributeRows).Select(panel.BuildAttribute),
            Widgets.Picture(Place.At(22, 720, 72, 72), out panel._styleImage),
            Widgets.Heading(Caption.None, Place.At(104, 720, 208, 72), out panel._styleText, 32, Theme.TurboOnPaper),
        ]).With(panel).Named("Member");
    }

    private UIObject BuildSkill(int slot)
    {
        // Two columns, filled row by row: slot 3 lands at x = 30 + 140 = 170 and y = 332 + 138 =
        // 470.
        var place = Place.At(30 + slot % 2 * 140, 332 + slot / 2 * 138, 128, 128);
        return new("Skill", place)
        {
            Children =
            [
                SkillCellFace.BuildSlot(Place.Centre(118, 118), isDashed: true),
                Widgets.Picture(Place.Fill, out _skillImages[slot]),
            ],
        };
    }

    /// <summary>
    /// The icon reaches 5 beyond the dashed circle on each side and is drawn after it, so the
    /// circle stands out only in an unused row.
    /// </summary>
    private UIObject BuildAttribute(int row) => new("Attribute", Place.At(18 + row * 74, 612, 70, 100))
    {
        Children =
        [
            Widgets.Shape(EmptyAttribute, Place.At(9, 5, 52, 52)),
            Widgets.Picture(Place.At(4, 0, 62, 62), out _attributeImages[row]),
            Widgets.Heading(Caption.None, Place.At(0, 62, 70, 38), out _attributeTexts[row], 34, align: Alignment.Middle),
        ],
    };
}
