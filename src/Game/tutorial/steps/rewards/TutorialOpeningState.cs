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

    /// <summary>
    /// A countdown that ends in time is left alone. Started anew, it would ask gems for seconds that are over in the back end.
    /// </summary>
    protected static bool EndsInTime(ContainerSlot<ContainerState> slot, DateTime unlockTime) =>
        slot.nextState == ContainerState.Unlocking && unlockTime <= Clock.UtcNow + UnlockTime;

    protected void StartPulse()
    {
        if (TryBeginPresenting())
            tutorialUtils.PlayAnimationOnElement(Slot!.Object);
    }

    /// <summary>Clears the way to the slot, lets the narrator speak, and then points at it.</summary>
    /// <param name="key">Of the language files.</param>
    protected void StartIntroduction(string key, Action onSlotClicked)
    {
        if (!TryBeginPresenting())
            return;
        tutorialUtils.DisableAllPopups();
        menuSceneLinker.mainMenuTabs.ChangeToTab(UIClientOffline.HomeTab);
        ShowGreyScreen();
        Say(key, () =>
        {
            PointAt(Slot!.Object);
            Listen(Slot.Button.Click, onSlotClicked);
        });
    }

    /// <summary>Takes the hint and the pulse away.</summary>
    protected void StopPresenting()
    {
        _isPresenting = false;
        tutorialUtils.HideTutorialHint();
        if (Slot != null)
            tutorialUtils.StopAnimationOnElement(Slot.Object);
    }

    /// <summary>Takes the narrator, the grey screen and the hand away.</summary>
    protected void StopIntroduction(Action onSlotClicked)
    {
        tutorialUtils.CharacterHide();
        if (Slot == null)
            return;
        Slot.Button.Click.Remove(onSlotClicked);
        StopPointingAt(Slot.Object);
    }

    /// <summary>A slot can become ready more than once: each refresh of the menu may take it through its countdown.</summary>
    private bool TryBeginPresenting()
    {
        if (_isPresenting || menuSceneLinker.uiClientOffline.IsShowingRewards)
            return false;
        _isPresenting = true;
        return true;
    }
}
