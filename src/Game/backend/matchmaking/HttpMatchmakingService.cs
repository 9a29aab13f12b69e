/*
 * Posts matchmaking requests as JSON and returns the replies through callbacks. The Send methods
 * start a task and return at once. Most go straight to MakeApiCall, which posts the request and
 * lets Read turn the answer into a success flag and a reply. A ticket passes through CreateTicket
 * first, which waits for the region latencies and adds them to the request.
 */
using System.Text;
using MonsterFive.Engine;
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>The matchmaker over HTTP.</summary>
public sealed partial class HttpMatchmakingService : IMatchmakingService
{
    /// <summary>
    /// Adds only the colon and the port, so the configured address must bring its scheme and the
    /// route its leading slash.
    /// </summary>
    public static string GetFullUrl(string route) =>
        $"{GameConfig.MATCHMAKING_SERVICE_ADDRESS}:{GameConfig.MATCHMAKING_SERVICE_PORT}{route}";

    public void Initialize() => Log.Info("[HttpMatchmakingService] Initialized at {0}", GetFullUrl(""));

    public void SendClientVersionCheckRequest(ClientCheckVersionRequest request, Action<bool, ClientCheckVersionResponse> callback) =>
        MakeApiCall("/api/matchmaker/clientCheckVersion", request, callback).Forget();

    public void SendClientValidateRoomRequest(ClientValidateRoomRequest request, Action<bool, ClientValidateRoomResponse> callback) =>
        MakeApiCall("/api/matchmaker/clientValidateRoom", request, callback).Forget();

    public void SendCreateTicketRequest(ClientCreateTicketRequest request, Action<bool, ClientCreateTicketResponse?> callback) =>
        CreateTicket(request, callback).Forget();

    public void SendMatchmakeRequest(ClientMatchmakeRequest request, Action<bool, ClientMatchmakeResponse?> callback) =>
        MakeApiCall("/api/MatchMaker/clientMatchmake", request, callback).Forget();

    public void SendCancelMatchmakeRequest(ClientCancelMatchmakeRequest request, Action<bool, ClientCancelMatchmakeResponse?> callback) =>
        MakeApiCall("/api/MatchMaker/clientCancelMatchmake", request, callback).Forget();

    /// <summary>
    /// T follows from the callback's type. The callback runs outside the try block in Read, so an
    /// exception thrown by it is not taken for a damaged reply.
    /// </summary>
    private static async Task MakeApiCall<T>(string route, object request, Action<bool, T?> callback)
    {
        var answer = await Http.Post(GetFullUrl(route), Encoding.UTF8.GetBytes(Json.Write(request)));
        var (succeeded, reply) = Read<T>(answer);
        callback(succeeded, reply);
    }

    /// <summary>
    /// On failure the reply is the default of T: null for the response classes, but a zeroed value
    /// for the two structs, so callers must look at the flag first.
    /// </summary>
    private static (bool Succeeded, T? Reply) Read<T>(HttpAnswer answer)
    {
        if (!answer.IsSuccess)
        {
            Log.Error("[HttpMatchmakingService]" + answer.Error);
            return (false, default);
        }
        try
        {
            // A reply that reads as null is turned into a JsonException, so it ends in the same
            // catch as damaged text.
            return (true, Json.Read<T>(answer.Text) ?? throw new JsonException("The reply is empty"));
        }
        catch (JsonException exception)
        {
            Log.Exception(exception);
            return (false, default);
        }
    }

    /// <summary>
    /// Writes into the caller's request object: a RegionalLatency set beforehand is replaced.
    /// </summary>
    private async Task CreateTicket(ClientCreateTicketRequest request, Action<bool, ClientCreateTicketResponse?> callback)
    {
        if (!_latencyReady.Task.IsCompleted)
        {
            Log.Warning("SendCreateTicketRequest called before regional latency data was retrieved, waiting.");
            // Has no time limit; it ends when FindLatency gives its signal, with or without data.
            await _latencyReady.Task;
        }
        // Only logs. The ticket is still sent, with a null or empty table.
        if (_regionalLatency.IsNullOrEmpty())
            Log.Error("SendCreateTicketRequest called with no regional latency data, waiting.");
        request.RegionalLatency = _regionalLatency;
        await MakeApiCall("/api/MatchMaker/clientCreateTicket", request, callback);
    }
}
