using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Base of the states that freeze the battle once and teach one action. The freeze is the client's own; the server holds clock and
/// opponent until the player's command.
/// </summary>
public abstract class TutorialLesson : TutorialBattleState
{
    /// <summary>The bubble stands above the monsters.</summary>
    private const float BubbleRaise = 100;

    private bool _firstTimePaused;

    /// <summary>A key of the language files.</summary>
    protected abstract string Explanation { get; }

    /// <summary>Says that the lesson is over.</summary>
    protected virtual string GoalFlag => TutorialFlags.Done;

    /// <summary>Asked in every frame of the fight, until it holds.</summary>
    protected virtual bool IsTimeToPause => mPlayer?.Monster?.CurrentStateTag == StateTags.IDLE;

    /// <summary>Pauses, and stops watching for the moment to do so.</summary>
    public void PauseFirstTime()
    {
        _firstTimePaused = true;
        Pause();
    }

    /// <summary>Freezes the battle behind the grey screen, and lets the narrator explain.</summary>
    public void Pause()
    {
        m_battle!.FreezeBattle();
        ShowGreyScreen();
        Say(Explanation, OnExplained, BubbleRaise);
    }

    /// <summary>The narrator has finished: let the player act.</summary>
    protected abstract void OnExplained();

    /// <summary>Battle and player are known.</summary>
    protected virtual void OnAllMonstersReady() { }

    protected override void OnStateEnter() => PrepareBattle(then: OnAllMonstersReady);

    protected sealed override void OnStateUpdate()
    {
        // A battle that ends under a lesson must not leave its result behind the grey screen.
        if (m_battle?.CurrentState > Battle.States.INBATTLE)
            Report(GoalFlag);
        else if (!_firstTimePaused && m_battle?.CurrentState == Battle.States.INBATTLE && IsTimeToPause)
            PauseFirstTime();
    }

    /// <summary>Takes grey screen and narrator away, and lets the battle run.</summary>
    protected void Resume()
    {
        HideGreyScreen();
        tutorialUtils.CharacterHide();
        m_battle?.UnfreezeBattle();
    }

    /// <summary>A blocked element lets taps through.</summary>
    protected static void SetBlocked(SceneObject? element, bool isBlocked)
    {
        if (isBlocked)
            element?.GetOrAdd<GraphicIgnoreRaycast>();
        else
            element?.Get<GraphicIgnoreRaycast>()?.Destroy();
    }

    protected void SetSkillsBlocked(bool isBlocked)
    {
        foreach (var button in battleSceneLinker.skillButtons)
            SetBlocked(button.Object, isBlocked);
    }

    /// <summary>None, with a log line, if it is missing.</summary>
    /// <param name="name">What the log calls it.</param>
    protected static UIObject? FindInHud(string path, string name)
    {
        var hud = Scenes.Find<UIPlayerHUD>();
        var element = hud?.Object.Find(path) as UIObject;
        if (element == null)
            Log.Error("tutorial7 - Couldn't find the " + (hud == null ? "playerHud object" : name));
        return element;
    }

    protected static UIObject? FindTeamTabButton() => FindInHud("Buttons/Team", "TeamTabButton");

    protected static UIObject? FindSkillsTabButton() => FindInHud("Buttons/Skills", "SkillsTabButton");
}
