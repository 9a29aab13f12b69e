using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Starts the tutorial's chest, and waits until it is opened.</summary>
public class Tutorial_WaitingForChest : TutorialOpeningState
{
    /// <summary>The back end takes it for the step's own chest.</summary>
    private const string SubstituteId = "FakeChest";

    /// <summary>By the progress.</summary>
    private static readonly Dictionary<int, string> ChestNames = new()
    {
        [2] = "TC1_CHN",
        [5] = "TC4_CHN",
        [9] = "TC7_CHN",
        [12] = "TC11_CHN",
        [15] = "TC14_CHN",
    };

    /// <summary>Remembered, since another chest moves into its slot when it is opened.</summary>
    private ChestData _chest;

    protected override ContainerSlot<ContainerState>? Slot => menuSceneLinker.FirstChestSlot;

    public virtual void OnChestUnlocked() => StartPulse();

    public virtual void OnChestSlotClicked() => StopPresenting();

    protected override void OnStateEnter()
    {
        var tutorialChest = User.Chests.Find(chest => chest.Name.Contains("TC")) ?? AddSubstitute();
        if (tutorialChest == null)
            return;
        _chest = tutorialChest;
        Listen(menuSceneLinker.chestRewardWindow.OnRewardsWindowStarted, OnChestSlotClicked);
        Listen(menuSceneLinker.chestRewardWindow.OnRewardsWindowFinished, OnRewardsWindowFinished);

        // A slot that has become empty still holds its last chest.
        var found = Scenes.FindAll<UIChestSlot>().Find(slot => slot.m_chestData == _chest && slot.nextState != ContainerState.Empty);
        menuSceneLinker.FirstChestSlot = found ?? menuSceneLinker.FirstChestSlot;
        if (menuSceneLinker.FirstChestSlot is not { } chestSlot)
        {
            Log.Error("Tutorial - Couldn't find the tutorial chest in the UI (but it is present in the user inventory)");
            return;
        }
        tutorialUtils.ShowTutorialHint("PleaseOpenChest");
        Listen(chestSlot.ChestUnlockedEvent, OnChestUnlocked);
        if (chestSlot.nextState == ContainerState.Unlocked)
            OnChestUnlocked();
        else if (!EndsInTime(chestSlot, chestSlot.m_unlockTime))
            StartUnlocking(chestSlot);
    }

    protected override void OnStateExit() => OnChestSlotClicked();

    private static ChestData? AddSubstitute()
    {
        Log.Error("Tutorial - Couldn't find the tutorial chest in the user data -> Creating a fake one");
        var name = ChestNames.GetValueOrDefault(User.tutorialProgress);
        if (GameDataManager.Instance.ChestDefs.Find(def => def.chestName == name) is not { } chestDef)
            return null;
        var chest = UserData.CreateChest(new() { ItemInstanceId = SubstituteId, PurchaseDate = Clock.UtcNow }, chestDef);
        User.Chests.Add(chest);
        MainMenuManager.Instance.OnUpdatePlayerData();
        return chest;
    }

    /// <summary>The slot counts down whatever the back end answers.</summary>
    private void StartUnlocking(UIChestSlot slot)
    {
        MainMenuManager.Instance.OpenChest(new() { ItemInstanceId = _chest.ItemInstanceId, action = "unlock" }, (success, _) =>
        {
            if (!success)
                Log.Error("Tutorial - Error executing unlock chest script");
        });
        _chest.StartUnlockingTimestamp = Clock.UtcNow;
        MainMenuManager.Instance.OnUpdatePlayerData();
        slot.nextState = ContainerState.Unlocking;
        if (!EndsInTime(slot, slot.m_unlockTime))
            slot.SetUnlockTime(Clock.UtcNow + UnlockTime);
    }

    /// <summary>The window also finishes for other chests, and for one that did not open.</summary>
    private void OnRewardsWindowFinished()
    {
        if (!User.Chests.Contains(_chest))
            ReportDone();
    }
}
