using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>While its object is active, the <see cref="RawImage"/> on it stretches and its <see cref="HueEffect"/> turns.</summary>
public sealed class ConfusionImageFX : UIComponent
{
    private const float FadeTime = 0.2f;

    /// <summary>Seconds for one cycle.</summary>
    public float time_ = 2;
    public Curve hueCurve = Curve.Linear((0, 0), (1, 1));

    /// <summary>The share of the picture's width that is cut off.</summary>
    public Curve yScale = new(new(0, 0), new(0.25f, 0.12f), new(0.5f, 0), new(1, 0));

    /// <summary>The share of the picture's height that is cut off.</summary>
    public Curve xScale = new(new(0, 0), new(0.5f, 0), new(0.75f, 0.12f), new(1, 0));

    /// <summary>-1 for an endless loop.</summary>
    public int loopCount = -1;

    private RawImage _rawImage;
    private HueEffect _effect;
    private Rect _initialUvRect;
    private Tween? _tween;

    /// <summary>Moves its object below another one, where it fades and ends.</summary>
    public void FadeAway(SceneObject parent)
    {
        Object.SetParent(parent, keepPlace: false);
        Object.FadeTo(0, FadeTime).Then(Object.Destroy);
    }

    protected override void OnWake()
    {
        _rawImage = Object.Get<RawImage>()!;
        _effect = Object.GetOrAdd<HueEffect>();
    }

    protected override void OnEnable()
    {
        _initialUvRect = _rawImage.UvRect;
        _tween = Object.Tween(time_, Show, Ease.Linear).Repeat(loopCount);
    }

    protected override void OnDisable()
    {
        _tween?.Cancel();
        _rawImage.UvRect = _initialUvRect;
    }

    private void Show(float share)
    {
        var cut = new Vector2(yScale.Evaluate(share), xScale.Evaluate(share)) / 2;
        _rawImage.UvRect = Rect.FromCorners(cut, Vector2.One - cut);
        _effect.Hue = hueCurve.Evaluate(share);
    }
}
