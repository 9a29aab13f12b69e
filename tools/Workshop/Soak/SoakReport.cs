using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>How a soak went, for one client or for all. Its text is the line that the soak ends with.</summary>
internal sealed record SoakReport(int Rounds, int Finished, int Stuck, int Errors)
{
    public UsedRows UsedRows { get; init; } = new();

    /// <summary>The most that a client's footprint was above that after its first round.</summary>
    public Footprint Growth { get; init; }

    public bool IsOk => Finished == Rounds && Stuck == 0 && Errors == 0;

    public static SoakReport operator +(SoakReport left, SoakReport right) =>
        new(left.Rounds + right.Rounds, left.Finished + right.Finished, left.Stuck + right.Stuck, left.Errors + right.Errors)
        {
            UsedRows = left.UsedRows + right.UsedRows,
            Growth = Footprint.Max(left.Growth, right.Growth),
        };

    /// <summary>Reads a client's line. One that ended without a report counts as an error.</summary>
    public static SoakReport Read(string? line) => line == null ? new(0, 0, 0, 1) : Json.Read<SoakReport>(line)!;

    public override string ToString() => $"{Rounds} rounds, {Finished} battles finished, {Stuck} stuck, {Errors} errors";
}
