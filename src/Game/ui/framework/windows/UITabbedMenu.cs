using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Tabs with one button each. A tab is shown by its canvas, or by activation if it has none; the shown tab's button is not interactable.
/// </summary>
public class UITabbedMenu : UIComponent
{
    /// <summary>Its children are the first buttons.</summary>
    public SceneObject? buttonContainer;
    public List<SceneObject> extraButtons = [];

    /// <summary>Its children are the first tabs.</summary>
    public SceneObject? tabsContainer;
    public List<SceneObject> extraTabs = [];

    public int startingTab;
    public int currentTab;
    public int prevTab;
    public bool initOnAwake;

    private readonly List<(Button Button, Action Listener)> _buttons = [];

    /// <summary>With the previous and the current tab, after every change, also to the tab that was shown.</summary>
    public GameEvent<int, int> OnTabChanged { get; } = new();

    /// <summary>Empty until <see cref="Initialize"/>.</summary>
    public List<SceneObject> Tabs { get; private set; } = [];

    /// <summary>Collects the tabs and buttons again and shows the starting tab.</summary>
    public void Initialize()
    {
        foreach (var (button, listener) in _buttons)
            button.Click.Remove(listener);
        _buttons.Clear();
        Tabs = Gather(tabsContainer, extraTabs);
        foreach (var (index, item) in Gather(buttonContainer, extraButtons).Index())
        {
            var button = item.Get<Button>()!;
            Action listener = () => OnButtonClick(index);
            button.Click.Add(listener);
            _buttons.Add((button, listener));
        }
        ChangeToTab(startingTab);
    }

    /// <summary>An index without a tab hides them all.</summary>
    public virtual void ChangeToTab(int index)
    {
        prevTab = currentTab;
        currentTab = index;
        for (var i = 0; i < Tabs.Count; i++)
        {
            SetShown(Tabs[i], i == index);
            _buttons[i].Button.Interactable = i != index;
        }
        OnChangedTab(prevTab, currentTab);
        OnTabChanged.Raise(prevTab, currentTab);
    }

    public void ChangeToPreviousTab() => ChangeToTab(prevTab);

    public void OnButtonClick(int index) => ChangeToTab(index);

    /// <summary>Shows a tab's button.</summary>
    public void EnableTab(int index) => SetButtonActive(index, true);

    /// <summary>Hides a tab's button; the tab stays as it is.</summary>
    public void DisableTab(int index) => SetButtonActive(index, false);

    protected virtual void OnAwake() { }

    /// <summary>After the tabs were switched, before <see cref="OnTabChanged"/>.</summary>
    protected virtual void OnChangedTab(int previous, int current) { }

    protected sealed override void OnWake()
    {
        if (initOnAwake)
            Initialize();
        OnAwake();
    }

    private static List<SceneObject> Gather(SceneObject? container, List<SceneObject> extra) => [.. container?.Children ?? [], .. extra];

    private static void SetShown(SceneObject tab, bool isShown)
    {
        if (tab.Get<Canvas>() is { } canvas)
            canvas.Enabled = isShown;
        else
            tab.Active = isShown;
    }

    private void SetButtonActive(int index, bool isActive)
    {
        if (index < 0 || index >= _buttons.Count)
            Log.Error("[UITabbedMenu] - invalid button index");
        else
            _buttons[index].Button.Object.Active = isActive;
    }
}
