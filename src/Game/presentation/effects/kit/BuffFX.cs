using MonsterFive.Engine;
using Attribute = MonsterFive.MonsterDef.Attribute;

namespace MonsterFive;

/// <summary>Whole records for the usual kinds of buff. Each is fresh, so a buff may add to its lists.</summary>
public static class BuffFX
{
    private static readonly Color SleepTint = Color.Lerp(Color.White, Color.Hex("7B3FF2"), 0.25f);

    /// <summary>Registers a record under the name that buffs give as <c>fxName</c>.</summary>
    /// <param name="extend">Adds to the record or changes it.</param>
    public static void Register(string fxName, Func<BuffFXData> create, Action<BuffFXData>? extend = null) =>
        Assets.Register($"{BuffFXData.Label}/{fxName}", () =>
        {
            var record = create();
            record.Name = fxName;
            extend?.Invoke(record);
            return record;
        }, BuffFXData.Label);

    /// <summary>A help that arrives with rising arrows and shows as the given effects.</summary>
    public static BuffFXData Good(Attribute attribute, params BaseFXReference[] lasting) =>
        Create(Visuals.Boost(attribute), FXSounds.Buff, lasting);

    /// <summary>A hindrance that arrives with falling arrows and shows as the given effects.</summary>
    public static BuffFXData Bad(Attribute attribute, params BaseFXReference[] lasting) =>
        Create(Visuals.Weaken(attribute), FXSounds.Debuff, lasting);

    public static BuffFXData Up(Attribute attribute) => Good(attribute, FX.AroundCaster(Visuals.AuraUp(attribute)));

    public static BuffFXData Down(Attribute attribute) => Bad(attribute, FX.AroundCaster(Visuals.AuraDown(attribute)));

    /// <summary>Hurts at every step. The steps are silent, as they come by the dozen.</summary>
    public static BuffFXData Burn(Attribute attribute)
    {
        var tint = Color.Lerp(Color.White, AttributeLook.Of(attribute).Light, 0.35f);
        var record = Bad(attribute, FX.Tint(tint), FX.AroundCaster(Visuals.Aura(attribute)));
        record.activeStepRefs = [FX.AtCaster(Visuals.Sparks(attribute))];
        return record;
    }

    /// <summary>Heals at every step.</summary>
    public static BuffFXData Heal(Attribute attribute)
    {
        var record = Good(attribute, FX.AroundCaster(Visuals.Aura(attribute)));
        record.activeStepRefs = [FX.UnderCaster(Visuals.HealBurst(attribute, Power.Light))];
        return record;
    }

    public static BuffFXData Shield(Attribute attribute)
    {
        var record = Good(attribute, FX.Outline(AttributeLook.Of(attribute).Light), FX.AroundCaster(Visuals.Shield(attribute)));
        record.activeExitRefs = [FX.AtCaster(Visuals.Sparks(attribute))];
        return record;
    }

    /// <summary>The bearer turns half transparent, so that the opponent sees a blow would be wasted.</summary>
    public static BuffFXData Dodge(Attribute attribute) =>
        Create(Visuals.GroundRing(attribute, Power.Light), FXSounds.Buff, [FX.Tint(Color.White.WithAlpha(0.5f))]);

    public static BuffFXData Stun(Attribute attribute) => Bad(attribute, FX.AroundCaster(Visuals.Dizzy()), FX.Freeze());

    public static BuffFXData Sleep(Attribute attribute) =>
        Bad(attribute, FX.AroundCaster(Visuals.Sleep()), FX.Sleep(), FX.Tint(SleepTint));

    public static BuffFXData Snare(Attribute attribute) => Bad(attribute, FX.UnderCaster(Visuals.Snare(attribute)));

    /// <summary>A drawing that grows where the server plants it.</summary>
    public static BuffFXData Seed(Attribute attribute, string sign, float growTime)
    {
        var drawing = Visuals.Planted(sign, growTime);
        var plant = FX.Define($"Seed_{sign}", () => new PlantedSeedFX
        {
            prefabRef = drawing,
            anchor = SpawnSimplePrefabFX.AnchorType.FIELD,
        });
        var arrival = FX.OnField(Visuals.GroundRing(attribute, Power.Light));
        return new()
        {
            activeUpdateRefs = [plant],
            onCustomEventProduced = [new() { name = MochiSeedBuff.PlantedFX, baseFXRef = arrival }],
        };
    }

    private static BuffFXData Create(AssetReference arrival, AudioClipReference sound, BaseFXReference[] lasting) => new()
    {
        activeEnterRefs = [FX.UnderCaster(arrival)],
        activeEnterSfxRef = sound,
        activeUpdateRefs = [.. lasting],
        activeRefreshRefs = [FX.UnderCaster(arrival)],
        activeRefreshSfxRef = sound,
        failedExecutionSfxRef = FXSounds.Miss,
    };
}
