namespace MonsterFive.Engine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,

    /// <summary>Not interactable.</summary>
    Off,
}
