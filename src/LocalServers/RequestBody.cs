using System.Text;
using Microsoft.AspNetCore.Http;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace MonsterFive.LocalServers;

/// <summary>The JSON that comes and goes over HTTP.</summary>
internal static class RequestBody
{
    public const int MaxBytes = 1_000_000;

    private const int MaxDepth = 32;

    /// <summary>Throws a <see cref="BadArgumentException"/> for a body that is too large or cut off.</summary>
    public static async Task<string> Read(HttpRequest request)
    {
        try
        {
            using var body = new StreamReader(request.Body, Encoding.UTF8);
            return await body.ReadToEndAsync();
        }
        // Cancelled if the servers themselves close the connection: they end, or a newcomer needs its place.
        catch (Exception exception) when (exception is IOException or OperationCanceledException)
        {
            throw Unreadable();
        }
    }

    /// <summary>
    /// Throws a <see cref="BadArgumentException"/> for a body that is too deep or no JSON object. Call it when it is the request's turn:
    /// parsed, a body takes many times its own memory.
    /// </summary>
    public static Arguments Parse(string body)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(body));
            reader.MaxDepth = MaxDepth;
            reader.DateParseHandling = DateParseHandling.None;
            return new(JObject.Load(reader));
        }
        catch (JsonException)
        {
            throw Unreadable();
        }
    }

    public static Task Answer(HttpResponse response, int status, object body)
    {
        response.StatusCode = status;
        response.ContentType = "application/json";
        return response.WriteAsync(Engine.Json.Write(body, withNulls: false), Encoding.UTF8);
    }

    private static BadArgumentException Unreadable() => new("The body cannot be read");
}
