using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>
/// Passes the game's HTTP calls on to the local servers, and leaves out of the responses what a hosted back end does not send for a new
/// account: its name until one is chosen, its avatar, and every empty part of its record. The first match has no address yet.
/// </summary>
public sealed class HostedBackEndProxy : IDisposable
{
    private static readonly string[] RecordParts =
        ["UserInventory", "UserData", "UserReadOnlyData", "UserVirtualCurrency", "PlayerStatistics"];

    private readonly HttpStub _stub = new();
    private readonly TestPlayer _sender;
    private bool _hasMatched;

    public HostedBackEndProxy(TestServers servers)
    {
        _sender = servers.LogIn();
        _stub.Answer = Forward;
    }

    public void Dispose() => _stub.Dispose();

    /// <summary>Points the game here. Call it after the servers have done so for themselves.</summary>
    public void ConfigureClient()
    {
        GameConfig.PLAYFAB_SERVICE_ADDRESS = _stub.Address;
        GameConfig.MATCHMAKING_SERVICE_PORT = _stub.Port;
    }

    private (int Status, string Body) Forward(string route)
    {
        var request = _stub.Requests[^1];
        _sender.Ticket = request.Token;
        var (status, body) = _sender.Post(route, request.Body.ToString());
        LeaveOutNames(body);
        if (body.SelectToken("data.InfoResultPayload") is JObject record)
            LeaveOutParts(record);
        if (body["ServerAddress"] is { } address && !_hasMatched)
        {
            address.Parent!.Remove();
            _hasMatched = true;
        }
        return (status, JsonConvert.SerializeObject(body, new JsonSerializerSettings
        {
            StringEscapeHandling = StringEscapeHandling.EscapeNonAscii,
        }));
    }

    /// <summary>The local servers call a new player "Player" with a number.</summary>
    private static void LeaveOutNames(JToken body)
    {
        foreach (var name in body.SelectTokens("$..DisplayName").Where(name => $"{name}".StartsWith("Player")).ToList())
            name.Parent!.Remove();
    }

    private static void LeaveOutParts(JObject record)
    {
        var isNew = (string?)record.SelectToken("UserReadOnlyData.TutorialProgress.Value") == "0";
        record.SelectToken("UserData.TrainerSkinId")?.Parent!.Remove();
        foreach (var part in RecordParts.Where(part => isNew || record[part] is { HasValues: false }))
            record.Remove(part);
    }
}
