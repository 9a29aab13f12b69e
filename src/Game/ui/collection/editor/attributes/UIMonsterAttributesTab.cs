/*
 * Spends and returns attribute points directly in the monster's record. Initialize computes the
 * free points, shows the equipped skills and starts a routine that fills the grid over several
 * frames. The panels report clicks here; SetLevel writes the new level, recomputes the points and
 * lets the panels redraw. FreePoints is the state they share, so it must be up to date before a
 * panel refreshes.
 */
using System.Collections;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Where the monster's attribute points are spent and taken back. Nothing is sent: the levels are stored with the teams.</summary>
public sealed partial class UIMonsterAttributesTab : UIComponent
{
    private readonly (UISkillPreviewIcon Skill, Image Attribute)[] _equippedSkillPanels =
        new (UISkillPreviewIcon, Image)[MonsterData.SkillSlots];

    private UIObject _attributesGrid;
    private UISkillInfoPopup _skillEditorPopup;
    private RichText _currentAttributePointsText;
    private RichText _maxAttributePointsText;
    private MonsterData _monsterData;

    public int FreePoints { get; private set; }

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>
    /// Looked up through the record each time, so it follows a change of race.
    /// </summary>
    private MonsterDef Race => Data.MonsterDefs[_monsterData.monsterRaceID];

    public void Initialize(MonsterData monsterData)
    {
        _monsterData = monsterData;
        // Comes before the panels, which compare their prices with FreePoints as they are filled.
        UpdatePoints();
        InitSkillPanels();
        // A routine still running from an earlier call would reorder the same grid while the new
        // one picks panels by position.
        StopAllRoutines();
        StartRoutine(InitPanels());
    }

    public void InitSkillPanels()
    {
        foreach (var (slot, panel) in _equippedSkillPanels.Index())
        {
            // A slot whose skill is not found gives null, and its panel is hidden. The popup calls
            // this method again when the player changes to this tab, as the skills may have been
            // changed on another.
            var skill = Data.SkillDefs.GetValueOrDefault(_monsterData.GetSkill(slot));
            panel.Skill.Object.Parent!.Active = skill != null;
            if (skill == null)
                continue;
            panel.Skill.Initialize(skill.id);
            panel.Attribute.Sprite = Data.GetIconForAttribute(skill.attribute);
        }
    }

    /// <summary>Fills one panel a frame, so that the editor opens without a hitch. The race's main attributes end up first.</summary>
    public IEnumerator InitPanels()
    {
        var panels = new Dictionary<MonsterDef.Attribute, UIAttributePanel>();
        foreach (var (index, attribute) in Enum.GetValues<MonsterDef.Attribute>().Index())
        {
            // True only while the grid has too few panels: the first complete run builds them, and
            // later runs reuse them. A reused panel may have shown another attribute before,
            // because the order is changed at the end.
            if (index == _attributesGrid.Children.Count)
                UIAttributePanel.Build().SetParent(_attributesGrid, keepPlace: false);
            var panel = panels[attribute] = _attributesGrid.Children[index].Get<UIAttributePanel>()!;
            panel.Object.Name = $"{index}";
            panel.Initialize(_monsterData, attribute, this);
            yield return Wait.ForEndOfFrame();
        }
        // Runs once all panels are filled, since moving them earlier would upset the lookup by
        // index. Positions are given out from 0 upward: with A, B, C and the main attributes C and
        // A, C moves to 0 and A to 1, and B ends up last.
        foreach (var (position, attribute) in Race.GetMainAttributes().Index())
            panels[attribute].Object.SiblingIndex = position;
    }

    /// <summary>Checks the points itself: until a panel is filled, its button follows the monster before.</summary>
    public void OnAttributeLevelUp(MonsterDef.Attribute attributeIndex)
    {
        var level = _monsterData.GetAttributeLevel(attributeIndex) + 1;
        var costs = Data.GetAttributeCostCurve(Race, attributeIndex);
        // A level missing from the curve or dearer than the free points is ignored without a
        // message.
        if (costs.values.ContainsKey(level) && UIAttributePanel.GetPrice(costs, level) <= FreePoints)
            SetLevel(attributeIndex, level);
    }

    public void OnAttributeLevelDown(MonsterDef.Attribute attributeIndex)
    {
        var level = _monsterData.GetAttributeLevel(attributeIndex) - 1;
        // At level 0 the result would be -1, and the call does nothing.
        if (level >= 0)
            SetLevel(attributeIndex, level);
    }

    public void OnSkillClicked(int index) => _skillEditorPopup.Initialize(_monsterData.GetSkill(index), _monsterData);

    private void SetLevel(MonsterDef.Attribute attribute, int level)
    {
        // Level 0 is stored as no entry at all.
        if (level == 0)
            _monsterData.attributeLevels.Remove(attribute);
        else
            _monsterData.attributeLevels[attribute] = new(level);
        // First the points, then the panels: one change of level can make the next level of other
        // attributes affordable or too dear.
        UpdatePoints();
        foreach (var panel in _attributesGrid.GetAllInChildren<UIAttributePanel>())
            panel.Refresh();
    }

    private void UpdatePoints()
    {
        var total = Data.GetTotalAttributePoints(Race, _monsterData.level);
        FreePoints = total - Data.GetAssignedAttributePoints(_monsterData);
        _currentAttributePointsText.Text = $"{FreePoints}";
        _maxAttributePointsText.Text = $"/ {total}";
    }
}
