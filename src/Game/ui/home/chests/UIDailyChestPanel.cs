using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the daily chest's panel.</summary>
public sealed class UIDailyChestPanel : UIComponent
{
    /// <summary>Where knock-outs fly to.</summary>
    public UIObject m_koIcon => Object;

    public UIChestOpenWindow RewardWindow { get; private set; }

    public static UIObject Build(Place place, out UIDailyChestPanel item) => ChestSlotFace.BuildEmpty(Caption.None, place).With(item = new());

    public void Initialize(UserData userData, UIChestOpenWindow rewardWindow, int koCountOverride) => RewardWindow = rewardWindow;

    public void AddKOs(int amount) { }
}
