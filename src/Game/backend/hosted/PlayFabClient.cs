using System.Text;
using MonsterFive.Engine;
using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>
/// The hosted back end's HTTP interface. It keeps the session of the last login and never logs the session's tokens.
/// Answers come in a later frame; nothing throws.
/// </summary>
public sealed partial class PlayFabClient
{
    /// <summary>
    /// Names a request, so that the local back end answers a repeated one without charging again. The hosted one ignores it.
    /// </summary>
    public const string RequestIdHeader = "X-Request-Id";

    private string? _sessionTicket;
    private string? _entityToken;

    public string TitleId { get; set; } = "";

    private string Address => GameConfig.PLAYFAB_SERVICE_ADDRESS.Replace("{0}", TitleId).TrimEnd('/');

    /// <summary>Logs in; every later call belongs to this session.</summary>
    public async Task<PlayFabResultWrapper<LoginResult>> Login(string route, object request)
    {
        var login = await Post<LoginResult>(route, request, []);
        if (login.Result is { } session)
        {
            _sessionTicket = session.SessionTicket;
            _entityToken = session.EntityToken?.EntityToken;
        }
        return login;
    }

    /// <param name="requestId">The same for every try of a request.</param>
    public async Task<PlayFabResultWrapper<T>> Call<T>(string route, object request, string requestId) where T : class
    {
        var (header, token) = route.StartsWith("/Profile/", StringComparison.Ordinal)
            ? ("X-EntityToken", _entityToken)
            : ("X-Authorization", _sessionTicket);
        var headers = new Dictionary<string, string> { [RequestIdHeader] = requestId };
        if (token != null)
            headers[header] = token;
        var answer = await Post<T>(route, request, headers);
        if (token != null && answer.PlayFabError?.Error == PlayFabError.NotAuthenticated)
            GameEvents.SessionEnded.Raise(token);
        return answer;
    }

    private async Task<PlayFabResultWrapper<T>> Post<T>(string route, object request, Dictionary<string, string> headers) where T : class
    {
        var answer = await Http.Post(Address + route, Encoding.UTF8.GetBytes(Json.Write(request, withNulls: false)), headers);
        if (answer.NetworkError != null)
            return new() { PlayFabError = PlayFabError.Connection(answer.NetworkError) };
        try
        {
            if (!answer.IsSuccess)
            {
                var error = Json.Read<PlayFabError>(answer.Text);
                return new() { PlayFabError = error is { Error: > 0 } ? error : PlayFabError.Connection(answer.Error!) };
            }
            var reply = Json.Read<HttpResponseObject<T>>(answer.Text);
            return reply?.code == 200
                ? new() { Result = reply.data }
                : new() { PlayFabError = PlayFabError.Connection("The reply has no code 200") };
        }
        catch (JsonException exception)
        {
            return new() { PlayFabError = PlayFabError.Connection(exception.Message) };
        }
    }
}
