using System.Globalization;
using System.Text.RegularExpressions;

namespace MonsterFive.Gallery;

/// <summary>How a soak run went: the one line that it ends with.</summary>
public sealed record SoakReport(int Rounds, int Finished, int Stuck, int Errors)
{
    public bool IsOk => Finished == Rounds && Stuck == 0 && Errors == 0;

    public static SoakReport operator +(SoakReport left, SoakReport right) =>
        new(left.Rounds + right.Rounds, left.Finished + right.Finished, left.Stuck + right.Stuck, left.Errors + right.Errors);

    /// <summary>Reads a client's line. One that ended without a word counts as an error.</summary>
    public static SoakReport Read(string? line) =>
        Regex.Matches(line ?? "", @"\d+").Select(number => int.Parse(number.Value, CultureInfo.InvariantCulture)).ToArray() is [var rounds, var finished, var stuck, var errors]
            ? new(rounds, finished, stuck, errors)
            : new(0, 0, 0, 1);

    public override string ToString() => $"{Rounds} rounds, {Finished} battles finished, {Stuck} stuck, {Errors} errors";
}
