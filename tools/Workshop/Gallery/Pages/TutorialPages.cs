/*
 * Builds gallery entries that show one moment of the tutorial each. An entry goes through InMenu,
 * which opens a sample menu and adds the tutorial's own objects to it, or through InBattle, which
 * stages a small battle. Both let the entry prepare the built scene first and then call Run, which
 * hands the state to the scene's StepMachine. Preparation has to come before Run, because the
 * state may act on the scene as soon as it is started.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The tutorial's own states, each started on the real menu or a staged battle.</summary>
internal static class TutorialPages
{
    private const string Group = "Tutorial";

    /// <summary>Seconds after which the narrator has said the longest of his lines.</summary>
    private const float SpeechTime = 2.6f;

    [Entry(Group, "Welcome", Seconds = SpeechTime)]
    public static SceneObject Welcome() => InMenu(new Tutorial0_Wellcome());

    [Entry(Group, "Starters")]
    public static SceneObject Starters() => InMenu(new Tutorial0_StarterElection());

    [Entry(Group, "Confirmation", Seconds = SpeechTime)]
    public static SceneObject Confirmation() => InMenu(new Tutorial0_StarterConfirmation(), linker => linker.ShowOnly(null));

    [Entry(Group, "Off to the battle", Seconds = SpeechTime)]
    public static SceneObject LetsBattle() => InMenu(new Tutorial0_LetsBattle());

    /// <summary>
    /// A null state makes InMenu skip Run, so this entry shows the search alone, without a tutorial
    /// state behind it.
    /// </summary>
    [Entry(Group, "Search")]
    public static SceneObject Search() => InMenu(state: null, _ => Scenes.Find<TutorialUtils>()!.ShowSearch());

    [Entry(Group, "Home")]
    public static SceneObject Home() => InMenu(new Tutorial_Start_Menu { allowBattleButton = true, academyBattlesWon = 2 });

    [Entry(Group, "Locked tab")]
    public static SceneObject LockedTab() => InMenu(new Tutorial_Start_Menu { academyBattlesWon = 2 }, linker =>
    {
        linker.SetShopAndFriendsLocked(true);
        Pointer.Send(PointerEventKind.Click, linker.Navigation_ShopScreenButton.Object);
    });

    [Entry(Group, "To the team", Seconds = SpeechTime)]
    public static SceneObject ToTheTeam() => InMenu(new Tutorial3_GoToTeamBuilder(), linker => linker.SetShopAndFriendsLocked(true));

    /// <summary>
    /// Leaves one egg whose unlocking began a day ago. The sample player must own at least one egg:
    /// with three, RemoveRange(1, 2) keeps the first, but with none the count would be -1 and the
    /// call would throw.
    /// </summary>
    [Entry(Group, "First egg", Seconds = SpeechTime)]
    public static SceneObject FirstEgg() => InMenu(new Tutorial6_WaitingForEgg(), change: player =>
    {
        player.Chests.Clear();
        player.Eggs.RemoveRange(1, player.Eggs.Count - 1);
        player.Eggs[0].StartUnlockingTimestamp = Clock.UtcNow.AddDays(-1);
    });

    [Entry(Group, "First skill", Seconds = SpeechTime + 1)]
    public static SceneObject FirstSkill() => InBattle(new Tutorial1_UseFirstSkill());

    [Entry(Group, "Drag", StripStart = SpeechTime, Seconds = SpeechTime + 1.8f)]
    public static SceneObject Drag() => InBattle(new Tutorial7_DragAndDropMonster(), () => Scenes.Find<UIPlayerHUD>()!.SetActiveTab(1));

    [Entry(Group, "Good luck", Seconds = SpeechTime + 1)]
    public static SceneObject GoodLuck() => InMenu(new Tutorial17_GoodLuck());

    /// <summary>
    /// The change callback edits the player's data, while prepare works on the opened menu. The
    /// linker is looked up after BuildForMenu has placed the tutorial beside the home screen, so
    /// moving that lookup earlier would find nothing to pass on.
    /// </summary>
    private static SceneObject InMenu(
        TutorialStateBase? state, Action<TutorialMenuSceneLinker>? prepare = null, Action<UserData>? change = null) => SampleMenu.Build(
        change: player =>
        {
            player.tutorialProgress = TutorialSteps.FirstBattle;
            change?.Invoke(player);
            MainMenuManager.Instance.BackgroundImage = Assets.Get<Sprite>("MenuBackgrounds/arena0.jpg");
        },
        open: home =>
        {
            TutorialManager.BuildForMenu().SetParent(home.Object.Parent, keepPlace: false);
            prepare?.Invoke(Scenes.Find<TutorialMenuSceneLinker>()!);
            if (state != null)
                Run(state);
        });

    /// <summary>
    /// Signs in before the battle is staged. The state is started from the callback at 0.2 rather
    /// than during Build, so Scenes.Find in prepare and Run searches a battle that already exists.
    /// </summary>
    private static SceneObject InBattle(TutorialStateBase state, Action? prepare = null)
    {
        SampleClient.SignIn();
        var battle = new StagedBattle { OwnTeam = [new(1, "Claws"), new(10)], EnemyTeam = [new(12)] };
        return battle.At(0.2, _ =>
        {
            prepare?.Invoke();
            Run(state);
        }).Build();
    }

    /// <summary>
    /// The scene must already hold a StepMachine. The controller's delegate returns this same state
    /// object whenever it is called, so changes made to the state persist between calls.
    /// </summary>
    private static void Run(TutorialStateBase state)
    {
        // A page is neither the menu's scene nor an arena's.
        state.targetSceneName = "";
        Scenes.Find<StepMachine>()!.Controller = new("Gallery", () => state);
    }
}
