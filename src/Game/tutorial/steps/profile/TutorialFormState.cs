using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of the states that wait for a popup which the player must fill in.</summary>
public abstract class TutorialFormState : TutorialStateBase
{
    /// <summary>Shows a popup, with no way to dismiss it while this state lasts.</summary>
    protected void ShowMandatory(SceneObject popup)
    {
        SetDismissable(popup, false);
        // The cross must not appear on a popup that is fading out.
        AddCleanUp(() => tutorialUtils.WaitFor(Motions.PopupClose.Length, () => SetDismissable(popup, true)));
        popup.Active = true;
    }

    private static void SetDismissable(SceneObject popup, bool isDismissable)
    {
        popup.Get<UIPopupClose>()?.Enabled = isDismissable;
        popup.FindInChildren("Close")?.Active = isDismissable;
    }
}
