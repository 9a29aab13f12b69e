namespace MonsterFive.Engine;

public interface IPointerClickHandler
{
    /// <summary>Press and release led to its object.</summary>
    void OnPointerClick(PointerEvent data);
}
