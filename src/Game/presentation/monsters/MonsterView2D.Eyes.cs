using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Eyes: they blink, and stay closed while the monster sleeps or lies knocked out.</summary>
public partial class MonsterView2D
{
    private const float BlinkTime = 0.12f;

    private static readonly FloatRange BlinkInterval = (2.0, 6.0);

    /// <summary>Less than 0 while a blink lasts.</summary>
    private float _timeToBlink = BlinkInterval.Choose();

    private void UpdateEyes()
    {
        // Held still, it does not blink either.
        _timeToBlink -= Clock.FrameTime * animator.Speed;
        if (_timeToBlink < -BlinkTime)
            _timeToBlink = BlinkInterval.Choose();
        var areClosed = _timeToBlink < 0 || MonsterMotion.IsUnconscious(animator);
        var showsEyes = spriteRenderer.Sprite == _mainDrawing.Sprite;
        ClosedEyes.Show(areClosed && showsEyes ? _mainDrawing.ClosedEyes : null, Material);
    }
}
