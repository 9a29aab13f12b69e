using System.Net;
using System.Net.Http.Headers;

namespace MonsterFive.Engine;

/// <summary>
/// HTTP calls, independent of each other. Each completes in a later frame, from the main thread's queue, and never throws.
/// Compressed bodies are decompressed.
/// </summary>
public static class Http
{
    /// <summary>After decompression. The longest real responses, with all tables or a player's whole record, are far shorter.</summary>
    private const int MaxAnswerBytes = 8_000_000;

    private static readonly HttpClient Client = new(new SocketsHttpHandler
    {
        UseCookies = false,
        Proxy = new OutsideProxy(),
        AutomaticDecompression = DecompressionMethods.GZip,
        // Shorter than the servers' own time-out: a request on a connection that they are closing gets no answer.
        PooledConnectionIdleTimeout = TimeSpan.FromSeconds(5),
    })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = MaxAnswerBytes,
    };

    private static readonly Dictionary<string, string> NoHeaders = [];

    private static int _pendingCalls;

    /// <summary>A call that takes longer ends as a network error.</summary>
    internal static TimeSpan Timeout { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>Whether a call still waits for its response, for its turn or for another try.</summary>
    internal static bool IsBusy => Volatile.Read(ref _pendingCalls) > 0;

    public static Task<HttpAnswer> Get(string address, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Get, address, null, headers);

    /// <summary>Posts the bytes as they are, as "application/json" unless the headers name another type.</summary>
    public static Task<HttpAnswer> Post(string address, byte[] body, IReadOnlyDictionary<string, string>? headers = null) =>
        Send(HttpMethod.Post, address, body, headers);

    /// <summary>Counts work that makes calls as one pending call, also while it waits between them.</summary>
    public static void CountAsPending(Task work)
    {
        Interlocked.Increment(ref _pendingCalls);
        work.ContinueWith(_ => Interlocked.Decrement(ref _pendingCalls), TaskContinuationOptions.ExecuteSynchronously);
    }

    private static Task<HttpAnswer> Send(HttpMethod method, string address, byte[]? body, IReadOnlyDictionary<string, string>? headers)
    {
        var answer = new TaskCompletionSource<HttpAnswer>();
        Interlocked.Increment(ref _pendingCalls);
        Task.Run(async () =>
        {
            var result = await Exchange(method, address, body, headers ?? NoHeaders);
            MainThread.Post(() => answer.SetResult(result));
            Interlocked.Decrement(ref _pendingCalls);
        });
        return answer.Task;
    }

    private static async Task<HttpAnswer> Exchange(
        HttpMethod method, string address, byte[]? body, IReadOnlyDictionary<string, string> headers)
    {
        try
        {
            using var request = new HttpRequestMessage(method, address.Contains("://") ? address : "http://" + address);
            if (body != null)
            {
                request.Content = new ByteArrayContent(body);
                request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
            }
            foreach (var (name, value) in headers)
                AddHeader(request, name, value);
            using var deadline = new CancellationTokenSource(Timeout);
            using var response = await Client.SendAsync(request, deadline.Token);
            return new HttpAnswer((int)response.StatusCode, Flatten(response), await response.Content.ReadAsByteArrayAsync(), null);
        }
        catch (Exception exception)
        {
            return new HttpAnswer(0, NoHeaders, [], exception.Message);
        }
    }

    private static void AddHeader(HttpRequestMessage request, string name, string value)
    {
        if (request.Headers.TryAddWithoutValidation(name, value) || request.Content == null)
            return;
        request.Content.Headers.Remove(name);
        request.Content.Headers.TryAddWithoutValidation(name, value);
    }

    private static Dictionary<string, string> Flatten(HttpResponseMessage response)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var (name, values) in response.Headers.Concat(response.Content.Headers))
            headers[name] = string.Join(", ", values);
        return headers;
    }
}
