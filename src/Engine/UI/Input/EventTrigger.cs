/*
 * Passes pointer events on to callbacks kept in a list of entries. Pointer first asks Has whether
 * an entry of the kind exists, and only then counts the component as a handler of it. The On
 * methods hand their kind to Raise, which calls the matching entries in list order.
 */
namespace MonsterFive.Engine;

/// <summary>Handlers that can be replaced at run time. It takes only the events that it has an entry for.</summary>
public class EventTrigger : UIComponent, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler, IBeginDragHandler, IDragHandler,
    IEndDragHandler, IScrollHandler
{
    public List<EventTriggerEntry> Entries { get; set; } = [];

    public void Add(PointerEventKind kind, Action<PointerEvent> handler)
    {
        var entry = new EventTriggerEntry(kind);
        entry.Callback.Add(handler);
        Entries.Add(entry);
    }

    public void OnPointerDown(PointerEvent data) => Raise(PointerEventKind.Down, data);

    public void OnPointerUp(PointerEvent data) => Raise(PointerEventKind.Up, data);

    public void OnPointerClick(PointerEvent data) => Raise(PointerEventKind.Click, data);

    public void OnBeginDrag(PointerEvent data) => Raise(PointerEventKind.BeginDrag, data);

    public void OnDrag(PointerEvent data) => Raise(PointerEventKind.Drag, data);

    public void OnEndDrag(PointerEvent data) => Raise(PointerEventKind.EndDrag, data);

    public void OnScroll(PointerEvent data) => Raise(PointerEventKind.Scroll, data);

    /// <summary>
    /// Lets Pointer look further up the parents when no entry matches; else a trigger with just a
    /// click entry would swallow the scrolling of a list around it.
    /// </summary>
    internal bool Has(PointerEventKind kind)
    {
        foreach (var entry in Entries)
        {
            if (entry.Kind == kind)
                return true;
        }
        return false;
    }

    /// <summary>
    /// An entry that a handler adds first hears a later event, and one removed meanwhile still
    /// hears this one.
    /// </summary>
    private void Raise(PointerEventKind kind, PointerEvent data)
    {
        // Handlers may change the list.
        foreach (var entry in Entries.ToArray())
        {
            if (entry.Kind == kind)
                entry.Callback.Raise(data);
        }
    }
}
