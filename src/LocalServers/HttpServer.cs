using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace MonsterFive.LocalServers;

/// <summary>The HTTP port, which the back end and the matchmaker share.</summary>
internal sealed class HttpServer : IAsyncDisposable
{
    /// <summary>What the root answers, so that a second game on this machine finds out that it needs no servers of its own.</summary>
    public const string Greeting = """{"service":"local"}""";

    private readonly WebApplication _application;

    private HttpServer(WebApplication application) => _application = application;

    public int Port => new Uri(_application.Urls.Single()).Port;

    public static async Task<HttpServer> Start(int port, params Action<IEndpointRouteBuilder>[] services)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, port);
            options.Limits.MaxRequestBodySize = RequestBody.MaxBytes;
        });
        var application = builder.Build();
        application.MapGet("/", context => context.Response.WriteAsync(Greeting));
        foreach (var map in services)
            map(application);
        await application.StartAsync();
        return new(application);
    }

    public ValueTask DisposeAsync() => _application.DisposeAsync();
}
