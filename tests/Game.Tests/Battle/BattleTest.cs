/*
 * Runs server and client in one process and gives derived tests both sides of a battle. The
 * constructor connects them, spawns the battle, two players and two monsters on the server, and
 * then finds the client's copies. Names beginning with Served stand for the server's objects;
 * Battle, Local, Mine and Theirs are the client's. Tests act through OnServer, which returns only
 * after the client has handled all that was sent.
 */
using System.Net;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>
/// The battle of a <see cref="RoomTest"/> on the server and its copy on a client, over a real connection.
/// The local player has team 0.
/// </summary>
public abstract class BattleTest : RoomTest
{
    /// <summary>
    /// The type of an empty message that OnServer sends last. When it arrives, whatever was sent
    /// before it on the connection has arrived too.
    /// </summary>
    private const ushort Marker = 799;

    /// <summary>
    /// The order matters, because Join spawns the battle as 0, the players as 1 and the monsters as
    /// 2.
    /// </summary>
    private static readonly Template[] Templates = [For<Battle>(), For<Player>(), For<MonsterController>()];

    private readonly List<NetServerConnection> _connections = [];
    private int _markersArrived;

    protected BattleTest()
    {
        BattleEntitySystem.Initilalize();
        Connect();
        OnServer(Join);
        Battle = Scenes.Find<Battle>()!;
        Mine = Scenes.FindAll<MonsterController>()[0];
        Theirs = Scenes.FindAll<MonsterController>()[1];
        Local = Mine.OwnerPlayer!;
    }

    protected NetServerConnection Connection => _connections[0];

    protected Battle Battle { get; }

    protected Player Local { get; }

    protected MonsterController Mine { get; }

    protected MonsterController Theirs { get; }

    /// <summary>What a test records, in order.</summary>
    protected List<string> Heard { get; } = [];

    public override void Dispose()
    {
        NetClient.Stop();
        NetServer.Stop();
        // The event outlives the test, so its handlers are removed, or the next test's connection
        // would also be added to this one's list.
        NetServer.Connected.RemoveAll();
        base.Dispose();
    }

    /// <summary>Acts as the server, and delivers everything that it sends. No time passes.</summary>
    protected void OnServer(Action act)
    {
        // Both sides share the process, so the server counts as active only while it acts, and the
        // client's handlers run with it switched off.
        NetServer.IsActive = true;
        act();
        Connection.Send(Marker, _ => { });
        NetServer.IsActive = false;
        // Fixed before messages are exchanged, so that the wait is for this call's marker and not
        // an earlier one.
        var expected = _markersArrived + 1;
        Exchange(() => _markersArrived == expected);
    }

    /// <summary>Sends a message unchecked. The next one must arrive, whatever this one does.</summary>
    protected void SendRaw(ushort type, byte[] content) => OnServer(() => Connection.Send(type, writer =>
    {
        foreach (var value in content)
            writer.WriteByte(value);
    }));

    protected void EnterOnServer(StateTags state, int skill = -1) => OnServer(() => ServedMine.RpcOnStateChanged(state, skill));

    protected string TakeHeard()
    {
        var heard = string.Join(" ", Heard);
        Heard.Clear();
        return heard;
    }

    private static Template For<T>() where T : Component, new() => new(() => new SceneObject(typeof(T).Name) { Components = [new T()] });

    private void Connect()
    {
        BusyMachine.LengthenBattleTimeouts();
        NetServer.Start(IPAddress.Loopback, 0);
        NetServer.Connected.Add(_connections.Add);
        // Port 0 let the system choose a free port, so the client can learn it only after the
        // server has started.
        NetClient.Port = NetServer.Port;
        NetClient.Start();
        Exchange(() => NetClient.IsConnected && _connections.Count == 1);
        NetClient.Connection!.IsReady = true;
        NetClient.RegisterHandler(Marker, _ => _markersArrived++);
        foreach (var template in Templates)
            NetClient.RegisterTemplate(template);
    }

    private void Join()
    {
        NetServer.Spawn(Served, 0, _connections);
        // Passing the connection makes the client the owner of the first player, and below of the
        // first monster. The second pair has no owner.
        NetServer.Spawn(ServedPlayers[0], 1, _connections, Connection);
        NetServer.Spawn(ServedPlayers[1], 1, _connections);
        NetServer.Spawn(ServedMonsters[0], 2, _connections, Connection);
        NetServer.Spawn(ServedMonsters[1], 2, _connections);
        // The calls below refer to players and monsters together, so they come after everything is
        // spawned.
        for (var team = 0; team < 2; team++)
        {
            ServedPlayers[team].RpcClientInitialize(5);
            ServedPlayers[team].RpcSetMonsterController(ServedMonsters[team], team);
        }
        ServedPlayers[0].TargetInitTeam(ServedPlayers[0].MonsterTeam!);
        foreach (var monster in ServedMonsters)
            monster.RpcClientInitialize();
        Served.RpcInitializeClient(180, Battle.States.PREBATTLE, 0);
    }
}
