using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The light and the particles that chests, eggs and growing monsters share. Each starts when its object becomes active.</summary>
internal static class RewardEffects
{
    /// <summary>Of the <see cref="Sunburst"/> that fills the screen.</summary>
    public const float LightReach = 1250;

    private static readonly Clip FlashClip = new("Flash", 0.6) { Parts = [new() { Alpha = [(0, 0.95), (0.6, 0, Ease.OutCubic)] }] };

    private static readonly Clip RingClip = new("Ring", 0.6)
    {
        Parts = [new() { Scale = [(0, 0.3), (0.6, 3.2, Ease.OutCubic)], Alpha = [(0, 1), (0.6, 0, Ease.OutQuad)] }],
    };

    /// <summary>The star of twinkles and bursts.</summary>
    public static Texture? Spark => Assets.Get<Sprite>("Art/Effects/spark")?.Texture;

    /// <summary>Sunburst, halo and twinkles around a point, named "Light". They fade together.</summary>
    public static UIObject BuildLight(Place place) => new("Light", place)
    {
        Components = [new GroupFader()],
        Children = [Sunburst.Build(LightReach), BuildGlow(), BuildTwinkles()],
    };

    /// <summary>A halo behind what is about to open.</summary>
    public static UIObject BuildGlow()
    {
        var glow = Widgets.Picture("Art/Effects/glow", Place.Centre(0, -30, 900, 900), out var image);
        image.Color = Color.Hex("FFE9A0B0");
        return glow;
    }

    /// <summary>Stars that twinkle around the middle for as long as they show.</summary>
    public static UIObject BuildTwinkles() => BuildEmitter("Twinkles", new()
    {
        Texture = Spark,
        IsLocal = true,
        Loops = true,
        Rate = 16,
        Lifetime = new(0.9f, 1.6f),
        Cone = 180,
        Start = new(320, 760),
        Speed = new(20, 70),
        Size = new(40, 110),
        SizeOverLife = Curve.Linear((0, 0), (0.35f, 1), (1, 0)),
        ColorOverLife = new((0, Color.White), (1, Theme.Gold)),
    });

    /// <summary>A flash over the whole screen, a ring, and a fountain of the given icons.</summary>
    public static UIObject BuildBurst(params string[] icons) => new("Burst", Place.Centre(0, 0))
    {
        Children =
        [
            .. icons.Select(BuildFountain),
            Widgets.Picture("Art/Effects/Shapes/ring", Place.Centre(600, 600)).With(new ClipPlayer(RingClip) { PlaysOnActivation = true }),
            new UIObject("Flash", Place.Centre(2 * Screen.Width, 2 * Screen.Height))
            {
                Components = [new Image { Color = Theme.Paper, TakesHits = false }, new ClipPlayer(FlashClip) { PlaysOnActivation = true }],
            },
        ],
    };

    private static UIObject BuildFountain(string icon) => BuildEmitter(icon, new()
    {
        Texture = Widgets.GetIcon(icon)?.Texture,
        IsLocal = true,
        Bursts = [(0, 12), (0.12f, 6)],
        Lifetime = new(1.1f, 1.6f),
        Cone = 60,
        Speed = new(900, 1900),
        Gravity = 2600,
        Size = new(56, 104),
        SizeOverLife = Curve.Linear((0, 0.4f), (0.1f, 1), (0.8f, 1), (1, 0)),
        Angle = new(0, 360),
        Spin = new(-300, 300),
    });

    private static UIObject BuildEmitter(string name, ParticleSystem particles) =>
        new(name, Place.Centre(0, 0)) { Components = [particles] };
}
