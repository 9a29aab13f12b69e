using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public sealed class CastWatchTests : DuelTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACastIsEndlessFiveSecondsAfterItsEndOnTheServer(bool isServerHeldUp)
    {
        Start();
        Enemy.Equip(MindNudge);
        Enemy.Use(0);
        PlayUntil(() => Enemy.Shown.CurrentStateTag == StateTags.CAST);
        var monster = Enemy.Shown;
        var watch = new CastWatch(monster);
        watch.HasBecomeEndless(0);
        if (isServerHeldUp)
            monster.SetCastTimer(0);

        // From here on the server is paused, so nothing ends the cast.
        var reports = new List<float>();
        for (var time = 0.1f; time < 20; time += 0.1f)
        {
            monster.Advance(0.1f);
            if (watch.HasBecomeEndless(time))
                reports.Add(time);
        }

        Assert.InRange(Assert.Single(reports) - monster.totalCastTime, 4.8f, 5.3f);
    }
}
