using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the slot of the advert chest.</summary>
public sealed class UIAdChestSlot : UIComponent
{
    public static UIObject Build(Place place, out UIAdChestSlot item) => ChestSlotFace.BuildEmpty(Caption.None, place).With(item = new());

    public void Initialize(UserData userData) { }
}
