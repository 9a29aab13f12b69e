using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Puts its object on its parent's pivot, once after each enabling.</summary>
public sealed class UIKeepCentered : UIComponent
{
    private bool _initialized;

    protected override void OnEnable() => _initialized = false;

    protected override void OnLateStep()
    {
        if (_initialized)
            return;
        _initialized = true;
        Object.LocalPosition = Vector3.Zero;
    }
}
