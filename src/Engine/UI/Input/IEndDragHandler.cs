namespace MonsterFive.Engine;

public interface IEndDragHandler
{
    /// <summary>After the release's up and click.</summary>
    void OnEndDrag(PointerEvent data);
}
