using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Holds its object at a depth, and gives it depth 0 when it is removed.</summary>
public sealed class UISetZ : UIComponent
{
    public float z;

    protected override void OnLateStep()
    {
        if (Object.Position.Z != z)
            Object.LocalPosition = Object.LocalPosition with { Z = z };
    }

    protected override void OnDestroy() => Object.LocalPosition = Object.LocalPosition with { Z = 0 };
}
