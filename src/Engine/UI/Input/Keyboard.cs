namespace MonsterFive.Engine;

/// <summary>Keys of this frame. Escape is the way back.</summary>
public static class Keyboard
{
    private static DeviceInput _device = new();
    private static bool _isTyping;

    internal static bool WasAnyPressed { get; private set; }

    /// <summary>In this frame. While a text is being typed, all but the function keys and the way back belong to that.</summary>
    public static bool WasPressed(Key key)
    {
        var isForText = key is not Key.Escape and (< Key.F1 or > Key.F12);
        if (_isTyping && isForText)
            return false;
        foreach (var press in _device.Pressed)
        {
            if (press.Key == key && !press.IsRepeat)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Whether an object may act on keys. They belong to what lies on top: an alert, a loading screen or another window keeps them from
    /// all that it covers.
    /// </summary>
    public static bool Reaches(UIObject item) => !HitTest.IsCovered(item);

    public static bool IsHeld(Key key) => _device.Held.Contains(key);

    internal static void Step(DeviceInput device, bool isTyping)
    {
        _device = device;
        WasAnyPressed = device.Pressed.Exists(static press => !press.IsRepeat);
        _isTyping = isTyping;
    }
}
