namespace MonsterFive;

/// <summary>A number with bonuses: an absolute one and a fraction of the base value.</summary>
public class ModifiableFloatStat(float baseValue)
{
    public float baseValue = baseValue;
    public float bonus;
    public float bonusPercent;

    public void SetBaseValue(float value) => baseValue = value;

    public void AddBonusAbsolute(float value) => bonus += value;

    public void AddBonusPercent(float value) => bonusPercent += value;

    /// <summary>Never negative.</summary>
    public float GetTotalValue() => MathF.Max(0, bonus + baseValue * (1 + bonusPercent));
}
