using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Base of the tutorial's states. Entering checks the scene and finds what the states work with; where that fails, the state does
/// nothing at all. A state reports only by setting one of the <see cref="TutorialFlags"/>.
/// </summary>
public abstract class TutorialStateBase : StepState
{
    protected const string BattleSceneName = "Battle";

    /// <summary>"Menu", "Battle", or any other text for a state that runs in both.</summary>
    public string targetSceneName = MenuScene.Name;

    protected TutorialUtils tutorialUtils;

    /// <summary>Only in an arena.</summary>
    protected TutorialBattleSceneLinker battleSceneLinker;

    /// <summary>Only in the menu.</summary>
    protected TutorialMenuSceneLinker menuSceneLinker;
    protected StepMachine m_animator;

    private static readonly string[] FlagsClearedOnEntry =
        [TutorialFlags.Done, TutorialFlags.Accept, TutorialFlags.Cancel, TutorialFlags.Cancel2];

    private bool _setUpError;

    protected static UserData User => GameManager.Instance.UserData;

    protected static bool IsInMenu => IsSameScene(Scenes.Current, MenuScene.Name);

    protected sealed override void OnEnter(StepMachine machine)
    {
        m_animator = machine;
        foreach (var flag in FlagsClearedOnEntry)
            machine.SetBool(flag, false);
        _setUpError = !TrySetUp();
        if (!_setUpError)
            OnStateEnter();
    }

    protected sealed override void OnStep()
    {
        if (!_setUpError)
            OnStateUpdate();
    }

    protected sealed override void OnLeave()
    {
        if (!_setUpError)
            OnStateExit();
    }

    protected virtual void OnStateEnter() { }

    protected virtual void OnStateUpdate() { }

    protected virtual void OnStateExit() { }

    protected void Report(string flag) => m_animator.SetBool(flag, true);

    protected void ReportDone() => Report(TutorialFlags.Done);

    /// <summary>Lets the narrator speak, and goes on when the player taps after the last letter.</summary>
    /// <param name="raise">Pixels by which the bubble stands higher than usual.</param>
    protected void SayAndWaitForTap(string key, Action then, float raise = 0) =>
        tutorialUtils.CharacterDisplaysText(key, raise, then, autoExecuteCallback: false);

    /// <summary>Lets the narrator speak, and goes on with the last letter.</summary>
    protected void Say(string key, Action then, float raise = 0) =>
        tutorialUtils.CharacterDisplaysText(key, raise, then, autoExecuteCallback: true);

    /// <summary>Covers the screen, and lets no tap through.</summary>
    protected void ShowGreyScreen() => tutorialUtils.HighLightElement(null);

    protected void HideGreyScreen() => tutorialUtils.DisableHighLight(null);

    /// <summary>Raises an element above the grey screen, lets it pulse and puts the hand on it.</summary>
    protected void PointAt(UIObject element)
    {
        HideGreyScreen();
        tutorialUtils.HighLightElement(element);
        tutorialUtils.PlayAnimationOnElement(element);
        tutorialUtils.ShowPointerOver(element);
    }

    /// <summary>Also takes the grey screen away if it was never pointed at.</summary>
    protected void StopPointingAt(UIObject element)
    {
        HideGreyScreen();
        tutorialUtils.DisableHighLight(element);
        tutorialUtils.StopAnimationOnElement(element);
        tutorialUtils.HidePointer();
    }

    /// <summary>Hides a button that is no longer needed.</summary>
    protected void ClearButton(UIObject button)
    {
        tutorialUtils.StopAnimationOnElement(button);
        button.Active = false;
    }

    /// <summary>Reports the current main tab, since a tab that is shown cannot be chosen, and then every change of it.</summary>
    protected void FollowMainTabs(Action<int, int> onTabChanged)
    {
        var tabs = menuSceneLinker.mainMenuTabs;
        Listen(tabs.OnTabChanged, onTabChanged);
        onTabChanged(tabs.prevTab, tabs.currentTab);
    }

    private static bool IsSameScene(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);

    private static bool Fail(string reason)
    {
        Log.Error("[TutorialStateBase] - " + reason);
        return false;
    }

    private bool TrySetUp()
    {
        if (Scenes.Find<TutorialUtils>() is not { } utils)
            return Fail("Couldn't find a tutorialUtils object in the scene");
        tutorialUtils = utils;

        if (IsSameScene(targetSceneName, BattleSceneName) && !TutorialUtils.IsInArena)
        {
            Log.Info("[TutorialStateBase] - tutorial targetScene doesn't match the loaded scene. Switching to target scene...");
            utils.GoToBattle();
            return false;
        }
        var needsMenu = IsSameScene(targetSceneName, MenuScene.Name);
        if (needsMenu && !IsInMenu)
            return Fail("tutorial targetScene doesn't match the loaded scene, so it wont execute");
        battleSceneLinker = Scenes.Find<TutorialBattleSceneLinker>()!;
        if (battleSceneLinker == null && TutorialUtils.IsInArena)
            return Fail("Couldn't find a TutorialBattleSceneLinker object in the scene");
        menuSceneLinker = Scenes.Find<TutorialMenuSceneLinker>()!;
        if (menuSceneLinker == null && needsMenu)
            return Fail("Couldn't find a TutorialMenuSceneLinker object in the scene");
        return true;
    }
}
