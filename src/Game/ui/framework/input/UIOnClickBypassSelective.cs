using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A cover that blocks every click except those over one element below it.</summary>
public sealed class UIOnClickBypassSelective : UIComponent, IPointerClickHandler
{
    /// <summary>How many of the topmost hits are searched for the element, the cover included.</summary>
    private const int SearchDepth = 5;

    /// <summary>Null lets nothing through.</summary>
    public SceneObject? allowedElement;

    public void OnPointerClick(PointerEvent data)
    {
        if (allowedElement is not { IsDestroyed: false } allowed)
            return;
        if (HitTest.All(Pointer.Position).Take(SearchDepth).Any(hit => hit.IsWithin(allowed)))
            Pointer.Send(PointerEventKind.Click, allowed);
    }
}
