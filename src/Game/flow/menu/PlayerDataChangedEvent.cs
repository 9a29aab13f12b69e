using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One change of the player's values, for the home screen to animate.</summary>
public class PlayerDataChangedEvent
{
    public enum DataType
    {
        GOLD,
        GEMS,
        RAINBOW_STONES,
        DAILY_KO,
        ARENA_LEVEL,
    }

    public DataType type;
    public int prevValue;
    public int changedAmount;

    /// <summary>The element from which the animation starts.</summary>
    public SceneObject? originator;

    public bool fromBattle;
}
