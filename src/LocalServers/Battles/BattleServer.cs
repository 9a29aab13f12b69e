using System.Collections.Concurrent;
using System.Net;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Runs all battles on one thread, and lets players in who come with a ticket of the matchmaker.</summary>
internal sealed class BattleServer : IDisposable
{
    /// <summary>Seconds that a connection may take to join its battle.</summary>
    private const double JoinTimeout = 60;

    /// <summary>Steps that are caught up after a delay. What a longer one has cost is skipped.</summary>
    private const int MaxLateSteps = 10;

    private readonly Store _store;
    private readonly double _speed;
    private readonly double _interval;
    private readonly Thread _thread;
    private readonly ConcurrentQueue<Match> _matches = new();
    private readonly List<Room> _rooms = [];

    /// <summary>Connections that have not joined a battle yet, and when they came.</summary>
    private readonly Dictionary<NetServerConnection, double> _unjoined = [];

    private volatile bool _isOpen = true;
    private volatile bool _isNeeded;

    public BattleServer(Store store, ServerSettings settings)
    {
        _store = store;
        _speed = settings.Speed;
        _interval = Room.StepTime / _speed;
        // A fast game says as much in a second of its own time as a real one does.
        NetServer.MaxMessagesPerSecond = (int)(NetServer.MaxMessagesPerSecond * Math.Max(1, _speed));
        NetServer.DisconnectTimeout = settings.BattleTimeout ?? NetServer.DisconnectTimeout;
        NetServer.Connected.Add(connection => _unjoined.Add(connection, Clock.RealTime));
        NetServer.Disconnected.Add(Leave);
        NetServer.RegisterHandler(MessageCode.Join, Join);
        NetServer.Start(IPAddress.Loopback, settings.Ports.Battle);
        Port = NetServer.Port;
        _thread = new(Run) { Name = "Battles" };
        _thread.Start();
    }

    public int Port { get; }

    /// <summary>
    /// Whether a game is connected, or a battle runs. One that its players have left counts too, and they may still come back to it.
    /// </summary>
    public bool IsNeeded => _isNeeded;

    /// <summary>Prepares a battle. Callable from any thread.</summary>
    public void Open(Match match) => _matches.Enqueue(match);

    public void Dispose()
    {
        _isOpen = false;
        _thread.Join();
        NetServer.Stop();
    }

    private void Run()
    {
        for (var next = Clock.RealTime; _isOpen; next = Math.Max(next + _interval, Clock.RealTime - MaxLateSteps * _interval))
        {
            try
            {
                Step();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
            // Without a battle, fast servers have no reason to wake more often than others.
            if (_rooms.Count == 0)
                Thread.Sleep(TimeSpan.FromSeconds(Room.StepTime));
            else if (next + _interval - Clock.RealTime is > 0 and var rest)
                Thread.Sleep(TimeSpan.FromSeconds(rest));
        }
    }

    private void Step()
    {
        while (_matches.TryDequeue(out var match))
            _rooms.Add(new(match, _store) { Speed = _speed });
        NetServer.Poll();
        foreach (var room in _rooms)
            Step(room);
        _rooms.RemoveAll(room => room.IsOver);
        CloseUnjoined();
        NetServer.Flush();
        _isNeeded = _unjoined.Count > 0 || _rooms.Exists(room => room.HasBegun);
    }

    /// <summary>A battle that fails ends alone.</summary>
    private static void Step(Room room)
    {
        try
        {
            room.Step();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            room.Close();
        }
    }

    private void Join(NetServerConnection connection, PacketReader message)
    {
        var ticket = JoinMessage.Deserialize(message).matchmakingTicket;
        var room = _rooms.Find(room => !room.IsOver && room.FindFighter(ticket) != null);
        if (connection.Tag != null || room?.FindFighter(ticket) is not { } fighter)
        {
            Log.Warning("[BattleServer] {0} came without a valid ticket", connection.Address);
            connection.Close();
            return;
        }
        _unjoined.Remove(connection);
        connection.Tag = room;
        room.Join(fighter, connection);
    }

    private void Leave(NetServerConnection connection)
    {
        _unjoined.Remove(connection);
        (connection.Tag as Room)?.Leave(connection);
    }

    private void CloseUnjoined()
    {
        foreach (var (connection, since) in _unjoined)
        {
            if (Clock.RealTime - since < JoinTimeout)
                continue;
            Log.Warning("[BattleServer] {0} never joined a battle", connection.Address);
            _unjoined.Remove(connection);
            connection.Close();
        }
    }
}
