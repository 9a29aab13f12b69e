using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Keeps the particles of one use of a pooled object out of the next.</summary>
public class AutoCleanParticles : Component
{
    protected override void OnEnable() => Object.Get<ParticleSystem>()?.Clear();

    protected override void OnDisable() => Object.Get<ParticleSystem>()?.Clear();
}
