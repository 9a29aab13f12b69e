using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

/// <summary>Every popup of the menu, a new one too, under the hands of somebody impatient.</summary>
public sealed class PopupTests : PersonTest
{
    [Fact]
    public void FastClicksBesideAPopupAndADoubleBackKeyReachNothingBelow()
    {
        Launch();
        // The menu asks for the day's chest as it opens, and empties the inbox.
        RunUntil(() => GameManager.Instance.UserData.Chests.Exists(chest => chest.Type == ChestData.ChestType.Daily));
        FinishRequests();
        // The worst place for the second click.
        var place = Driver.GetMiddle(Driver.WaitFor("BattleButton"));
        var record = $"{Account.GetRecord()}";
        var faults = new List<string>();
        foreach (var popup in Scenes.FindAll<UIPopupClose>().Select(closer => closer.Object.Get<UIWindowBase>()!))
        {
            Try(popup, "clicks", ClickFast);
            Try(popup, "back keys", PressBackKeyTwice);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal(record, $"{Account.GetRecord()}");
        Assert.Empty(Errors);

        // The clicks outlast the closing motion, which swallows them. A tap presses two frames after it begins, and frames may be slow.
        void ClickFast()
        {
            Driver.Tap(place);
            for (var end = Clock.GameTime + ClickDebounce.RepeatTime - 2 * FastForward.MaxFrameTime; Clock.GameTime < end;)
                Driver.Tap(place);
        }

        void PressBackKeyTwice()
        {
            Driver.PressKey(Key.Escape);
            Driver.PressKey(Key.Escape);
        }

        void Try(UIWindowBase popup, string what, Action close)
        {
            popup.Open();
            Driver.Wait(0.5);
            close();
            Driver.Wait(0.5);
            // A click inside a large window leaves it open.
            popup.CloseIfOpen();
            var others = Scenes.FindAll<UIWindowBase>().FindAll(window => window.IsOpen);
            if (others.Count > 0 || MatchMakerManager.Instance.IsMatchmaking)
                faults.Add($"{popup.Object.Name}, {what}: {string.Join(", ", others.Select(window => window.Object.Name))}");
            others.ForEach(window => window.Close());
        }
    }
}
