/*
 * Shows one skill as a draggable cell and works out from the monster's level, purchases and slots
 * what the player may do with it. SetData drives it: it lifts the old limits, looks up the skill,
 * derives currentState, draws the face and last applies the limits of that state. AcceptsDropFrom
 * and OnClick only read what SetData left, so a change in the monster shows after another SetData.
 * Build must come before it, because it creates the face that Draw writes to.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A skill in a slot or in the pool. Normal skills can only replace normal ones, and turbo skills turbo ones.</summary>
public sealed class UISkillCollectionElementPanel(UISkillInfoPopup skillEditorPopup) : UICollectionElementPanel
{
    /// <summary>The kind of skill that an empty cell takes.</summary>
    public bool isTurboSlot;

    private SkillCellFace _face;
    private SkillDef? _skillDef;
    private MonsterData _monster;

    public enum States
    {
        AVAILABLE,
        LOCKED,
        BUYABLE,
        EQUIPPED,
        HIDDEN,
    }

    public States currentState { get; private set; } = States.HIDDEN;

    /// <summary>-1 for an empty cell.</summary>
    public int SkillID => _skillDef?.id ?? -1;

    private static GameDataManager Data => GameDataManager.Instance;

    public static bool IsSkillEquipped(int skillId, MonsterData monsterData) =>
        Enumerable.Range(0, MonsterData.SkillSlots).Any(slot => monsterData.GetSkill(slot) == skillId);

    /// <param name="scroller">Gets the drags that do not move the cell.</param>
    public UIObject Build(Place place, SceneObject? scroller = null) => AttachDraggable(SkillCellFace.Build(place, out _face), scroller);

    /// <summary>
    /// A filled cell goes by its skill; isTurboSlot counts only while _skillDef is null.
    /// </summary>
    public bool IsTurbo() => _skillDef?.isTurbo ?? isTurboSlot;

    public override void SetData(CollectionDataBase? newData)
    {
        // A cell can get data more than once. RestrictByState only adds limits, so those of the
        // former state have to be lifted first.
        base.SetData(newData);
        SetAsUnlocked();
        EnableInteraction();
        EnableDrag();
        ShowGraphics();
        if (newData is SkillCollectionData { skillInfo: { } row } skill && Data.SkillDefs.TryGetValue(row.SkillId, out _skillDef))
        {
            _monster = skill.monsterData;
            currentState = GetState(row);
            Draw(row);
        }
        else
        {
            _skillDef = null;
            currentState = States.HIDDEN;
        }
        RestrictByState();
    }

    /// <summary>
    /// An empty cell is HIDDEN and still accepts a drop; its isTurboSlot is then compared with the
    /// dropped skill.
    /// </summary>
    public override bool AcceptsDropFrom(UICollectionElementPanel panelBeingDropped) =>
        currentState != States.BUYABLE && panelBeingDropped is UISkillCollectionElementPanel dropped && dropped.IsTurbo() == IsTurbo();

    protected override void OnClick(PointerEvent eventData)
    {
        // Comes before the IsInteractable check, so that a locked cell can still explain itself.
        // LOCKED is only set from a row, so data and skillInfo are not null here.
        if (currentState == States.LOCKED)
            Refusals.ExplainLevel(((SkillCollectionData)data!).skillInfo!.MinLevel);
        else if (IsInteractable && _skillDef != null)
            skillEditorPopup.Initialize(_skillDef.id, _monster);
    }

    private States GetState(MonsterSkillDef row)
    {
        // The level goes before the price: at level 5, a skill with MinLevel 8 and a price is
        // LOCKED, and becomes BUYABLE at level 8.
        if (_monster.level < row.MinLevel)
            return States.LOCKED;
        if (row.Price > 0 && !_monster.HasLearnedSkill(row.SkillId))
            return States.BUYABLE;
        // Only a pool cell turns EQUIPPED. The slot that holds the skill stays AVAILABLE, so it
        // keeps its drag and its tap.
        return IsInPool() && IsSkillEquipped(row.SkillId, _monster) ? States.EQUIPPED : States.AVAILABLE;
    }

    private void Draw(MonsterSkillDef row)
    {
        // Of the locked skills, only the one that comes next shows its level.
        var isNextToLearn = currentState == States.LOCKED && Data.GetNextSkillToLearn(_monster) == row.SkillId;
        _face.Icon.Sprite = Data.GetIconForSkill(row.SkillId);
        _face.IsTurbo = IsTurbo();
        _face.IsEquipped = currentState == States.EQUIPPED;
        _face.IsLocked = currentState == States.LOCKED;
        _face.Level.Text = isNextToLearn ? MonsterLevels.GetShortLabel(row.MinLevel) : "";
        _face.Price = currentState == States.BUYABLE ? row.Price : null;
    }

    private void RestrictByState()
    {
        switch (currentState)
        {
            case States.HIDDEN:
                HideGraphics();
                DisableDrag();
                break;
            case States.EQUIPPED:
                DisableInteraction(setAlpha: true);
                break;
            case States.LOCKED:
                SetAsLocked(setAlpha: false);
                break;
            case States.BUYABLE:
                // It still takes the tap that leads to its purchase.
                SetAsLocked(setAlpha: false);
                EnableInteraction();
                DisableDrag();
                break;
        }
    }
}
