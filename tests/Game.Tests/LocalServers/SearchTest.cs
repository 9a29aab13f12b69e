using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>A new player who searches for battles and joins them by the raw protocols.</summary>
public abstract class SearchTest : GameTest
{
    protected SearchTest(TestServers servers)
    {
        Servers = servers;
        Account = servers.LogIn();
        BattleAssets.Register();
        GameTables.Load();
        GameDataManager.Instance.Initialize();
    }

    protected TestServers Servers { get; }

    protected TestPlayer Account { get; }

    protected static void Join(int port, byte[] message)
    {
        BusyMachine.LengthenBattleTimeouts();
        NetClient.Port = port;
        NetClient.Start();
        BattleMessages.Register();
        StepUntil(() => NetClient.IsConnected);
        NetClient.Send(MessageCode.Join, writer =>
        {
            foreach (var value in message)
                writer.WriteByte(value);
        });
        Step();
    }

    protected static string Search(TestPlayer player, bool ignoresBots = false)
    {
        var request = new { AuthToken = player.Ticket, GameMode = 1, PartyPass = (string?)null, IgnoreBots = ignoresBots };
        var (_, answer) = player.Post("/api/MatchMaker/clientCreateTicket", Json.Write(request));
        return (string)answer["Ticket"]!;
    }

    protected JToken Call(string route, object request) => Account.Post("/api/MatchMaker/" + route, Json.Write(request)).Body;

    protected JToken Ask(string ticket) => Call("clientMatchmake", new { Ticket = ticket });

    protected static bool IsFighting(TestPlayer player, string room) =>
        (bool)player.Post("/api/matchmaker/clientValidateRoom", Json.Write(new { roomUID = room, authToken = player.Ticket }))
            .Body["valid"]!;

    protected ClientMatchmakeResponse FindMatch(string ticket)
    {
        ClientMatchmakeResponse? answer = null;
        StepUntil(() => (answer = Json.Read<ClientMatchmakeResponse>(Ask(ticket))!).Status == PlayerMatchmakingStatus.MATCHED);
        return answer!;
    }
}
