using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.TestKit.TeamPage;

namespace MonsterFive.Game.Tests;

/// <summary>Impatient clicks: the second one where the first opens a window, and rows of them on what costs money.</summary>
public class DoubleClickTests : EditorTest
{
    [Fact]
    public void APopupStaysOpen()
    {
        (string Button, string Popup)[] cases =
        [
            ("PlayerName", nameof(UIPlayerNameScreen)),
            ("Trainer", nameof(UIPlayerSkinPopup)),
            ("UIClientOffline_news", nameof(UINewsPopup)),
            ("UIClientOffline_ranking", nameof(UILeaderboardPopUp)),
            ("Settings", nameof(UIOptionsPopup)),
            ("Chest1", nameof(UIChestActionsPopup)),
        ];
        Launch();
        foreach (var (button, popup) in cases)
        {
            DoubleClick(Driver.GetMiddle(Driver.WaitFor(button)));
            Assert.True(Driver.Find(popup) != null, popup);
            Driver.PressKey(Key.Escape);
            Driver.Wait(0.5);
            Assert.True(Driver.Find(popup) == null, popup);
        }
    }

    /// <summary>The second press comes soon, but the game hears it only after two long frames.</summary>
    [Fact]
    public void APopupWhoseFirstFramesAreLongStaysOpen()
    {
        Launch();
        Driver.Tap("Settings");
        Frame.StepUndrawn(0.15);
        Driver.Input.IsPointerDown = true;
        Frame.StepUndrawn(Clock.MaxFrameTime);
        Driver.Release();
        Driver.Wait(0.5);

        Assert.NotNull(Driver.Find(nameof(UIOptionsPopup)));
    }

    /// <summary>The button that sends the next form lies where the one that leads to it was.</summary>
    [Fact]
    public void AnEmptyFormIsNotSent()
    {
        Launch();
        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Account");
        Driver.Wait(0.5);
        DoubleClick(Driver.GetMiddle(Driver.WaitFor("ToRegister")));

        Assert.Equal("", Driver.Find("Register/Error")!.Get<RichText>()!.Text);
    }

    /// <summary>The button that grows it lies where it stands on the team's page.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(4)]
    public void AMonsterOnTheTeamPageIsNeitherLevelledUpNorEvolved(int level)
    {
        LaunchAndEdit(level, gold: 9999, candy: 999);
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        DoubleClick(Driver.GetMiddle(CellOf(Monster.monsterUID).Object));

        Assert.True(Editor.IsOpen);
        Assert.Null(Driver.Find(nameof(UILevelUpWindow)));
        Assert.Null(Driver.Find(nameof(UIMonsterEvolutionWindow)));
    }

    /// <summary>Its upper edge lies where its popup has the button that buys it.</summary>
    [Fact]
    public void ASkillInTheListIsNotBought()
    {
        LaunchAndEdit(level: 10, gold: 9999, race: "3");
        OpenTab("SkillsTab");
        DoubleClick(Driver.GetMiddle(Driver.WaitFor($"Pool/Skill{DeepBreath}")) + new Vector2(0, 40));

        Assert.NotNull(Driver.Find("UISkillInfoPopup/Learn"));
        Driver.Wait(2);
        Assert.Equal(9999, User.Gold);
    }

    /// <summary>The button that buys it lies above its card.</summary>
    [Fact]
    public void ARowOfClicksInTheShopBuysOneThing()
    {
        Account.Change(player => player.Earn(Currencies.Gems, 450));
        Launch();
        Driver.Tap("ShopTab");
        Driver.WaitFor("RegistrationOffer/SignUp");
        Driver.Tap("Gold/plus");
        Driver.Wait(1);

        Driver.TapFor(8, interval: 0.05, new(960, 312));

        RunUntil(() => User.Gems < 500);
        Assert.Equal(500 - 80, User.Gems);
    }

    [Fact]
    public void ARowOfClicksRollsColorsOnce()
    {
        Account.Change(player => player.Earn(Currencies.RainbowStones, 27));
        LaunchAndEdit(level: 1);
        Driver.OpenColorsTab();
        Driver.Tap("Option2/ReRoll");
        Driver.Tap("UIReRollConfirmationPopup/Confirm");
        var again = Driver.GetMiddle(Driver.WaitFor("UIMonsterRecolorWindow/Again"));

        Driver.TapFor(12, interval: 0.05, again);

        RunUntil(() => User.RainbowStones < 30 - 5);
        Assert.Equal(30 - 2 * 5, User.RainbowStones);
    }

    /// <summary>At level 4 the button that evolves it takes the place of the one that levels it up.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void ARowOfClicksLevelsUpOnceAndDoesNotEvolve(int level)
    {
        LaunchAndEdit(level, gold: 9999, candy: 999);

        Driver.TapFor(20, interval: 0.05, Driver.GetMiddle(Driver.WaitFor("LevelUp")));

        RunUntil(() => Monster.level > level);
        Assert.Equal((level + 1, "1"), (Monster.level, Monster.monsterRaceID));
    }

    private void DoubleClick(Vector2 place)
    {
        Driver.Tap(place);
        Driver.Wait(0.1);
        Driver.Tap(place);
        Driver.Wait(0.5);
    }
}
