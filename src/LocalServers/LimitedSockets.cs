/*
 * Wraps the socket transport of Kestrel so that each accepted connection holds one slot of a
 * semaphore. A listener reserves the slot before it accepts, hands out the connection in a
 * wrapper, and gets the slot back when that wrapper is disposed. If no slot is free, it aborts its
 * connections from the oldest on until one is released. Aborting alone frees nothing: only
 * disposal does.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.IO.Pipelines;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace MonsterFive.LocalServers;

/// <summary>
/// The web server's sockets. While too many connections are open, the oldest has to go for each caller, who waits unaccepted until then:
/// even one that is refused takes a file.
/// </summary>
internal sealed class LimitedSockets : IConnectionListenerFactory
{
    /// <summary>How long a connection may take to close before the next one has to go too.</summary>
    private static readonly TimeSpan ClosingTime = TimeSpan.FromMilliseconds(100);

    private readonly SocketTransportFactory _sockets = new(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
    /// <summary>
    /// One count for all listeners of this factory, whereas each listener knows only its own
    /// connections and can abort no others.
    /// </summary>
    private readonly SemaphoreSlim _freeConnections = new(ConnectionLimit.PerPort);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellation) =>
        new Listener(await _sockets.BindAsync(endpoint, cancellation), _freeConnections);

    private sealed class Listener(IConnectionListener listener, SemaphoreSlim freeConnections) : IConnectionListener
    {
        private readonly CancellationTokenSource _unbinding = new();
        private readonly ConcurrentDictionary<Connection, long> _openSince = [];

        public EndPoint EndPoint => listener.EndPoint;

        /// <summary>Null once it is unbound.</summary>
        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellation)
        {
            try
            {
                await ReserveConnection();
            }
            catch (OperationCanceledException)
            {
                return null;
            }
            if (await listener.AcceptAsync(cancellation) is not { } accepted)
                return null;
            var connection = new Connection(accepted, Leave);
            // Noted before the connection is handed out, so Leave cannot run before there is an
            // entry to remove.
            _openSince[connection] = Stopwatch.GetTimestamp();
            return connection;
        }

        public ValueTask UnbindAsync(CancellationToken cancellation)
        {
            // Wakes an AcceptAsync that still waits for a slot, which then returns null; the inner
            // listener knows nothing of that wait.
            _unbinding.Cancel();
            return listener.UnbindAsync(cancellation);
        }

        public ValueTask DisposeAsync() => listener.DisposeAsync();

        private async Task ReserveConnection()
        {
            // The first try does not wait, so nothing is aborted while slots are free. If the
            // first slot comes back after 250 ms, three connections were aborted: at 0, 100 and
            // 200 ms.
            for (var wait = TimeSpan.Zero; !await freeConnections.WaitAsync(wait, _unbinding.Token); wait = ClosingTime)
            {
                var oldest = _openSince.OrderBy(entry => entry.Value).FirstOrDefault().Key;
                // Taking the entry out makes the next round pick the next oldest. The key is null
                // if nothing is listed, and the removal fails if Leave came first.
                if (oldest != null && _openSince.TryRemove(oldest, out _))
                    oldest.Abort();
            }
        }

        /// <summary>
        /// Must run once for each connection, or the count of slots drifts. The entry is already
        /// gone if the connection was aborted.
        /// </summary>
        private void Leave(Connection connection)
        {
            _openSince.TryRemove(connection, out _);
            freeConnections.Release();
        }
    }

    /// <param name="leave">Called when its socket is closed, and not before.</param>
    private sealed class Connection(ConnectionContext connection, Action<Connection> leave) : ConnectionContext
    {
        public override string ConnectionId { get; set; } = connection.ConnectionId;

        public override IFeatureCollection Features => connection.Features;

        public override IDictionary<object, object?> Items { get; set; } = connection.Items;

        public override IDuplexPipe Transport { get; set; } = connection.Transport;

        public override CancellationToken ConnectionClosed { get; set; } = connection.ConnectionClosed;

        public override EndPoint? LocalEndPoint { get; set; } = connection.LocalEndPoint;

        public override EndPoint? RemoteEndPoint { get; set; } = connection.RemoteEndPoint;

        public override void Abort(ConnectionAbortedException reason) => connection.Abort(reason);

        public override async ValueTask DisposeAsync()
        {
            // A slot released before this could let a new socket open while the old one still
            // holds its file.
            await connection.DisposeAsync();
            leave(this);
        }
    }
}
