using System.Net;
using System.Net.Sockets;

namespace MonsterFive.Engine;

/// <summary>
/// The base of the TCP and UDP clients. All callbacks come on the connection's own thread, but for the last one after <see cref="Close"/>.
/// Every successful <see cref="Connect"/> ends in one <see cref="OnDisconnected"/>, also when nobody answers.
/// </summary>
public abstract class SocketConnection(string address, int port)
{
    /// <summary>Milliseconds for each address of a host but the last one, which may take as long as the owner waits.</summary>
    private const int AddressTimeout = 4000;

    private readonly Lock _sending = new();

    /// <summary>Keeps a close from missing the socket that replaces another one.</summary>
    private readonly Lock _closing = new();
    private Socket? _socket;
    private Socket? _connected;

    /// <summary>Names this connection in logs.</summary>
    public Guid Id { get; } = Guid.NewGuid();

    /// <summary>A host name or an address literal.</summary>
    public string Address { get; } = address;

    public int Port { get; } = port;

    public bool IsConnected => _connected is { } socket && socket == _socket;

    /// <summary>Starts connecting; false when that is under way or done already.</summary>
    public bool Connect()
    {
        var socket = MakeSocket();
        if (Interlocked.CompareExchange(ref _socket, socket, null) != null)
        {
            socket.Dispose();
            return false;
        }
        new Thread(() => Run(socket)) { IsBackground = true, Name = GetType().Name }.Start();
        return true;
    }

    /// <summary>Closes at once; <see cref="OnDisconnected"/> runs before this returns.</summary>
    public void Close()
    {
        Socket? socket;
        lock (_closing)
            socket = Interlocked.Exchange(ref _socket, null);
        if (socket != null)
            Finish(socket);
    }

    /// <summary>Closes soon; <see cref="OnDisconnected"/> comes on the connection's thread.</summary>
    public void CloseLater()
    {
        lock (_closing)
            _socket?.Dispose();
    }

    public virtual bool Send(byte[] buffer) => Send(buffer, 0, buffer.Length);

    /// <summary>Sends a range of bytes in one piece, from any thread. False when the connection is gone.</summary>
    public bool Send(byte[] buffer, int offset, int size)
    {
        if (_connected is not { } socket || socket != _socket)
            return false;
        try
        {
            lock (_sending)
                return socket.Send(buffer, offset, size, SocketFlags.None) == size;
        }
        catch (SocketException exception) when (Survives(exception.SocketErrorCode))
        {
            return false;
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException)
        {
            CloseLater();
            return false;
        }
    }

    protected virtual void OnConnected() { }

    protected virtual void OnReceived(byte[] buffer, int offset, int size) { }

    protected virtual void OnError(SocketError error) { }

    protected virtual void OnDisconnected() { }

    private protected abstract Socket MakeSocket();

    /// <summary>Whether a read of no bytes means that the other side has closed.</summary>
    private protected abstract bool EndsWithoutBytes { get; }

    private protected virtual bool Survives(SocketError error) => false;

    private void Run(Socket socket)
    {
        try
        {
            var hosts = HostNames.ResolveAll(Address);
            if (hosts.Length == 0)
                throw new SocketException((int)SocketError.HostNotFound);
            ConnectToAny(hosts, ref socket);
            _connected = socket;
            OnConnected();
            var buffer = new byte[65536];
            while (_socket == socket && Receive(socket, buffer, out var size))
                OnReceived(buffer, 0, size);
        }
        catch (Exception exception) when (exception is SocketException or ObjectDisposedException && WasClosed(socket))
        {
            // Closed on purpose, which ended the call that was waiting.
        }
        catch (SocketException exception)
        {
            Guarded.Run(OnError, exception.SocketErrorCode, this);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
        End(socket);
    }

    private void ConnectToAny(IPAddress[] hosts, ref Socket socket)
    {
        foreach (var host in hosts[..^1])
        {
            if (TryConnect(host, socket))
                return;
            lock (_closing)
            {
                if (WasClosed(socket))
                    throw new ObjectDisposedException(nameof(Socket));
                socket.Dispose();
                socket = _socket = MakeSocket();
            }
        }
        socket.Connect([hosts[^1]], Port);
    }

    /// <summary>False when the address refuses or stays silent.</summary>
    private bool TryConnect(IPAddress host, Socket socket)
    {
        // Asking for the exception marks it as observed, also if it comes after the wait.
        var connecting = socket.ConnectAsync([host], Port).ContinueWith(ended => ended.Exception == null);
        return connecting.Wait(AddressTimeout) && connecting.Result;
    }

    private bool Receive(Socket socket, byte[] buffer, out int size)
    {
        while (true)
        {
            try
            {
                size = socket.Receive(buffer);
                return size > 0 || !EndsWithoutBytes;
            }
            catch (SocketException exception) when (Survives(exception.SocketErrorCode))
            {
                OnError(exception.SocketErrorCode);
            }
        }
    }

    private void End(Socket socket)
    {
        if (Interlocked.CompareExchange(ref _socket, null, socket) == socket)
            Finish(socket);
    }

    /// <summary>For whoever has taken the socket out of its field, so that the end is told once.</summary>
    private void Finish(Socket socket)
    {
        socket.Dispose();
        Guarded.Run(OnDisconnected, this);
    }

    private bool WasClosed(Socket socket) => _socket != socket || socket.SafeHandle.IsClosed;
}
