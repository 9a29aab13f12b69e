/*
 * Builds six particle effects in code and offers each to Assets once per attribute. Register pairs
 * the entries of Builders with the attribute values and hands over a factory for each pair, under
 * the address that GetAddress forms. When a factory runs, it looks up the AttributeLook and calls
 * the builder, which sets up its layers through Layer and Get and joins them under one root with
 * Build. The builders share the gradients and curves below, so a change to one of those shows in
 * each layer that names it.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The effects that consist of particles alone, each in the look of an attribute. Those of a monster begin at its feet, the
/// others in the middle of what flies or is hit.
/// </summary>
public static class EffectTemplates
{
    /// <summary>
    /// The keys become part of the addresses, so renaming one changes what callers must ask for.
    /// The values are method references that run later, which is why they can stand above the
    /// gradients and curves: static fields are filled from top to bottom, and a builder called
    /// right here would still find those null. The layers of CastGlow and the auras loop, as do
    /// most of Ball's, so they need to be stopped from outside. Burst and HealBurst don't loop;
    /// their last particles are gone after about 0.9 and 1.5 seconds (0.6 of emission plus a
    /// lifetime of 0.9).
    /// </summary>
    private static readonly Dictionary<string, Func<AttributeLook, SceneObject>> Builders = new()
    {
        ["CastGlow"] = BuildCastGlow,
        ["Ball"] = BuildBall,
        ["Burst"] = BuildBurst,
        ["HealBurst"] = BuildHealBurst,
        ["AuraUp"] = BuildAuraUp,
        ["AuraDown"] = BuildAuraDown,
    };

    /// <summary>
    /// For layers that play once and should be there at full strength at once. The flash of Burst
    /// lives 0.4 seconds, so it starts to fade after 0.2.
    /// </summary>
    private static readonly Gradient FadeOut = new((0, Color.White), (0.5, Color.White), (1, Color.White.WithAlpha(0)));
    /// <summary>
    /// Starts from nothing as well, so particles that keep appearing in a loop don't pop into view.
    /// The stops differ only in alpha and leave the hue to the layer's Color. With a lifetime of 1,
    /// as in the glow of HealBurst, it is fully there from 0.25 to 0.6 seconds.
    /// </summary>
    private static readonly Gradient FadeInAndOut = new((0, Color.White.WithAlpha(0)), (0.25, Color.White), (0.6, Color.White), (1, Color.White.WithAlpha(0)));
    /// <summary>
    /// Loses little at first and most of it late: a particle of size 1.6 still has 1.36 after 40 %
    /// of its life, then dwindles to 0, so it needs no fade of its own.
    /// </summary>
    private static readonly Curve Shrink = Curve.Linear((0, 1), (0.4f, 0.85f), (1, 0));
    /// <summary>
    /// For rings that spread: the one in Burst, of size 4.2, opens from 0.84 to its full size. It
    /// doesn't end at 0, so its layers add a gradient that fades them out. Rings that close in use
    /// a falling curve of their own instead.
    /// </summary>
    private static readonly Curve Grow = new(new(0, 0.2f, 0, 3), new(1, 1));

    /// <summary>Grows beyond its size at once, settles and goes.</summary>
    private static readonly Curve Pop = Curve.Linear((0, 0.3f), (0.2f, 1.15f), (0.35f, 1), (0.7f, 0.95f), (1, 0));

    /// <summary>
    /// Has to run before an effect is requested by its address. A new effect needs only a builder
    /// and an entry in Builders to be covered here for the whole range of attributes.
    /// </summary>
    public static void Register()
    {
        foreach (var (name, build) in Builders)
        {
            // Each pass has its own build and attribute, so each lambda keeps the pair it was made
            // with. The look is fetched inside the lambda by the attribute's number; an enum
            // member without an entry at that index in AttributeLook therefore throws when its
            // factory runs, not while registering.
            foreach (var attribute in Enum.GetValues<MonsterDef.Attribute>())
                Assets.RegisterTemplate(GetAddress(name, attribute), () => build(AttributeLook.Of(attribute)));
        }
    }

    /// <summary>
    /// Register and callers must both use this, or their addresses drift apart. The enum member is
    /// written by its name, so "Ball" gives "FX/Ball_" followed by that name. Nothing is checked:
    /// an unknown effect name yields an address that Register has not filled.
    /// </summary>
    public static string GetAddress(string name, MonsterDef.Attribute attribute) => $"FX/{name}_{attribute}";

    /// <summary>Power gathers: sparks are drawn to the monster, and rings close in on its feet.</summary>
    private static SceneObject BuildCastGlow(AttributeLook look) => Build("CastGlow",
        Layer(Arena.MonsterCentre, new()
        {
            Texture = Get("glow"), Color = look.Color, Order = -1, IsLocal = true, Loops = true,
            Rate = 5, Lifetime = 0.8f, Size = (4.6, 5.4), SizeOverLife = Curve.Linear((0, 0.8f), (1, 1)), ColorOverLife = FadeInAndOut,
        }),
        Layer(0, new()
        {
            Texture = Get("ring"), Color = look.Color, Order = -1, IsFlat = true, IsLocal = true, Loops = true,
            Bursts = [(0, 1)], Duration = 0.4f, Lifetime = 0.8f, Size = 4.5f, SizeOverLife = Curve.Linear((0, 1), (1, 0.3f)), ColorOverLife = FadeInAndOut,
        }),
        Layer(Arena.MonsterCentre, new()
        {
            Texture = Get("streak"), Color = look.Color, Order = 1, IsLocal = true, Loops = true,
            Rate = 30, Lifetime = 0.5f, Start = (2, 2.8), Speed = (-4.6, -3.8), Cone = 180, Size = (0.5, 0.8), Stretch = 1.4f, ColorOverLife = FadeInAndOut,
        }),
        Layer(Arena.MonsterCentre, new()
        {
            Texture = Get(look.Picture), Color = look.Light, Order = 2, IsLocal = true, Loops = true,
            Rate = 7, Lifetime = 0.6f, Start = (1.9, 2.3), Speed = (-3.2, -2.4), Cone = 180, Size = (0.35, 0.55), SizeOverLife = Pop, Spin = (-200, 200),
        }),
        Layer(0.2f, new()
        {
            Texture = Get("spark"), Order = 3, Loops = true,
            Rate = 12, Lifetime = (0.5, 0.9), Radius = 1.3f, Speed = (0.8, 2.4), Size = (0.25, 0.5), SizeOverLife = Pop, Spin = (-90, 90),
        }));

    /// <summary>A shot, flying forward. What has a tail drags it behind; everything else spins.</summary>
    private static SceneObject BuildBall(AttributeLook look) => Build("Ball",
        new SceneObject("Trail")
        {
            Components = [new Trail { Color = look.Color, Width = 1, Lifetime = 0.3f, ColorOverLength = new((0, Color.White), (1, Color.White.WithAlpha(0))) }],
        },
        Layer(0, new()
        {
            Texture = Get("glow"), Color = look.Color, IsLocal = true, Bursts = [(0, 1)], Lifetime = 999, Size = 3,
        }),
        Layer(0, new()
        {
            Texture = Get("glow"), Color = look.Color, Order = 1, Loops = true,
            Rate = 90, Lifetime = (0.3, 0.45), Radius = 0.15f, Size = (1.1, 1.6), SizeOverLife = Shrink,
        }),
        Layer(0, new()
        {
            Texture = Get(look.Picture), Color = look.Light, Order = 2, Loops = true,
            Rate = 16, Lifetime = (0.35, 0.6), Speed = (0.6, 1.8), Cone = 180, Gravity = 3, Size = (0.25, 0.45), SizeOverLife = Shrink, Angle = (0, 360), Spin = (-300, 300),
        }),
        Layer(0, new()
        {
            Texture = Get("spark"), Order = 3, Loops = true,
            Rate = 34, Lifetime = (0.3, 0.6), Speed = (0.4, 1.6), Cone = 180, Gravity = 2, Size = (0.25, 0.5), SizeOverLife = Shrink, Spin = (-180, 180),
        }),
        Layer(0, new()
        {
            Texture = Get(look.Picture), Color = look.Light, Order = 4, IsLocal = true, Bursts = [(0, 1)], Lifetime = 999, Size = 1.3f,
            Direction = Vector3.UnitZ, Speed = 0.001f, Stretch = 1, Angle = 90, Spin = look.HasTail ? 0 : 420,
        }));

    /// <summary>Something hits: a flash in a ring of light, and splinters to all sides. It shows in front of what is hit.</summary>
    private static SceneObject BuildBurst(AttributeLook look) => Build("Burst", lead: 2,
        Layer(0, new()
        {
            Texture = Get("glow"), Color = look.Color, Order = 1, Bursts = [(0, 1)], Lifetime = 0.4f, Size = 6, ColorOverLife = FadeOut,
        }),
        Layer(0, new()
        {
            Texture = Get("ring"), Color = look.Light, Order = 2, Bursts = [(0, 1)], Lifetime = 0.35f, Size = 4.2f, SizeOverLife = Grow, ColorOverLife = FadeOut,
        }),
        Layer(0, new()
        {
            Texture = Get("streak"), Color = look.Light, Order = 3, Bursts = [(0, 26)], Lifetime = (0.25, 0.5), Start = 0.7f,
            Speed = (5, 11), Drag = 5, Cone = 180, Size = (0.6, 1), Stretch = 1.4f, SizeOverLife = Shrink,
        }),
        Layer(0, new()
        {
            Texture = Get("glow"), Order = 4, IsAdditive = true, Bursts = [(0, 1)], Lifetime = 0.28f, Size = 3.6f, SizeOverLife = Pop, ColorOverLife = FadeOut,
        }),
        Layer(0, new()
        {
            Texture = Get("spark"), Order = 5, Bursts = [(0, 2)], Lifetime = 0.28f, Size = (2.6, 3.4), SizeOverLife = Pop, Angle = (0, 90), Spin = 120,
        }),
        Layer(0, new()
        {
            Texture = Get(look.Picture), Color = look.Light, Order = 6, Bursts = [(0, 9)], Lifetime = (0.5, 0.9), Start = 0.5f,
            Speed = (3, 6.5), Drag = 1.5f, Gravity = 12, Cone = 180, Size = (0.35, 0.65), SizeOverLife = Shrink, Angle = (0, 360), Spin = (-400, 400),
        }));

    /// <summary>Health comes back: hearts rise in a warm light.</summary>
    private static SceneObject BuildHealBurst(AttributeLook look) => Build("HealBurst",
        Layer(Arena.MonsterCentre, new()
        {
            Texture = Get("glow"), Color = look.Color.WithAlpha(0.8f), Order = -1, Bursts = [(0, 1)], Lifetime = 1, Size = 5, ColorOverLife = FadeInAndOut,
        }),
        Layer(0, new()
        {
            Texture = Get("ring"), Color = look.Color, Order = -1, IsFlat = true, Bursts = [(0, 1), (0.18f, 1)], Lifetime = 0.7f, Size = 5, SizeOverLife = Grow, ColorOverLife = FadeOut,
        }),
        Layer(0.3f, new()
        {
            Texture = Get("spark"), Order = 1, Rate = 34, Duration = 0.6f, Lifetime = (0.5, 0.9), Radius = 1.2f, Speed = (1.6, 3.4), Drag = 0.8f,
            Size = (0.2, 0.45), SizeOverLife = Pop, Spin = (-90, 90),
        }),
        Layer(0.2f, new()
        {
            Texture = Get("heart"), Color = look.Light, Order = 2, Bursts = [(0, 4), (0.12f, 3), (0.26f, 3)], Lifetime = (0.8, 1.2), Radius = 1.3f,
            Speed = (1.8, 3.2), Drag = 0.7f, Size = (0.4, 0.75), SizeOverLife = Pop, Angle = (-15, 15), Spin = (-25, 25),
        }));

    /// <summary>Strength: light streams upwards around the monster.</summary>
    private static SceneObject BuildAuraUp(AttributeLook look) => Build("AuraUp",
        Layer(0, new()
        {
            Texture = Get("ring"), Color = look.Color, Order = -1, IsFlat = true, IsLocal = true, Loops = true,
            Bursts = [(0, 1)], Duration = 0.6f, Lifetime = 1.2f, Size = 3.6f, SizeOverLife = Grow, ColorOverLife = FadeInAndOut,
        }),
        Layer(0.1f, new()
        {
            Texture = Get("streak"), Color = look.Color, Order = 1, IsLocal = true, Loops = true,
            Rate = 16, Lifetime = (0.6, 0.9), Radius = 1.35f, Speed = (2.2, 4), Size = (0.5, 0.9), Stretch = 1.5f, ColorOverLife = FadeInAndOut,
        }),
        Layer(0.2f, new()
        {
            Texture = Get("spark"), Order = 2, IsLocal = true, Loops = true,
            Rate = 7, Lifetime = (0.6, 1), Radius = 1.3f, Speed = (1, 2.4), Size = (0.2, 0.4), SizeOverLife = Pop,
        }));

    /// <summary>Weakness: drops sink along the monster into a dull pool.</summary>
    private static SceneObject BuildAuraDown(AttributeLook look) => Build("AuraDown",
        Layer(0, new()
        {
            Texture = Get("glow"), Color = look.Color.WithAlpha(0.8f), Order = -1, IsFlat = true, IsLocal = true, Loops = true,
            Rate = 3, Lifetime = 1.2f, Size = 4, ColorOverLife = FadeInAndOut,
        }),
        Layer(0, new()
        {
            Texture = Get("ring"), Color = look.Color, Order = -1, IsFlat = true, IsLocal = true, Loops = true,
            Bursts = [(0, 1)], Duration = 0.6f, Lifetime = 1.2f, Size = 3.6f, SizeOverLife = Curve.Linear((0, 1), (1, 0.25f)), ColorOverLife = FadeInAndOut,
        }),
        Layer(2.7f, new()
        {
            Texture = Get("streak"), Color = look.Color, Order = 1, IsLocal = true, Loops = true, Direction = -Vector3.UnitY,
            Rate = 14, Lifetime = (0.7, 1), Radius = 1.35f, Speed = (1.8, 3), Size = (0.5, 0.9), Stretch = 1.3f, ColorOverLife = FadeInAndOut,
        }));

    /// <summary>
    /// For effects that need no lead over what they surround; Burst alone calls the other overload,
    /// with a lead of 2, to show in front of what it hits.
    /// </summary>
    private static SceneObject Build(string name, params SceneObject[] layers) => Build(name, lead: 0, layers);

    /// <summary>
    /// The lead sits on the root's group and so holds for the whole effect, while Order in the
    /// single layers ranks them among each other. Children need not come from Layer: Ball also
    /// passes an object with a Trail.
    /// </summary>
    private static SceneObject Build(string name, float lead, params SceneObject[] layers) =>
        new(name) { Components = [new SortingGroup { Lead = lead }], Children = layers };

    /// <summary>
    /// The height counts from the effect's root, which is at the feet for effects of a monster;
    /// those that fly or hit pass 0. It must suit speed and lifetime: the streaks of AuraDown start
    /// at 2.7 and sink by at most 3 × 1 units, so the farthest end 0.3 below the root. Without a
    /// texture the object is merely called "Particles".
    /// </summary>
    private static SceneObject Layer(float height, ParticleSystem particles) => new(particles.Texture?.Name ?? "Particles")
    {
        LocalPosition = new(0, height, 0),
        Components = [particles],
    };

    /// <summary>
    /// Takes the bare name, such as "glow" or the Picture of a look, and puts the folder before it.
    /// The result may be null, which Layer accepts. It is looked up again on each build, as nothing
    /// is kept here.
    /// </summary>
    private static Texture? Get(string picture) => Assets.Get<Texture>("Art/Effects/" + picture);
}
