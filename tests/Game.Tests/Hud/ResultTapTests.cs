using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>The result's button lies where the first skill was.</summary>
public sealed class ResultTapTests : UITest
{
    private bool _hasLeft;

    [Theory]
    [InlineData(0, 1.2, false)]
    [InlineData(0, 1.6, true)]
    [InlineData(3, 0, false)]
    [InlineData(3, 1, true)]
    [InlineData(5, 0, true)]
    public void WhoGoesOnTappingStillSeesTheResult(double tapSeconds, double pause, bool leaves)
    {
        Show(UIEndBattleScreen.Build(() => _hasLeft = true, out _));
        var firstSkill = new Vector2(1170, 120);

        for (var end = Clock.GameTime + tapSeconds; Clock.GameTime < end; Player.Wait(0.25))
            Player.Tap(firstSkill);
        Player.Wait(pause);
        Player.Tap(firstSkill);

        Assert.Equal(leaves, _hasLeft);
    }
}
