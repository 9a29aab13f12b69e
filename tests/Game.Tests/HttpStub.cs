/*
 * A background thread takes requests one at a time, records each and replies with what Answer
 * returns for its route, plus ReplyHeaders. Tests set those two before the client sends and read
 * Requests afterwards. The request list is shared between threads and guarded by its own lock.
 * Dispose closes the listener, which ends the thread.
 */
using System.Net;
using System.Text;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Game.Tests;

/// <summary>A mock server on loopback that records every request and answers as the test says.</summary>
public sealed class HttpStub : IDisposable
{
    private readonly HttpListener _listener = new();
    private readonly List<Request> _requests = [];

    public HttpStub()
    {
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    /// <summary>
    /// Property initializers run before the constructor's body, so the port is fixed by the time
    /// the prefix is built from it.
    /// </summary>
    public int Port { get; } = BusyMachine.FindFreePort();

    public string Address => $"http://127.0.0.1:{Port}";

    /// <summary>The status and body for a route.</summary>
    public Func<string, (int Status, string Body)> Answer { get; set; } = _ => (200, """{"code":200,"status":"OK","data":{}}""");

    public Dictionary<string, string> ReplyHeaders { get; } = [];

    /// <summary>
    /// Returns a copy made under the lock, so a test can go through it while requests still arrive.
    /// </summary>
    public List<Request> Requests
    {
        get
        {
            lock (_requests)
                return [.. _requests];
        }
    }

    public void Dispose() => _listener.Close();

    private void Serve()
    {
        try
        {
            while (true)
                Serve(_listener.GetContext());
        }
        catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
        {
            // Closed at the end of the test.
        }
    }

    private void Serve(HttpListenerContext context)
    {
        var route = context.Request.Url!.AbsolutePath;
        using (var reader = new StreamReader(context.Request.InputStream, Encoding.UTF8))
        {
            // Recorded before the reply is sent, so a client that has its answer also finds its
            // request in the list. The body must be JSON.
            lock (_requests)
                _requests.Add(new(
                    route,
                    context.Request.Headers["X-Authorization"] ?? context.Request.Headers["X-EntityToken"],
                    JToken.Parse(reader.ReadToEnd()),
                    context.Request.Headers[PlayFabClient.RequestIdHeader]));
        }
        var (status, body) = Answer(route);
        context.Response.StatusCode = status;
        foreach (var (name, value) in ReplyHeaders)
            context.Response.Headers[name] = value;
        // Latin-1 turns each character up to U+00FF into one byte, so a test can give exact bytes
        // in a string.
        context.Response.Close(Encoding.Latin1.GetBytes(body), willBlock: true);
    }

    public sealed record Request(string Route, string? Token, JToken Body, string? Id);
}
