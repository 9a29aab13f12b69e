namespace MonsterFive.Engine;

/// <summary>What a clip does when its time is up.</summary>
public enum ClipEnd
{
    /// <summary>Ends. What it moved stays as the last moment left it.</summary>
    Stop,

    /// <summary>Begins anew.</summary>
    Loop,

    /// <summary>Goes on playing its last moment.</summary>
    Hold,
}
