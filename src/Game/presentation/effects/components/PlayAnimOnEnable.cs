using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays the object's default clip from its beginning each time the object is shown.</summary>
public class PlayAnimOnEnable : Component
{
    private ClipPlayer? _anim;

    protected override void OnWake() => _anim = Object.Get<ClipPlayer>();

    protected override void OnEnable() => _anim?.Play();
}
