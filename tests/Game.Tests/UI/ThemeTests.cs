/*
 * Checks that the theme keeps the same heading font object when unused assets are unloaded.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class ThemeTests : GameTest
{
    [Fact]
    public void FontsOutlastTheCleanUpBetweenBattles()
    {
        var font = Theme.HeadingFont;
        Assets.UnloadUnused();
        Assert.Same(font, Theme.HeadingFont);
    }
}
