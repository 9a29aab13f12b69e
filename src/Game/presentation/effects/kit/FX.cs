using MonsterFive.Engine;
using static MonsterFive.SpawnSimplePrefabFX;

namespace MonsterFive;

/// <summary>
/// The effects for the lists of a record: they place <see cref="Visuals"/> or change the caster's look. Each method registers a
/// template and returns its reference. For a buff, the caster is its bearer.
/// </summary>
public static class FX
{
    /// <summary>Seconds that these effects last in an "Enter", "Exit" or "Step" list. Particles settle after that.</summary>
    private const float BriefTime = 0.4f;

    /// <summary>At the caster's feet, and going along with it.</summary>
    public static BaseFXReference AroundCaster(AssetReference visual) =>
        Show(nameof(AroundCaster), visual, () => new() { attachToMonsterTransform = true, setOriginAtMonsterSpriteOrigin = true });

    /// <summary>On the floor below the caster, and going along with it.</summary>
    public static BaseFXReference UnderCaster(AssetReference visual) => Show(nameof(UnderCaster), visual, () => new()
    {
        attachToMonsterTransform = true, setOriginAtMonsterSpriteOrigin = true, snapToGround = true,
    });

    /// <summary>Where the caster's middle is now.</summary>
    public static BaseFXReference AtCaster(AssetReference visual) => Show(nameof(AtCaster), visual, () => new());

    /// <summary>Where the opponent's middle is now.</summary>
    public static BaseFXReference AtTarget(AssetReference visual) =>
        Show(nameof(AtTarget), visual, () => new() { anchor = AnchorType.TARGET });

    /// <summary>On the floor where the opponent is now.</summary>
    public static BaseFXReference UnderTarget(AssetReference visual) =>
        Show(nameof(UnderTarget), visual, () => new() { anchor = AnchorType.TARGET, snapToGround = true });

    /// <summary>In the middle of the arena, or where the buff's <see cref="FX_CustomData"/> says.</summary>
    public static BaseFXReference OnField(AssetReference visual) =>
        Show(nameof(OnField), visual, () => new() { anchor = AnchorType.FIELD });

    /// <summary>From the caster to the opponent, for a visual with a <see cref="BeamBody"/>.</summary>
    public static BaseFXReference Between(AssetReference visual) =>
        Show(nameof(Between), visual, () => new() { setOriginAtMonsterEntityOrigin = true });

    public static BaseFXReference Tint(Color color) =>
        Define("Tint_" + color.ToHex(), () => new ColorChangeFX { color = color, duration = BriefTime });

    public static BaseFXReference Outline(Color color) =>
        Define("Outline_" + color.ToHex(), () => new SetOutlineFX { Outline_Color = color, Outline_Width = 0.025f, duration = BriefTime });

    public static BaseFXReference Freeze() => Define("Freeze", () => new FreezeAnimationFX { duration = BriefTime });

    public static BaseFXReference Sleep() => Define("SleepPosture", () => new SleepFX { duration = BriefTime });

    /// <summary>The caster makes a gesture of <see cref="MonsterMotion"/> when the effect ends.</summary>
    public static BaseFXReference Gesture(string name) =>
        Define("Gesture_" + name, () => new PlayAnimationFX { onEndAnimation = name, duration = BriefTime });

    /// <summary>The opponent makes a gesture at once.</summary>
    public static BaseFXReference TargetGesture(string name) => Define("TargetGesture_" + name, () => new PlayAnimationFX
    {
        onStartAnimation = name, animationTarget = PlayAnimationFX.AnimationTarget.ENEMY, duration = BriefTime,
    });

    /// <summary>Doubles of the caster, for as long as it is too fast for the eye.</summary>
    public static BaseFXReference Doubles() => Define("Doubles", () => new DoublesFX { duration = BriefTime, BoundToMonsterTimeScale = true });

    /// <summary>Makes the skill buttons of the bearer's player wander, and scribbles over the field.</summary>
    public static BaseFXReference Confusion()
    {
        var panel = new Template(() => new UIObject("ConfusionPanel") { Components = [new HitArea()], Children = [BuildScribble()] });
        var confusion = Visuals.Define("Confusion", () =>
        {
            // It is large: to read it only when it shows would hold up the fight.
            Layers.Picture("scribble")?.Preload().Forget();
            return new() { Components = [new ConfusionFX { panelPrefab = panel }] };
        });
        return Show("ForBearer", confusion, () => new() { visibility = VisibilityType.ONLY_TARGET });
    }

    /// <summary>Registers an effect of one's own making. In an "Enter", "Exit" or "Step" list it needs a duration.</summary>
    /// <param name="name">Must be unique, so it includes whatever the effect depends on. No dot.</param>
    public static BaseFXReference Define(string name, Func<BaseFX> create) =>
        new(Visuals.Define(name, () => new(name) { Components = [create()] }).Address);

    /// <summary>Lies below the bars and the damage numbers.</summary>
    private static UIObject BuildScribble() => new("Scribble", Place.Fill)
    {
        Components =
        [
            new Canvas { Order = -1, TakesHits = false },
            new GroupFader(),
            new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true },
            new RawImage { Texture = Layers.Picture("scribble"), Color = Color.White.WithAlpha(0.3f) },
            new ConfusionImageFX { time_ = 6 },
        ],
    };

    private static BaseFXReference Show(string place, AssetReference visual, Func<LingeringPrefabFX> create)
    {
        return Define($"{place}/{visual.Address}", Build);

        BaseFX Build()
        {
            var effect = create();
            effect.prefabRef = visual;
            effect.duration = BriefTime;
            effect.BoundToMonsterTimeScale = true;
            return effect;
        }
    }
}
