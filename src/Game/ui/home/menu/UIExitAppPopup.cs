using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Watches the back key in the menu: it closes the topmost popup, and where none is open it asks whether to leave the game.
/// </summary>
public sealed partial class UIExitAppPopup : UIWindowBase
{
    private double _dismissalTime = double.NegativeInfinity;

    public static void OnConfirmExit() => Application.Quit();

    public void OnCancelExit() => Close();

    protected override void OnStep()
    {
        if (!Keyboard.WasPressed(Key.Escape) || !Scenes.Current.Equals(MenuScene.Name, StringComparison.OrdinalIgnoreCase))
            return;
        if (Scenes.Find<UIClientOffline>() is not { } home || !GameManager.Instance.UserData.IsTutorialFinished)
            return;
        if (IsCovered(home))
        {
            // What lies above may handle the key itself.
            _dismissalTime = Clock.GameTime;
        }
        else if (home.PopupStack.Count > 0)
        {
            _dismissalTime = Clock.GameTime;
            home.PopupStack.DismissTop();
        }
        else if (!ClickDebounce.IsSoonAfter(_dismissalTime))
        {
            // A second press that closely follows the first was meant for the popup, too.
            Open();
        }
    }

    /// <summary>The key must not open or close what the player cannot see.</summary>
    private bool IsCovered(UIClientOffline home)
    {
        var popups = (UIObject)Object.Parent!;
        return home.IsShowingRewards || !Keyboard.Reaches(popups);
    }
}
