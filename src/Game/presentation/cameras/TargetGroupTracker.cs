using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps the members of the cameras' target group as large as the monsters at which they stand.</summary>
public class TargetGroupTracker : Component
{
    private const float MinSquaredSize = 0.001f;

    /// <summary>From half the diagonal of a monster's bounds to its radius.</summary>
    public float factor = 0.5f;

    /// <summary>Units a second.</summary>
    public float radiusLerpSpeed = 2;
    public float maxRadius = 99999;
    public float minRadius = 1;

    private List<TargetMember> _members = [];
    private float[] _targetRadii = [];

    /// <summary>Looks again which view each pivot frames, and how large it is.</summary>
    public void UpdateBounds()
    {
        for (var i = 0; i < _targetRadii.Length; i++)
        {
            var target = _members[i].Target;
            if (target.Get<CameraPivot>() is not { } pivot || target.Parent is not { } slot)
                continue;
            if (FindShownView(slot) is { } view)
            {
                pivot.monster = view;
                _targetRadii[i] = view.GetBounds().Length() * factor / 2;
            }
            pivot.UpdatePosition();
        }
    }

    protected override void OnWake()
    {
        _members = Object.Get<TargetGroup>()!.Members;
        _targetRadii = new float[_members.Count];
    }

    protected override void OnStep()
    {
        var reach = radiusLerpSpeed * Clock.FrameTime;
        for (var i = 0; i < _targetRadii.Length; i++)
        {
            var wanted = Math.Clamp(_targetRadii[i], minRadius, maxRadius);
            _members[i].Radius += Math.Clamp(wanted - _members[i].Radius, -reach, reach);
        }
    }

    private static MonsterView2D_AutoRotation? FindShownView(SceneObject slot)
    {
        for (var i = 0; i < slot.Children.Count; i++)
        {
            var view = slot.Children[i].Get<MonsterView2D_AutoRotation>();
            if (view is { IsHidden: false, Object.Active: true } && view.GetBounds().LengthSquared() > MinSquaredSize)
                return view;
        }
        return null;
    }
}
