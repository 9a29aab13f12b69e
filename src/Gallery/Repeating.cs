using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Gallery;

/// <summary>Shows an effect at its place again and again.</summary>
/// <param name="lifetime">Seconds until it is taken away and begins anew.</param>
/// <param name="speed">Units a second that it flies forward.</param>
internal sealed class Repeating(string effect, float lifetime, float speed = 0) : Component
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
        _shown.LocalPosition += Vector3.UnitZ * (speed * Clock.FrameTime);
    }
}
