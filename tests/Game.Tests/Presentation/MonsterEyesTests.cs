/*
 * Records frame by frame whether the eyes of both monsters are closed, and judges blinking, sleep
 * and knock-out by that record. Watch does the stepping, so each call also moves the battle on by
 * the seconds it is given. HasClosedEyes reads the view's material, which means that the tests see
 * what is drawn.
 */
namespace MonsterFive.Game.Tests.Presentation;

public class MonsterEyesTests : EffectTest
{
    private const int FramesPerSecond = 60;

    /// <summary>Its own side sees it from behind, with the rim of an eye.</summary>
    private const int Pennolo = 4;

    public MonsterEyesTests() => Begin(new() { OwnTeam = [new(Pennolo)] });

    [Fact]
    public void MonstersBlinkForAMomentAndNotInStep()
    {
        var (own, enemy) = Watch(seconds: 30);
        foreach (var eyes in new[] { own, enemy })
        {
            // Counts changes from open to closed, so a blink of several frames counts once.
            var blinks = Enumerable.Range(1, eyes.Length - 1).Count(frame => eyes[frame] && !eyes[frame - 1]);
            Assert.InRange(blinks, 4, 15);
            // Whole-number division gives the average length: 60 closed frames in 8 blinks count
            // as 7.
            Assert.InRange(eyes.Count(isClosed => isClosed) / blinks, 6, 9);
        }
        // Compares the arrays by content; equal ones would mean blinking in step.
        Assert.NotEqual(own, enemy);
    }

    [Fact]
    public void EyesStayClosedInSleepAndAfterAKnockOut()
    {
        var sleep = Play(new SleepFX());
        Step(2);
        Assert.DoesNotContain(false, Watch(seconds: 7).Own);
        sleep.OnStop();
        Assert.Contains(false, Watch(seconds: 1).Own);

        Staged.Own.OnServer(monster => monster.TriggerStateChanged(StateTags.DEAD, -1));
        // The eyes are only judged once the animation has arrived at its end state.
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Dead");
        Step();
        Assert.DoesNotContain(false, Watch(seconds: 7).Own);
    }

    /// <summary>For each frame, whether the eyes of the two monsters are closed.</summary>
    private (bool[] Own, bool[] Enemy) Watch(int seconds)
    {
        var own = new bool[seconds * FramesPerSecond];
        var enemy = new bool[own.Length];
        for (var frame = 0; frame < own.Length; frame++)
        {
            Step();
            own[frame] = HasClosedEyes(Own);
            enemy[frame] = HasClosedEyes(Enemy);
        }
        return (own, enemy);
    }

    private bool HasClosedEyes(MonsterController monster) => ViewOf(monster).Material.GetVector("_closedEyesPlace") != default;
}
