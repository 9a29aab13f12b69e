/*
 * Shows one egg with its queue and carries out the unlock, the paid speed-up or the opening.
 * Initialize must run first, since the properties and actions read the slot, definition and data
 * that it stores. Unlocking changes the slot and the user data at once and then asks the back end;
 * OnContainerUnlocked keeps the change or takes it back. Opening is handed to the slot.
 */
using MonsterFive.Engine;
using View = MonsterFive.ContainerActionsFace.View;

namespace MonsterFive;

/// <summary>Shows an egg and those that wait behind it, and offers the one action that fits the state of its slot.</summary>
public sealed partial class UIEggActionsPopup : ContainerActionsPopup
{
    /// <summary>
    /// The length also sets how many panels Build makes. Eggs beyond the sixth in the queue are not
    /// shown.
    /// </summary>
    private readonly Image[] _queuePictures = new Image[6];

    private UIObject _emptyQueue;
    private RichText _containerNameText;
    private Image _sprite;

    private UIEggSlot _uiSlot;
    private EggDef _containerDef;
    private EggData _containerData;

    /// <summary>
    /// Worked out at each read, and negative once the unlock time has passed.
    /// </summary>
    protected override TimeSpan TimeLeft => _uiSlot.m_unlockTime - Clock.UtcNow;

    protected override int UnlockTimeInSeconds => _containerDef.unlockTimeInSeconds;

    protected override View? LockedView => User.EggUnlocking == null ? View.Unlock : View.CantUnlockYet;

    public void Initialize(EggDef containerDef, EggData containerData, UIEggSlot slot)
    {
        _uiSlot = slot;
        _containerDef = containerDef;
        _containerData = containerData;
        _containerNameText.Text = LocalizationManager.GetLocalizedValue(containerData.Name);
        _sprite.Sprite = GameDataManager.Instance.GetPicture(containerDef);
        Actions.TotalTime.Show(TimeSpan.FromSeconds(containerDef.unlockTimeInSeconds));
        SetState(slot.currentState);
        ShowQueue();
    }

    /// <summary>The slot counts down at once, before the back end has answered.</summary>
    public void UnlockContainer()
    {
        // Another egg may have started since the popup was opened, so the state is checked again.
        if (User.EggUnlocking != null)
        {
            Log.Error("Trying to unlock a container while other chest is already being unlocked");
            CloseIfOpen();
            return;
        }
        _uiSlot.m_unlockTime = Clock.UtcNow.AddSeconds(UnlockTimeInSeconds);
        _uiSlot.nextState = ContainerState.Unlocking;
        // Held in a local, because Initialize can give the popup another egg before the answer
        // arrives.
        var egg = _containerData;
        egg.StartUnlockingTimestamp = Clock.UtcNow;
        // Called after the timestamp has changed, both here and when the change is taken back.
        User.SetEggUnlocking();
        OnlineRequestContainerUnlock(result => OnContainerUnlocked(egg, result));
        CloseIfOpen();
    }

    public void AccelerateContainer()
    {
        if (CanPayAcceleration)
            OpenContainer();
    }

    public void OpenContainer()
    {
        _uiSlot.Open();
        CloseIfOpen();
    }

    /// <summary>
    /// The success flag is dropped; OnContainerUnlocked judges by the result alone, and a null or
    /// any other code counts as a failure.
    /// </summary>
    private void OnlineRequestContainerUnlock(Action<OpenEggResult?> callback) =>
        MainMenuManager.Instance.OpenEgg(
            new() { ItemInstanceId = _containerData.ItemInstanceId, action = "unlock" }, (_, result) => callback(result));

    private void OnContainerUnlocked(EggData egg, OpenEggResult? result)
    {
        if (IsDestroyed)
            return;
        if (result is { resultCode: OpenChestResultCode.NOW_UNLOCKING })
        {
            Log.Info("container " + egg.Id + " is now unlocking");
            ShowQueue();
            return;
        }
        Log.Error("Error unlocking container");
        // Takes back the early start: the timestamp goes first, then the user's unlocking egg is
        // set again and the slot is set up anew.
        egg.StartUnlockingTimestamp = DateTime.MaxValue;
        User.SetEggUnlocking();
        _uiSlot.Initialize();
        CloseIfOpen();
        UISystem.ShowToast(LocalizationManager.GetLocalizedValue("UIEggSlot_failed"));
    }

    private void ShowQueue()
    {
        // Leaves out the egg on show and the one being unlocked. With eight eggs, one on show and
        // another unlocking, six remain.
        var queue = User.Eggs.FindAll(egg => egg != _containerData && egg.ItemInstanceId != User.EggUnlocking?.ItemUID);
        // Runs over the panels, not the eggs, so panels left from a longer queue are switched off:
        // with two eggs, panels 2 to 5 go dark.
        for (var i = 0; i < _queuePictures.Length; i++)
            InitializeEggQueuePanel(i, queue.ElementAtOrDefault(i));
        _emptyQueue.Active = queue.Count == 0;
    }

    private void InitializeEggQueuePanel(int panelIndex, EggData? eggData)
    {
        var picture = _queuePictures[panelIndex];
        var def = GameDataManager.Instance.GetEggDef(eggData?.Id);
        // The picture's parent is the card around it, so frame and picture vanish together.
        picture.Object.Parent!.Active = def != null;
        if (def != null)
            picture.Sprite = GameDataManager.Instance.GetPicture(def);
    }
}
