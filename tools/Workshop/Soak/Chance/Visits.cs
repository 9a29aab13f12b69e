using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// Counts how often the player comes to each screen, popup, tab and tutorial step. It finds them in the scenes by itself.
/// </summary>
internal sealed class Visits(ChanceReport report)
{
    /// <summary>Screens that are no windows and not on the popup stack.</summary>
    private static readonly Type[] OtherScreens =
    [
        typeof(UIMatchmakingScreen), typeof(UIPlayerHUD), typeof(UIEndBattleScreen), typeof(UIEggOpeningWindow),
        typeof(UILoginPopup), typeof(UILogoutPopup), typeof(UIRegisterPopup), typeof(UIAccountRecovery),
    ];

    private readonly Dictionary<UIObject, string> _places = [];
    private string _searchedScene = "";
    private Battle? _endedBattle;

    public HashSet<string> Shown { get; private set; } = [];

    public void Look()
    {
        FindPlaces();
        var shown = _places.Where(place => place.Key.ActiveInHierarchy && place.Key.IsShown).Select(place => place.Value).ToHashSet();
        if (LoadingScreenManager.Instance.IsShown)
            shown = ["loading screen"];
        if (Whereabouts.IsMenuOpen && GameManager.Instance.UserData is { IsTutorialFinished: false } user)
            shown.Add($"tutorial step {user.tutorialProgress:00}");
        foreach (var place in shown.Except(Shown))
            report.Visits[place] = report.Visits.GetValueOrDefault(place) + 1;
        Shown = shown;

        if (shown.Contains(nameof(UIEndBattleScreen)) && Scenes.Find<Battle>() is { } battle && battle != _endedBattle)
        {
            _endedBattle = battle;
            report.BattlesEnded++;
        }
    }

    private static string? GetName(Component component) => component switch
    {
        UIWindowBase => GetWindowName(component.Object),
        _ => OtherScreens.Contains(component.GetType()) ? component.GetType().Name : null,
    };

    /// <summary>That of the first class on it that is no part of every window.</summary>
    private static string GetWindowName(SceneObject window)
    {
        var ownClass = window.Components.FirstOrDefault(IsOwnClass) ?? window.Parent?.Components.FirstOrDefault(IsOwnClass);
        return ownClass?.GetType().Name ?? window.Name;
    }

    private static bool IsOwnClass(Component component) =>
        component.GetType().Assembly == typeof(UIWindowBase).Assembly
        && component.GetType() != typeof(UIWindowBase)
        && component is not (FXWindow or UIPopupStackElement or UIPopupClose or CanvasCallbackManager);

    /// <summary>Again in every new scene, when its loading screen has gone, and when a window is built on first use.</summary>
    private void FindPlaces()
    {
        var scene = $"{Scenes.Current} {Whereabouts.IsLoadingOrSearching} {Scenes.FindAll<UIWindowBase>().Count}";
        if (scene == _searchedScene)
            return;
        _searchedScene = scene;
        _places.Clear();
        var roots = Scenes.FindAll<Component>().Select(component => component.Object.Root).Distinct();
        foreach (var component in roots.SelectMany(root => root.GetAllInChildren<Component>(includeInactive: true)))
        {
            if (GetName(component) is { } name)
                Add(component.Object, name);
            foreach (var tab in (component as UITabbedMenu)?.Tabs ?? [])
                Add(tab, "tab " + tab.Name);
        }
        Add(UIPermanentCanvas.Instance.ReconnectionScreen, "rejoining screen");
    }

    private void Add(SceneObject place, string name)
    {
        _places[(UIObject)place] = name;
        report.Visits.TryAdd(name, 0);
    }
}
