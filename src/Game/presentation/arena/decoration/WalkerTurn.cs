using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Turns a walker's drawing, like a piece of paper, to the side where its object walks as its parent's +z sees it.</summary>
public class WalkerTurn(Material drawing) : Component
{
    private const float SideTurns = 5;

    /// <summary>As a share of its width. Any narrower it would look like a line.</summary>
    private const float Narrowest = 0.5f;

    /// <summary>1 to the left, -1 to the right.</summary>
    private float _wanted;
    private float _turn;

    protected override void OnStep()
    {
        var way = Vector3.Transform(Vector3.UnitZ, Object.LocalRotation).X;
        if (MathF.Abs(way) > 0.3f)
            _wanted = -MathF.Sign(way);
        _turn = Math.Clamp(_turn + _wanted * SideTurns * Clock.FrameTime, -1, 1);
        if (MathF.Abs(_turn) < Narrowest)
            _turn = _wanted * Narrowest;
        drawing.Set("_Turn", _turn);
    }
}
