using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The slot of the advert chest. It is Empty while it counts down to the next one, and Locked when that can be claimed.</summary>
public sealed class UIAdChestSlot : ContainerSlot<ContainerState>, IChestSlot
{
    private UIChestActionsPopup _chestActionsPopup;
    private UserData _userData;
    private ChestDef? _chestDef;
    private TimeSpan _timeLeft;

    public ChestDef ChestDef => _chestDef!;

    public static UIObject Build(Place place, UIChestActionsPopup actionsPopup, out UIAdChestSlot slot)
    {
        slot = new() { _chestActionsPopup = actionsPopup };
        return slot.BuildSlot(place, Caption.None);
    }

    public void Initialize(UserData userData)
    {
        var data = GameDataManager.Instance;
        _userData = userData;
        _chestDef = data.ChestDefs.Find(def => def.Type == ChestData.ChestType.ad && def.arenaLevel == userData.ArenaLevel);
        if ((_chestDef ?? data.ChestDefs.Find(def => def.Type == ChestData.ChestType.ad)) is { } shown)
            Face.Picture.Sprite = data.GetPicture(shown);
        nextState = userData.IsTutorialFinished ? ContainerState.Empty : ContainerState.Disabled;
    }

    public TimeSpan GetTimeLeft() => _timeLeft;

    public void SetUnlockTime(DateTime unlockTime) => throw new NotSupportedException("The advert chest has no unlock time");

    /// <summary>Does nothing: the popup claims this chest itself.</summary>
    public void Open() { }

    public override void OnClick()
    {
        if (currentState != ContainerState.Locked)
            return;
        _chestActionsPopup.Initialize(ChestDef, chestData: null, this);
        _chestActionsPopup.Open();
    }

    // Empty does not change the look here: every refresh passes through it for a frame, and a chest that is ready must not flicker.
    protected override void OnEnterState()
    {
        Button.Interactable = currentState == ContainerState.Locked;
        if (currentState == ContainerState.Locked)
            Face.State = ChestState.Open;
        else if (currentState == ContainerState.Disabled)
            Face.State = ChestState.Unavailable;
    }

    protected override void UpdateState()
    {
        if (currentState != ContainerState.Empty)
            return;
        if (_chestDef == null)
        {
            Face.State = ChestState.Empty;
            return;
        }
        _timeLeft = _userData.LastAdReardReceivedTime.AddHours(GameConfig.AD_CHEST_TIME_HOURS) - Clock.UtcNow;
        if (_timeLeft < TimeSpan.Zero)
        {
            nextState = ContainerState.Locked;
            return;
        }
        Face.State = ChestState.Timed;
        Face.Timer.Show(_timeLeft);
    }
}
