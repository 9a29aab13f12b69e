using System.Globalization;

namespace MonsterFive.Gallery;

/// <summary>One measured value with what it may be at most.</summary>
public sealed record Figure(string Name, double Value, string Unit, double Budget)
{
    public bool IsOk => Value <= Budget;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Name,-40} {Value,10:0.###} {Unit,-8} {Budget,8:0.###}  {(IsOk ? "ok" : "over")}");
}
