/*
 * Tries small widgets of the home screen by themselves, without a launched client: each test shows
 * one, sends it taps or events and reads its state.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class HomeWidgetTests : UITest
{
    [Fact]
    public void ASideMenuOutlastsItsOpeningTapAndTapsInsideIt()
    {
        var menu = new UISideMenu();
        var button = Widgets.IconButton("settings", Place.At(0, 0, 90, 90), menu.Toggle);
        Show(button, Area("Menu", Place.At(200, 0, 300, 300), menu).Inactive());
        // The button lies outside the menu, which begins at x = 200, so the tap that opens the
        // menu must not count as one beside it.
        Player.Tap("settings");
        Player.Wait(0.2);
        Player.Tap("Menu");
        Assert.True(menu.Object.Active);
        Player.Tap(new Vector2(900, 500));
        Assert.False(menu.Object.Active);
    }

    [Theory]
    [InlineData(ConnectionQuality.UNRELIABLE, 1)]
    [InlineData(ConnectionQuality.GOOD, 0)]
    [InlineData(ConnectionQuality.NO_CONNECTION, 0)]
    public void OnlyAnUnreliableConnectionShowsItsIcon(ConnectionQuality quality, float alpha)
    {
        var icon = UIConnectionIcon.Build();
        Show(icon);
        // Makes the icon visible first, so that the other qualities have something to hide.
        GameEvents.ConnectionQualityChanged.Raise(ConnectionQuality.UNRELIABLE, NetErrorCode.SUCCESS);
        GameEvents.ConnectionQualityChanged.Raise(quality, NetErrorCode.SUCCESS);
        Assert.Equal(alpha, icon.Get<GroupFader>()!.Alpha);
    }

    [Fact]
    public void OnlyATapOnALinkOpensIt()
    {
        var opened = new List<string>();
        var opener = Application.AddressOpener;
        // Notes the address instead of opening it. The former opener is put back before the
        // assertion, so a failure there cannot leave this one behind.
        Application.AddressOpener = address => opened.Add(address.Host);
        Show(Widgets.Text(Caption.None, Place.At(0, 0, 900, 80), out var text, 40).With(new LinkOpener()));
        text.Text = "<link=\"https://example.com\">a link</link> and plain words";
        Step();
        // The first tap falls on the plain words, the second on the link.
        Player.Tap(new Vector2(250, Screen.Height - 40));
        Player.Tap(new Vector2(50, Screen.Height - 40));
        Application.AddressOpener = opener;
        Assert.Equal(["example.com"], opened);
    }
}
