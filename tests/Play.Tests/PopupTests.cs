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
            // Enough to outlast the closing motion, which swallows clicks.
            Try(popup, "clicks", times: 6, () => Driver.Tap(place));
            Try(popup, "back keys", times: 2, () => Driver.PressKey(Key.Escape));
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal(record, $"{Account.GetRecord()}");
        Assert.Empty(Errors);

        void Try(UIWindowBase popup, string what, int times, Action close)
        {
            popup.Open();
            Driver.Wait(0.5);
            for (var i = 0; i < times; i++)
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
