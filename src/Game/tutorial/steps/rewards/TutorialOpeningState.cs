using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Base of the states that wait until a chest or an egg is opened. Its slot counts down and then pulses; where it is the first of its
/// kind, the narrator also points at it.
/// </summary>
public abstract class TutorialOpeningState : TutorialStateBase
{
    protected static readonly TimeSpan UnlockTime = TimeSpan.FromSeconds(5);

    private bool _isPresenting;

    /// <summary>None until the state has found it.</summary>
    protected abstract ContainerSlot<ContainerState>? Slot { get; }

    /// <summary>What the narrator says once the slot is ready; with none he stays away.</summary>
    protected virtual string? Introduction => null;

    /// <summary>A countdown that ends in time is left alone. Started anew, it would ask gems for seconds that are over in the back end.</summary>
    protected static bool EndsInTime(ContainerSlot<ContainerState> slot, DateTime unlockTime) =>
        slot.nextState == ContainerState.Unlocking && unlockTime <= Clock.Now + UnlockTime;

    /// <summary>A slot can become ready more than once: each refresh of the menu may take it through its countdown.</summary>
    protected void OnSlotUnlocked()
    {
        if (_isPresenting || menuSceneLinker.uiClientOffline.IsShowingRewards)
            return;
        _isPresenting = true;
        if (Introduction == null)
        {
            tutorialUtils.PlayAnimationOnElement(Slot!.Object);
            return;
        }
        tutorialUtils.DisableAllPopups();
        menuSceneLinker.mainMenuTabs.ChangeToTab(UIClientOffline.HomeTab);
        ShowGreyScreen();
        Say(Introduction, PointAtSlot);
    }

    /// <summary>Takes away all that leads to the slot.</summary>
    protected void OnSlotClicked()
    {
        _isPresenting = false;
        tutorialUtils.CharacterHide();
        tutorialUtils.HideTutorialHint();
        if (Slot == null)
            return;
        Slot.Button.Click.Remove(OnSlotClicked);
        StopPointingAt(Slot.Object);
    }

    protected override void OnStateExit() => OnSlotClicked();

    private void PointAtSlot()
    {
        PointAt(Slot!.Object);
        Listen(Slot.Button.Click, OnSlotClicked);
    }
}
