using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Runs the tutorial's step for the player's progress. One stands in the menu and one in every arena, so a step starts anew with each
/// scene. The back end owns the progress; the client only moves its own copy along between two visits to the menu.
/// </summary>
public sealed class TutorialManager : Component
{
    public IReadOnlyList<StepController> tutorialControllers = TutorialSteps.All;

    private readonly StepMachine _animator = new();

    private TutorialUtils? _tutorialUtils;
    private bool _sceneLoaded;

    /// <summary>The state that runs now; none outside the tutorial.</summary>
    public StepState? CurrentState => _animator.CurrentState;

    private static int Progress => GameManager.Instance.UserData.tutorialProgress;

    /// <summary>Belongs after the home screen, which it looks for when it wakes.</summary>
    public static UIObject BuildForMenu() =>
        Build(TutorialUtils.Build(NarratorFace.Side.Right, TutorialMenuSceneLinker.Build(out var linker)).With(linker));

    public static UIObject BuildForArena() => Build(TutorialUtils.Build(NarratorFace.Side.Left).With(new TutorialBattleSceneLinker()));

    /// <summary>Starts the step of the player's progress.</summary>
    public void Initialize()
    {
        _animator.Controller = null;
        if (Progress == UserData.TutorialFinished)
        {
            HideAllTutorialScreens();
        }
        else if (Progress >= tutorialControllers.Count)
        {
            Log.Error("[TutorialManager] - user tutorialProgress cannot be matched with a tutorial controller");
        }
        else if (Progress >= 0)
        {
            _animator.Controller = tutorialControllers[Progress];
            Log.Info("[TutorialManager] - " + _animator.Controller.Name);
        }
    }

    public void HideAllTutorialScreens()
    {
        if (_tutorialUtils is not { } utils)
            return;
        utils.TutorialMatchmakingScreen.Active = false;
        utils.greyScreen.Active = false;
        utils.HidePointer();
        utils.HideHandDrag();
        utils.CharacterHide();
        utils.MenuSceneLinker?.tutorial1_screens.Active = false;
    }

    public void OnAllPlayerDataRetrieved() => Initialize();

    public void OnConnectionQualityChanged(ConnectionQuality quality, NetErrorCode error)
    {
        if (quality == ConnectionQuality.NO_CONNECTION)
            HideAllTutorialScreens();
    }

    public void OnSceneLoaded(string scene)
    {
        _sceneLoaded = true;
        // The menu's search screen has gone with its scene. The HUD looks for this one when it starts, and hides it once the battle stands.
        if (!TutorialUtils.IsInArena || Progress != TutorialSteps.FirstBattle || Object.Get<TutorialUtils>() is not { } utils)
            return;
        utils.ShowSearch();
        utils.TutorialMatchmakingScreenLoadingEffect.Get<ClipPlayer>()!.JumpToEnd();
    }

    public void OnSceneUnloaded(string scene) => _animator.Controller = null;

    protected override void OnWake()
    {
        Listen(Scenes.Loaded, OnSceneLoaded);
        Listen(Scenes.Unloaded, OnSceneUnloaded);
        Listen(GameEvents.ConnectionQualityChanged, OnConnectionQualityChanged);
    }

    protected override void OnStart()
    {
        Listen(MainMenuManager.OnAllPlayerDataRetrievedEvent, OnAllPlayerDataRetrieved);
        _tutorialUtils = Scenes.Find<TutorialUtils>();
        if (_tutorialUtils == null)
            Log.Error("[TutorialManager] - Couldn't find a tutorialUtils object in the scene");
    }

    protected override void OnStep()
    {
        if (!_sceneLoaded)
            return;
        _sceneLoaded = false;
        _animator.Controller = null;
        if (TutorialUtils.IsInArena)
            StartRoutine(InitCR());
    }

    private static UIObject Build(UIObject screens)
    {
        var manager = new TutorialManager();
        return screens.With(manager, manager._animator);
    }

    private IEnumerator InitCR()
    {
        yield return Wait.ForNextFrame();
        yield return Wait.ForNextFrame();
        Initialize();
    }
}
