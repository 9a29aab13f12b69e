namespace MonsterFive.Engine;

public interface IPointerUpHandler
{
    /// <summary>The press on its object has ended, wherever the pointer is, and also if the object is hidden or destroyed by now.</summary>
    void OnPointerUp(PointerEvent data);
}
