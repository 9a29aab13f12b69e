/*
 * Runs a battle's server and client in one process, joined by a loopback connection, as the ground
 * for derived tests. The constructor creates the content, connects, fills in the served players
 * and monsters, spawns them through Join and then looks up the client's copies. Both roles share
 * static network state, so OnServer and Exchange turn NetServer.IsActive on for the server's work
 * and off for the client's. OnServer ends with a marker message and waits until the client has
 * counted it; Exchange pumps both sides until such a condition holds.
 */
using System.Diagnostics;
using System.Net;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>
/// A battle with two monsters on the server and its copy on a client, over a real connection. The local player has team 0.
/// Both monsters have "Claws" (3 energy, 2 s, enemy), an empty slot, "Balm" (1 energy, 0.5 s, unclamped, self) and a turbo.
/// </summary>
public abstract class BattleTest : GameTest
{
    protected const int Claws = 1;
    protected const int Balm = 3;
    protected const int Turbo = 9;

    private const ushort Marker = 799;

    /// <summary>
    /// The order matters: Connect registers these one after another, and Join passes their
    /// positions 0, 1 and 2 to Spawn for battle, players and monsters.
    /// </summary>
    private static readonly Template[] Templates = [For<Battle>(), For<Player>(), For<MonsterController>()];

    private readonly List<NetServerConnection> _connections = [];
    private int _markersArrived;

    protected BattleTest()
    {
        CreateContent();
        // The listeners are static and can outlive a test, so they are cleared here as well as in
        // Dispose.
        BattleEvents.RemoveAllClientListeners();
        BattleEntitySystem.Initilalize();
        Connect();
        for (var team = 0; team < 2; team++)
        {
            ServedPlayers[team].TeamNumber = ServedPlayers[team].m_PlayerNumber.Value = team;
            PrepareMonster(team);
        }
        (Served.Players, ServedMonsters[0].OwnerPlayer!.MonsterTeam) = ([.. ServedPlayers], CreateTeam());
        Served.Monsters.AddRange(ServedMonsters);
        OnServer(Join);
        // The client's copies exist once OnServer has returned. FindAll must list them as they
        // were spawned, team 0 first, or Mine and Theirs would be swapped.
        Battle = Scenes.Find<Battle>()!;
        (Mine, Theirs) = (Scenes.FindAll<MonsterController>()[0], Scenes.FindAll<MonsterController>()[1]);
        Local = Mine.OwnerPlayer!;
    }

    protected Battle Served { get; } = new();

    protected Player[] ServedPlayers { get; } = [new(), new()];

    protected MonsterController[] ServedMonsters { get; } = [new(), new()];

    protected NetServerConnection Connection => _connections[0];

    protected MonsterController ServedMine => ServedMonsters[0];

    protected Battle Battle { get; }

    protected Player Local { get; }

    protected MonsterController Mine { get; }

    protected MonsterController Theirs { get; }

    /// <summary>What a test notes, in order.</summary>
    protected List<string> Heard { get; } = [];

    public override void Dispose()
    {
        NetClient.Stop();
        NetServer.Stop();
        // The static event would otherwise keep adding connections to this finished test's list.
        NetServer.Connected.RemoveAll();
        BattleEvents.RemoveAllClientListeners();
        base.Dispose();
    }

    /// <summary>Acts in the server's role and lets everything sent arrive. No time passes.</summary>
    protected void OnServer(Action act)
    {
        NetServer.IsActive = true;
        act();
        // Sent last on the same connection, so when it has been handled, whatever act sent before
        // it has been handled too.
        Connection.Send(Marker, _ => { });
        NetServer.IsActive = false;
        // Each call waits for its own marker, so one is outstanding at a time: after 3 arrivals
        // the fourth ends the wait.
        var expected = _markersArrived + 1;
        Exchange(() => _markersArrived == expected);
    }

    /// <summary>Sends a message as it stands, and whatever it does lets the next one arrive.</summary>
    protected void SendRaw(ushort type, byte[] content) => OnServer(() => Connection.Send(type, writer =>
    {
        foreach (var value in content)
            writer.WriteByte(value);
    }));

    /// <summary>
    /// Checks the condition before each round, so nothing is stepped if it holds already. It fails
    /// after 10 seconds of real time instead of hanging the run.
    /// </summary>
    protected void Exchange(Func<bool> condition)
    {
        for (var patience = Stopwatch.StartNew(); !condition(); Thread.Yield())
        {
            Assert.True(patience.Elapsed.TotalSeconds < 10, "It never came about");
            NetServer.IsActive = true;
            NetServer.Poll();
            NetServer.Flush();
            // Off again before the step, so that the client's frame runs in the client's role.
            NetServer.IsActive = false;
            Step(1, 0);
        }
    }

    protected void EnterOnServer(StateTags state, int skill = -1) => OnServer(() => ServedMine.RpcOnStateChanged(state, skill));

