/*
 * Registers the records of four copying skills. Forgery and GuestSolo share Disguise, which
 * differs only in smoke and attribute; FalseCover and Afterglow fill their records directly. The
 * builders below make the particle objects, and Visuals.Define turns each into a reference that
 * the FX methods place.
 */
using MonsterFive.Engine;
using static MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>What the copying skills show besides the effects of the skill that they copy.</summary>
internal static class CopyEffects
{
    public static void Register()
    {
        SkillFX.Register("Forgery", () => Disguise("Ink", new Color(0.3f, 0.2f, 0.5f, 1), Evil));
        SkillFX.Register("GuestSolo", () => Disguise("Stage", Theme.Paper, Ki));
        SkillFX.Register("FalseCover", () => new InstaSkillFXData
        {
            onSuccessfulSkillExecutedRefs = [FX.AroundCaster(Visuals.Define("Unmasking", BuildUnmasking))],
            successExecutionSfxRef = FXSounds.Shot(Mind),
        });
        SkillFX.Register("Afterglow", () => new InstaSkillFXData
        {
            castEnterRefs = [FX.AtCaster(Visuals.Define("EchoRings", BuildEchoRings)), FX.AtCaster(Visuals.Sparks(Astral))],
            castEnterSfxRef = FXSounds.Shot(Astral),
        });
    }

    /// <summary>A puff of smoke covers the change of shape, there and back.</summary>
    private static InstaSkillFXData Disguise(string name, Color smoke, MonsterDef.Attribute attribute)
    {
        // The builder depends on the smoke colour, so the name must differ for each colour: "Ink"
        // gives the address "FX/Puff_Ink" and "Stage" gives "FX/Puff_Stage". One reference serves
        // both the cast's start and the attack's end.
        var puff = FX.AtCaster(Visuals.Define($"Puff_{name}", () => BuildPuff(smoke)));
        return new()
        {
            castEnterRefs = [puff, FX.AtCaster(Visuals.Sparks(attribute))],
            castEnterSfxRef = FXSounds.Shot(attribute),
            attackExitRefs = [puff],
        };
    }

    private static SceneObject BuildPuff(Color color) => ParticleVisual.Build([],
    [
        Layers.Of(new()
        {
            Texture = Layers.Shape("dust"), Color = color, Bursts = [(0, 12)], Duration = 0.1f, Cone = 180, Start = 0.5f,
            Speed = (3, 5), Drag = 5, Lifetime = (0.3, 0.5), Size = (0.9, 1.4), SizeOverLife = Layers.Pop, Angle = (-30, 30),
        }),
    ]);

    private static SceneObject BuildUnmasking() => ParticleVisual.Build([],
        [Layers.Stamp(Layers.Picture("Signs/mask"), Color.White, size: 1.9f, lifetime: 0.8f, Layers.Pop, angle: (-14, 14), height: 3)]);

    /// <summary>
    /// The rings start 0.14 apart and live 0.5, so they overlap: the third starts at 0.28, while
    /// the first still shows, and ends at 0.78.
    /// </summary>
    private static SceneObject BuildEchoRings()
    {
        return ParticleVisual.Build([BuildRing(0), BuildRing(0.14f), BuildRing(0.28f)], []);

        static SceneObject BuildRing(float delay) =>
            Layers.Stamp(Layers.Shape("ring"), Color.White, size: 4.4f, lifetime: 0.5f, Layers.Grow, delay: delay);
    }
}
