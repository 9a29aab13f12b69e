/*
 * Connects the skill cells with the monster's slots. Initialize shows the equipped skills and
 * fills the pool with all skills of the race. A drop on a slot or a pool cell ends in OnDrop,
 * which copies the slots into the monster through ReadFromUI and then refills the pool. While an
 * equipped skill is dragged, the slots that would not accept it are dimmed.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The monster's four skill slots above all skills of its race. Every drop is written straight into the monster.</summary>
public sealed partial class UIMonsterSkillsTab : UIComponent
{
    private readonly List<UISkillCollectionElementPanel> _equippedPanels = [];
    /// <summary>
    /// Grows to the largest number of skills shown so far; cells that are not needed are hidden and
    /// used again.
    /// </summary>
    private readonly List<UISkillCollectionElementPanel> _poolPanels = [];

    private MonsterData _monsterData;
    private UISkillInfoPopup _skillInfoPopup;
    private UIObject _skillPoolRoot;

    public static void InitializeSkillUIElement(SceneObject cell, CollectionDataBase data) =>
        cell.Get<UICollectionElementPanel>()?.SetData(data);

    public void Initialize(MonsterData monsterData)
    {
        // Showing the same monster again keeps the scroll position; only another one starts at the
        // top.
        if (monsterData != _monsterData)
            _skillPoolRoot.GetInParents<ScrollView>()!.VerticalNormalizedPosition = 1;
        // Set before GetSkillRows, which reads the race from this field.
        _monsterData = monsterData;
        var rows = GetSkillRows();
        foreach (var (slot, cell) in _equippedPanels.Index())
        {
            // If the slot's skill is not among the race's rows, the row is null and the cell gets
            // no skill, which ReadFromUI would write back as -1.
            var row = rows.Find(row => row.SkillId == monsterData.GetSkill(slot));
            InitializeSkillUIElement(cell.Object, new SkillCollectionData { monsterData = monsterData, skillInfo = row });
        }
        FillPool();
    }

    /// <summary>Writes the skills of the four slots into the monster.</summary>
    public void ReadFromUI()
    {
        foreach (var (slot, cell) in _equippedPanels.Index())
            _monsterData.SetSkill(slot, (cell.data as SkillCollectionData)?.skillInfo?.SkillId ?? -1);
    }

    protected override void OnWake()
    {
        // Only the slots are connected here; pool cells are made later and get their handler in
        // AddPoolCell.
        foreach (var cell in _equippedPanels)
        {
            cell.OnDrop.Add(OnDrop);
            cell.OnDragBegin.Add(OnBeginDragEquippedSkill);
            cell.OnDragEnd.Add(OnEndDragEquippedSkill);
        }
    }

    private List<MonsterSkillDef> GetSkillRows() => GameDataManager.Instance.MonsterSkillDefs
        .Where(row => row.MonsterRaceID == _monsterData.monsterRaceID)
        .OrderBy(row => row.MinLevel)
        .ToList();

    private void FillPool()
    {
        var rows = GetSkillRows();
        // With 10 cells, a race of 12 skills adds two, and a race of 7 leaves the last three
        // hidden.
        while (_poolPanels.Count < rows.Count)
            AddPoolCell();
        foreach (var (index, cell) in _poolPanels.Index())
        {
            cell.Object.Active = index < rows.Count;
            if (index >= rows.Count)
                continue;
            cell.SetData(new SkillCollectionData { monsterData = _monsterData, skillInfo = rows[index], isInPool = true });
            cell.Object.Name = $"Skill{rows[index].SkillId}";
        }
    }

    private void AddPoolCell()
    {
        BuildPoolCell(out var cell).SetParent(_skillPoolRoot, keepPlace: false);
        _poolPanels.Add(cell);
        cell.OnDrop.Add(OnDrop);
    }

    private void OnDrop(CollectionDataBase? e1, CollectionDataBase? e2)
    {
        // Reads all slots instead of the two arguments, so an exchange between two slots is
        // written in full. The pool is refilled afterwards, when the monster is up to date.
        ReadFromUI();
        FillPool();
    }

    /// <summary>Dims the slots that would refuse the skill.</summary>
    private void OnBeginDragEquippedSkill(UICollectionElementPanel draggedObj)
    {
        // The slot that the skill comes from is left as it is.
        foreach (var slot in _equippedPanels.Where(slot => slot != draggedObj))
        {
            if (slot.AcceptsDropFrom(draggedObj))
                slot.EnableAcceptDrop();
            else
                slot.DisableAcceptDrop();
        }
    }

    private void OnEndDragEquippedSkill(UICollectionElementPanel draggedObj)
    {
        // Enables all slots, whether or not they were dimmed, so nothing has to be remembered from
        // the start of the drag.
        foreach (var slot in _equippedPanels)
            slot.EnableAcceptDrop();
    }
}
