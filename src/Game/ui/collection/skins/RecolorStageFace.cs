using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The stage of a recolouring: paint gathers around the monster, and bursts when the new colours are there.</summary>
public sealed partial class RecolorStageFace : UIComponent
{
    /// <summary>Scales of the rainbow: hidden behind the disc, and just before the reveal.</summary>
    private const float Hidden = 0.72f;
    private const float Charged = 0.92f;

    private readonly List<ParticleSystem> _swirls = [];
    private readonly List<ParticleSystem> _bursts = [];

    private UIObject _monster;
    private UIObject _light;
    private UIObject _rainbow;
    private UIObject _flash;
    private RichText _title;

    /// <param name="seconds">The time in which the rainbow grows. The paint flows until <see cref="Reveal"/> or <see cref="Fail"/>.</param>
    public void Swirl(float seconds)
    {
        Stop();
        _title.Text = "";
        _light.FadeTo(0, 0.3f);
        _swirls.ForEach(swirl => swirl.Restart());
        ScaleRainbow(Hidden, Charged, seconds, Ease.InOutSine);
    }

    public void Reveal(string title)
    {
        End(title);
        _light.Get<GroupFader>()!.Alpha = 1;
        _bursts.ForEach(burst => burst.Restart());
        ScaleRainbow(Hidden, 1, 0.5f, Ease.OutBack);
        _monster.Tween(0.5f, share => _monster.LocalScale = Vector3.One * (0.75f + 0.25f * share), Ease.OutBack);
        _flash.Tween(0.45f, share => _flash.Get<GroupFader>()!.Alpha = 1 - share, Ease.OutQuad);
    }

    public void Fail(string title)
    {
        End(title);
        ScaleRainbow(Charged, Hidden, 0.4f, Ease.InQuad);
    }

    public void Stop()
    {
        foreach (var particles in _swirls.Concat(_bursts))
        {
            particles.Stop();
            particles.Clear();
        }
    }

    private void End(string title)
    {
        _swirls.ForEach(swirl => swirl.Stop());
        _title.Text = title;
        _title.Object.Tween(0.3f, share => _title.Object.LocalScale = Vector3.One * share, Ease.OutBack);
    }

    private void ScaleRainbow(float from, float to, float seconds, Ease ease) =>
        _rainbow.Tween(seconds, share => _rainbow.LocalScale = new(float.Lerp(from, to, share)), ease, nameof(ScaleRainbow));
}
