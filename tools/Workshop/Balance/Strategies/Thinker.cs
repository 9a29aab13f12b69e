using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>
/// The thoughtful player: answers a strong cast if that is worth more than an attack, takes a monster off the field that such a cast
/// would fell, holds its fire while the enemy sits in a shell, lets its own leech drink, strengthens a turbo before using it, avoids
/// wasting energy, and gathers more of it in a pause.
/// </summary>
internal sealed class Thinker(Fighter fighter) : BestAttack(fighter)
{
    /// <summary>How much better than the first skill another must seem: players put first what has served them best.</summary>
    private const float FirstSkillPreference = 1.25f;

    /// <summary>What is left of a strong attack's worth against an enemy who dodges.</summary>
    private const float DodgedShare = 0.5f;

    /// <summary>Seconds that most blows need.</summary>
    private const float BlowTime = 1;

    /// <summary>Seconds without a blow that are a good moment to gather energy.</summary>
    private const float PauseTime = 3;

    /// <summary>Of a good attack.</summary>
    private const float UsualDamagePerEnergy = 12;

    protected override bool TryAct()
    {
        if (IsStrongCastComing() && TryEvade())
            return true;
        if (IsKeptWaiting || (IsEnemyInShell() && Monster.CurMP < Monster.maxMP))
            return false;
        if (FindFinisher() is { } finisher)
            return TryUse(finisher);
        if (IsUsable(MonsterData.TurboSlot) && FindSlot(IsStrengthening) is { } buff)
            return CanAfford(buff, MonsterData.TurboSlot) && TryUse(buff);
        if (IsUsable(MonsterData.TurboSlot) && CanHealInFull(Monster.Skills[MonsterData.TurboSlot]))
            return TryUse(MonsterData.TurboSlot);
        return FindBest() is { } slot && !HasToSave(Monster.Skills[slot]) && (TryUse(slot) || TryGatherEnergy());
    }

    /// <summary>What comes too late is lost. Only the first skill is tried all the same.</summary>
    protected override bool IsUsable(int slot) => base.IsUsable(slot) && (slot == 0 || !Bot.IsTooLate(Monster.Skills[slot], Enemy));

    /// <summary>Health that it takes or gives back, as far as there is any, for its energy.</summary>
    protected override float GetWorth(SkillControllerBase skill)
    {
        var buffDamage = FindRestartable(skill) == null ? GetBuffDamage(skill) : 0;
        var damage = Math.Min(GetHitDamage(skill) + buffDamage, Enemy.CurHP);
        var heal = Math.Min(skill is LifeLeechSkillController ? damage : skill.CalculateHeal(), Monster.maxHP - Monster.CurHP);
        var share = !skill.IsTurbo && SkillWorth.IsStrong(skill.SkillDef!) && HasDodged() ? DodgedShare : 1;
        return GetPreference(skill) * share * (damage + heal) / Math.Max(1, skill.ModifiableMpCost);
    }

    /// <summary>Of a skill that does not always deal the same, what its next use would deal.</summary>
    private float GetHitDamage(SkillControllerBase skill) => skill switch
    {
        Lumina => SkillWorth.GetBlow(skill) * (1 + Lumina.GainPerCharge * (FindRestartable(skill)?.BuffLevel ?? 0)),
        Gigavolt => SkillWorth.GetBlow(skill) * (Gigavolt.IsElectrified(Enemy) ? 2 : 1),
        _ => SkillWorth.GetHitDamage(skill),
    };

    private float GetBuffDamage(SkillControllerBase skill) =>
        skill is LifeLeechSkillController ? GetTimeToStrike() * SkillWorth.GetBlow(skill) : SkillWorth.GetBuffDamage(skill);

    /// <summary>Seconds until the enemy can strike, which are as many sips of a leech.</summary>
    private float GetTimeToStrike()
    {
        if (Enemy.CurrentStateTag == StateTags.CAST)
            return 0;
        var attacks = Enemy.Skills.Take(MonsterData.SkillSlots).Where(skill => skill.SkillDef?.HasAITag("attack") == true);
        var cost = attacks.Select(skill => skill.ModifiableMpCost).DefaultIfEmpty().Min();
        return BlowTime + Bot.GetTimeToAfford(Enemy, cost);
    }

    private bool IsStrongCastComing() =>
        Enemy.CurrentStateTag == StateTags.CAST && Enemy.TimeInCurrentState >= ReactionTime
        && SkillWorth.IsStrong(Enemy.CurrentSkill!.SkillDef!);

    private bool TryEvade()
    {
        if (FindSlot(IsGoodAnswer) is { } answer && (IsEarly(answer) || TryUse(answer)))
            return true;
        return IsInDanger() && FindHealthiest() is { } next && TryChange(next);
    }

