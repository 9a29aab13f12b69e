using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>A new player who is logged in to the social server by the raw protocol.</summary>
public sealed class SocialPlayer : IDisposable
{
    public SocialPlayer(TestServers servers)
    {
        Account = servers.LogIn();
        Socket = SocialSocket.LogIn(servers.Ports.Social, Account.Ticket!);
    }

    public TestPlayer Account { get; }

    public SocialSocket Socket { get; }

    public string Id => Account.Id;

    public PlayerResponseBase Ask(PlayerRequestTypes type, string data = "") => Socket.Ask(type, data);

    public List<Friend> GetFriends() => Json.Read<List<Friend>>(Compression.Unzip(Ask(PlayerRequestTypes.GetFriendList).BinData))!;

    public void Dispose() => Socket.Dispose();
}