    /// <summary>
    /// Joins the notes with spaces and empties the list, so the next call returns just what was
    /// noted since; with no notes the result is an empty string.
    /// </summary>
    protected string TakeHeard()
    {
        var heard = string.Join(" ", Heard);
        Heard.Clear();
        return heard;
    }

    protected static MonsterDataInBattle CreateMonster(string id, int health = 100) => new()
    {
        monsterRaceID = "1",
        monsterUID = id,
        nickname = id,
        level = 3,
        maxHP = 100,
        maxMP = 10,
        curHP = health,
        curMP = 5,
        energyRecover = 0.5f,
        skillID1 = Claws,
        skillID3 = Balm,
        skillID4 = Turbo,
        attributeLevels = new() { [MonsterDef.Attribute.Fire] = new(3) },
        MonsterSkinDataActive = new("1", "base"),
    };

    /// <summary>
    /// Builds a new scene object and component at each call of the factory, so the two players and
    /// the two monsters don't share a copy.
    /// </summary>
    private static Template For<T>() where T : Component, new() => new(() => new SceneObject(typeof(T).Name) { Components = [new T()] });

    private static void CreateContent()
    {
        var data = SmallWorld.Create();
        data.SkillDefs = new SkillDef[]
        {
            new() { id = Claws, mpCost = 3, castTime = 2, clampCastTime = true, movementType = MovementType.Melee, targetType = SkillDef.TargetType.EnemySingle },
            new() { id = Balm, mpCost = 1, castTime = 0.5f, targetType = SkillDef.TargetType.Self },
            new() { id = Turbo, isTurbo = true },
        }.ToDictionary(skill => skill.id);
        data.BuffDefs = new BuffDef[] { new() { name = "Glow", lifeTimeInSecs = 4 }, new() { name = "Odd", controllerScript = "NoSuchBuff" } }
            .ToDictionary(buff => buff.ID);
        data.BattleStyleDefs = [];
        // The hit box is keyed by race "1" and the skin is "base", the pair that CreateMonster
        // uses.
        data.MonsterSkinDefs = [new() { Id = "base", IsBaseSkin = true, SkinDefs = { ["1"] = new() { hitBoxSize = new(2, 3, 1) } } }];
    }

    private static MonsterTeamInBattle CreateTeam()
    {
        var team = new MonsterTeamInBattle { name = "Mine" };
        // Slots 0 to 4 get A to E. C, in slot 2, starts with 0 health, the others with 100.
        foreach (var (slot, id) in "ABCDE".Index())
            team.SetMonster(slot, CreateMonster(id.ToString(), health: id == 'C' ? 0 : 100));
        return team;
    }

    private void PrepareMonster(int team)
    {
        var monster = ServedMonsters[team];
        // The teams face each other along z, 14 units apart.
        var home = new Vector3(0, 1.5f, team == 0 ? -7 : 7);
        (monster.PlayerNumber, monster.TeamNumber, monster.OwnerPlayer, monster.CurrentBattle) = (team, team, ServedPlayers[team], Served);
        monster.InitialPosition = home;
        // The ids must not clash: the boxes get 10 and 11, the spheres 20 and 21.
        monster.DynamicEntity = new BoxEntity { id = 10 + team, Position = home };
        monster.OriginEntity = new SphereEntity { id = 20 + team, Position = home, Radius = 1 };
        // "A" is also the id in slot 0 of the local team, though that monster is an object of its
        // own.
        monster.SetMonsterData(CreateMonster(team == 0 ? "A" : "Z"));
        ServedPlayers[team].Monster = monster;
    }

    private void Connect()
    {
        // Port 0 lets the system pick a free one, which is read back below for the client.
        NetServer.Start(IPAddress.Loopback, 0);
        NetServer.Connected.Add(_connections.Add);
        NetClient.Port = NetServer.Port;
        NetClient.Start();
        // Both ends must know of the connection, because Connection reads the first entry of the
        // list.
        Exchange(() => NetClient.IsConnected && _connections.Count == 1);
        NetClient.Connection!.IsReady = true;
        NetClient.RegisterHandler(Marker, _ => _markersArrived++);
        foreach (var template in Templates)
            NetClient.RegisterTemplate(template);
    }

    /// <summary>
    /// Spawns objects before calling their RPCs. The extra Connection argument is given for index 0
    /// alone, which sets the local player and monster apart from the opponent's. The battle is
    /// initialised last, when players, monsters and team have been linked.
    /// </summary>
    private void Join()
    {
        NetServer.Spawn(Served, 0, _connections);
        NetServer.Spawn(ServedPlayers[0], 1, _connections, Connection);
        NetServer.Spawn(ServedPlayers[1], 1, _connections);
        NetServer.Spawn(ServedMonsters[0], 2, _connections, Connection);
        NetServer.Spawn(ServedMonsters[1], 2, _connections);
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
