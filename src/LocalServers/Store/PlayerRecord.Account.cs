using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The player's account, and the answers to its latest requests, which it may repeat.</summary>
public sealed partial class PlayerRecord
{
    /// <summary>Longer than any request is retried.</summary>
    private static readonly TimeSpan AnswerLife = TimeSpan.FromHours(1);

    /// <summary>Unique among all players, ignoring case.</summary>
    public string Name
    {
        get => transaction.Value<string>($"SELECT name FROM players WHERE id = {id}")!;
        set => transaction.Execute($"UPDATE players SET name = {value} WHERE id = {id}");
    }

    public string? Email => transaction.Value<string>($"SELECT email FROM players WHERE id = {id}");

    public string? Language => transaction.Value<string>($"SELECT language FROM players WHERE id = {id}");

    public string? PasswordHash => transaction.Value<string>($"SELECT password FROM players WHERE id = {id}");

    public void SetPassword(string email, string hash) =>
        transaction.Execute($"UPDATE players SET email = {email}, password = {hash} WHERE id = {id}");

    public void SetLanguage(string language) => transaction.Execute($"UPDATE players SET language = {language} WHERE id = {id}");

    /// <summary>The address is for the player's own eyes.</summary>
    public PlayFabClient.UserAccountInfo Describe(bool isOwn) => new()
    {
        PlayFabId = id,
        TitleInfo = new() { DisplayName = Name },
        PrivateInfo = isOwn && Email is { } email ? new() { Email = email } : null,
    };

    /// <summary>What a script answered to this request before; none for a new request.</summary>
    public string? FindScriptAnswer(string request) =>
        transaction.Value<string>($"SELECT answer FROM script_answers WHERE player = {id} AND request = {request}");

    /// <summary>Also forgets all answers that are too old.</summary>
    public void KeepScriptAnswer(string request, string answer)
    {
        transaction.Execute($"DELETE FROM script_answers WHERE given < {Clock.UtcNow - AnswerLife}");
        transaction.Execute($"INSERT INTO script_answers VALUES ({id}, {request}, {answer}, {Clock.UtcNow})");
    }
}
