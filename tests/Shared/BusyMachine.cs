using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive;

public static class BusyMachine
{
    /// <summary>Real time to wait for another thread or process. Only a failing test waits that long.</summary>
    public static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);

    /// <summary>Each process has a range of its own, below the system's range for ephemeral ports.</summary>
    private const int PortsPerProcess = 20;
    private static readonly int FirstPort = 10_000 + Environment.ProcessId % 1000 * PortsPerProcess;

    private static int _portsTried;

    /// <summary>A port that is free for TCP and UDP, and stays so until the test opens it.</summary>
    public static int FindFreePort()
    {
        for (var tries = 0; tries < PortsPerProcess; tries++)
        {
            var port = FirstPort + _portsTried++ % PortsPerProcess;
            if (IsFree(port))
                return port;
        }
        throw new IOException("All of this process's ports are taken");
    }

    /// <summary>Raises the time-outs of new battle connections, so that they survive a suspended process.</summary>
    public static void LengthenBattleTimeouts()
    {
        var milliseconds = (int)Timeout.TotalMilliseconds;
        NetClient.ConnectTimeout = milliseconds;
        NetClient.DisconnectTimeout = milliseconds;
        NetServer.DisconnectTimeout = milliseconds;
    }

    private static bool IsFree(int port)
    {
        try
        {
            using var udp = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
            using var tcp = new Socket(SocketType.Stream, ProtocolType.Tcp);
            tcp.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
