namespace MonsterFive.Engine;

/// <summary>The input step of the frame.</summary>
public static class UserInput
{
    /// <summary>What the game reads its input from: the window, or a simulated player.</summary>
    public static DeviceInput Device { get; set; } = Window.Input;

    internal static void Step()
    {
        Pointer.Step(Device);
        var typed = InputField.UpdateFocus();
        Keyboard.Step(Device, typed != null);
        if (typed != null)
            InputField.TakeKeys(Device);
    }
}
