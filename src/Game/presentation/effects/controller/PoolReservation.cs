using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps a pooled object that was handed out hidden from being handed out again before its taker has shown it.</summary>
internal sealed class PoolReservation : Component
{
    public bool IsHeld { get; set; }

    /// <summary>The object's scale as it was made. Each use begins with it.</summary>
    public Vector3 InitialScale { get; init; }

    protected override void OnEnable() => IsHeld = false;
}
