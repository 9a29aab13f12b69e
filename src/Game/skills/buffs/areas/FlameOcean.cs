/*
 * Keeps the state of a spreading fire: its radius, its lifetime by level, and the burn debuffs it
 * can leave on the opponent. OnCreate looks these up, picks the opponent and sets off the bearer's
 * orbs. After that the radius changes through SetRadius, which sends it to the clients, where
 * ReceiveMessage stores it. Ending the buff also ends the opponent's burn.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A fire that spreads around its bearer and sets off the bearer's orbs.</summary>
public sealed class FlameOcean : FadingBuff
{
    public const string FirstDebuffName = "FlameOceanDebuff_Lv1";

    private static readonly string[] DebuffNames = [FirstDebuffName, "FlameOceanDebuff_Lv2", "FlameOceanDebuff_Lv3"];

    private MonsterController _opponent = null!;
    /// <summary>
    /// Index 0 holds level 1. An entry is null where FindDef finds no row, so users must check.
    /// </summary>
    private BuffDef?[] _burnDebuffs = [];

    /// <summary>How far it has spread. The server sets it, and tells the clients.</summary>
    public float EffectRadius { get; private set; }

    /// <summary>Whoever evades this skill is safe from the fire.</summary>
    public SkillDef? parentSkill { get; private set; }

    public override void OnCreate()
    {
        base.OnCreate();
        _burnDebuffs = Array.ConvertAll(DebuffNames, FindDef);
        parentSkill = GameDataManager.Instance.SkillDefs.GetValueOrDefault(SkillIds.FlameOcean);
        // The first enemy is chosen once and kept, so OnDestroy takes the burn off this same
        // monster.
        _opponent = mOwnerMonster.CurrentBattle!.GetEnemies(mOwnerMonster)![0];
        UpdateParametersForLevel();
        foreach (var orb in mMonster.BuffDebuffs.OfType<BaseOrbBuff>())
        {
            // Orbs are told apart by the name of their row, and other kinds of orb stay as they
            // are.
            if (orb.Def.name is nameof(WaterOrbBuff) or nameof(FireOrbBuff) or nameof(ElectricOrbBuff) or nameof(EvilOrbBuff))
                orb.Explode();
        }
    }

    public override void OnRefresh()
    {
        base.OnRefresh();
        UpdateParametersForLevel();
    }

    public override void OnDestroy() => RemoveDebuffForPreviousLevels();

    public override void ReceiveMessage(PacketReader msg) => EffectRadius = msg.Read<FlameOceanNetMessage>().radius;

    public override void DeserializeCustomData(PacketReader r) => EffectRadius = r.ReadFloat();

    /// <summary>
    /// Must write just what DeserializeCustomData reads, one float.
    /// </summary>
    public override void SerializeCustomData(PacketWriter writer) => writer.WriteFloat(EffectRadius);

    public override void UpdateParametersForLevel() => SetLifetime(Def.GetCustomDataForLevel("lifeTimeInSecs", BuffLevel));

    /// <summary>
    /// Level 2 gives entry 1; level 0 or 4 gives null.
    /// </summary>
    public BuffDef? GetDebuffForLevel(int level) => level >= 1 && level <= _burnDebuffs.Length ? _burnDebuffs[level - 1] : null;

    /// <summary>Stops the opponent's burn, of whatever level.</summary>
    public void RemoveDebuffForPreviousLevels()
    {
        foreach (var debuff in _burnDebuffs)
        {
            if (debuff != null)
                _opponent.RemoveBuff(debuff.ID);
        }
    }

    /// <summary>To which the fire spreads, or shrinks, at its level.</summary>
    public float GetFullRadius() => Def.GetCustomDataForLevel("radius", BuffLevel);

    /// <summary>On the server.</summary>
    public void SetRadius(float radius)
    {
        // An unchanged radius costs no message, so this can be called repeatedly.
        if (radius == EffectRadius)
            return;
        EffectRadius = radius;
        SendToClients(new FlameOceanNetMessage { radius = radius });
    }

    public sealed class FlameOceanNetMessage : BuffMessageBase
    {
        public float radius;

        public override void ExchangeFields(IPacketArchive archive)
        {
            // The head goes first, because HandleBuffMessage reads it to find the buff.
            base.ExchangeFields(archive);
            archive.Float(ref radius);
        }
    }
}
