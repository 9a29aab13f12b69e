/*
 * Builds the editor's object tree and the windows that belong to it, and stores the parts that the
 * rest of the class works with in its fields. Build makes the pieces in the order in which they
 * need one another, and BuildWindow then sets the stage, actions, pages and tab buttons around
 * them. The tabbed menu receives its buttons and pages here, in two lists that must run parallel.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterEditorPopup
{
    /// <summary>The editor, and then the windows that open over it.</summary>
    public static UIObject[] Build(MonsterViewRenderController preview)
    {
        // The preview is set at once because BuildWindow reads its texture. The skill popup must
        // also exist before BuildWindow, since two of the pages receive it. The re-roll popup
        // needs the recolour window, and the customization tab needs the editor and both
        // confirmation popups.
        var editor = new UIMonsterEditorPopup { _monsterViewRenderController = preview };
        var skillInfo = UISkillInfoPopup.Build(out editor._skillInfoPopup);
        var buySkin = UISkinBuyConfirmationPopup.Build(out var buySkinPopup);
        var recolor = UIMonsterRecolorWindow.Build(preview, out var recolorWindow);
        var reRoll = UIReRollConfirmationPopup.Build(recolorWindow, out var reRollPopup);
        var customization = UIMonsterCustomizationTab.Build(editor, buySkinPopup, reRollPopup, out editor._monsterCustomizationTab);
        return
        [
            editor.BuildWindow(customization),
            skillInfo,
            buySkin,
            reRoll,
            recolor,
            UILevelUpWindow.Build(preview.Texture, out editor.levelUpWindow),
            UIMonsterEvolutionWindow.Build(preview, out editor._evolutionWindow),
        ];
    }

    /// <summary>
    /// The position is zero because the row's layout places the buttons. Four of 210, one of 250
    /// and four gaps of 10 take 1130 of the row's 1168.
    /// </summary>
    private static UIObject BuildTabButton(string name, Caption caption, float width = 210) =>
        Widgets.Tab(caption, Place.At(0, 0, width, 85), out _).Named(name);

    /// <summary>
    /// The actions lie inside the stage's area, 854 to 1014 within 20 to 1056, and so come after it
    /// in the list.
    /// </summary>
    private UIObject BuildWindow(UIObject customization) => Widgets.Screen(this,
    [
        MonsterStageFace.Build(Place.At(24, 20, 620, 1036), _monsterViewRenderController.Texture, out _stage),
        .. BuildActions(Place.At(50, 854, 568, 160)),
        EditorCurrencies.Build(this),
        Widgets.CloseButton(this, Place.At(1804, 16, 92, 88), size: 42),
        BuildPages(customization),
        BuildTabButtons(),
    ]);

    /// <summary>The two buttons and the note for the highest level share one place, and one of them is shown.</summary>
    private SceneObject[] BuildActions(Place place) =>
    [
        Widgets.CostlyButton("UIMonsterEditorPopup_levelUp", place, out m_levelUpButton, out _levelUpCostText, LevelUpButtonOnClick)
            .Named("LevelUp"),
        Widgets.CostlyButton("UIMonsterEditorPopup_evolve", place, out m_evolveButton, out _evolveCostText, EvolveButtonOnClick)
            .Named("Evolve"),
        _maxLevelNote = Widgets.Shape(Boxes.DarkRow, place,
            Widgets.Icon("crown", Place.At(32, 20, 108, 108)),
            Widgets.Heading("UIMonsterEditorPopup_maxLevel", Place.At(156, 0, 376, 148), 52, Theme.Gold, Alignment.Middle))
            .Named("MaxLevel"),
    ];

    /// <summary>
    /// A button's position in the list is its tab index, so the order must match the constants from
    /// InfoTab, 0, to CustomizationTab, 4, and the order of the pages in BuildPages. The same
    /// objects become the row's children and the menu's buttons. The last one is also kept in a
    /// field, since InitializeTabs hides it for a monster without a choice of looks.
    /// </summary>
    private UIObject BuildTabButtons() => new("Tabs", Place.At(700, 132, 1168, 85))
    {
        Components = [new HorizontalLayout { Spacing = 10 }],
        Children =
        [
            .. m_TabbedMenu.extraButtons =
            [
                BuildTabButton("InfoTab", "UIMonsterEditorPopup_info"),
                BuildTabButton("SkillsTab", "UIMonsterEditorPopup_skills"),
                BuildTabButton("AttributesTab", "UIMonsterEditorPopup_attributes", 250),
                BuildTabButton("StyleTab", "UIMonsterEditorPopup_style"),
                _customizationButton = BuildTabButton("ColoursTab", "UIMonsterEditorPopup_colours"),
            ],
        ],
    };

    /// <summary>A page has the inside of the paper, 1212 × 832.</summary>
    private UIObject BuildPages(UIObject customization) => Widgets.Panel(Place.At(672, 212, 1224, 844),
    [
        .. m_TabbedMenu.extraTabs =
        [
            Widgets.Page("InfoPage", MonsterInfoTab.Build(out _monsterInfoTab)),
            Widgets.Page("SkillsPage", UIMonsterSkillsTab.Build(_skillInfoPopup, out _monsterSkillsTab)),
            Widgets.Page("AttributesPage", UIMonsterAttributesTab.Build(_skillInfoPopup, out _monsterAttributesTab)),
            Widgets.Page("StylePage", UIMonsterStyleTab.Build(out _monsterStyleTab)),
            Widgets.Page("ColoursPage", customization),
        ],
    ]).With(m_TabbedMenu, new SlideTabs());
}
