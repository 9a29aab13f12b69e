using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The whole collection as a horizontal list: every owned monster, and a locked placeholder for each family without one.</summary>
public sealed partial class UIMonsterPoolPanel : UIReusableList
{
    private readonly List<UIMonsterElementPanel> _monsterPoolElementPanels = [];

    private UIMonsterTeamPanel _teamMonsterPanel;
    private RichText _orderMethodText;
    private UIObject _orderAscendingArrow;
    private UIObject _orderDescendingArrow;
    private List<MonsterCollectionData> _collectionData = [];
    private OrderMethod _currentOrderMethod;

    /// <summary>All races of a family, by its first race.</summary>
    private Dictionary<string, List<string>>? _raceIdsInFamilyCache;

    /// <summary>The names are keys of the language files.</summary>
    public enum OrderMethod
    {
        NUMBER,
        AZ,

        /// <summary>The highest level first.</summary>
        LEVEL_ASC,

        /// <summary>The lowest level first.</summary>
        LEVEL_DESC,
    }

    /// <summary>The cells that exist: those in view and a few spare ones.</summary>
    public IReadOnlyList<UIMonsterElementPanel> MonsterPoolElementPanels => _monsterPoolElementPanels;

    private static GameDataManager Data => GameDataManager.Instance;

    /// <summary>Refreshes the list of the player's monsters. Its scroll position stays.</summary>
    public void InitializePoolView()
    {
        _collectionData.Clear();
        foreach (var race in Data.GetAllNonEvolvedMonsters() ?? [])
        {
            var family = (_raceIdsInFamilyCache ??= InitCache())[race.monsterRaceID];
            var owned = GameManager.Instance.UserData.MonsterPool.FindAll(monster => family.Contains(monster.monsterRaceID));
            _collectionData.AddRange(owned.Count == 0 ? [CreatePlaceholder(race)] : owned.ConvertAll(CreateEntry));
        }
        UpdateGridOrdered();
    }

    public void UpdateGridOrdered()
    {
        _collectionData = [.. Order()];
        _orderMethodText.Text = LocalizationManager.GetLocalizedValue($"{_currentOrderMethod}");
        _orderAscendingArrow.Active = _currentOrderMethod == OrderMethod.LEVEL_ASC;
        _orderDescendingArrow.Active = _currentOrderMethod == OrderMethod.LEVEL_DESC;
        UpdateScrollView();
    }

    /// <summary>Marks the team's members, and frees all others.</summary>
    public void RefreshActiveMonsters()
    {
        foreach (var cell in _monsterPoolElementPanels)
            cell.RefreshActiveState();
        _teamMonsterPanel.UpdateTeamCost();
    }

    public void OnOrderByButtonClicked()
    {
        _currentOrderMethod = _currentOrderMethod == OrderMethod.LEVEL_DESC ? OrderMethod.NUMBER : _currentOrderMethod + 1;
        UpdateGridOrdered();
    }

    internal void AddCell(UIMonsterElementPanel cell)
    {
        _monsterPoolElementPanels.Add(cell);
        cell.OnDrop.Add(OnPanelDropped);
        // Scrolling would reuse the column of the dragged cell for other monsters, and one of those would be dropped.
        var scrollView = Object.Get<ScrollView>()!;
        cell.OnDragBegin.Add(_ => scrollView.Enabled = false);
        cell.OnDragEnd.Add(_ => scrollView.Enabled = true);
    }

    private static Dictionary<string, List<string>> InitCache() =>
        Data.GetAllNonEvolvedMonsters()!.ToDictionary(race => race.monsterRaceID, race => GetFamily(race.monsterRaceID));

    private static List<string> GetFamily(string firstRaceId)
    {
        var family = Data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == firstRaceId)?.monsterEvoFamily;
        var evolutions = Data.MonsterEvolutionDefs.Where(row => row.monsterEvoFamily == family);
        return [firstRaceId, .. evolutions.Select(row => row.evoMonsterRaceID)];
    }

    private static MonsterCollectionData CreatePlaceholder(MonsterDef race) =>
        new() { monsterRaceID = race.monsterRaceID, name = race.name, raceOrder = race.raceOrder };

    private static MonsterCollectionData CreateEntry(MonsterData monster) => new()
    {
        monsterRaceID = monster.monsterRaceID,
        monsterUID = monster.monsterUID,
        name = monster.nickName,
        raceOrder = monster.raceOrder,
        level = monster.level,
    };

    /// <summary>A stable sort: equal entries keep their previous order.</summary>
    private IEnumerable<MonsterCollectionData> Order() => _currentOrderMethod switch
    {
        OrderMethod.NUMBER => _collectionData.OrderBy(entry => entry.raceOrder),
        OrderMethod.AZ => _collectionData.OrderBy(entry => entry.name, StringComparer.CurrentCulture),
        OrderMethod.LEVEL_ASC => _collectionData.OrderByDescending(entry => entry.level).ThenBy(entry => entry.monsterUID != null),
        _ => _collectionData.OrderBy(entry => entry.monsterUID == null).ThenBy(entry => entry.level),
    };

    private void UpdateScrollView()
    {
        CellData.Clear();
        foreach (var pair in _collectionData.Chunk(2))
            CellData.Add(new PoolDataColumn { dataTop = pair[0], dataBottom = pair.ElementAtOrDefault(1) });
        ReloadData(isReset: false);
    }

    private void OnPanelDropped(CollectionDataBase? target, CollectionDataBase? source) => RefreshActiveMonsters();
}
