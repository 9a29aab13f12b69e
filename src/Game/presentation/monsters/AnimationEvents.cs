using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Where the clips of all monsters report their named moments. The game's start-up removes all listeners.</summary>
public static class AnimationEvents
{
    /// <summary>The view is the front or the back half of a monster, never their holder. Both halves report.</summary>
    public static GameEvent<IMonsterView?, string> OnAnimationEventProduced { get; } = new();
}
