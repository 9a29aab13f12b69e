using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Forwards its object's drags to another object, unless a <see cref="UIDragAndDrop"/> beside it is enabled.</summary>
public sealed class UIDragBypass : UIComponent, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    /// <summary>The object whose drag handlers get the events.</summary>
    public SceneObject? ParentHandler { get; set; }

    private bool IsOverruled => Object.Get<UIDragAndDrop>() is { Enabled: true };

    public void OnBeginDrag(PointerEvent data)
    {
        if (IsOverruled)
            return;
        Scenes.Find<UIClientOffline>()?.UIElementTouchedEvent.Raise(data);
        ParentHandler?.Get<IBeginDragHandler>()?.OnBeginDrag(data);
    }

    public void OnDrag(PointerEvent data)
    {
        if (!IsOverruled)
            ParentHandler?.Get<IDragHandler>()?.OnDrag(data);
    }

    public void OnEndDrag(PointerEvent data)
    {
        if (!IsOverruled)
            ParentHandler?.Get<IEndDragHandler>()?.OnEndDrag(data);
    }
}
