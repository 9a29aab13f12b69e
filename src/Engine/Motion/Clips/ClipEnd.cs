namespace MonsterFive.Engine;

/// <summary>What a clip does when its time is up.</summary>
public enum ClipEnd
{
    /// <summary>Ends. What it moved stays as it is at the end.</summary>
    Stop,

    /// <summary>Starts over.</summary>
    Loop,

    /// <summary>Goes on playing its last frame.</summary>
    Hold,
}
