using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>
/// How much one bot wants a skill, by the row's "ai": its "tags" (an "attack" is wanted more, "heal" and "dodge" only when they
/// help), a "weight" in place of theirs, and "conditions" that must all hold, each as
/// <c>{"type":"Caster_HasBuff","value":"Focus","negate":true}</c>.
/// </summary>
internal sealed class BotRule
{
    private const int TurboWeight = 24;
    private const int AttackWeight = 3;

    /// <summary>The share of its hit points below which a monster heals itself.</summary>
    private const float HealThreshold = 0.7f;

    /// <summary>Seconds of the battle after which a bot no longer heals or dodges, so that the battle ends in time.</summary>
    private const float HurryTime = Room.BattleTime / 2;

    private readonly Fighter _fighter;
    private readonly SkillDef _def;
    private readonly int _weight;
    private readonly bool _isDefensive;
    private readonly List<AIConditionBase> _conditions = [];

    public BotRule(Fighter fighter, SkillDef def)
    {
        _fighter = fighter;
        _def = def;
        _isDefensive = def.HasAITag("heal") || def.HasAITag("dodge");
        _weight = def.ai.ContainsKey("weight") ? def.GetAIDataInt("weight") : GetDefaultWeight(def);
        foreach (var row in ReadConditions(def))
        {
            // An unknown condition is logged, and never holds.
            var condition = AIConditionFactory.Create(row.type) ?? new();
            condition.Initialize(fighter.Monster, fighter.Enemy.Monster, fighter.Room.Battle, row.value, row.negate);
            _conditions.Add(condition);
        }
    }

    public static List<BotCondition> ReadConditions(SkillDef def) =>
        def.ai.TryGetValue("conditions", out var rows) ? Json.Read<List<BotCondition>>(rows) ?? [] : [];

    /// <summary>0 when the skill makes no sense now.</summary>
    public int GetWeight()
    {
        if (_isDefensive && !_def.isTurbo && _fighter.Room.Battle.CurrentBattleTime >= HurryTime)
            return 0;
        if (_def.HasAITag("heal") && _fighter.Monster.CurHP >= HealThreshold * _fighter.Monster.maxHP)
            return 0;
        if (_def.HasAITag("dodge") && _fighter.Enemy.Monster.CurrentStateTag != StateTags.CAST)
            return 0;
        return _conditions.TrueForAll(static condition => condition.Check() != condition.Negate) ? _weight : 0;
    }

    private static int GetDefaultWeight(SkillDef def)
    {
        if (def.isTurbo)
            return TurboWeight;
        return def.HasAITag("attack") ? AttackWeight : 1;
    }
}
