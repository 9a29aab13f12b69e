namespace MonsterFive.LocalServers;

/// <summary>
/// Plays a side without a player. It chooses its next skill first and then waits until it can pay for it: one that used whatever
/// it can pay would never save up for a strong one, and battles would not end. Only two things come before the plan: an answer to
/// the enemy's cast, and an attack that fells the enemy.
/// </summary>
internal sealed class Bot(Fighter fighter)
{
    /// <summary>Seconds between two actions.</summary>
    private const float MinDelay = 0.6f;
    private const float MaxDelay = 1.2f;

    /// <summary>The share of its hit points below which a monster may be changed.</summary>
    private const float ChangeThreshold = 0.25f;
    private const float ChangeChance = 0.05f;

    /// <summary>The share of the cast time by which a second tap may be early or late. It stays in the green.</summary>
    private const float MaxTapError = 0.1f;

    /// <summary>Of an attack that is neither better nor worse than most.</summary>
    private const float UsualDamagePerEnergy = 10;

    private readonly Dictionary<SkillDef, BotRule> _rules = [];
    private readonly BotReflex _reflex = new(fighter);
    private float _delay = MaxDelay + fighter.Contestant.Hesitation;
    private int? _plannedSlot;

    /// <summary>The cast timer at which it taps a second time.</summary>
    private float? _secondTap;

    private MonsterController Monster => fighter.Monster;

    private MonsterController Enemy => fighter.Enemy.Monster;

    private Random Random => fighter.Room.Random;

    private int Target => fighter.Enemy.Player.TeamNumber;

    /// <summary>Whatever it did now would only end a buff that it should let work.</summary>
    public static bool IsKeptWaiting(Fighter fighter)
    {
        for (var i = 0; i < fighter.Buffs.Count; i++)
        {
            if (fighter.Buffs[i].KeepsBotWaiting)
                return true;
        }
        return false;
    }

    /// <summary>Whether the enemy, if it repeats its last skill, fells the monster during this one's cast.</summary>
    public static bool IsTooLate(SkillControllerBase skill, MonsterController enemy)
    {
        var last = enemy.GetSkillById(enemy.LastSkillCasted?.skillID ?? -1);
        if (last == null || SkillWorth.GetHitDamage(last) < skill.mMonster.CurHP)
            return false;
        if (enemy.CurrentSkill != null)
            return skill.ModifiableCastTime > enemy.CastTimer;
        return skill.ModifiableCastTime > GetTimeToAfford(enemy, last.ModifiableMpCost) + last.ModifiableCastTime;
    }

    /// <summary>Seconds until a monster has this much energy.</summary>
    public static float GetTimeToAfford(MonsterController monster, int cost) =>
        Math.Max(0, cost - monster.CurMP) / monster.ModifiableEnergyRecoverRate.GetTotalValue();

    public void Step()
    {
        if (Monster.CurrentStateTag == StateTags.CAST && Monster.CastTimer <= _secondTap)
        {
            _secondTap = null;
            fighter.UseSkill(Monster.CurrentSkillIndex, Target, Monster.CastTimer);
        }
        var hasToAnswer = _reflex.Update();
        if (Monster.CurrentStateTag != StateTags.IDLE || !fighter.Enemy.IsStanding)
            return;
        _delay -= Room.StepTime;
        if (IsKeptWaiting(fighter))
            return;
        if (hasToAnswer && FindUsable(skill => SkillAnswer.GetDelay(skill, Enemy) != null) is { } answer)
            Answer(answer);
        else if (_delay <= 0)
            FollowPlan();
    }

    /// <summary>It rather waits with a dodge than have it wear off before the blow.</summary>
    private void Answer(int slot)
    {
        if (SkillAnswer.GetDelay(Monster.Skills[slot], Enemy) == 0)
            Use(slot);
    }

    private void FollowPlan()
    {
        if (FindUsable(IsFinisher) is { } finisher)
        {
            Use(finisher);
            return;
        }
        if (_plannedSlot == null || GetWeight(_plannedSlot.Value) == 0)
            Plan();
        if (_plannedSlot is { } slot && Monster.CanUseSkill(slot, Target))
            Use(slot);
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
        var total = 0f;
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            var weight = GetWeight(slot) * GetWorth(Monster.Skills[slot]);
            total += weight;
            if (weight > 0 && Random.NextSingle() * total < weight)
                choice = slot;
        }
        return choice;
    }

    /// <summary>
    /// Much prefers the better of two attacks. A dodge waits for its moment; what other skills are worth, their weight says.
    /// </summary>
    private static float GetWorth(SkillControllerBase skill)
    {
        if (skill.SkillDef?.HasAITag("dodge") == true)
            return 0;
        if (skill.SkillDef is not { isTurbo: false } def || !def.HasAITag("attack"))
            return 1;
        var worth = SkillWorth.GetDamagePerEnergy(skill) / UsualDamagePerEnergy;
        return MathF.Pow(worth, 4);
    }

    private bool IsFinisher(SkillControllerBase skill) =>
        skill.SkillDef is { DoesDamage: true, isTurbo: false } && SkillWorth.GetBlow(skill) >= Enemy.CurHP;

    /// <summary>The cheapest skill of a kind that makes sense and can be paid now.</summary>
    private int? FindUsable(Predicate<SkillControllerBase> match)
    {
        int? choice = null;
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            var skill = Monster.Skills[slot];
            if (!Monster.CanUseSkill(slot, Target) || !match(skill) || GetWeight(slot) == 0)
                continue;
            if (choice == null || skill.ModifiableMpCost < Monster.Skills[choice.Value].ModifiableMpCost)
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
        if (def.isTurbo && IsTooLate(skill, Enemy))
            return 0;
        if (!_rules.TryGetValue(def, out var rule))
            _rules[def] = rule = new(fighter, def);
        return rule.GetWeight();
    }

    private float Between(float min, float max) => min + Random.NextSingle() * (max - min);
}
