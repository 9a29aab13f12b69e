/*
 * Entering finds the player's egg, or adds a substitute and asks the back end to unlock it, and
 * then binds the state to the egg's slot. The slot is brought to a countdown of at most five
 * seconds, whose end starts the pulse. Opening the egg takes hint and pulse away, and the closing
 * of the egg window reports done. Subclasses change the presentation by overriding the two public
 * handlers.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Starts the tutorial's egg, and waits until it has hatched.</summary>
public class Tutorial_WaitingForEgg : TutorialOpeningState
{
    /// <summary>
    /// Id 0 belongs to a real egg, that of progress 6, so the ordinary default of an int would pass
    /// for it when the progress has no entry.
    /// </summary>
    private const int NoEgg = -1;

    /// <summary>The back end takes it for the step's own egg.</summary>
    private const string SubstituteId = "FakeEgg";

    /// <summary>By the progress.</summary>
    private static readonly Dictionary<int, int> EggIds = new() { [6] = 0, [10] = 1, [13] = 2, [16] = 3 };

    protected override ContainerSlot<ContainerState>? Slot => menuSceneLinker.EggSlot;

    public virtual void OnEggUnlocked() => StartPulse();

    public virtual void OnEggSlotClicked() => StopPresenting();

    protected override void OnStateEnter()
    {
        var window = menuSceneLinker.eggOpeningWindow;
        // Registered before the egg is looked for: if it has hatched already, the branches below
        // do nothing and the window's end alone completes the state.
        Listen(window.OnFinished, ReportDone);
        Listen(window.OnStarted, OnEggSlotClicked);

        // A quick player taps the egg in the few frames between its chest and this state.
        var isHatchedAlready = User.Eggs.Count == 0 && window.Object.Active;
        if (User.Eggs.Count > 0)
            Initialize();
        else if (!isHatchedAlready)
            AddSubstitute();
    }

    protected override void OnStateExit() => OnEggSlotClicked();

    private static void RequestUnlock(string instanceId, Action? then = null) =>
        MainMenuManager.Instance.OpenEgg(new() { ItemInstanceId = instanceId, action = "unlock" }, (success, _) =>
        {
            if (!success)
                Log.Error("Tutorial - Error executing unlock egg script");
            // Runs after a failure too, so the substitute is set up whatever the back end answers.
            then?.Invoke();
        });

    private void AddSubstitute()
    {
        Log.Warning("Tutorial - Could find an egg in the user data, adding a fake one...");
        var id = EggIds.GetValueOrDefault(User.tutorialProgress, NoEgg);
        if (GameDataManager.Instance.EggDefs.Find(def => def.id == id) is not { } eggDef)
        {
            Log.Error("[Tutorial_WaitingForEgg] - egg def could not be found for egg {0}", id);
            return;
        }
        User.Eggs.Add(new()
        {
            Id = $"{id}",
            Name = eggDef.Name,
            ItemInstanceId = SubstituteId,
            ObtainedTimestamp = Clock.UtcNow,
            StartUnlockingTimestamp = Clock.UtcNow,
        });
        // The slot is searched for only after the reply and the refresh of the menu, which comes
        // first in the callback.
        RequestUnlock(SubstituteId, then: () =>
        {
            MainMenuManager.Instance.OnUpdatePlayerData();
            // The reply may come after the state was left; hint and listeners would then be set up
            // for a step that is over.
            if (m_animator.CurrentState == this)
                Initialize();
        });
    }

    /// <summary>It uses the slot's next state: the current one lags a frame behind the data.</summary>
    private void Initialize()
    {
        var found = Scenes.FindAll<UIEggSlot>().Find(slot => slot.m_EggData != null);
        menuSceneLinker.EggSlot = found ?? menuSceneLinker.EggSlot;
        if (menuSceneLinker.EggSlot is not { m_EggData: { } egg } eggSlot)
            return;
        tutorialUtils.ShowTutorialHint("PleaseOpenEgg", TutorialMenuSceneLinker.EggTipPlace);
        Listen(eggSlot.EggUnlockedEvent, OnEggUnlocked);
        // An egg that is ready is presented at once instead of waiting for the event. A countdown
        // with 3 seconds left just runs out, while one with 60 is cut to 5.
        if (eggSlot.nextState == ContainerState.Unlocked)
            OnEggUnlocked();
        else if (!EndsInTime(eggSlot, eggSlot.m_unlockTime))
            StartUnlocking(eggSlot, egg);
    }

    private static void StartUnlocking(UIEggSlot eggSlot, EggData egg)
    {
        // A slot that is already counting down has no second unlock requested; only its time is
        // shortened.
        if (eggSlot.nextState == ContainerState.Locked)
            RequestUnlock(egg.ItemInstanceId);
        egg.StartUnlockingTimestamp = Clock.UtcNow;
        MainMenuManager.Instance.OnUpdatePlayerData();
        // Written after the refresh, so that these values have the last word over what it may set
        // on the slot.
        eggSlot.m_unlockTime = Clock.UtcNow + UnlockTime;
        eggSlot.nextState = ContainerState.Unlocking;
    }
}
