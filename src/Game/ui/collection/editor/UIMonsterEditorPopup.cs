using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;

namespace MonsterFive;

/// <summary>
/// The window in which the player edits one monster. It works on the pool's own record: the tabs write straight into it, and the team's
/// page stores what they wrote.
/// </summary>
public sealed partial class UIMonsterEditorPopup : UIWindowBase
{
    public const int InfoTab = 0;
    public const int SkillsTab = 1;
    public const int AttributesTab = 2;
    public const int StyleTab = 3;
    public const int CustomizationTab = 4;

    public readonly UITabbedMenu m_TabbedMenu = new() { startingTab = InfoTab };

    private MonsterViewRenderController _monsterViewRenderController;
    private UIObject _customizationButton;
    private MonsterData _monsterData;
    private MonsterDef _monsterDef;
    private MonsterStageFace _stage;
    private MonsterInfoTab _monsterInfoTab;
    private UIMonsterSkillsTab _monsterSkillsTab;
    private UIMonsterAttributesTab _monsterAttributesTab;
    private UIMonsterStyleTab _monsterStyleTab;
    private UIMonsterCustomizationTab _monsterCustomizationTab;
    private UISkillInfoPopup _skillInfoPopup;

    /// <summary>Raised with the unique id of a monster whose skin or colours have changed.</summary>
    public GameEvent<string> OnCustomizationChangedEvent { get; } = new();

    private static GameDataManager Data => GameDataManager.Instance;

    private static UserData User => GameManager.Instance.UserData;

    /// <summary>Repairs an invalid loadout, and shows the monster on the first tab. <see cref="UIWindowBase.Open"/> follows.</summary>
    public void Initialize(MonsterData monsterData, bool playMonsterSpawnSound, bool updateMonsterView)
    {
        _monsterData = monsterData;
        _monsterDef = Data.MonsterDefs[monsterData.monsterRaceID];
        RepairMonster();
        InitializeTabs();
        if (updateMonsterView)
            SetupMonsterView(monsterData.SelectedSkinData, playMonsterSpawnSound, SpriteOrientation.FRONT);
        _stage.Name.Text = RichText.Literal(_monsterDef.name);
        UpdateStats();
        UpdateLevelProgress();
        UpdateEvolveOrLevelUpButton();
    }

    /// <summary>Shows a skin in the preview, as soon as its drawing is loaded.</summary>
    public void SetupMonsterView(MonsterSkinData monsterSkinData, bool playSpawn, SpriteOrientation orientation) =>
        ShowMonster(monsterSkinData, playSpawn, orientation).Forget();

    public void OnCustomizationDataChanged() => OnCustomizationChangedEvent.Raise(_monsterData.monsterUID);

    protected override void OnWake()
    {
        m_levelUpButton.ClickRefused.Add(ExplainLevelUp);
        m_evolveButton.ClickRefused.Add(ExplainEvolution);
        m_TabbedMenu.Initialize();
        Listen(m_TabbedMenu.OnTabChanged, OnTabChanged);
        Listen(_monsterCustomizationTab.OnCustomizationDataChangedEvent, OnCustomizationDataChanged);
        Listen(_skillInfoPopup.OnSkillLearned, OnSkillLearned);
        _monsterViewRenderController.Hide();
    }

    protected override void OnOpened()
    {
        var visit = Visit;
        RunCovered(Motions.PopupOpen.Length, () =>
        {
            if (visit == Visit)
                CoverTeamPage(true);
        });
    }

    protected override void OnClosed()
    {
        // The team page already shows what the monster wears now.
        _monsterCustomizationTab.CommitIfShown();
        CoverTeamPage(false);
    }

    protected override void OnVanished()
    {
        _monsterViewRenderController.Hide();
        foreach (var tab in m_TabbedMenu.Tabs)
            tab.Get<Canvas>()!.Enabled = false;
    }

    /// <summary>The page is not drawn below the editor, and comes back only if its tab is still the chosen one.</summary>
    private static void CoverTeamPage(bool isCovered)
    {
        if (Scenes.Find<UIClientOffline>()?.m_mainMenuTabs is { currentTab: UIClientOffline.TeamTab } tabs)
            tabs.Tabs[UIClientOffline.TeamTab].Get<Canvas>()!.Enabled = !isCovered;
    }

    private void RepairMonster()
    {
        UserData.ValidateLoadout(_monsterData);
        if (!GetSkinFamilies().Exists(family => family.Id == _monsterData.selectedSkin))
            UserData.AssignBaseSkin(_monsterData);
    }

    private void InitializeTabs()
    {
        _monsterInfoTab.Initialize(_monsterData);
        _monsterSkillsTab.Initialize(_monsterData);
        _monsterAttributesTab.Initialize(_monsterData);
        _monsterStyleTab.Initialize(_monsterData);
        _monsterCustomizationTab.Initialize(_monsterData);
        if (_monsterData.styleID == -1)
            m_TabbedMenu.DisableTab(StyleTab);
        else
            m_TabbedMenu.EnableTab(StyleTab);
        _customizationButton.Active = HasChoiceOfLooks();
        m_TabbedMenu.Initialize();
    }

    private List<FamilySkinDef> GetSkinFamilies() =>
        Data.MonsterSkinDefs.FindAll(family => family.SkinDefs.ContainsKey(_monsterData.monsterRaceID));

    private bool HasChoiceOfLooks() => GetSkinFamilies() switch
    {
        [] => false,
        [{ IsBaseSkin: true } only] => only.SkinDefs[_monsterData.monsterRaceID].Customizable,
        _ => true,
    };

    private async Task ShowMonster(MonsterSkinData skin, bool playSpawn, SpriteOrientation orientation)
    {
        // In an open editor the monster stays until its other side or skin is there. One that opens may still hold another monster.
        if (!IsOpen)
            _stage.ShowsMonster = false;
        _monsterViewRenderController.Show();
        if (!await _monsterViewRenderController.SetMonster(skin, orientation))
            return;
        _stage.ShowsMonster = true;
        if (!playSpawn)
            return;
        _monsterViewRenderController.PlayMonsterViewSound("Spawn");
        _stage.PopUpMonster();
    }

    private void OnTabChanged(int prev, int cur)
    {
        if (prev != cur && cur == AttributesTab)
            _monsterAttributesTab.InitSkillPanels();
    }

    private void OnSkillLearned()
    {
        _monsterSkillsTab.Initialize(_monsterData);
        UpdateEvolveOrLevelUpButton();
    }
}
