using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The point that a team's camera follows: the middle of its monster, when that stands at home.</summary>
public class CameraPivot : Component
{
    public IMonsterView? monster;
    public float minY = 0.5f;

    private Vector3 _framingPoint;

    public void UpdatePosition()
    {
        if (monster?.GetOriginTransform() is not { } home)
        {
            _framingPoint = Object.Position;
            return;
        }
        _framingPoint = home.Position + monster.GetCenterAtOrigin();
        _framingPoint.Y = Math.Max(_framingPoint.Y, minY);
    }

    protected override void OnWake() => _framingPoint = Object.Position;

    protected override void OnStep()
    {
        if (monster != null)
            Object.Position = _framingPoint;
        else
            Object.LocalPosition = Vector3.Zero;
    }
}
