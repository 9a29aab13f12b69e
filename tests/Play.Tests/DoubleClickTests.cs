/*
 * Opens each of five popups by a double click, checks that the second click has not closed it, and
 * closes it once by a click beside it and once by Escape.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class DoubleClickTests : PersonTest
{
    [Fact]
    public void AnImpatientPersonKeepsAPopupUntilAClickBesideOrTheBackKeyClosesIt()
    {
        (string Button, string Popup)[] cases =
        [
            ("PlayerName", nameof(UIPlayerNameScreen)),
            ("Trainer", nameof(UIPlayerSkinPopup)),
            ("UIClientOffline_news", nameof(UINewsPopup)),
            ("Settings", nameof(UIOptionsPopup)),
            ("Chest1", nameof(UIChestActionsPopup)),
        ];
        Launch();
        foreach (var (button, popup) in cases)
        {
            DoubleClick(button);
            Assert.NotNull(Driver.Find(popup));
            Driver.Tap(new Vector2(960, 40));
            Driver.Wait(0.5);
            Assert.Null(Driver.Find(popup));

            DoubleClick(button);
            Assert.NotNull(Driver.Find(popup));
            Driver.PressKey(Key.Escape);
            Driver.Wait(0.5);
            Assert.Null(Driver.Find(popup));
        }
    }

    private void DoubleClick(string button)
    {
        // The place is measured once, before the first tap, so the second tap lands on the same
        // point even if the popup covers the button by then.
        var place = Driver.GetMiddle(Driver.WaitFor(button));
        Driver.Tap(place);
        Driver.Tap(place);
        Driver.Wait(0.5);
    }
}
