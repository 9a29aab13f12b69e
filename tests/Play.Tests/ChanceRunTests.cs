using MonsterFive.Workshop;

namespace MonsterFive.Play.Tests;

public sealed class ChanceRunTests
{
    /// <summary>This seed starts after the tutorial, with a kill of the servers.</summary>
    [Fact]
    public void TheRandomPlayerGetsAroundAndFindsNoFault()
    {
        var report = ChanceCommand.Play(steps: 800, firstSeed: 2);

        Assert.True(report.Faults.Count == 0, string.Join('\n', report.Faults));
        Assert.True(report.Steps >= 800);
        Assert.True(report.Kills > 0, $"{report}");
        Assert.True(report.Visits.Values.Count(count => count > 0) >= 5, report.ListVisits());
    }
}
