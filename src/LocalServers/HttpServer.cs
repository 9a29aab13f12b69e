using System.Net;
using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Extensions.DependencyInjection;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The HTTP port, which the back end and the matchmaker share.</summary>
internal sealed class HttpServer : IAsyncDisposable
{
    /// <summary>Seconds that a connection may stay open without a request, and that it may take to name one.</summary>
    private static readonly TimeSpan IdleTimeout = TimeSpan.FromSeconds(10);

    /// <summary>Bytes a second, after some seconds. Whoever sends or reads more slowly only keeps the servers' memory.</summary>
    private static readonly MinDataRate SlowestTransfer = new(bytesPerSecond: 100_000, gracePeriod: TimeSpan.FromSeconds(5));

    private readonly WebApplication _application;

    private HttpServer(WebApplication application) => _application = application;

    public int Port => new Uri(_application.Urls.Single()).Port;

    /// <summary>
    /// What the root answers, so that a second game on this machine finds out that it needs no servers of its own. Servers on
    /// another data folder answer differently, since they know other players.
    /// </summary>
    public static string GetGreeting(string folder)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var store = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(path)));
        return $$"""{"service":"local","store":"{{store}}"}""";
    }

    public static async Task<HttpServer> Start(int port, params Action<IEndpointRouteBuilder>[] services)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, port);
            options.Limits.MaxRequestBodySize = RequestBody.MaxBytes;
            options.Limits.KeepAliveTimeout = IdleTimeout;
            options.Limits.RequestHeadersTimeout = IdleTimeout;
            options.Limits.MinRequestBodyDataRate = SlowestTransfer;
            options.Limits.MinResponseDataRate = SlowestTransfer;
        });
        // The web server takes the sockets that were registered last, so not its own.
        builder.Services.AddSingleton<IConnectionListenerFactory>(new LimitedSockets());
        var application = builder.Build();
        application.Use(RefuseWebPages);
        var greeting = GetGreeting(Files.DataFolder);
        application.MapGet("/", context => context.Response.WriteAsync(greeting));
        foreach (var map in services)
            map(application);
        await application.StartAsync();
        return new(application);
    }

    public ValueTask DisposeAsync() => _application.DisposeAsync();

    /// <summary>
    /// Keeps web pages out, since a browser reaches loopback too. Their requests have an "Origin", or, after DNS rebinding, the page's own
    /// name as "Host".
    /// </summary>
    private static Task RefuseWebPages(HttpContext context, RequestDelegate next)
    {
        if (!context.Request.Headers.ContainsKey("Origin") && IsLoopback(context.Request.Host.Host))
            return next(context);
        Log.Warning("[HttpServer] a request from a web page was refused");
        context.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    private static bool IsLoopback(string host) => IPAddress.TryParse(host, out var address)
        ? IPAddress.IsLoopback(address)
        : host.Equals("localhost", StringComparison.OrdinalIgnoreCase);
}
