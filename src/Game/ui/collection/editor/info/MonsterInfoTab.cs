/*
 * Fills the info tab for one monster. Initialize reads the race's description, creates a fighter
 * from the monster to get its values in battle, and passes the race on to ShowStages. That method
 * finds the race's line through GetLine, empties _stages and rebuilds it as first stage, arrow,
 * next stage and so on.
 */
using MonsterFive.Engine;
using static MonsterFive.LocalizationManager;

namespace MonsterFive;

/// <summary>The editor's first tab: what the race is like, its values in battle, and the stages of its evolution.</summary>
public sealed partial class MonsterInfoTab : UIComponent
{
    private RichText _descriptionText;
    private RichText _health;
    private RichText _energy;
    private RichText _recovery;
    private UIObject _stages;

    private static GameDataManager Data => GameDataManager.Instance;

    public void Initialize(MonsterData monster)
    {
        var race = Data.MonsterDefs[monster.monsterRaceID];
        var fighter = Data.CreateMonster(monster)!;
        _descriptionText.Text = GetLocalizedValue(race.localizedDescription);
        _health.Text = $"{fighter.maxHP}";
        _energy.Text = $"{fighter.maxMP}";
        // Shows two decimals at most: 1.256 becomes 1.26, and 2 stays 2.
        _recovery.Text = LocalizationManager.LocalizeDecimals($"{fighter.energyRecover:0.##}");
        ShowStages(race);
    }

    /// <summary>The evolutions of the race's line, from the first stage on.</summary>
    private static List<MonsterEvolutionDef> GetLine(MonsterDef race)
    {
        var id = race.monsterRaceID;
        // The race may stand at either end of a row, so first and last stages are found as well.
        // Without a row, step is null and the filter below matches no row that has a family.
        var step = Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == id || row.evoMonsterRaceID == id);
        return [.. Data.MonsterEvolutionDefs.Where(row => row.monsterEvoFamily == step?.monsterEvoFamily).OrderBy(row => row.evoLevel)];
    }

    private void ShowStages(MonsterDef race)
    {
        // Loops over a copy, because destroying a child may change the list.
        foreach (var old in _stages.Children.ToList())
            old.Destroy();
        var line = GetLine(race);
        // Counts the steps behind the race. In a line A, B, C, the race B is the result of row 0
        // and gives 1, and C gives 2. A has no such row, so FindIndex gives -1 and the sum is 0.
        var reachedSteps = line.FindIndex(step => step.evoMonsterRaceID == race.monsterRaceID) + 1;
        AddStage(line.Count > 0 ? line[0].monsterRaceID : race.monsterRaceID, isReached: true);
        foreach (var (index, step) in line.Index())
        {
            Add(BuildArrow($"{GetLocalizedValue("level")} {step.evoLevel}"));
            AddStage(step.evoMonsterRaceID, isReached: index < reachedSteps);
        }
        if (line.Count == 0)
            Add(BuildNoEvolutionNote());
        // The new items need their places first, because the scroll position is a share of the
        // content's width.
        Layout.RebuildNow(_stages);
        // One step of two scrolls to 0.5. The maximum avoids a division by zero for a race without
        // evolutions.
        _stages.GetInParents<ScrollView>()!.HorizontalNormalizedPosition = (float)reachedSteps / Math.Max(1, line.Count);

        void AddStage(string raceId, bool isReached)
        {
            var family = Data.GetBaseSkinForMonster(raceId);
            var picture = family == null ? MonsterAssets.Placeholder : Assets.Get<Sprite>($"FrontSprites/{family.Id}_{raceId}.png");
            Add(BuildStage(Data.MonsterDefs[raceId].name, picture, isReached, isCurrent: raceId == race.monsterRaceID));
        }

        void Add(UIObject item) => item.SetParent(_stages, keepPlace: false);
    }
}
