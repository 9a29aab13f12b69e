using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// The state of pointer and keyboard for one frame. The window fills it; tests fill their own and feed it in the same way.
/// </summary>
public sealed class DeviceInput
{
    /// <summary>In reference pixels from the lower left, also beyond the picture.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>The left mouse button.</summary>
    public bool IsPointerDown { get; set; }

    /// <summary>The window has the desktop's focus. A gesture ends when it loses that.</summary>
    public bool HasFocus { get; set; } = true;

    /// <summary>Notches of the wheel: x to the right, y up.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>In the order in which they were pressed.</summary>
    public List<KeyPress> Pressed { get; } = [];

    /// <summary>Also those let go since the last frame.</summary>
    public HashSet<Key> Held { get; } = [];

    /// <summary>Since the last frame.</summary>
    public HashSet<Key> Released { get; } = [];

    /// <summary>Typed characters as code points, as the keyboard's language makes them.</summary>
    public List<int> Typed { get; } = [];
}
