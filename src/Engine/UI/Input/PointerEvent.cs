using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The data of a pointer event. One object serves a whole gesture, so read it while the handler runs.</summary>
public sealed class PointerEvent
{
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Tells a tap from the click that also ends a drag within one object.</summary>
    public bool IsNearPress => Vector2.Distance(Position, PressPosition) < Pointer.DragDistance;

    /// <summary>The gesture ends without click and drop: the window has lost the focus, or what it began on is no longer shown.</summary>
    public bool IsCancelled { get; set; }

    /// <summary>How far it has moved since the event before.</summary>
    public Vector2 Movement { get; set; }

    /// <summary>Notches of the wheel: x to the right, y up.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>The topmost object at the press.</summary>
    public UIObject? PressedObject { get; set; }

    /// <summary>The topmost object now.</summary>
    public UIObject? HitObject { get; set; }
}
