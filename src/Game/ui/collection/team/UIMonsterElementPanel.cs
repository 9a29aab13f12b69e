/*
 * Shows one monster, or a locked race, and lets the player drag it or open its editor. SetData
 * turns a collection entry into a monster of the pool, draws its head and then locks or unlocks
 * the cell; the overrides for these states keep the face in step. Cells are reused for other
 * entries, so each call must undo what the last one left. RefreshActiveState runs again after each
 * drop, because the team has changed while the cell's data has not.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A monster's cell, in the pool or as a slot of the team. A click opens the editor.</summary>
public sealed partial class UIMonsterElementPanel : UICollectionElementPanel
{
    private MonsterCellFace _face;
    private CustomButton _customButton;
    private UIMonsterEditorPopup? _monsterEditorPopup;

    /// <summary>Only cells of the pool ask who is in the team.</summary>
    private UIMonsterTeamPanel? _monsterTeamPanel;

    /// <summary>None for an empty slot, and for a race that the player does not own.</summary>
    public MonsterData? MonsterData { get; set; }

    public MonsterDef? MonsterDef { get; private set; }

    private static UserData User => GameManager.Instance.UserData;

    public override void SetData(CollectionDataBase? newData)
    {
        base.SetData(newData);
        // A locked cell may have been faded, and the next entry must not inherit that.
        canvasGroup.Alpha = 1;
        MonsterData = null;
        MonsterDef = null;
        if (newData is not MonsterCollectionData entry)
        {
            // Null and foreign data end here. In a slot, whose disabled alpha is 0, this hides the
            // cell.
            SetAsLocked(setAlpha: true);
            return;
        }
        MonsterDef = GameDataManager.Instance.MonsterDefs[entry.monsterRaceID];
        // An entry without a UID is the placeholder of a family, so the monster is looked up by
        // race and normally not found.
        MonsterData = string.IsNullOrEmpty(entry.monsterUID) ? FindFirstOfRace(entry.monsterRaceID) : User.FindMonster(entry.monsterUID);
        ShowHead();
        // A race that is not owned stays visible, so it is locked without fading.
        if (MonsterData == null)
            SetAsLocked(setAlpha: false);
        else
            SetAsUnlocked();
        // Has to come last: unlocking enables interaction and takes off the team mark, which this
        // puts back for a member.
        RefreshActiveState();
    }

    /// <summary>A member's cell in the pool can neither be dragged nor take a drop, so no monster gets into the team twice.</summary>
    public void RefreshActiveState()
    {
        // The check of the selected team is for cells that clone on drop. Slots have cloning off
        // and skip it.
        if (MonsterData == null || (CloneElementOnDrop && !UIMonsterTeamPanel.CheckSelectedTeam()))
            return;
        if (_monsterTeamPanel != null && _monsterTeamPanel.GetMonstersUIds().Contains(MonsterData.monsterUID))
            SetAsInTeam();
        else
            EnableInteraction();
    }

    public void SetAsInTeam()
    {
        _face.IsInTeam = true;
        DisableInteraction(setAlpha: false);
    }

    public void UpdateLevelProgress()
    {
        if (MonsterData == null || isLocked)
            return;
        // This call draws the candy as well as answering, so it must run even if an evolution is
        // due.
        var hasCandy = _face.Candy.ShowCandyOf(MonsterData);
        _face.CanGrow = hasCandy || GameDataManager.Instance.GetDueEvolution(MonsterData) != null;
        _face.Level.Text = MonsterLevels.GetLabel(MonsterData);
    }

    /// <summary>All cells of the pool are siblings, whatever their column.</summary>
    public override bool IsSibling(SceneObject otherPanel) =>
        base.IsSibling(otherPanel) || otherPanel.Parent?.Parent == Object.Parent?.Parent;

    protected override void OnSetAsLocked()
    {
        // All three are set, since a reused cell may still carry the marks of an owned monster.
        _face.IsLocked = true;
        _face.IsInTeam = false;
        _face.CanGrow = false;
    }

    protected override void OnSetAsUnLocked()
    {
        _face.IsLocked = false;
        UpdateLevelProgress();
        EnableInteraction();
    }

    protected override void OnEnableInteraction()
    {
        _face.IsInTeam = false;
        _customButton.enableAnimation = true;
    }

    protected override void OnDisableInteraction() => _customButton.enableAnimation = false;

    protected override void OnClick(PointerEvent eventData)
    {
        // A refused click is explained first and then stopped by the next condition, which also
        // keeps a drag from opening the editor.
        if (!IsInteractable)
            ExplainRefusal();
        if (_monsterEditorPopup == null || mIsBeingDragged || !IsInteractable)
            return;
        _monsterEditorPopup.Initialize(MonsterData!, playMonsterSpawnSound: true, updateMonsterView: true);
        _monsterEditorPopup.Open();
    }

    protected override void OnWake() => OnDrop.Add((_, _) => _face.PopIn());

    protected override void OnStart()
    {
        base.OnStart();
        _monsterEditorPopup = Scenes.Find<UIMonsterEditorPopup>();
        Listen(_monsterEditorPopup?.OnCustomizationChangedEvent, OnCustomizationChanged);
    }

    private static MonsterData? FindFirstOfRace(string raceId) => User.MonsterPool.Find(monster => monster.monsterRaceID == raceId);

    private void ExplainRefusal()
    {
        // An empty slot is locked too, but has no MonsterDef, so a click on it says nothing.
        if (isLocked && MonsterDef != null)
            Refusals.ExplainNotOwned();
        else if (_face.IsInTeam)
            Refusals.ExplainInTeam();
    }

    /// <summary>
    /// Needs MonsterDef when there is no monster, so SetData calls it only after setting both.
    /// </summary>
    private void ShowHead() => _face.Head.ShowMonster(MonsterData?.SelectedSkinData ?? new(MonsterDef!.monsterRaceID, "")).Forget();

    private void OnCustomizationChanged(string monsterUID)
    {
        // A member is shown in its slot and perhaps in the pool as well; each cell compares the
        // UID for itself and redraws its own head.
        if (MonsterData?.monsterUID == monsterUID)
            ShowHead();
    }
}
