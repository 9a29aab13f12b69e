using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The bench. A monster that is dragged out of it comes onto the field; dropped on another one, the two swap places.</summary>
public sealed class UITeamPopup : UICanvasBehaviour, IReceiveDrop
{
    private const int SlotCount = 4;

    private readonly UITeamMonsterSlot[] _monsterSlots = new UITeamMonsterSlot[SlotCount];

    private UIObject _hint;
    private Player? _player;
    private bool _shouldUpdate;

    /// <summary>Covers the HUD, so that a monster dropped anywhere on it stays where it is.</summary>
    public static UIObject Build(out UITeamPopup popup)
    {
        popup = new UITeamPopup();
        var content = new UIObject("List_Content", Place.Fill);
        for (var i = 0; i < SlotCount; i++)
        {
            var slot = UITeamMonsterSlot.Build(Place.At(184 + i * 204, 88, 188, 186), out popup._monsterSlots[i]);
            slot.Named(i == 0 ? "TeamElement_InBattle" : $"TeamElement_InBattle ({i})").SetParent(content, keepPlace: false);
        }
        return new("TeamList", Place.Fill)
        {
            Components = [new Canvas { Enabled = false }, new HitArea(), new CanvasCallbackManager(), popup],
            Children = [content, popup._hint = HintFace.Build("UITeamPopup_hint", "hand", Place.At(260, -68, 740, 58))],
        };
    }

    public void Initialize(Player player)
    {
        StopListening();
        _player = player;
        player.OnTeamChangedEvent += OnTeamChanged;
        foreach (var slot in _monsterSlots)
            slot.Initialize(player);
        UpdateMonsterIcons();
    }

    public void UpdateMonsterIcons()
    {
        _shouldUpdate = !Object.ActiveInHierarchy;
        if (_shouldUpdate)
            return;
        foreach (var slot in _monsterSlots)
        {
            slot.DragAndDropComponent.CancelDrag();
            slot.UpdateMonsterIcon();
        }
    }

    public void OnTeamChanged(int fromIndex, int toIndex) => _shouldUpdate = true;

    public void ElementDropped(SceneObject draggedGO, SceneObject? dropReceiverGO)
    {
        if (_player == null || dropReceiverGO == Object || IsGreyScreenOverHud(dropReceiverGO))
            return;
        var position = draggedGO.Get<UIDragAndDrop>()!.Placeholder!.SiblingIndex + 1;
        if (dropReceiverGO?.Get<UIDragAndDrop>() is not { } other)
            _player.ChangeMonster(position);
        else if (!other.IsDisabled)
            _player.SwapMonster(position, dropReceiverGO.SiblingIndex + 1);
    }

    /// <summary>Putting a monster back is no mistake, so it does not sound refused.</summary>
    public void OnReceiveDrop(SceneObject dragged) { }

    public override void OnCanvasEnabled() => UpdateMonsterIcons();

    public override void OnUpdateWithParentCanvasEnabled()
    {
        if (_player != null && _shouldUpdate)
            UpdateMonsterIcons();
        // A toast appears in its place.
        _hint.Active = _player?.MonstersAlive > 1 && !UISystem.ShowsToast;
    }

    protected override void OnStart()
    {
        foreach (var slot in _monsterSlots)
            slot.DragAndDropComponent.onEndDrag.Add(ElementDropped);
    }

    protected override void OnDestroy() => StopListening();

    /// <summary>For a HUD that fades: a dragged slot is no child of the page, and would stay as it is meanwhile.</summary>
    internal void CancelDrags()
    {
        foreach (var slot in _monsterSlots)
            slot.DragAndDropComponent.CancelDrag();
    }

    /// <summary>The tutorial's grey screen gets the drops in place of what it covers.</summary>
    private bool IsGreyScreenOverHud(SceneObject? receiver) =>
        receiver?.Get<UIOnClickBypassSelective>() != null && Object.Contains(Pointer.Position);

    private void StopListening() => _player?.OnTeamChangedEvent -= OnTeamChanged;
}
