using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A component on which, or below which, a <see cref="UIDragAndDrop"/> can be dropped.</summary>
public interface IReceiveDrop
{
    void OnReceiveDrop(SceneObject dragged);
}
