namespace MonsterFive;

/// <summary>A whole number with bonuses: an absolute one and a fraction of the base value.</summary>
public class ModifiableIntStat(int baseValue) : ICloneable
{
    public int baseValue = baseValue;
    public int bonus;
    public float bonusPercent;

    public void SetBaseValue(int value) => baseValue = value;

    public void AddBonusAbsolute(int value) => bonus += value;

    public void AddBonusPercent(float value) => bonusPercent += value;

    /// <summary>Rounded down, never negative.</summary>
    public int GetTotalValue() => Math.Max(0, (int)MathF.Floor(bonus + baseValue * (1 + bonusPercent)));

    public object Clone() => new ModifiableIntStat(baseValue) { bonus = bonus, bonusPercent = bonusPercent };
}
