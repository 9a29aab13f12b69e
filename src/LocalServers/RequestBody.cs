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

    /// <summary>Throws a <see cref="BadArgumentException"/> for a body that is too large, too deep or no JSON object.</summary>
    public static async Task<Arguments> Read(HttpRequest request)
    {
        try
        {
            using var body = new StreamReader(request.Body, Encoding.UTF8);
            using var reader = new JsonTextReader(new StringReader(await body.ReadToEndAsync()))
            {
                MaxDepth = MaxDepth,
                DateParseHandling = DateParseHandling.None,
            };
            return new(JObject.Load(reader));
        }
        catch (Exception exception) when (exception is JsonException or IOException)
        {
            throw new BadArgumentException("The body cannot be read");
        }
    }

    public static Task Answer(HttpResponse response, int status, object body)
    {
        response.StatusCode = status;
        response.ContentType = "application/json";
        return response.WriteAsync(Engine.Json.Write(body, withNulls: false), Encoding.UTF8);
    }
}
