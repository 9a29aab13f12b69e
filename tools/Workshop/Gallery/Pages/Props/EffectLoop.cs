using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>Repeats an effect at its place.</summary>
/// <param name="lifetime">Seconds until it is removed and starts over.</param>
internal sealed class EffectLoop(string effect, float lifetime) : Component
{
    private SceneObject? _shown;
    private float _age;

    protected override void OnStep()
    {
        _age += Clock.FrameTime;
        if (_shown == null || _age > lifetime)
        {
            _shown?.Destroy();
            _shown = Assets.Get<Template>(effect)!.Instantiate(Object);
            _age = 0;
        }
    }
}
