using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A card of the shop. A drag that starts on it scrolls the page; it neither taps the card nor clicks its buttons.</summary>
public abstract class ShopCard : UIElement, IPointerClickHandler, IBeginDragHandler, IEndDragHandler
{
    private bool _isBeingDragged;

    public virtual void OnPointerClick(PointerEvent data)
    {
        if (!_isBeingDragged)
            OnTapped();
    }

    public virtual void OnBeginDrag(PointerEvent data) => SetDragged(true);

    public virtual void OnEndDrag(PointerEvent data) => SetDragged(false);

    protected internal abstract void OnTapped();

    protected override void OnWake() => Object.Add(new UIDragBypass { ParentHandler = Object.GetInParents<ScrollView>()?.Object });

    private void SetDragged(bool isDragged)
    {
        _isBeingDragged = isDragged;
        foreach (var button in Object.GetAllInChildren<CustomButton>(includeInactive: true))
            button.enableSound = !isDragged;
    }
}
