using Microsoft.AspNetCore.Http;

namespace MonsterFive.LocalServers;

/// <summary>Answer HTTP requests. Those that take long have workers of their own, so that nobody else waits for them.</summary>
internal sealed class HttpWorkers
{
    /// <summary>Characters of a body that takes long to parse. Those of games are shorter, but for the largest collections.</summary>
    private const int LongBody = 50_000;

    /// <summary>More than one, so that a question that needs no store does not wait for the disk.</summary>
    private readonly RequestQueue _usual = new(workers: 4);

    private readonly RequestQueue _slow = new(workers: 2);

    /// <param name="work">Gets the request's members.</param>
    /// <param name="isSlow">For work that takes long with any body.</param>
    public async Task<T> Run<T>(HttpRequest request, Func<Arguments, T> work, bool isSlow = false)
    {
        var body = await RequestBody.Read(request);
        var queue = isSlow || body.Length > LongBody ? _slow : _usual;
        return await queue.Run(() => work(RequestBody.Parse(body)));
    }
}
