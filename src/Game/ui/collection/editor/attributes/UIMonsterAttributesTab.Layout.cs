/*
 * Builds the attributes page: the free and total points, a hint, the equipped skills and the grid
 * of attributes. The grid starts empty, and InitPanels adds its cards when a monster is first
 * shown. The labels and skill icons go straight into the tab's fields, so the tab is created
 * before its children.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterAttributesTab
{
    public static UIObject Build(UISkillInfoPopup skillInfoPopup, out UIMonsterAttributesTab tab)
    {
        tab = new UIMonsterAttributesTab { _skillEditorPopup = skillInfoPopup };
        // Four cards across take 4 × 281 + 3 × 12 = 1160, and four down take 4 × 150 + 3 × 12 =
        // 636, which fills the grid exactly.
        tab._attributesGrid = new UIObject("Grid", Place.At(26, 174, 1160, 636))
        {
            Components = [new GridLayout { CellSize = UIAttributePanel.Size, Spacing = new(12) }],
        };
        return new("Attributes", Place.Fill)
        {
            Components = [tab],
            Children =
            [
                Widgets.Shape(Boxes.DarkRow, Place.At(26, 26, 340, 128),
                    Widgets.Icon("points", Place.At(14, 14, 88, 88)),
                    Widgets.Text("UIMonsterAttributesTab_free", Place.At(116, 8, 204, 38), 28, Theme.Soft),
                    new UIObject("Points", Place.At(116, 44, 204, 64))
                    {
                        Components =
                        [
                            new HorizontalLayout { Spacing = 12, ChildWidth = ChildSize.Preferred, ChildHeight = ChildSize.Fill },
                        ],
                        Children =
                        [
                            Widgets.Heading(Caption.None, Place.Fill, out tab._currentAttributePointsText, 60, Theme.GoodNews)
                                .Named("FreePoints"),
                            Widgets.Heading(Caption.None, Place.Fill, out tab._maxAttributePointsText, 40, Color.White),
                        ],
                    }),
                Widgets.Text("UIMonsterAttributesTab_hint", Place.At(386, 26, 270, 128), 28, Theme.Dim, Alignment.Middle, wraps: true),
                .. Enumerable.Range(0, MonsterData.SkillSlots).Select(tab.BuildSkillPanel),
                tab._attributesGrid,
            ],
        };
    }

    /// <summary>
    /// Slot 0 stands at 672 and slot 2 at 932, while the names count from 1. The skill icon must
    /// stay a direct child of the panel, because InitSkillPanels hides an empty slot through the
    /// icon's parent. The attribute picture reaches 12 beyond the panel's edge.
    /// </summary>
    private UIObject BuildSkillPanel(int slot)
    {
        var panel = new UIObject($"Skill{slot + 1}", Place.At(672 + slot * 130, 30, 112, 112))
        {
            Components = [new HitArea()],
            Children =
            [
                UISkillPreviewIcon.Build(Place.Fill, out _equippedSkillPanels[slot].Skill),
                Widgets.Picture(Place.At(68, 70, 56, 56), out _equippedSkillPanels[slot].Attribute),
            ],
        };
        return Widgets.Pressable(panel, () => OnSkillClicked(slot));
    }
}
