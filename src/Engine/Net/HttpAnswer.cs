using System.Text;

namespace MonsterFive.Engine;

/// <summary>The response to an HTTP call. Without a response the status is 0 and the error says why.</summary>
public sealed record HttpAnswer(int Status, IReadOnlyDictionary<string, string> Headers, byte[] Body, string? NetworkError)
{
    public bool IsSuccess => NetworkError == null && Status < 400;

    /// <summary>Null after a success; a refused call keeps its status and body beside this.</summary>
    public string? Error => IsSuccess ? null : NetworkError ?? $"HTTP status {Status}";

    public string Text => Encoding.UTF8.GetString(Body);
}
