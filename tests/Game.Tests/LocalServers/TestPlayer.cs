using System.Text;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>A player who talks to the servers by the raw protocol.</summary>
public sealed class TestPlayer
{
    // Shorter than the servers' own time-out of ten seconds: a request on a connection that they are closing gets no answer.
    private static readonly HttpClient Http = new(new SocketsHttpHandler
    {
        UseProxy = false,
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(5),
    });

    private readonly TestServers _servers;

    public TestPlayer(TestServers servers, string device)
    {
        _servers = servers;
        var login = Call("/Client/LoginWithAndroidDeviceID", new { TitleId = "local", AndroidDeviceId = device, CreateAccount = true });
        Id = (string)login["PlayFabId"]!;
        Ticket = (string)login["SessionTicket"]!;
    }

    public string Id { get; }

    public string? Ticket { get; set; }

    /// <summary>The data of an accepted call.</summary>
    public JToken Call(string route, object request)
    {
        var (status, body) = Post(route, Json.Write(request));
        return status == 200 ? body["data"]! : throw new InvalidOperationException($"{route} was refused: {body}");
    }

    public (int Status, JToken Body) Post(string route, string request, string? requestId = null)
    {
        using var message = new HttpRequestMessage(HttpMethod.Post, _servers.Address + route)
        {
            Content = new StringContent(request, Encoding.UTF8, "application/json"),
        };
        if (Ticket != null)
            message.Headers.Add(route.StartsWith("/Profile") ? "X-EntityToken" : "X-Authorization", Ticket);
        if (requestId != null)
            message.Headers.Add(PlayFabClient.RequestIdHeader, requestId);
        using var answer = Http.Send(message);
        using var reader = new StreamReader(answer.Content.ReadAsStream());
        return ((int)answer.StatusCode, JToken.Parse(reader.ReadToEnd()));
    }

    public JToken Run(string script, object? arguments = null, string? requestId = null)
    {
        var (_, body) = Post(
            "/Client/ExecuteCloudScript", Json.Write(new { FunctionName = script, FunctionParameter = arguments }), requestId);
        return body["data"]!["FunctionResult"]!;
    }

    /// <summary>Everything that the player has, as the game gets it.</summary>
    public JToken GetRecord() => Call("/Client/GetPlayerCombinedInfo", new
    {
        PlayFabId = Id,
        InfoRequestParameters = new
        {
            GetUserAccountInfo = true,
            GetUserData = true,
            GetUserReadOnlyData = true,
            GetUserInventory = true,
            GetUserVirtualCurrency = true,
            GetPlayerStatistics = true,
        },
    })["InfoResultPayload"]!;

    public int GetCurrency(string code) => (int)GetRecord()["UserVirtualCurrency"]![code]!;

    /// <summary>The instance id of the first item of a kind.</summary>
    public string Find(string itemId) =>
        (string)GetRecord()["UserInventory"]!.First(item => (string?)item["ItemId"] == itemId)["ItemInstanceId"]!;

    /// <summary>Writes to this player's record in the store.</summary>
    public void Change(Action<PlayerRecord> change) => _servers.Change(transaction => change(new(transaction, Id)));

    /// <summary>Adds an item, which then has this instance id.</summary>
    public string Own(string itemId)
    {
        var id = Guid.NewGuid().ToString("N");
        Change(player => player.Transaction.Execute(
            $"""
            INSERT INTO items(id, player, item_id, class, purchased)
            VALUES ({id}, {Id}, {itemId}, {itemId.Split('_')[0]}, {DateTime.UtcNow})
            """));
        return id;
    }

    /// <summary>Gives the player each race that eggs hold and that is still missing.</summary>
    /// <param name="except">The item id of one that stays missing.</param>
    public void OwnAllRaces(string? except = null)
    {
        var content = new GameContent();
        var races = content.Monsters.Select(row => row.Value.monsterRaceID).Except(
            content.Evolutions.Select(row => row.Value.evoMonsterRaceID));
        var missing = races.Select(race => GameConfig.MONSTER_ID_PREFIX + race).Where(itemId => itemId != except).ToList();
        Change(player => missing.RemoveAll(player.Owns));
        missing.ForEach(itemId => Own(itemId));
    }
}