    /// <summary>With what it saves, it is worth at least as much as the best attack, or it keeps the monster standing.</summary>
    private bool IsGoodAnswer(SkillControllerBase skill)
    {
        var passing = BuffControllerBase.FindDef(skill.SkillDef!.buffName)?.controllerScript == nameof(Shell) ? Shell.Share : 0;
        if (SkillAnswer.GetDelay(skill, Enemy) == null || IsInDanger(passing))
            return false;
        var saved = (1 - passing) * SkillWorth.GetDamage(Enemy.CurrentSkill!);
        var worth = GetWorth(skill) + saved / Math.Max(1, skill.ModifiableMpCost);
        return IsInDanger() || FindBest() is not { } best || worth >= GetWorth(Monster.Skills[best]);
    }

    /// <summary>The enemy's cast would fell the monster, with all hits of its own.</summary>
    /// <param name="share">What reaches it of them.</param>
    private bool IsInDanger(float share = 1) =>
        share * Math.Max(SkillWorth.GetBlow(Enemy.CurrentSkill!), SkillWorth.GetHitDamage(Enemy.CurrentSkill!)) >= Monster.CurHP;

    /// <summary>A dodge would wear off before the blow.</summary>
    private bool IsEarly(int slot) => SkillAnswer.GetDelay(Monster.Skills[slot], Enemy) > 0;

    private bool IsEnemyInShell() => Enemy.BuffDebuffs.Exists(buff => buff is ShellBuff && buff.LifeTimeRemaining > BlowTime);

    /// <summary>The cheapest skill that should fell the enemy, though its energy may still be lacking.</summary>
    private int? FindFinisher() => Enumerable.Range(0, MonsterData.SkillSlots)
        .Where(slot => IsUsable(slot) && GetHitDamage(Monster.Skills[slot]) >= Enemy.CurHP)
        .Select(slot => (int?)slot)
        .MinBy(slot => Monster.Skills[slot!.Value].ModifiableMpCost);

    private bool IsStrengthening(SkillControllerBase skill) =>
        BuffControllerBase.FindDef(skill.SkillDef!.buffName) is { isDebuff: false } buff
        && buff.custom.ContainsKey("damageAddedPercent") && !Monster.HasBuff(buff.ID);

    private bool CanAfford(int first, int second) =>
        Monster.CurMP >= Monster.Skills[first].ModifiableMpCost + Monster.Skills[second].ModifiableMpCost;

    /// <summary>None of the health that it restores, if any, would be too much.</summary>
    private bool CanHealInFull(SkillControllerBase skill) => skill.CalculateHeal() <= Monster.maxHP - Monster.CurHP;

    /// <summary>A better skill is still at work, and the energy for it would not be back in time.</summary>
    private bool HasToSave(SkillControllerBase skill) => FindSlot(better =>
        FindRestartable(better) is { } buff
        && GetPreference(better) * SkillWorth.GetDamagePerEnergy(better) > GetPreference(skill) * SkillWorth.GetDamagePerEnergy(skill)
        && Monster.CurMP - skill.ModifiableMpCost + buff.LifeTimeRemaining * Monster.ModifiableEnergyRecoverRate.GetTotalValue()
            < better.ModifiableMpCost) != null;

    private float GetPreference(SkillControllerBase skill) => skill == Monster.Skills[0] ? FirstSkillPreference : 1;

    private bool HasDodged() =>
        GameDataManager.Instance.SkillDefs.GetValueOrDefault(Enemy.LastSkillCasted?.skillID ?? -1)?.HasAITag("dodge") == true;

    /// <summary>While it waits for its next attack and the enemy cannot strike either.</summary>
    private bool TryGatherEnergy() => GetTimeToStrike() >= PauseTime && FindSlot(IsWorthGathering) is { } slot && TryUse(slot);

    private bool IsWorthGathering(SkillControllerBase skill)
    {
        var energy = GetEnergy(skill);
        var heal = Math.Min(skill.CalculateHeal(), Monster.maxHP - Monster.CurHP);
        return energy > 0 && energy + heal / UsualDamagePerEnergy > skill.ModifiableMpCost && FindRestartable(skill) == null;
    }

    /// <summary>What a skill gives back of it.</summary>
    private float GetEnergy(SkillControllerBase skill)
    {
        if (skill is KiRegen)
            return skill.SkillDef!.GetScaledCustomDataFloat("energy", Monster.ModifiableAttributes);
        return BuffControllerBase.FindDef(skill.SkillDef!.buffName) switch
        {
            { controllerScript: nameof(MultiplyEnergy) } => MultiplyEnergy.Energy,
            { controllerScript: nameof(AuraOfPeace) } buff =>
                buff.lifeTimeInSecs / buff.timeStepInSecs * buff.GetCustomDataFloat("energyPerStep"),
            { controllerScript: nameof(Outburst) } buff =>
                buff.lifeTimeInSecs * buff.GetCustomDataFloat("energyRegenMultiplier") * Monster.ModifiableEnergyRecoverRate.GetTotalValue(),
            _ => 0,
        };
    }
}
