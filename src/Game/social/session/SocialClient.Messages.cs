using System.Collections.Concurrent;
using System.Net;

namespace MonsterFive;

public delegate void ResponseCallbackDelegate(PlayerResponseBase response);

/// <summary>Sends requests and matches the server's messages to them.</summary>
public partial class SocialClient
{
    /// <summary>A request stays here until the main thread has run its callback, so that none is lost when the session ends.</summary>
    private readonly ConcurrentDictionary<uint, PendingRequest> _pendingRequests = new();

    /// <summary>Of every request, in the order of sending.</summary>
    private readonly ConcurrentQueue<(double Time, uint RequestId)> _deadlines = new();

    private PacketProtocol _protocolHandler = null!;
    private uint _curReqId;

    /// <summary>Gives the request its id and sends it.</summary>
    /// <param name="onLost">Runs when no readable answer comes in time. One that is late still reaches the callback.</param>
    /// <exception cref="NotConnectedException">There is no session yet, or it has ended.</exception>
    public void SendRequest(PlayerRequestBase request, ResponseCallbackDelegate callback, Action? onLost = null)
    {
        if (State != States.Connected && request.type != PlayerRequestTypes.Authenticate)
            throw new NotConnectedException();
        request.id = Interlocked.Increment(ref _curReqId);
        _pendingRequests[request.id] = new(callback, onLost);
        _deadlines.Enqueue((NetTime.Now + ConnectionTimeout, request.id));
        Send(SocialWire.ToBytes(request.Serialize));
    }

    /// <summary>Completes on the main thread; fails with a <see cref="NotConnectedException"/> when no answer comes in time.</summary>
    /// <param name="onLate">Gets an answer that comes after that.</param>
    public async Task<PlayerResponseBase> SendRequestAsync(PlayerRequestBase request, ResponseCallbackDelegate? onLate = null)
    {
        // Continuations must run inside the callback: a challenge has to be stored before the event behind its answer is handled.
        var answer = new TaskCompletionSource<PlayerResponseBase>();
        SendRequest(
            request,
            response =>
            {
                if (!answer.TrySetResult(response))
                    onLate?.Invoke(response);
            },
            onLost: () => answer.SetException(new NotConnectedException()));
        return await answer.Task;
    }

    /// <summary>Sends the buffer as one frame.</summary>
    public override bool Send(byte[] buffer) => base.Send(PacketProtocol.WrapMessage(buffer));

    protected override void OnReceived(byte[] buffer, int offset, int size)
    {
        try
        {
            _protocolHandler.DataReceived(buffer, offset, size);
        }
        catch (ProtocolViolationException exception)
        {
            Output(exception.Message, LOGLEVEL.ERROR);
            CloseWith(DisconnectReason.ProtocolViolation);
        }
    }

    private void ReadMessage(byte[] payload)
    {
        if (payload.Length == 0)
            return;
        using var reader = SocialWire.OpenReader(payload);
        switch ((NetMessageTypes)reader.ReadByte())
        {
            case NetMessageTypes.PlayerResponse:
                ReadResponse(reader);
                break;
            case NetMessageTypes.ServerEvent when ServerEventFactory.Create(reader) is { } serverEvent:
                PostToMainThread(() => HandleEvent(serverEvent));
                break;
        }
    }

    private void ReadResponse(BinaryReader reader)
    {
        PlayerResponseBase? response = null;
        try
        {
            response = PlayerResponseBase.CreateFor(reader);
            response.Deserialize(reader);
            if (response.type == PlayerRequestTypes.GetFriendList)
                response.CustomData = Compression.Unzip(response.BinData);
        }
        catch (Exception exception)
        {
            Output(exception.Message, LOGLEVEL.ERROR);
            // The id stands near the front. If even that was cut off it is still 0, which no request has.
            if (response is { type: not PlayerRequestTypes.Ping })
                _pendingCallbacks.Enqueue(() => TakeRequest(response.id)?.OnLost?.Invoke());
            return;
        }

        if (response.type == PlayerRequestTypes.Ping)
            OnPong(response.id);
        else
            PostToMainThread(() => TakeRequest(response.id)?.Callback(response));
    }

    /// <summary>What still waits when the owner closes the session is dropped: the game has restarted, and whoever asked is gone.</summary>
    private void PostToMainThread(Action handle) => _pendingCallbacks.Enqueue(() =>
    {
        if (!ManuallyDisconnected)
            handle();
    });

    /// <summary>A server may answer pings and yet never a request.</summary>
    private void GiveUpOverdueRequests()
    {
        while (_deadlines.TryPeek(out var next) && NetTime.Now >= next.Time)
        {
            _deadlines.TryDequeue(out _);
            if (!_pendingRequests.TryGetValue(next.RequestId, out var request))
                continue;
            _pendingRequests[next.RequestId] = request with { OnLost = null };
            request.OnLost?.Invoke();
        }
    }

    private PendingRequest? TakeRequest(uint id) => _pendingRequests.TryRemove(id, out var request) ? request : null;

    private sealed record PendingRequest(ResponseCallbackDelegate Callback, Action? OnLost);
}
