/*
 * Holds a measurement with its inclusive limits and formats it as one aligned line of the report.
 */
using System.Globalization;

namespace MonsterFive.Workshop;

/// <summary>One measured value with its upper limit.</summary>
public sealed record Figure(string Name, double Value, string Unit, double Budget)
{
    /// <summary>The lower limit.</summary>
    public double Minimum { get; init; } = double.NegativeInfinity;

    public bool IsOk => Value >= Minimum && Value <= Budget;

    /// <summary>
    /// Has a meaning only when IsOk is false; NaN fails too and reads "over".
    /// </summary>
    private string Fault => Value < Minimum ? "under" : "over";

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Name,-68} {Value,10:0.###} {Unit,-8} {Budget,8:0.###}  {(IsOk ? "ok" : Fault)}");
}
