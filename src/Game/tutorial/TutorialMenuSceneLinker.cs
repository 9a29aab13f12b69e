using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What the tutorial's states work on in the menu: its own screens, and the parts of the others that it points at or locks.
/// </summary>
public sealed class TutorialMenuSceneLinker : Component
{
    public static readonly Place ChestTipPlace = Place.At(184, 760, 460, 58);

    /// <summary>Above the egg, with its text clear of the hand that points at it.</summary>
    public static readonly Place EggTipPlace = Place.At(430, 760, 320, 58);

    /// <summary>The parent of the screens that cover the menu.</summary>
    public UIObject tutorial1_screens;
    public WelcomeFace tutorial1_WellcomeScreen;
    public StarterPickFace tutorial1_PickYourMonsterScreen;

    /// <summary>An index into <see cref="StarterInfo.GetAll"/>.</summary>
    public int selectedStarter;

    public UIClientOffline uiClientOffline;

    /// <summary>The slot of the tutorial's chest, once a state has found it.</summary>
    public UIChestSlot? FirstChestSlot;

    /// <summary>The slot of the tutorial's egg, once a state has found it.</summary>
    public UIEggSlot? EggSlot;

    /// <summary>The line of advice above the chests.</summary>
    public UIObject TutorialTip;

    /// <summary>The way on from a speech on the welcome screen.</summary>
    public UIObject nextButton => Object.Get<TutorialUtils>()!.characterManager.NextButton;

    public UIChestOpenWindow chestRewardWindow => uiClientOffline.m_chestRewardWindow;

    public UIEggOpeningWindow eggOpeningWindow => uiClientOffline.m_eggOpeningWindow;

    public UIPlayerNameScreen playerNamePopup => uiClientOffline.PlayerNameScreen;

    public UIPlayerSkinPopup playerSkinPopup => uiClientOffline.PlayerSkinPopup;

    public UITutorialProgressPanel TutorialProgressPanel => uiClientOffline.TutorialProgressPanel;

    public UITabbedMenu mainMenuTabs => uiClientOffline.m_mainMenuTabs;

    public SceneObject Popups => chestRewardWindow.Object.Parent!;

    public Button battleButton => FindOnHomePage("BattleButton").Get<Button>()!;

    /// <summary>The player's portrait.</summary>
    public SceneObject TrainerSprite => FindOnHomePage("Player/Trainer");

    public Button PlayerNameButton => FindOnHomePage("Player/PlayerName").Get<Button>()!;

    public Button Navigation_BattleScreenButton => GetTabButton(UIClientOffline.HomeTab);

    public Button Navigation_TeamBuilderScreenButton => GetTabButton(UIClientOffline.TeamTab);

    public Button Navigation_SocialScreenButton => GetTabButton(UIClientOffline.FriendsTab);

    public Button Navigation_ShopScreenButton => GetTabButton(UIClientOffline.ShopTab);

    public UIMonsterElementPanel FirstMonsterPanel => field ??= Scenes.Find<UIMonsterTeamPanel>()!.Slots[0];

    public UIMonsterEditorPopup MonsterEditorScreen => field ??= Scenes.Find<UIMonsterEditorPopup>()!;

    public UIOptionsPopup SettingsPopup => field ??= Scenes.Find<UIOptionsPopup>()!;

    public Button LevelUpButton => MonsterEditorScreen.m_levelUpButton;

    public UILevelUpWindow levelUpWindow => MonsterEditorScreen.levelUpWindow;

    /// <returns>The tutorial's own screens, hidden.</returns>
    public static UIObject Build(out TutorialMenuSceneLinker linker)
    {
        linker = new() { TutorialTip = HintFace.Build(Caption.None, "hand", ChestTipPlace).Inactive() };
        return linker.tutorial1_screens = new UIObject("Screens", Place.Fill)
        {
            // Below the popups, since one of the screens opens the settings.
            Components = [new Canvas { Order = 0 }],
            Children =
            [
                WelcomeFace.Build(out linker.tutorial1_WellcomeScreen).Inactive(),
                StarterPickFace.Build(out linker.tutorial1_PickYourMonsterScreen).Inactive(),
            ],
        }.Inactive();
    }

    /// <summary>Shows one of the tutorial's own screens, or none.</summary>
    public void ShowOnly(SceneObject? screen)
    {
        tutorial1_screens.Active = true;
        foreach (var child in tutorial1_screens.Children)
            child.Active = child == screen;
    }

    /// <summary>Locks or frees the friends, the shop and the ways into it.</summary>
    public void SetShopAndFriendsLocked(bool isLocked)
    {
        foreach (var tab in LockedTabs)
        {
            // The tab menu rewrites Interactable with every change of tab.
            tab.Enabled = !isLocked;
            tab.Face.IsLocked = isLocked;
            tab.Object.Get<AcademyHint>()!.Enabled = isLocked;
        }
        Control.SetInteractable(Currencies, !isLocked);
    }

    protected override void OnWake()
    {
        uiClientOffline = Scenes.Find<UIClientOffline>()!;
        foreach (var tab in LockedTabs)
            tab.Object.Add(new AcademyHint { Enabled = false });
        foreach (var plus in Currencies.GetAllInChildren<Button>())
            plus.ClickRefused.Add(Refusals.ExplainAcademy);
        PlayerNameButton.ClickRefused.Add(Refusals.ExplainAcademy);
        battleButton.ClickRefused.Add(RepeatTip);
        TutorialTip.SetParent(mainMenuTabs.extraTabs[UIClientOffline.HomeTab], keepPlace: false);
    }

    private Button[] LockedTabs => [Navigation_SocialScreenButton, Navigation_ShopScreenButton];

    private SceneObject Currencies => uiClientOffline.Object.Find("CurrenciesPanel")!;

    /// <summary>The battle button is locked while the line of advice asks for something else.</summary>
    private void RepeatTip()
    {
        if (TutorialTip.Active)
            Refusals.Explain(TutorialTip.GetInChildren<RichText>()!.Text);
    }

    private SceneObject FindOnHomePage(string path) => mainMenuTabs.extraTabs[UIClientOffline.HomeTab].Find(path)!;

    private Button GetTabButton(int tab) => mainMenuTabs.extraButtons[tab].Get<Button>()!;

    /// <summary>Answers the clicks on a locked tab, whose button is switched off.</summary>
    private sealed class AcademyHint : UIComponent, IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent data) => Refusals.ExplainAcademy();
    }
}
