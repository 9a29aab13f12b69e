namespace MonsterFive.Engine;

public interface IEndDragHandler
{
    /// <summary>
    /// After the release's up and click, also if the object is hidden or destroyed by now. A drag that was cancelled drops nothing.
    /// </summary>
    void OnEndDrag(PointerEvent data);
}
