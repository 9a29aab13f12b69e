/*
 * Has KillSoak play the editor and battle activities, collects the errors it reports, and passes
 * only if the returned count is zero.
 */
using System.Collections.Concurrent;
using MonsterFive.TestKit;
using MonsterFive.Workshop;

namespace MonsterFive.Play.Tests;

public sealed class KillTests
{
    [Fact]
    public void AKilledGameLosesNothingAndStartsAgain()
    {
        var errors = new ConcurrentQueue<string>();

        var count = KillSoak.Play([Activity.Editor, Activity.Battle], errors.Enqueue, ScratchServers.LongBattleTimeout);

        Assert.True(count == 0, string.Join('\n', errors));
    }
}
