using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for a slot of the battle chests.</summary>
public sealed class UIChestSlot : UIComponent
{
    public static UIObject Build(Place place, out UIChestSlot item) => ChestSlotFace.BuildEmpty(Caption.None, place).With(item = new());

    public void Initialize(ChestData? chestData, UIChestOpenWindow rewardWindow) { }
}
