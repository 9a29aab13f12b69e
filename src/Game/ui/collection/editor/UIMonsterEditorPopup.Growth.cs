/*
 * Shows what the monster's level gives it and runs its two ways to grow. The popup's Initialize
 * sets the monster and its definition first, then calls the three Update methods here, which draw
 * values, progress and buttons from them. A click marks its button as waiting, readies the preview
 * and hands over to a window that receives the answer. A success ends in Initialize again, so the
 * popup is redrawn from the changed record. The differences stored by UpdateStats are what the
 * level-up window announces, so they must still belong to the old level when the button is
 * clicked.
 */
using MonsterFive.Engine;
using static MonsterFive.GameDataUtils;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>
/// The monster's level and values, and the two ways in which it grows. The back end decides; the editor mirrors its answer.
/// </summary>
public partial class UIMonsterEditorPopup
{
    public UILevelUpWindow levelUpWindow;
    public Button m_levelUpButton;
    public Button m_evolveButton;

    private UIMonsterEvolutionWindow _evolutionWindow;
    private RichText _levelUpCostText;
    private RichText _evolveCostText;
    private UIObject _maxLevelNote;
    private int _hpDifference;
    private int _attributePointsDifference;

    /// <summary>
    /// Looked up again on every read, so it follows the record's current level. Null means that no
    /// level-up can be offered, and the checks below turn that into false.
    /// </summary>
    private (float Candy, int Gold)? LevelUpPrice => Data.GetLevelUpPrice(_monsterData);

