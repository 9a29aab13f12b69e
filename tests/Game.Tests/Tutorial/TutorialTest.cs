using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>The whole game without a window, for tests of the tutorial.</summary>
public abstract class TutorialTest : ClientTest
{
    protected TutorialTest(int speed = UsualSpeed) : base(speed) { }

    protected static StepState? TutorialState => Scenes.Find<TutorialManager>()?.CurrentState;

    /// <summary>Launches with the usual test account, which owns five monsters and a chest, put back to a step.</summary>
    protected void LaunchAt(int step)
    {
        Account.Change(record => record.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, $"{step}"));
        Launch();
    }

    /// <summary>Lets a player play, without waiting for chests and eggs.</summary>
    /// <param name="beforeEachAction">May act too.</param>
    protected void PlayUntil(TutorialPlayer player, Func<bool> condition, Action? beforeEachAction = null) => player.PlayUntil(() =>
    {
        Assert.True(Alert.Current == null, string.Join('\n', Errors));
        Account.SkipUnlockTime();
        beforeEachAction?.Invoke();
        return condition();
    });
}
