using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace MonsterFive.LocalServers;

/// <summary>
/// The web server's sockets. Callers wait unaccepted while too many connections are open, since even one that is refused takes a file.
/// </summary>
internal sealed class LimitedSockets : IConnectionListenerFactory
{
    private static readonly TimeSpan FirstRequestTimeout = TimeSpan.FromSeconds(10);

    private readonly SocketTransportFactory _sockets = new(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
    private readonly SemaphoreSlim _room = new(ConnectionLimit.PerPort);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellation) =>
        new Listener(await _sockets.BindAsync(endpoint, cancellation), _room);

    /// <summary>Passes a connection on once it asks for something, and makes room for another one at its end.</summary>
    public ConnectionDelegate Serve(ConnectionDelegate next) => async connection =>
    {
        try
        {
            if (await HasRequest(connection))
                await next(connection);
        }
        finally
        {
            _room.Release();
        }
    };

    private static async Task<bool> HasRequest(ConnectionContext connection)
    {
        using var deadline = new CancellationTokenSource(FirstRequestTimeout);
        try
        {
            var start = await connection.Transport.Input.ReadAsync(deadline.Token);
            // Takes nothing away from the web server, which reads it again.
            connection.Transport.Input.AdvanceTo(start.Buffer.Start);
            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }

    private sealed class Listener(IConnectionListener listener, SemaphoreSlim room) : IConnectionListener
    {
        private readonly CancellationTokenSource _unbinding = new();

        public EndPoint EndPoint => listener.EndPoint;

        /// <summary>Null once it is unbound.</summary>
        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellation)
        {
            try
            {
                await room.WaitAsync(_unbinding.Token);
            }
            catch (OperationCanceledException)
            {
                return null;
            }
            return await listener.AcceptAsync(cancellation);
        }

        public ValueTask UnbindAsync(CancellationToken cancellation)
        {
            _unbinding.Cancel();
            return listener.UnbindAsync(cancellation);
        }

        public ValueTask DisposeAsync() => listener.DisposeAsync();
    }
}
