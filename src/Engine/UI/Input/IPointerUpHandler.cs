namespace MonsterFive.Engine;

public interface IPointerUpHandler
{
    /// <summary>The press on its object has ended, wherever the pointer is by now.</summary>
    void OnPointerUp(PointerEvent data);
}
