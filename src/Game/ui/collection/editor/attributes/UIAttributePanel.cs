/*
 * Shows one attribute and offers to raise or lower it. Initialize binds the panel to a monster, an
 * attribute and the tab, and Refresh derives the texts and button states from the record. A click
 * changes nothing here: it goes to the tab, which writes the level and then refreshes all the
 * panels, since they draw on the same free points.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One attribute of a monster: its level, the points that the next level costs, and those that the last one gives back.</summary>
public sealed partial class UIAttributePanel : UIComponent
{
    private Box _background;
    private Image _attributeIcon;
    private RichText _attributeName;
    private RichText _currentLevel;
    private RichText _levelUpCost;
    private Button _levelUpButton;
    private RichText _levelDownCost;
    private Button _levelDownButton;
    /// <summary>
    /// Null until Initialize has run; Refresh does nothing before that.
    /// </summary>
    private MonsterData? _monsterData;
    private UIMonsterAttributesTab _monsterAttributesTab;
    /// <summary>
    /// Holds the total cost up to each level. With totals of 1, 3 and 6, level 3 alone costs 6 - 3
    /// = 3.
    /// </summary>
    private CurveData _costs;

    public MonsterDef.Attribute Attribute { get; private set; }

    public void Initialize(MonsterData monsterData, MonsterDef.Attribute attribute, UIMonsterAttributesTab monsterAttributesTab)
    {
        var data = GameDataManager.Instance;
        var race = data.MonsterDefs[monsterData.monsterRaceID];
        _monsterData = monsterData;
        _monsterAttributesTab = monsterAttributesTab;
        _costs = data.GetAttributeCostCurve(race, attribute);
        Attribute = attribute;
        _attributeName.Text = LocalizationManager.GetLocalizedValue($"{attribute}");
        _attributeIcon.Sprite = data.GetIconForAttribute(attribute);
        _background.Style = race.GetMainAttributes().Contains(attribute) ? Boxes.ChosenCard : Boxes.Card;
        Refresh();
    }

    public void Refresh()
    {
        if (_monsterData == null)
            return;
        var level = _monsterData.GetAttributeLevel(Attribute);
        _currentLevel.Text = $"{level}";
        _currentLevel.Color = level > 0 ? Theme.Ink : Theme.PaperEdge;

        // Null when the curve ends at the present level. The comparison below is then false, which
        // disables the button without a check of its own.
        int? price = _costs.values.ContainsKey(level + 1) ? GetPrice(_costs, level + 1) : null;
        _levelUpButton.Interactable = price <= _monsterAttributesTab.FreePoints;
        ShowCost(_levelUpCost, price);
        // Reads the state that was set just above, so it has to follow it.
        _levelUpCost.Color = _levelUpButton.Interactable ? Color.White : Theme.TooExpensive;

        _levelDownButton.Interactable = level > 0;
        // Lowering gives back the price of the present level, not that of the one below.
        ShowCost(_levelDownCost, level > 0 ? GetPrice(_costs, level) : null);
    }

    public void OnAttributeLevelUp() => _monsterAttributesTab.OnAttributeLevelUp(Attribute);

    public void OnAttributeLevelDown() => _monsterAttributesTab.OnAttributeLevelDown(Attribute);

    /// <summary>The price of a level alone; the curve holds totals.</summary>
    internal static int GetPrice(CurveData costs, int level) => (int)costs[level] - (level == 1 ? 0 : (int)costs[level - 1]);

    protected override void OnWake() => _levelUpButton.ClickRefused.Add(ExplainLevelUp);

    private static void ShowCost(RichText label, int? points)
    {
        label.Text = $"{points}";
        // The parent is the pill with the points icon, which would otherwise remain without a
        // number.
        label.Object.Parent!.Active = points != null;
    }

    private void ExplainLevelUp()
    {
        // A click is refused for one of two reasons: the curve still has a next level and points
        // are short, or the top is reached.
        if (_costs.values.ContainsKey(_monsterData!.GetAttributeLevel(Attribute) + 1))
            Refusals.ExplainPoints();
        else
            Refusals.ExplainTopAttribute();
    }
}
