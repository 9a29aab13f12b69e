using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Game.Tests;

public class AccountTests(TestServers servers) : IClassFixture<TestServers>
{
    private const string Password = "correct horse";

    private readonly string _device = Guid.NewGuid().ToString();
    private readonly string _email = $"Ada.{Guid.NewGuid():N}@example.org";

    [Fact]
    public void EmailLoginTakesOverAMachine()
    {
        var player = servers.LogIn();
        player.Call("/Client/AddUsernamePassword", new { Username = "ada", Email = _email, Password });
        Assert.True((bool)player.Run("ClaimRegisterReward")["success"]!);
        Assert.False((bool)player.Run("ClaimRegisterReward")["success"]!);
        Assert.Equal(150, player.GetCurrency("GS"));
        Assert.Equal(_email, (string?)player.GetRecord()["AccountInfo"]!["PrivateInfo"]!["Email"]);

        var visitor = servers.LogIn(_device);
        var login = visitor.Call("/Client/LoginWithEmailAddress", new { TitleId = "local", Email = _email.ToUpperInvariant(), Password });
        visitor.Ticket = (string?)login["SessionTicket"];
        visitor.Call("/Client/LinkAndroidDeviceID", new { AndroidDeviceId = _device, AndroidDevice = "Desktop", ForceLink = true });

        Assert.Equal(player.Id, servers.LogIn(_device).Id);
        visitor.Call("/Client/UnlinkAndroidDeviceID", new { AndroidDeviceId = _device });
        Assert.DoesNotContain(servers.LogIn(_device).Id, new[] { player.Id, visitor.Id });
    }

    [Fact]
    public void ErrorsTellScreensWhatIsWrong()
    {
        var player = servers.LogIn();
        var other = servers.LogIn(_device);
        Register(player, _email);
        var name = (string)player.GetRecord()["AccountInfo"]!["TitleInfo"]!["DisplayName"]!;

        Assert.Equal(OnlineServiceErrorCode.InvalidEmailOrPassword, LogIn(_email, "Correct horse"));
        Assert.Equal(OnlineServiceErrorCode.AccountNotFound, LogIn("nobody@example.org", Password));
        Assert.Equal(OnlineServiceErrorCode.InvalidEmailAddress, LogIn("ada at home", Password));
        Assert.Equal(OnlineServiceErrorCode.InvalidPassword, Register(other, "b" + _email, "abcde"));
        Assert.Equal(OnlineServiceErrorCode.EmailAddressNotAvailable, Register(other, _email.ToLowerInvariant()));
        Assert.Equal(OnlineServiceErrorCode.InvalidEmailAddress, Register(other, "Ada <ada@example.org>"));
        Assert.Equal(OnlineServiceErrorCode.AccountAlreadyLinked, Register(player, "b" + _email));
        Assert.Equal(
            OnlineServiceErrorCode.AccountAlreadyLinked,
            Refusal(player, "/Client/LinkAndroidDeviceID", new { AndroidDeviceId = _device }));
        Assert.Equal(
            OnlineServiceErrorCode.NoContactEmailAddressFound,
            Refusal(player, "/Client/SendAccountRecoveryEmail", new { Email = _email }));
        Assert.Equal(OnlineServiceErrorCode.InvalidParams, Refusal(player, "/Client/LinkGoogleAccount", new { ServerAuthCode = "1" }));
        Assert.Equal(
            OnlineServiceErrorCode.AccountNotFound,
            Refusal(player, "/Client/GetAccountInfo", new { TitleDisplayName = "Nobody" }));

        var found = other.Call("/Client/GetAccountInfo", new { TitleDisplayName = name.ToUpperInvariant() })["AccountInfo"]!;
        Assert.Equal($$$"""{"PlayFabId":"{{{player.Id}}}","TitleInfo":{"DisplayName":"{{{name}}}"}}""", Json.Write(found));

        OnlineServiceErrorCode LogIn(string email, string password) => Refusal(other, "/Client/LoginWithEmailAddress", new
        {
            Email = email,
            Password = password,
        });
    }

    [Fact]
    public void StoreKeepsNoSecrets()
    {
        var player = servers.LogIn(_device);
        Register(player, _email);

        var bytes = File.ReadAllText(servers.StorePath, System.Text.Encoding.Latin1)
            + File.ReadAllText(servers.StorePath + "-wal", System.Text.Encoding.Latin1);

        Assert.Contains(_email, bytes);
        Assert.All([_device, player.Ticket!, Password], secret => Assert.DoesNotContain(secret, bytes));
    }

    [Fact]
    public void TicketEndsADayAfterItsLastUse()
    {
        var player = servers.LogIn();
        SetLastUse(hoursAgo: 23);
        player.GetRecord();
        SetLastUse(hoursAgo: 25);

        Assert.Equal(401, player.Post("/Client/GetUserInventory", "{}").Status);

        void SetLastUse(int hoursAgo) => servers.Change(store =>
            store.Execute($"UPDATE sessions SET used = {DateTime.UtcNow.AddHours(-hoursAgo)} WHERE hash = {Secrets.Hash(player.Ticket!)}"));
    }

    private static OnlineServiceErrorCode Register(TestPlayer player, string email, string password = Password) =>
        Refusal(player, "/Client/AddUsernamePassword", new { Username = "ada", Email = email, Password = password });

    private static OnlineServiceErrorCode Refusal(TestPlayer player, string route, object request) =>
        (OnlineServiceErrorCode)((int?)player.Post(route, Json.Write(request)).Body["errorCode"] ?? 0);
}
