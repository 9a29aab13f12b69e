namespace MonsterFive.Engine;

/// <summary>The input step of the frame.</summary>
public static class UserInput
{
    /// <summary>What the game reads its input from: the window, or a simulated player.</summary>
    public static DeviceInput Device { get; set; } = Window.Input;

    private static bool _hadActed;

    /// <summary>
    /// The player has pressed a key or let go of the button in this frame or the one before: whatever opens now does so for them.
    /// </summary>
    public static bool HasActed => _hadActed || IsActing;

    private static bool IsActing => Pointer.WasReleased || Keyboard.WasAnyPressed;

    internal static void Step()
    {
        _hadActed = IsActing;
        Pointer.Step(Device);
        var typed = InputField.UpdateFocus();
        Keyboard.Step(Device, typed != null);
        if (typed != null)
            InputField.TakeKeys(Device);
    }
}
