using Newtonsoft.Json;

namespace MonsterFive;

/// <summary>Why the hosted back end refused a call, or that it could not be reached.</summary>
public class PlayFabError
{
    /// <summary>The ticket is unknown or has ended.</summary>
    public const int NotAuthenticated = 1074;

    private const int ConnectionError = 2;

    [JsonProperty("errorCode")]
    public int Error;
    [JsonProperty("error")]
    public string Name = "";
    public string ErrorMessage = "";
    /// <summary>What is wrong with which part of the request.</summary>
    public Dictionary<string, List<string>>? ErrorDetails;

    public static PlayFabError LoginEnded => new()
    {
        Error = (int)OnlineServiceErrorCode.Unknown,
        Name = nameof(LoginEnded),
        ErrorMessage = "Another login came before the request could be sent",
    };

    public static PlayFabError Connection(string message) =>
        new() { Error = ConnectionError, Name = nameof(ConnectionError), ErrorMessage = message };

    public string GenerateErrorReport() => string.Join("\n", [$"{Name}: {ErrorMessage}", .. DescribeDetails()]);

    public IEnumerable<string> DescribeDetails() =>
        (ErrorDetails ?? []).Select(detail => $"{detail.Key}: {string.Join(", ", detail.Value)}");
}
