using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps a pooled object that was handed out hidden from being handed out again before its taker has shown it.</summary>
internal sealed class PoolReservation : Component
{
    public bool IsHeld { get; set; }

    protected override void OnEnable() => IsHeld = false;
}
