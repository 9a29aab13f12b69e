namespace MonsterFive;

/// <summary>Base of the states that wait for a popup which the player must fill in.</summary>
public abstract class TutorialFormState : TutorialStateBase
{
    /// <summary>Opens a popup that the player cannot dismiss.</summary>
    protected static void ShowMandatory(UIWindowBase popup)
    {
        popup.Open();
        popup.MayClose = false;
    }
}
