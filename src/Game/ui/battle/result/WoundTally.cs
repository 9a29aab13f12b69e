using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive;

/// <summary>How much health each skill of the enemy has cost the local player's monsters, with what it left behind on them.</summary>
internal sealed class WoundTally
{
    /// <summary>Buffs that hurt but come from another buff, which is the skill's own. Both by their class.</summary>
    private static readonly Dictionary<string, string> Origins = new()
    {
        [nameof(FlameOceanDebuff)] = nameof(FlameOcean),
        [nameof(VortexExplosionBuff)] = nameof(VortexBuff),
    };

    private readonly Dictionary<SkillDef, int> _losses = [];
    private readonly MonsterController _monster;
    private int _health;

    /// <param name="monster">It stands for the whole team, one after the other.</param>
    public WoundTally(MonsterController monster)
    {
        _monster = monster;
        monster.monsterReloadedEvent += ReadHealth;
        monster.EventDamageReceived += OnDamageReceived;
        ReadHealth();
    }

    /// <summary>The skill that has cost the most.</summary>
    public SkillDef? Worst => _losses.Count == 0 ? null : _losses.MaxBy(loss => loss.Value).Key;

    public int GetLoss(SkillDef skill) => _losses.GetValueOrDefault(skill);

    private static SkillDef? FindSkill(MonsterController.DamageEventData data)
    {
        var tables = GameDataManager.Instance;
        if (!data.HasFlag(DamageFlags.FromBuff))
            return tables.SkillDefs.GetValueOrDefault(data.skillOrBuffId);
        if (!tables.BuffDefs.TryGetValue(data.skillOrBuffId, out var buff))
            return null;
        var origin = Origins.GetValueOrDefault(buff.controllerScript ?? "", buff.name);
        return tables.SkillDefs.Values.FirstOrDefault(skill => skill.buffName == origin);
    }

    private void ReadHealth() => _health = _monster.CurHP;

    private void OnDamageReceived(MonsterController.DamageEventData data)
    {
        // A deadly blow is often harder than its victim could bear.
        var lost = _health - _monster.CurHP;
        ReadHealth();
        if (lost > 0 && data.HasFlag(DamageFlags.Damage) && !IsFromOwnTeam(data) && FindSkill(data) is { } skill)
            _losses[skill] = GetLoss(skill) + lost;
    }

    private bool IsFromOwnTeam(MonsterController.DamageEventData data)
    {
        var team = _monster.OwnerPlayer?.MonsterTeam;
        return Enumerable.Range(0, team?.NumMonsters ?? 0)
            .Any(slot => team!.GetMonster(slot)?.HashedMonsterUID == data.casterMonsterUID);
    }
}
