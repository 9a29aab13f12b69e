using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>While it is enabled, raises and scales its object along curves from 0 to 1, which add to its rest pose.</summary>
public sealed class TweenTransformWithCurves : Component
{
    /// <summary>Seconds of one run.</summary>
    public float time = 2;

    /// <summary>−1 for an endless loop.</summary>
    public int loopCount = -1;
    public Curve? yPos;
    public Curve? xScale;
    public Curve? yScale;
    public Curve? zScale;

    private Vector3 _initialPosition;
    private Vector3 _initialScale;
    private Tween _tween;

    protected override void OnEnable()
    {
        _initialPosition = Object.LocalPosition;
        _initialScale = Object.LocalScale;
        _tween = Object.Tween(time, Pose).Repeat(loopCount);
    }

    protected override void OnDisable()
    {
        _tween.Cancel();
        Object.LocalPosition = _initialPosition;
        Object.LocalScale = _initialScale;
    }

    private void Pose(float share)
    {
        Object.LocalPosition = _initialPosition + new Vector3(0, At(yPos), 0);
        Object.LocalScale = _initialScale + new Vector3(At(xScale), At(yScale), At(zScale));

        float At(Curve? curve) => curve?.Evaluate(share) ?? 0;
    }
}
