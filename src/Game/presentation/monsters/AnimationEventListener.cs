using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Passes what the clips on its object call on to <see cref="AnimationEvents"/>.</summary>
public class AnimationEventListener : Component
{
    public void OnAnimationEventProduced(string name) => AnimationEvents.OnAnimationEventProduced.Raise(Object.Get<IMonsterView>(), name);
}
