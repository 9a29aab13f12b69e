namespace MonsterFive.Engine;

public enum ControlState
{
    Normal,
    Hovered,
    Pressed,

    /// <summary>Switched off.</summary>
    Off,
}
