using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class SettingsTests : ClientTest
{
    [Fact]
    public void ANameCountsOnlyOnceTheServerHasAcceptedIt()
    {
        Launch();
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        Driver.Tap("PlayerName");
        Fill("UIPlayerNameScreen/Name", name);
        Driver.PressKey(Key.Enter);
        RunUntil(() => Driver.Find("UIPlayerNameScreen/Free") != null);
        Assert.NotEqual(name, User.DisplayName);

        Driver.Tap("UIPlayerNameScreen/Ok");
        RunUntil(() => User.DisplayName == name);
        Assert.Empty(Errors);
    }

    [Fact]
    public void RegisteringLinksTheAccountAndNeverLogsThePassword()
    {
        Launch();
        Driver.Tap("Settings");
        Driver.Tap("UIOptionsPopup/Account");
        Driver.Tap("ToRegister");
        Fill("Register/Email", $"{Guid.NewGuid():N}@example.org");
        Fill("Register/Password", "pickled-kite");
        Driver.Tap("Register/Submit");
        RunUntil(() => !User.isAnonymousLogin);
        Assert.DoesNotContain(Logged, line => line.Contains("pickled-kite"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ReadNewsIsStoredAsSeen()
    {
        Launch();
        RunUntil(() => Driver.Find("UnseenNews") != null);
        Driver.Tap("UIClientOffline_news");
        Driver.Wait(1);
        Driver.Tap(Driver.GetMiddle(Driver.FindAll("Article")[0]));
        RunUntil(() => Logged.Any(line => line.Contains("SeenNews uploaded")));
        Restart();
        RunUntilMenu();
        Assert.Single(User.SeenNews);
    }

    private void Fill(string field, string text)
    {
        Driver.Tap(field);
        Driver.Type(text);
    }
}