    private MonsterEvolutionDef? EvolutionDef => Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == _monsterData.monsterRaceID);

    public bool IsLevelUpAvailableByLevel() => LevelUpPrice != null;

    public bool IsLevelUpAvailableByGold() => LevelUpPrice is { } price && Purse.CanPay(Currencies.Gold, price.Gold);

    /// <summary>
    /// With no price the left side is null, and a comparison with null is false, so no separate
    /// check is needed.
    /// </summary>
    public bool IsLevelUpAvailableByCandy() => LevelUpPrice?.Candy <= Data.GetCandyForNextLevel(_monsterData);

    public bool HasEvolution() => EvolutionDef != null;

    public bool IsEvolutionAvailableByLevel() => Data.GetDueEvolution(_monsterData) != null;

    public bool IsEvolutionAvailableByGold() => EvolutionDef is { } evolution && Purse.CanPay(Currencies.Gold, evolution.gold);

    public void UpdateStats()
    {
        var level = _monsterData.level;
        var health = Data.GetMaxHealth(_monsterDef, level);
        var points = Data.GetTotalAttributePoints(_monsterDef, level);
        // The health curve alone decides whether there is a next level, for the attribute points
        // too.
        var hasNextLevel = GameDataManager.GetCurve(Data.mGrowthCurves, _monsterDef.hpGrowthCurve).values.ContainsKey(level + 1);
        // Gains of one level: 100 health now and 110 at the next level store 10. They are kept in
        // fields because the level-up window needs them after a click.
        _hpDifference = Data.GetMaxHealth(_monsterDef, level + 1) - health;
        _attributePointsDifference = Data.GetTotalAttributePoints(_monsterDef, level + 1) - points;
        if (Data.GetDueEvolution(_monsterData) is { } evolution)
        {
            // The button below evolves, and the level stays.
            var evolved = Data.MonsterDefs[evolution.evoMonsterRaceID];
            _stage.Health.Show(health, Data.GetMaxHealth(evolved, level));
            _stage.Points.Show(points, Data.GetTotalAttributePoints(evolved, level));
        }
        else
        {
            // At the highest level null takes the place of the second value, so the differences
            // computed above go unused.
            _stage.Health.Show(health, hasNextLevel ? health + _hpDifference : null);
            _stage.Points.Show(points, hasNextLevel ? points + _attributePointsDifference : null);
        }

        var attributes = _monsterDef.GetMainAttributes();
        _stage.Ground = MonsterGround.Of(attributes.FirstOrDefault());
        _stage.ShowAttributes([.. attributes.Select(Data.GetIconForAttribute)]);
    }

    public void UpdateLevelProgress()
    {
        if (_monsterData == null)
            return;
        _stage.Candy.ShowCandyOf(_monsterData);
        _stage.Level.Text = MonsterLevels.GetLabel(_monsterData);
    }

    /// <summary>A monster that has reached its evolution's level can only evolve.</summary>
    public void UpdateEvolveOrLevelUpButton()
    {
        // Evolution goes first, and a level-up counts only without it. So exactly one of the two
        // buttons and the note is active, which matters because they share one place.
        var evolves = IsEvolutionAvailableByLevel();
        var levelsUp = !evolves && IsLevelUpAvailableByLevel();
        m_evolveButton.Object.Active = evolves;
        m_levelUpButton.Object.Active = levelsUp;
        // A click leaves its button waiting; this clears both, whichever is shown next.
        m_evolveButton.IsWaiting = false;
        m_levelUpButton.IsWaiting = false;
        _maxLevelNote.Active = !evolves && !levelsUp;
        if (evolves)
        {
            ShowCost(_evolveCostText, EvolutionDef!.gold);
            m_evolveButton.Interactable = IsEvolutionAvailableByGold();
        }
        else if (levelsUp)
        {
            ShowCost(_levelUpCostText, LevelUpPrice!.Value.Gold);
            // Gold and candy must both suffice. Otherwise the button refuses the click, and
            // ExplainLevelUp names what is lacking.
            m_levelUpButton.Interactable = IsLevelUpAvailableByGold() && IsLevelUpAvailableByCandy();
        }
    }

    public void LevelUpButtonOnClick()
    {
        m_levelUpButton.IsWaiting = true;
        // The windows show the editor's own preview, so it must hold the monster's selected skin
        // before one of them opens.
        PrepareForCelebration();
        // The price can be unwrapped because the button is active only while there is one. The
        // window gets the answer that Purse supplies, and OnLevelUpAnswered hears the result.
        Purse.Buy(Currencies.Gold, LevelUpPrice!.Value.Gold,
            order: answer =>
            {
                // Opened first: a refusal that comes at once must find it open.
                levelUpWindow.Open();
                levelUpWindow.Initialize(_monsterData, _hpDifference, _attributePointsDifference, answer);
            },
            answered: OnLevelUpAnswered);
    }

    public void EvolveButtonOnClick()
    {
        m_evolveButton.IsWaiting = true;
        PrepareForCelebration();
        _evolutionWindow.StartEvolution(_monsterData, OnEvolutionAnswered);
    }

    private static void ShowCost(RichText label, int gold)
    {
        var cost = CounterFace.Format(gold);
        // A price beyond the player's gold stays readable and only turns red.
        label.Text = Purse.CanPay(Currencies.Gold, gold) ? cost : $"<color=red>{cost}</color>";
    }

    /// <summary>Applies the colours that were just chosen, and ends the preview of a skin that the player does not own.</summary>
    private void PrepareForCelebration()
    {
        _monsterCustomizationTab.Initialize(_monsterData);
        SetupMonsterView(_monsterData.SelectedSkinData, playSpawn: false, SpriteOrientation.FRONT);
    }

    private void ExplainLevelUp()
    {
        // Candy is checked first, so a player who lacks both hears only about candy.
        if (!IsLevelUpAvailableByCandy())
            Refusals.ExplainCandy();
        else if (!IsLevelUpAvailableByGold())
            Refusals.ExplainGold();
    }

    private void ExplainEvolution()
    {
        if (!IsEvolutionAvailableByGold())
            Refusals.ExplainGold();
    }

    private void OnLevelUpAnswered(bool success)
    {
        if (!success)
        {
            // The level is untouched here, so redrawing the buttons is enough, and it also ends
            // the waiting state.
            UpdateEvolveOrLevelUpButton();
            UISystem.ShowToast(GetLocalizedValue("UIMonsterEditorPopup_refused"));
            return;
        }
        // Candy is never taken: the higher level counts more of it as spent.
        _monsterData.level++;
        User.SpendGrowth(_monsterData);
        // Initialize puts the menu back on its first tab, so the current one is remembered before
        // and restored after it.
        var tab = m_TabbedMenu.currentTab;
        Initialize(_monsterData, playMonsterSpawnSound: false, updateMonsterView: true);
        m_TabbedMenu.ChangeToTab(tab);
    }

    /// <summary>The preview is left to the evolution window, which changes it at its own moment.</summary>
    private void OnEvolutionAnswered(bool success)
    {
        if (!success)
            return;
        // Unlike a level-up, this raises no level and does not restore the tab. Initialize looks
        // the definition up again by the record's race.
        User.SpendGrowth(_monsterData);
        Initialize(_monsterData, playMonsterSpawnSound: false, updateMonsterView: false);
    }
}
