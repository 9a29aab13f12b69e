using MonsterFive.Engine;
using MonsterFive.Gallery;

namespace MonsterFive.Game.Tests;

/// <summary>The whole game without a window, with an account that starts at the tutorial's first step.</summary>
public abstract class TutorialTest : ClientTest
{
    protected TutorialTest() => UseOwnServers("--start-progress", "0");

    protected static StepState? TutorialState => Scenes.Find<TutorialManager>()?.CurrentState;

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
