using MonsterFive.Gallery;

namespace MonsterFive.Play.Tests;

public sealed class KillTests
{
    [Fact]
    public void AKilledGameLosesNothingAndStartsAgain() => Assert.Equal(0, KillSoak.Play([Activity.Editor, Activity.Battle]));
}
