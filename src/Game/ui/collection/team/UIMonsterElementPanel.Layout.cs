/*
 * Builds the two kinds of monster cell, which share one face and one click and drag setup and
 * differ in their flags.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterElementPanel
{
    /// <summary>A slot of the team. Empty, it is not drawn.</summary>
    public static UIObject BuildSlot(Place place, out UIMonsterElementPanel cell)
    {
        cell = new() { m_cloneElementOnDrop = false, disabledAlpha = 0 };
        return cell.Build(place, scroller: null);
    }

    public static UIObject BuildPoolCell(Place place, UIMonsterTeamPanel team, SceneObject scroller, out UIMonsterElementPanel cell)
    {
        // Only this kind gets the team panel. A slot leaves it null, so RefreshActiveState never
        // marks a slot as being in the team.
        cell = new() { m_acceptsDropFromSibblings = false, _monsterTeamPanel = team };
        return cell.Build(place, scroller);
    }

    private UIObject Build(Place place, SceneObject? scroller)
    {
        // The face has to exist before OnWake and SetData run, as both use it.
        var item = AttachDraggable(MonsterCellFace.Build(place, out _face).With(new HitArea()), scroller);
        _customButton = item.Get<CustomButton>()!;
        return item;
    }
}
