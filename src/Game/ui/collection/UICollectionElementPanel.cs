using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Base of the cells of monsters, skills and skins. At the start of each drag it decides whether the cell moves or its list scrolls, and
/// it carries the rules of a drop: data is copied from a copy source, and swapped between two cells of one kind.
/// </summary>
public class UICollectionElementPanel : PooledCell, IReceiveDrop, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    private const float RefusingAlpha = 0.5f;

    /// <summary>The parent of the pool's cells.</summary>
    public SceneObject? poolRoot;

    /// <summary>Without it, a sideways drag scrolls the list if that has more cells than it can show.</summary>
    public bool m_acceptsDropFromSibblings = true;

    /// <summary>A copy source: a drop copies its data, and the cell keeps it.</summary>
    public bool m_cloneElementOnDrop = true;

    /// <summary>While it is not interactable.</summary>
    public float disabledAlpha = 1;

    /// <summary>Its parent while it is not dragged.</summary>
    private SceneObject? _parent;
    private bool _canBeDragged = true;
    private bool _isHidden;

    /// <summary>Also for a cell that is locked or not interactable, and before <see cref="OnClick"/>.</summary>
    public GameEvent<CollectionDataBase?> OnClickEvent { get; } = new();

    /// <summary>A drag has begun that moves the cell.</summary>
    public GameEvent<UICollectionElementPanel> OnDragBegin { get; } = new();

    /// <summary>Any drag has ended, before its drop is delivered.</summary>
    public GameEvent<UICollectionElementPanel> OnDragEnd { get; } = new();

    /// <summary>Raised by the receiving cell once the data has moved.</summary>
    public GameEvent<CollectionDataBase?, CollectionDataBase?> OnDrop { get; } = new();

    public CollectionDataBase? data { get; private set; }

    public bool isLocked { get; private set; }

    /// <summary>It can be dragged and takes drops.</summary>
    public bool IsInteractable { get; private set; }

    public bool CloneElementOnDrop => m_cloneElementOnDrop;

    /// <summary>Also during a drag that scrolls the list.</summary>
    protected bool mIsBeingDragged { get; private set; }

    protected GroupFader canvasGroup => field ??= Object.GetOrAdd<GroupFader>();

    private UIDragAndDrop? DragAndDrop => Object.Get<UIDragAndDrop>();

    private bool CanScrollList => Object.Get<UIDragBypass>()?.ParentHandler?.Get<ScrollView>() is { CanScroll: true };

    private float ShownAlpha => IsInteractable ? 1 : disabledAlpha;

    /// <summary>
    /// Puts this cell on an object that takes hits, together with the components that drag it, in the order in which they must get a drag.
    /// </summary>
    /// <param name="scroller">Gets the drags that do not move the cell.</param>
    public UIObject AttachDraggable(UIObject item, SceneObject? scroller = null) =>
        item.With(this, new UIDragAndDrop { Enabled = false }, new UIDragBypass { ParentHandler = scroller }, new CustomButton());

    /// <summary>Derived cells call this first, and then draw.</summary>
    public virtual void SetData(CollectionDataBase? newData)
    {
        _parent = DragAndDrop?.OriginalParentTransform ?? Object.Parent;
        data = newData;
    }

    public bool IsInPool() => poolRoot != null && poolRoot == _parent;

    public void SetAsLocked(bool setAlpha)
    {
        isLocked = true;
        DisableInteraction(setAlpha);
        OnSetAsLocked();
    }

    /// <summary>Leaves the interaction to the derived cell.</summary>
    public void SetAsUnlocked()
    {
        isLocked = false;
        OnSetAsUnLocked();
    }

    public void DisableInteraction(bool setAlpha)
    {
        IsInteractable = false;
        if (setAlpha)
            canvasGroup.Alpha = disabledAlpha;
        OnDisableInteraction();
    }

    public void EnableInteraction()
    {
        IsInteractable = true;
        canvasGroup.Alpha = 1;
        OnEnableInteraction();
    }

    public void HideGraphics()
    {
        _isHidden = true;
        canvasGroup.Alpha = 0;
    }

    public void ShowGraphics()
    {
        _isHidden = false;
        canvasGroup.Alpha = ShownAlpha;
    }

    /// <summary>Only the look: shows the cell as a possible target.</summary>
    public virtual void EnableAcceptDrop() => canvasGroup.Alpha = _isHidden ? 0 : ShownAlpha;

    /// <summary>Only the look: dims the cell.</summary>
    public virtual void DisableAcceptDrop() => canvasGroup.Alpha = Math.Min(RefusingAlpha, canvasGroup.Alpha);

    public virtual void EnableDrag() => _canBeDragged = true;

    public virtual void DisableDrag() => _canBeDragged = false;

    public virtual bool AcceptsDropFrom(UICollectionElementPanel panelBeingDropped) => true;

    public virtual bool IsSibling(SceneObject otherPanel) => otherPanel.Parent == Object.Parent;

    public virtual void OnPointerClick(PointerEvent eventData)
    {
        if (!eventData.IsNearPress)
            return;
        OnClickEvent.Raise(data);
        OnClick(eventData);
    }

    public virtual void OnBeginDrag(PointerEvent eventData)
    {
        if (!IsInteractable || !_canBeDragged)
            return;
        mIsBeingDragged = true;
        var way = eventData.Position - eventData.PressPosition;
        var isUpOrDown = Math.Abs(way.Y) >= Math.Abs(way.X);
        var movesCell = isUpOrDown || m_acceptsDropFromSibblings || !CanScrollList;
        RouteDrags(movesCell);
        if (movesCell)
            OnDragBegin.Raise(this);
    }

    /// <summary>The components beside it move the cell or its list.</summary>
    public virtual void OnDrag(PointerEvent eventData) { }

    public virtual void OnEndDrag(PointerEvent eventData)
    {
        OnDragEnd.Raise(this);
        mIsBeingDragged = false;
        // A cell that was locked during its drag returns without a drop.
        if (!IsInteractable)
            eventData.HitObject = null;
        DragAndDrop?.OnEndDrag(eventData);
        RouteDrags(toCell: false);
    }

    public virtual void OnReceiveDrop(SceneObject dragged)
    {
        if (!IsInteractable || dragged.Get<UICollectionElementPanel>() is not { } source || !AcceptsDropFrom(source))
            return;
        // During a drag, the placeholder stands in the dragged cell's place.
        if (!m_acceptsDropFromSibblings && IsSibling(source.DragAndDrop?.Placeholder ?? dragged))
        {
            AudioManager.Instance.PlayOneShot("NotEnoughGoldGems", Object);
            return;
        }
        var dropped = source.data;
        var isSwap = source.CloneElementOnDrop == CloneElementOnDrop;
        if (isSwap || CloneElementOnDrop)
            source.SetData(data);
        if (isSwap || source.CloneElementOnDrop)
            SetData(dropped);
        OnDrop.Raise(data, source.data);
    }

    protected virtual void OnSetAsLocked() { }

    protected virtual void OnSetAsUnLocked() { }

    protected virtual void OnDisableInteraction() { }

    protected virtual void OnEnableInteraction() { }

    protected virtual void OnClick(PointerEvent eventData) { }

    protected override void OnStart()
    {
        _parent = Object.Parent;
        RouteDrags(toCell: false);
    }

    protected override void OnDestroy()
    {
        OnClickEvent.RemoveAll();
        OnDragBegin.RemoveAll();
        OnDragEnd.RemoveAll();
        OnDrop.RemoveAll();
    }

    private void RouteDrags(bool toCell)
    {
        DragAndDrop?.Enabled = toCell;
        Object.Get<UIDragBypass>()?.Enabled = !toCell;
    }
}
