using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Has its object's sorting group drawn before the far monster, wherever it stands, so that a burst on the near one hides neither.
/// </summary>
public sealed class BehindBothMonsters : Component
{
    /// <summary>Units behind the far monster's home at which the group counts.</summary>
    private const float Margin = 2.5f;

    private SortingGroup _group;

    protected override void OnWake() => _group = Object.Get<SortingGroup>()!;

    protected override void OnCamera()
    {
        if (Camera.Main is not { Object: var camera })
            return;
        var depth = camera.Forward.Z < 0 ? -Object.Position.Z : Object.Position.Z;
        var wayToFarHome = Math.Max(0, MonsterController.HomeDistance - depth);
        _group.Lead = -(wayToFarHome + Margin);
    }
}
