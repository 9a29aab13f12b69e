namespace MonsterFive.Engine;

/// <summary>The input step of the frame.</summary>
public static class UserInput
{
    /// <summary>Where it comes from: the window, or whoever plays in the player's place.</summary>
    public static DeviceInput Device { get; set; } = Window.Input;

    internal static void Step()
    {
        Pointer.Step(Device);
        var typed = InputField.UpdateFocus();
        Keyboard.Step(Device, typed != null);
        InputField.TakeKeys(Device);
    }
}
