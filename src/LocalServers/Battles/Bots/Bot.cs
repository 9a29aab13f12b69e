namespace MonsterFive.LocalServers;

/// <summary>
/// Plays a side without a player. It chooses its next skill first and then waits until it can pay for it: one that used whatever
/// it can pay would never save up for a strong one, and battles would not end.
/// </summary>
internal sealed class Bot(Fighter fighter)
{
    /// <summary>Seconds between two actions.</summary>
    private const float MinDelay = 0.8f;
    private const float MaxDelay = 2;

    /// <summary>The share of its hit points below which a monster may be changed.</summary>
    private const float ChangeThreshold = 0.25f;
    private const float ChangeChance = 0.1f;

    /// <summary>The share of the cast time by which a second tap may be early or late.</summary>
    private const float MaxTapError = 0.2f;

    private readonly Dictionary<SkillDef, BotRule> _rules = [];
    private float _delay = MaxDelay + fighter.Contestant.Hesitation;
    private int? _plannedSlot;

    /// <summary>The cast timer at which it taps a second time.</summary>
    private float? _secondTap;

    private MonsterController Monster => fighter.Monster;

    private Random Random => fighter.Room.Random;

    private int Target => fighter.Enemy.Player.TeamNumber;

    public void Step()
    {
        if (Monster.CurrentStateTag == StateTags.CAST && Monster.CastTimer <= _secondTap)
        {
            _secondTap = null;
            fighter.UseSkill(Monster.CurrentSkillIndex, Target, Monster.CastTimer);
        }
        if (Monster.CurrentStateTag != StateTags.IDLE || !fighter.Enemy.IsStanding)
            return;
        _delay -= Room.StepTime;
        if (_delay > 0 || IsKeptWaiting())
            return;
        if (_plannedSlot == null || GetWeight(_plannedSlot.Value) == 0)
            Plan();
        if (_plannedSlot is { } slot && Monster.CanUseSkill(slot, Target))
            Use(slot);
    }

    private bool IsKeptWaiting()
    {
        for (var i = 0; i < fighter.Buffs.Count; i++)
        {
            if (fighter.Buffs[i].KeepsBotWaiting)
                return true;
        }
        return false;
    }

    private void Plan()
    {
        var isNearlyDown = Monster.CurHP < ChangeThreshold * Monster.maxHP;
        if (isNearlyDown && Random.NextSingle() < ChangeChance && fighter.Player.GetFirstMonsterAliveInBench() is { } next)
        {
            fighter.ChangeMonster(next);
            Pause();
            return;
        }
        _plannedSlot = ChooseSlot();
    }

    /// <summary>By chance and weight. Only the slots count: the controllers behind them are auxiliary.</summary>
    private int? ChooseSlot()
    {
        int? choice = null;
        var total = 0;
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            var weight = GetWeight(slot);
            total += weight;
            if (weight > 0 && Random.Next(total) < weight)
                choice = slot;
        }
        return choice;
    }

    private void Use(int slot)
    {
        var def = Monster.Skills[slot].SkillDef!;
        fighter.UseSkill(slot, Target);
        _secondTap = def.castType == SkillDef.CastType.DoubleTap ? ChooseSecondTap(def) : null;
        Pause();
    }

    private float ChooseSecondTap(SkillDef def)
    {
        var share = def.GetScaledCustomDataFloat("middlePoint", null) + Between(-MaxTapError, MaxTapError);
        return Monster.totalCastTime * (1 - share);
    }

    private void Pause()
    {
        _plannedSlot = null;
        _delay = Between(MinDelay, MaxDelay) + fighter.Contestant.Hesitation;
    }

    private int GetWeight(int slot)
    {
        var skill = Monster.Skills[slot];
        var needsOnlyEnergy = skill.CanBeUsed() is SkillAvailability.AVAILABLE or SkillAvailability.NOT_ENOUGH_MP;
        if (skill.SkillDef is not { } def || !needsOnlyEnergy || skill.ModifiableMpCost > Monster.maxMP)
            return 0;
        if (!_rules.TryGetValue(def, out var rule))
            _rules[def] = rule = new(fighter, def);
        return rule.GetWeight();
    }

    private float Between(float min, float max) => min + Random.NextSingle() * (max - min);
}
