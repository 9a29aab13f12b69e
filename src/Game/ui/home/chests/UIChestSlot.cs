using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The slot of a battle chest: locked until the player starts its time, then counting down, then ready to open.</summary>
public sealed class UIChestSlot : ContainerSlot<ContainerState>, IChestSlot
{
    /// <summary>The chest shown last. It stays when the slot becomes empty.</summary>
    public ChestData? m_chestData;

    public DateTime m_unlockTime;

    private UIChestActionsPopup _chestActionsPopup;
    private UIChestOpenWindow _rewardWindow;
    private TimeSpan _timeLeft;
    private double _nextUpdate;

    public GameEvent ChestUnlockedEvent { get; } = new();

    public ChestDef ChestDef { get; private set; }

    public ChestData? ChestData => m_chestData;

    public static UIObject Build(Place place, UIChestActionsPopup actionsPopup, out UIChestSlot slot)
    {
        slot = new() { _chestActionsPopup = actionsPopup };
        return slot.BuildSlot(place, "UIChestSlot_empty");
    }

    public void Initialize(ChestData? chestData, UIChestOpenWindow rewardWindow)
    {
        _rewardWindow = rewardWindow;
        if (chestData == null)
        {
            nextState = ContainerState.Empty;
            return;
        }
        m_chestData = chestData;
        if (GameDataManager.Instance.GetChestDef(chestData.Id) is not { } def)
        {
            Log.Error("Unknown chest " + chestData.Id);
            nextState = ContainerState.Empty;
            return;
        }
        ChestDef = def;
        if (chestData.Type != ChestData.ChestType.Battle)
            return;
        // The chests move up when one is opened, so another one may come without a change of state.
        Face.Picture.Sprite = GameDataManager.Instance.GetPicture(def);
        Face.TotalTime.Show(TimeSpan.FromSeconds(def.unlockTimeInSeconds));
        if (chestData.StartUnlockingTimestamp == DateTime.MaxValue)
        {
            nextState = ContainerState.Locked;
            return;
        }
        SetUnlockTime(def.GetUnlockTime(chestData.StartUnlockingTimestamp));
        if (m_unlockTime > Clock.UtcNow)
            nextState = ContainerState.Unlocking;
        else
            FinishUnlocking();
    }

    /// <summary>While it counts down, a second more than is really left.</summary>
    public TimeSpan GetTimeLeft() => _timeLeft;

    public void SetUnlockTime(DateTime unlockTime)
    {
        m_unlockTime = unlockTime;
        _nextUpdate = 0;
    }

    public override void OnClick()
    {
        if (currentState == ContainerState.Unlocked)
        {
            Open();
        }
        else if (currentState is ContainerState.Locked or ContainerState.Unlocking)
        {
            _chestActionsPopup.Open();
            _chestActionsPopup.Initialize(ChestDef, m_chestData, this);
        }
    }

    /// <summary>Optimistic: acts before the back end has answered, and takes everything back after a refusal.</summary>
    public void Open()
    {
        if (currentState is not (ContainerState.Unlocked or ContainerState.Unlocking) || _rewardWindow.IsOpen)
            return;
        var user = User;
        var chestId = m_chestData!.ItemInstanceId;
        var formerlyUnlocking = user.ChestUnlocking;
        var isEarly = currentState == ContainerState.Unlocking;
        var price = isEarly ? GameDataManager.GetAccelerationPrice(m_unlockTime - Clock.UtcNow, ChestDef.unlockTimeInSeconds) : 0;
        if (isEarly && formerlyUnlocking != "" && formerlyUnlocking != chestId)
            Log.Error("We have accelerated a chest but we have as GameManager.Instance.UserData.ChestUnlocking a different one!");

        Purse.BuyAhead(Currencies.Gems, price,
            order: answer =>
            {
                _rewardWindow.Initialize(user, currentState, ChestDef, chestId, Object, answer, invokeFinishEvent: true, price);
                nextState = ContainerState.Empty;
                if (isEarly || formerlyUnlocking == chestId)
                    user.ChestUnlocking = "";
            },
            // Another one may be counting too. Or the back end has answered that the time of this one begins only now.
            answered: _ => user.SetChestUnlocking());
    }

    protected override void OnEnterState()
    {
        Button.Interactable = currentState is ContainerState.Locked or ContainerState.Unlocking or ContainerState.Unlocked;
        switch (currentState)
        {
            case ContainerState.Unlocking:
                Face.State = ChestState.Waiting;
                _nextUpdate = 0;
                break;
            case ContainerState.Unlocked:
                Face.State = ChestState.Open;
                ChestUnlockedEvent.Raise();
                break;
            case not ContainerState.Locked:
                Face.State = ChestState.Empty;
                break;
        }
    }

    protected override void UpdateState()
    {
        if (currentState == ContainerState.Locked)
            Face.State = User.ChestUnlocking == "" ? ChestState.Unlockable : ChestState.Locked;
        else if (currentState == ContainerState.Unlocking && Clock.GameTime >= _nextUpdate)
            CountDown();
    }

    private void CountDown()
    {
        _timeLeft = m_unlockTime - Clock.UtcNow;
        // Every second, and as soon as it is over.
        _nextUpdate = Clock.GameTime + Math.Clamp(_timeLeft.TotalSeconds, 0, 1);
        if (_timeLeft <= TimeSpan.Zero)
        {
            FinishUnlocking();
            return;
        }
        // So that the last second reads "1s".
        _timeLeft += TimeSpan.FromSeconds(1);
        Face.TimeLeft.Show(_timeLeft);
        Face.Price.Show(GameDataManager.GetAccelerationPrice(_timeLeft, ChestDef.unlockTimeInSeconds));
    }

    private void FinishUnlocking()
    {
        nextState = ContainerState.Unlocked;
        User.SetChestUnlocking();
    }
}
