/*
 * Gives a trainer preview its lists of wearable ids at start, one list per slot, and in the late
 * step compares the preview's selected indexes with those last equipped, equipping what differs.
 */
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Fills the lists that a preview's debug keys step through, and equips what is selected.</summary>
internal sealed class WardrobeKeys(TrainerViewRenderController preview) : Component
{
    /// <summary>
    /// The index last equipped from each list. All three start at 0, so a selection of 0 equips
    /// nothing until another index has been equipped first.
    /// </summary>
    private int _body;
    private int _hair;
    private int _face;

    protected override void OnStart()
    {
        preview.HasDebugKeys = true;
        preview.bodyNames = GetIds(VisualSlots.BODY);
        preview.hairNames = GetIds(VisualSlots.HEAD);
        preview.faceNames = GetIds(VisualSlots.EYES);
    }

    protected override void OnLateStep()
    {
        EquipOnChange(preview.bodyNames, preview.selectedBody, ref _body);
        EquipOnChange(preview.hairNames, preview.selectedHair, ref _hair);
        EquipOnChange(preview.faceNames, preview.selectedFace, ref _face);
    }

    /// <summary>
    /// The slot comparison is exact, so a wearable whose occupiedSlots differs from this one value
    /// in any way is left out.
    /// </summary>
    private static List<string> GetIds(VisualSlots slot) =>
    [
        .. from wearable in TrainerAssets.Wardrobe.wearables
        where wearable.layer == 0 && wearable.occupiedSlots == slot
        select wearable.Id,
    ];

    private void EquipOnChange(List<string> ids, int selected, ref int equipped)
    {
        if (selected == equipped)
            return;
        equipped = selected;
        preview.TrainerView!.EquipVisual(ids[selected]).Forget();
    }
}
