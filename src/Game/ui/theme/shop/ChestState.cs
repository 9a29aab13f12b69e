namespace MonsterFive;

/// <summary>What a chest or egg on the home screen waits for.</summary>
public enum ChestState
{
    Open,

    /// <summary>It opens by itself after a time, or at once for gems.</summary>
    Waiting,

    /// <summary>Another one has to open first.</summary>
    Locked,

    /// <summary>Monsters have to be beaten.</summary>
    Counting,

    /// <summary>The next one comes after a time.</summary>
    Timed,

    /// <summary>Its time can be started.</summary>
    Unlockable,

    /// <summary>It comes later in the game.</summary>
    Unavailable,

    /// <summary>There is none: a dashed outline shows where it will be.</summary>
    Empty,
}
