/*
 * Lays out the skills tab: a row of battle slots on top, and below it a scrolling grid for the
 * race's skills. Build makes the slot cells at once, since their number is fixed, while pool cells
 * are made by BuildPoolCell when FillPool needs more of them. Both kinds share the same info
 * popup.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterSkillsTab
{
    private const float SlotSide = 184;

    /// <summary>Three rows of eight are visible, and the tops of a fourth; more scroll.</summary>
    private const float CellSide = 122;

    public static UIObject Build(UISkillInfoPopup skillInfoPopup, out UIMonsterSkillsTab tab)
    {
        // The popup has to be set here, because the slot cells built below take it from the field.
        tab = new UIMonsterSkillsTab { _skillInfoPopup = skillInfoPopup };
        var slots = Enumerable.Range(0, MonsterData.SkillSlots).ToList();
        var turboTitle = Place.At(GetSlotX(MonsterData.TurboSlot), 16, SlotSide, 56);
        return new("Skills", Place.Fill)
        {
            Components = [tab],
            Children =
            [
                Widgets.Heading("UIMonsterSkillsTab_inBattle", Place.At(50, 16, 480, 56)),
                Widgets.Heading("UIMonsterSkillsTab_turbo", turboTitle, color: Theme.TurboOnPaper),
                .. slots.Select(slot => SkillCellFace.BuildSlot(Place.At(GetSlotX(slot) + 4, 84, SlotSide - 8, SlotSide - 8))),
                new UIObject("Slots", Place.Fill) { Children = [.. slots.Select(tab.BuildSlotCell)] },
                Widgets.Icon("hand", Place.At(1008, 76, 96, 96)),
                Widgets.Text("UIMonsterSkillsTab_hint", Place.At(956, 180, 200, 104), 28, Theme.Dim, Alignment.UpperCentre, wraps: true),
                Widgets.Heading("UIMonsterSkillsTab_all", Place.At(50, 266, 480, 52)),
                Widgets.Shape(Boxes.Well, Place.At(26, 318, 1160, 494),
                    Widgets.Grid(Place.Inset(18, 20, 12, 10), out tab._skillPoolRoot, CellSide, CellSide, spacing: 20).Named("Pool")),
            ],
        };
    }

    /// <summary>
    /// Each slot takes 184 + 28 = 212, so slot 0 starts at 50 and slot 1 at 262. The turbo slot is
    /// moved 20 further to stand apart.
    /// </summary>
    private static float GetSlotX(int slot) => 50 + slot * (SlotSide + 28) + (slot == MonsterData.TurboSlot ? 20 : 0);

    private UIObject BuildSlotCell(int slot)
    {
        var cell = new UISkillCollectionElementPanel(_skillInfoPopup)
        {
            m_cloneElementOnDrop = false,
            isTurboSlot = slot == MonsterData.TurboSlot,
        };
        // The position in this list is the slot's number for Initialize and ReadFromUI, so cells
        // must be built in slot order.
        _equippedPanels.Add(cell);
        // At 80 and 184 wide, the cell reaches 4 beyond its slot's frame on each side.
        return cell.Build(Place.At(GetSlotX(slot), 80, SlotSide, SlotSide)).Named($"Slot{slot + 1}");
    }

    private UIObject BuildPoolCell(out UISkillCollectionElementPanel cell)
    {
        // Needs the pool's root, so call it only after Build.
        cell = new UISkillCollectionElementPanel(_skillInfoPopup) { poolRoot = _skillPoolRoot };
        return cell.Build(Place.At(0, 0, CellSide, CellSide), scroller: _skillPoolRoot.Parent);
    }
}
