using System.Net;
using System.Net.Sockets;
using System.Threading.Channels;
using System.Threading.RateLimiting;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>One game's socket at the social server. Sending only queues, so a game that does not read does not block the others.</summary>
internal sealed class SocialConnection : IDisposable
{
    private const int MaxRequestBytes = 4096;
    private const int MaxQueuedFrames = 1024;

    /// <summary>A game that opens its menu asks for less than ten things at once. Who asks for more has to wait; pings are free.</summary>
    private const int MaxRequestsAtOnce = 30;
    private const double MaxRequestsPerSecond = 10;

    private static readonly TimeSpan LoginTimeout = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan SilenceTimeout = TimeSpan.FromSeconds(60);

    /// <summary>How long the last messages get to arrive.</summary>
    private static readonly TimeSpan FinishTimeout = TimeSpan.FromSeconds(2);

    private readonly Socket _socket;
    private readonly Func<SocialConnection, PlayerRequestBase, CancellationToken, Task> _handle;
    private readonly TokenBucketRateLimiter _requestLimit;
    private readonly byte[] _buffer = new byte[MaxRequestBytes];
    private readonly Channel<byte[]> _outgoing = Channel.CreateBounded<byte[]>(MaxQueuedFrames);
    private readonly TaskCompletionSource _closing = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private readonly CancellationTokenSource _timeout = new(LoginTimeout, Clock.Provider);
    private readonly Task _writing;

    /// <param name="speed">How many times faster than real the game may ask.</param>
    /// <param name="handle">Gets each request. It throws a <see cref="ProtocolViolationException"/> to end the connection.</param>
    public SocialConnection(Socket socket, double speed, Func<SocialConnection, PlayerRequestBase, CancellationToken, Task> handle)
    {
        _socket = socket;
        _handle = handle;
        _requestLimit = new(new()
        {
            TokenLimit = MaxRequestsAtOnce,
            TokensPerPeriod = 1,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1 / (MaxRequestsPerSecond * speed)),
            QueueLimit = 1,
        });
        _writing = WriteFrames();
    }

    /// <summary>Null until the login.</summary>
    public string? PlayerId { get; set; }

    /// <summary>No further request counts, and nothing more is queued.</summary>
    public bool IsClosing => _closing.Task.IsCompleted;

    public void Send(PlayerResponseBase response) => Queue(writer =>
    {
        writer.Write((byte)NetMessageTypes.PlayerResponse);
        response.Serialize(writer);
    });

    public void Send(ServerEventBase serverEvent) => Queue(serverEvent.Serialize);

    /// <summary>Tells the game why, and closes.</summary>
    public void Close(DisconnectReason reason)
    {
        Send(new DisconnectionEvent { reason = reason });
        Close();
    }

    /// <summary>Stops reading; what is queued still goes out.</summary>
    public void Close()
    {
        _closing.TrySetResult();
        _outgoing.Writer.TryComplete();
    }

    /// <summary>Passes the requests to the handler, one at a time, until either side closes.</summary>
    public async Task ReadRequests(CancellationToken stopping)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(stopping, _timeout.Token);
        var reading = ReadFrames(cancellation.Token);
        await Task.WhenAny(reading, _closing.Task);
        await cancellation.CancelAsync();
        await reading;
        Close();
    }

    /// <summary>
    /// Sends what is queued and waits for the game to close too: closing over unread bytes would discard our last message.
    /// </summary>
    public async Task Finish()
    {
        using var deadline = new CancellationTokenSource(FinishTimeout);
        try
        {
            await _writing.WaitAsync(deadline.Token);
            _socket.Shutdown(SocketShutdown.Send);
            while (await _socket.ReceiveAsync(_buffer, deadline.Token) > 0)
                continue;
        }
        catch (Exception exception) when (exception is OperationCanceledException or SocketException)
        {
            // The game is gone or does not listen.
        }
    }

    public void Dispose()
    {
        _socket.Dispose();
        _timeout.Dispose();
        _requestLimit.Dispose();
    }

    private async Task ReadFrames(CancellationToken cancellation)
    {
        var payloads = new Queue<byte[]>();
        var frames = new PacketProtocol(MaxRequestBytes) { MessageArrived = payloads.Enqueue };
        try
        {
            while (await _socket.ReceiveAsync(_buffer, cancellation) is > 0 and var size)
            {
                frames.DataReceived(_buffer, 0, size);
                while (!IsClosing && payloads.TryDequeue(out var payload))
                    await Handle(payload, cancellation);
            }
        }
        catch (ProtocolViolationException exception)
        {
            Log.Warning("[Social] a connection was closed: {0}", exception.Message);
            Close(DisconnectReason.ProtocolViolation);
        }
        catch (OperationCanceledException) when (_timeout.IsCancellationRequested)
        {
            Log.Warning("[Social] a connection timed out");
            Close(DisconnectReason.TimeOut);
        }
        catch (Exception exception) when (exception is OperationCanceledException or SocketException)
        {
            // Closed from here, or the game is gone.
        }
    }

    private async Task Handle(byte[] payload, CancellationToken cancellation)
    {
        // Only whole requests count: a trickle of single bytes keeps no connection open.
        _timeout.CancelAfter(SilenceTimeout);
        var request = ParseRequest(payload);
        if (request.type != PlayerRequestTypes.Ping)
            await _requestLimit.AcquireAsync(permitCount: 1, cancellation);
        await _handle(this, request, cancellation);
    }

    private static PlayerRequestBase ParseRequest(byte[] payload)
    {
        try
        {
            using var reader = SocialWire.OpenReader(payload);
            return PlayerRequestBase.Deserialize(reader);
        }
        catch (Exception exception) when (exception is IOException or FormatException)
        {
            throw new ProtocolViolationException("A request is unreadable");
        }
    }

    private void Queue(Action<BinaryWriter> serialize)
    {
        var frame = PacketProtocol.WrapMessage(SocialWire.ToBytes(serialize));
        if (_outgoing.Writer.TryWrite(frame) || IsClosing)
            return;
        Log.Warning("[Social] a connection was closed: it does not read its messages");
        Close();
    }

    private async Task WriteFrames()
    {
        try
        {
            _socket.NoDelay = true;
            await foreach (var frame in _outgoing.Reader.ReadAllAsync())
                await _socket.SendAsync(frame);
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            Close();
        }
    }
}
