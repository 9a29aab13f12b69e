using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Lets the player drag its object and drop it on an <see cref="IReceiveDrop"/>. A placeholder keeps its slot meanwhile, and it always
/// returns there: a drop moves data, not objects.
/// </summary>
public class UIDragAndDrop : UIComponent, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerDownHandler,
    IPointerUpHandler
{
    private const float LongPressDistanceThreshold = 10;

    private int _siblingIndex;
    private bool _disabled;
    private bool _dragCancelled;
    private Vector2 _longPressInitialPosition;
    private GraphicIgnoreRaycast? _hitFilter;

    /// <summary>With the dragged object and what lay under the pointer, if anything. Not raised for a cancelled drag.</summary>
    public GameEvent<SceneObject, SceneObject?> onEndDrag { get; } = new();

    /// <summary>The parent during a drag. By default the nearest canvas above with an order of its own, or else the root.</summary>
    public SceneObject? ParentScreen { get; set; }

    /// <summary>The parent of its slot.</summary>
    public SceneObject? OriginalParentTransform { get; private set; }

    /// <summary>Made when the component starts.</summary>
    public UIObject? Placeholder { get; set; }

    public bool BeingDragged { get; private set; }

    public bool IsDisabled => _disabled;

    public void SetDisabled(bool isDisabled) => _disabled = isDisabled;

    /// <summary>Puts the object back without a drop, and ignores the rest of the gesture.</summary>
    public void CancelDrag()
    {
        if (_disabled || !BeingDragged)
            return;
        _dragCancelled = true;
        BeingDragged = false;
        ReturnToSlot();
    }

    /// <summary>Consumes the click, so that no parent gets it.</summary>
    public virtual void OnPointerClick(PointerEvent data) { }

    public virtual void OnPointerDown(PointerEvent data)
    {
        _longPressInitialPosition = data.Position;
        _dragCancelled = false;
    }

    public virtual void OnPointerUp(PointerEvent data) => _longPressInitialPosition = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent data)
    {
        if (_disabled || BeingDragged || !IsBeyondThreshold(data))
            return;
        BeingDragged = true;
        _siblingIndex = Object.SiblingIndex;
        OriginalParentTransform = Object.Parent;
        Scenes.Find<UIClientOffline>()?.UIElementTouchedEvent.Raise(data);
        _hitFilter = Object.Add<GraphicIgnoreRaycast>();

        // A cell may switch this component on in the very event that begins its first drag.
        var placeholder = Placeholder ?? CreatePlaceholder();
        placeholder.Active = true;
        placeholder.SetParent(Object.Parent);
        placeholder.SiblingIndex = _siblingIndex;
        placeholder.Pivot = Object.Pivot;
        placeholder.Size = Object.Size;
        placeholder.Position = Object.Position;
        MoveUnder(ParentScreen);
        Object.SetScreenPosition(data.Position);
    }

    public virtual void OnDrag(PointerEvent data)
    {
        if (_disabled || _dragCancelled || !IsBeyondThreshold(data))
            return;
        if (!BeingDragged)
            OnBeginDrag(data);
        if (BeingDragged)
            Object.SetScreenPosition(data.Position);
    }

    public virtual void OnEndDrag(PointerEvent data)
    {
        if (_disabled || !BeingDragged)
            return;
        BeingDragged = false;
        try
        {
            if (!data.IsCancelled)
                Drop(data.HitObject);
        }
        finally
        {
            ReturnToSlot();
        }
    }

    protected override void OnWake() => OriginalParentTransform = Object.Parent;

    protected override void OnStart()
    {
        if (Placeholder == null)
            CreatePlaceholder();
    }

    protected override void OnDestroy() => Placeholder?.Destroy();

    private bool IsBeyondThreshold(PointerEvent data) =>
        Vector2.Distance(data.Position, _longPressInitialPosition) >= LongPressDistanceThreshold;

    private UIObject CreatePlaceholder()
    {
        ParentScreen ??= FindScreen();
        Placeholder = new UIObject(Object.Name + "_drag&drop_placeholder")
        {
            Active = false,
            SizeDelta = Object.Size,
            Position = Object.Position,
        };
        Placeholder.SetParent(ParentScreen);
        return Placeholder;
    }

    /// <summary>Under any higher parent, the object would be drawn behind the popup that it came from.</summary>
    private SceneObject FindScreen()
    {
        var screen = Object.Parent ?? Object;
        while (screen.Parent is UIObject parent && screen.Get<Canvas>()?.Order == null)
            screen = parent;
        return screen;
    }

    private void Drop(SceneObject? target)
    {
        if (target?.GetInParents<IReceiveDrop>() is { } receiver)
            receiver.OnReceiveDrop(Object);
        else if (target != null)
            AudioManager.Instance.PlayOneShot("NotEnoughGoldGems");
        onEndDrag.Raise(Object, target);
    }

    private void ReturnToSlot()
    {
        var placeholder = Placeholder!;
        placeholder.SetParent(ParentScreen);
        placeholder.Active = false;
        MoveUnder(OriginalParentTransform);
        Object.Position = placeholder.Position;
        Object.SiblingIndex = _siblingIndex;
        _hitFilter?.Destroy();
    }

    /// <summary>Keeps its size, also if its anchors stretch it.</summary>
    private void MoveUnder(SceneObject? parent)
    {
        var size = Object.Size;
        Object.SetParent(parent);
        Object.Size = size;
    }
}
