using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the egg's slot.</summary>
public sealed class UIEggSlot : UIComponent
{
    public static UIObject Build(Place place, out UIEggSlot item) => ChestSlotFace.BuildEmpty(Caption.None, place).With(item = new());

    public void Initialize() { }
}
