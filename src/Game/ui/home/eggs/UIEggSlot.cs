/*
 * Shows one egg and lets the player unlock or hatch it. Initialize picks the egg and, like
 * UpdateState, only requests a state through nextState; OnEnterState then sets the look and the
 * button. While an egg is Unlocking, UpdateState compares m_unlockTime with the clock and moves it
 * on to Unlocked. A tap goes to the actions popup or straight to Open, which shows the opening
 * window before the back end has answered and fills or hides it afterwards.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The slot of the egg whose time is running, or else of the oldest one.</summary>
public sealed class UIEggSlot : ContainerSlot<ContainerState>
{
    /// <summary>The egg shown last. It stays when the slot becomes empty.</summary>
    public EggData? m_EggData;

    /// <summary>
    /// In UTC. Set only for an egg whose time is running, so it means nothing while the slot is
    /// Locked.
    /// </summary>
    public DateTime m_unlockTime;

    private UIEggOpeningWindow _uiEggOpeningWindow;
    private UIEggActionsPopup _eggActionsPopup;
    /// <summary>
    /// Belongs to m_EggData. Initialize sets it before it requests any state but Empty, so the
    /// popup and the price can rely on it in the others.
    /// </summary>
    private EggDef _eggDef;

    /// <summary>
    /// Raised on each entry into Unlocked, so refreshing an egg that is ready raises it again.
    /// </summary>
    public GameEvent EggUnlockedEvent { get; } = new();

    public static UIObject Build(Place place, UIEggActionsPopup actionsPopup, UIEggOpeningWindow openingWindow, out UIEggSlot slot)
    {
        slot = new() { _eggActionsPopup = actionsPopup, _uiEggOpeningWindow = openingWindow };
        var item = slot.BuildSlot(place, "UIEggSlot_empty", startCaption: "UIEggSlot_hatch");
        slot.Face.IsEgg = true;
        return item;
    }

    public void Initialize()
    {
        // Requested first, so that each early return below leaves the slot empty.
        nextState = ContainerState.Empty;
        if (User.Eggs.Count == 0)
            return;
        // A running egg is found by its instance. If that instance is not in the list, the slot
        // stays empty rather than taking another egg. With none running, the first egg in the list
        // that has a definition is taken.
        m_EggData = User.EggUnlocking is { } unlocking
            ? User.Eggs.Find(egg => egg.ItemInstanceId == unlocking.ItemUID)
            : User.Eggs.Find(egg => GameDataManager.Instance.GetEggDef(egg.Id) != null);
        // The running egg was not checked for a definition above, so it is checked here.
        if (m_EggData == null || GameDataManager.Instance.GetEggDef(m_EggData.Id) is not { } def)
            return;
        _eggDef = def;
        Face.Picture.Sprite = GameDataManager.Instance.GetPicture(def);
        Face.TotalTime.Show(TimeSpan.FromSeconds(def.unlockTimeInSeconds));
        // MaxValue marks an egg that has not been started. Returning here also keeps AddSeconds
        // from overflowing, which would throw.
        if (m_EggData.StartUnlockingTimestamp == DateTime.MaxValue)
        {
            nextState = ContainerState.Locked;
            return;
        }
        // A start at 10:00:00 with 3600 seconds gives 11:00:00. An egg already past that time is
        // still set to Unlocking, and UpdateState moves it on.
        m_unlockTime = m_EggData.StartUnlockingTimestamp.AddSeconds(def.unlockTimeInSeconds);
        nextState = ContainerState.Unlocking;
    }

    public override void OnClick()
    {
        if (currentState == ContainerState.Unlocked)
        {
            Open();
        }
        else if (currentState is ContainerState.Locked or ContainerState.Unlocking)
        {
            _eggActionsPopup.Open();
            _eggActionsPopup.Initialize(_eggDef, m_EggData!, this);
        }
    }

    /// <summary>Hatches the egg; before its time, for gems, which come back if the back end does not agree.</summary>
    public void Open()
    {
        // The window is shown before the request goes out, so a second call cannot order the same
        // egg again while it is open.
        if (currentState is not (ContainerState.Unlocked or ContainerState.Unlocking) || _uiEggOpeningWindow.Object.Active)
            return;
        var user = User;
        var isEarly = currentState == ContainerState.Unlocking;
        var price = isEarly ? GameDataManager.GetAccelerationPrice(m_unlockTime - Clock.UtcNow, _eggDef.unlockTimeInSeconds) : 0;
        var request = new UseContainerRequest
        {
            ItemInstanceId = m_EggData!.ItemInstanceId,
            action = "open",
            accelerate = isEarly,
            PrepaidGems = price,
        };
        ItemInstanceData? hatched = null;
        _uiEggOpeningWindow.EggSprite = Face.Picture.Sprite;
        _uiEggOpeningWindow.Show();
        Purse.BuyAhead(Currencies.Gems, price,
            order: answer => MainMenuManager.Instance.OpenEgg(request, (_, result) =>
            {
                // Must be set before answer is called, since the answered callback reads it.
                hatched = result?.Monster;
                // No result at all counts as a failure.
                answer(result?.resultCode == OpenChestResultCode.OPENED);
            }),
            answered: isOpened =>
            {
                if (IsDestroyed)
                    return;
                if (hatched != null)
                {
                    user.SetEggUnlocking();
                    // Cuts off as many characters as the prefix has, without comparing them, so
                    // the id has to start with it.
                    _uiEggOpeningWindow.SetData(hatched.ItemId[GameConfig.MONSTER_ID_PREFIX.Length..]);
                    return;
                }
                _uiEggOpeningWindow.Hide();
                // Opened, but without a monster: the window closes and no error is shown.
                if (isOpened)
                    return;
                Log.Error(isEarly ? "Couldn't accelerate the egg" : "Couldn't open the egg");
                UISystem.ShowToast(LocalizationManager.GetLocalizedValue("UIEggSlot_failed"));
            });
    }

    protected override void OnEnterState()
    {
        Button.Interactable = currentState is ContainerState.Locked or ContainerState.Unlocking or ContainerState.Unlocked;
        switch (currentState)
        {
            case ContainerState.Locked:
                Face.State = ChestState.Unlockable;
                break;
            case ContainerState.Unlocked:
                Face.State = ChestState.Open;
                EggUnlockedEvent.Raise();
                break;
            // Unlocking sets its look as it counts: every refresh takes an egg that is ready through it for a frame.
            case not ContainerState.Unlocking:
                Face.State = ChestState.Empty;
                break;
        }
    }

    protected override void OnExitState()
    {
        if (currentState == ContainerState.Empty)
            GameManager.Instance.CancelEggNotification();
    }

    protected override void UpdateState()
    {
        if (currentState != ContainerState.Unlocking)
            return;
        var left = m_unlockTime - Clock.UtcNow;
        if (left <= TimeSpan.Zero)
        {
            // Returning before the face is touched keeps a ready egg from being drawn as waiting.
            nextState = ContainerState.Unlocked;
            return;
        }
        // So that the last second reads "1s".
        left += TimeSpan.FromSeconds(1);
        Face.State = ChestState.Waiting;
        Face.TimeLeft.Show(left);
        Face.Price.Show(GameDataManager.GetAccelerationPrice(left, _eggDef.unlockTimeInSeconds));
    }
}
