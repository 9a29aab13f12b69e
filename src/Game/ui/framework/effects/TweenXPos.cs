using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Moves its object horizontally along a curve from 0 to 1, once each time it is enabled.</summary>
public sealed class TweenXPos : Component
{
    public required Curve xPos;

    /// <summary>Seconds.</summary>
    public float time = 2;
    public bool useLocalPos = true;

    private Vector3 _initialPosition;

    /// <summary>The latest run.</summary>
    public Tween? Tween { get; private set; }

    protected override void OnEnable()
    {
        _initialPosition = useLocalPos ? Object.LocalPosition : Object.Position;
        Tween = Object.Tween(time, share => MoveBy(xPos.Evaluate(share)));
    }

    protected override void OnDisable()
    {
        Tween?.Cancel();
        MoveBy(0);
    }

    private void MoveBy(float x)
    {
        var position = _initialPosition + new Vector3(x, 0, 0);
        if (useLocalPos)
            Object.LocalPosition = position;
        else
            Object.Position = position;
    }
}
