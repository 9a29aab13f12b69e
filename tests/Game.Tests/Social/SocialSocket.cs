/*
 * Exchanges length-prefixed messages over a loopback TCP connection, in step with the calling
 * test. A client end comes from Connect or LogIn, sends numbered requests and reads the answers; a
 * server end wraps an accepted socket and pairs ReadRequest with Answer. Incoming frames are
 * sorted by their first byte: events go into a queue, responses go straight to the caller. Since
 * both kinds share one stream, waiting for a response may fill the queue that ReadEvent later
 * empties.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace MonsterFive.Game.Tests;

/// <summary>One end of a social connection that speaks the raw protocol and blocks while it waits.</summary>
public sealed class SocialSocket : IDisposable
{
    private readonly NetworkStream _stream;
    private readonly Queue<ServerEventBase> _events = new();
    /// <summary>
    /// Raised before use, so the first request carries id 1.
    /// </summary>
    private uint _lastId;

    public SocialSocket(Socket socket)
    {
        socket.NoDelay = true;
        // A read that gets nothing for 60 seconds throws, so a missing message fails the test and
        // doesn't hang it. Disposing the stream also closes the socket.
        _stream = new(socket, ownsSocket: true) { ReadTimeout = 60_000 };
    }

    public static SocialSocket Connect(int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        socket.Connect(IPAddress.Loopback, port);
        return new(socket);
    }

    public static SocialSocket LogIn(int port, string ticket)
    {
        var socket = Connect(port);
        Assert.True(socket.Ask(PlayerRequestTypes.Authenticate, ticket).success);
        return socket;
    }

    public bool HasData => _stream.DataAvailable;

    public void SendBytes(byte[] bytes) => _stream.Write(bytes);

    public void Send(Action<BinaryWriter> serialize) => SendBytes(PacketProtocol.WrapMessage(SocialWire.ToBytes(serialize)));

    public void SendRequest(PlayerRequestTypes type, string data = "") =>
        Send(new PlayerRequestBase { id = ++_lastId, type = type, CustomData = data }.Serialize);

    public PlayerResponseBase Ask(PlayerRequestTypes type, string data = "")
    {
        SendRequest(type, data);
        var response = ReadResponse();
        // Only the latest id matches, so an earlier request must have had its response read before
        // this is called.
        Assert.Equal((_lastId, type), (response.id, response.type));
        return response;
    }

    /// <summary>Events that come first are kept for <see cref="ReadEvent"/>.</summary>
    public PlayerResponseBase ReadResponse()
    {
        while (true)
        {
            if (ReadMessage() is { } response)
                return response;
        }
    }

    /// <summary>The next event of a kind; those of other kinds before it are dropped.</summary>
    public T ReadEvent<T>() where T : ServerEventBase
    {
        while (true)
        {
            // Queued events are used up before the stream is read. ReadMessage queues the event it
            // finds, and the next turn takes it out; a response at this point fails the assertion.
            if (!_events.TryDequeue(out var next))
                Assert.Null(ReadMessage());
            else if (next is T wanted)
                return wanted;
        }
    }

    /// <summary>As the server's end.</summary>
    public PlayerRequestBase ReadRequest() => PlayerRequestBase.Deserialize(ReadFrame());

    /// <summary>As the server's end.</summary>
    public void Answer(PlayerRequestBase request, PlayerResponseBase? response = null, bool success = true)
    {
        response ??= PlayerResponseBase.Create(request.type);
        response.id = request.id;
        response.success = success;
        Send(writer =>
        {
            writer.Write((byte)NetMessageTypes.PlayerResponse);
            response.Serialize(writer);
        });
    }

    /// <summary>
    /// ReadByte gives -1 only at the end of the stream, so an unread byte fails this too.
    /// </summary>
    public void AssertClosed() => Assert.Equal(-1, _stream.ReadByte());

    public void Dispose() => _stream.Dispose();

    /// <summary>Null for an event, which is queued.</summary>
    private PlayerResponseBase? ReadMessage()
    {
        using var reader = ReadFrame();
        if ((NetMessageTypes)reader.ReadByte() == NetMessageTypes.ServerEvent)
        {
            _events.Enqueue(ServerEventFactory.Create(reader)!);
            return null;
        }
        var response = PlayerResponseBase.CreateFor(reader);
        response.Deserialize(reader);
        return response;
    }

    /// <summary>
    /// The signed 16-bit prefix counts the payload without itself: the bytes 5, 0 announce five
    /// more bytes. ReadExactly waits for split packets to be complete.
    /// </summary>
    private BinaryReader ReadFrame()
    {
        var prefix = new byte[2];
        _stream.ReadExactly(prefix);
        var payload = new byte[BinaryPrimitives.ReadInt16LittleEndian(prefix)];
        _stream.ReadExactly(payload);
        return SocialWire.OpenReader(payload);
    }
}
