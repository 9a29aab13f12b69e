/*
 * Steps 1000 bot battles in one loop on one thread and reports the time of a step as a percentage
 * of Room.StepTime. Connect first sets up a real loopback connection, which Open then joins to
 * every fighter of every room, so that the rooms have someone to send to. Measure warms up with
 * the same Run that it times afterwards. It is an iterator, so nothing starts before its figures
 * are enumerated.
 */
using System.Diagnostics;
using System.Net;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>How much of a server step one core needs for many of the busiest battles between bots, each with two clients.</summary>
public sealed class BattleServerBench : IBench
{
    private const int Battles = 1000;

    /// <summary>Percent of a step.</summary>
    private const int Budget = 25;

    /// <summary>Energy a second: so high that the bots never wait for it.</summary>
    private const float EnergyRate = 4;

    /// <summary>Steps until the battles are in full swing, and the code is fully optimized.</summary>
    private const int WarmUp = 1200;
    private const int Steps = 1200;

    public string Name => "battle-server";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        GameTables.Load();
        using var store = new Store(Path.Combine(folder.Path, "players.db"));
        var listener = Connect();
        var rooms = Enumerable.Range(0, Battles).Select(_ => Open(store, listener)).ToArray();
        Run(WarmUp);
        var start = Stopwatch.GetTimestamp();
        Run(Steps);
        // Seconds a step. If StepTime were 0.05, a mean of 0.01 would give 20 %, within the budget
        // of 25.
        var time = Stopwatch.GetElapsedTime(start).TotalSeconds / Steps;
        // The figure is still returned, but the logged error makes the bench command fail.
        if (!listener.IsOpen)
            Log.Error("[Bench] the listening client was lost, so the rooms have sent nothing");
        NetClient.Stop();
        NetServer.Stop();
        yield return new($"{Battles} busy battles: share of a step", 100 * time / Room.StepTime, "%", Budget);

        void Run(int steps)
        {
            for (; steps > 0; steps--)
            {
                // The order is that of a server step: take in messages, advance the rooms, then
                // send what they wrote.
                NetServer.Poll();
                for (var i = 0; i < rooms.Length; i++)
                {
                    rooms[i].Step();
                    // A battle past INBATTLE is replaced at once, so the load stays at 1000 rooms.
                    // Opening the new one counts towards the measured time.
                    if (rooms[i].Battle.CurrentState > Battle.States.INBATTLE)
                        rooms[i] = Open(store, listener);
                }
                NetServer.Flush();
            }
        }
    }

    private static NetServerConnection Connect()
    {
        NetServerConnection? connected = null;
        // The handler is added before the client starts, so the connection cannot be missed. Port
        // 0 lets the system choose a free port, which the client has to be told before it starts.
        NetServer.Connected.Add(Accept);
        NetServer.Start(IPAddress.Loopback, 0);
        NetClient.Port = NetServer.Port;
        NetClient.Start();
        while (connected == null)
            NetServer.Poll();
        NetServer.Connected.Remove(Accept);
        return connected;

        void Accept(NetServerConnection connection) => connected = connection;
    }

    private static Room Open(Store store, NetServerConnection listener)
    {
        var room = new Room(new("1", CreateBot(BusiestBattle.Stampeder), CreateBot(BusiestBattle.Beamer)), store);
        foreach (var fighter in room.Fighters)
            room.Join(fighter, listener);
        return room;
    }

    private static Contestant CreateBot(StagedMonster model)
    {
        var team = new MonsterTeamInBattle { name = "" };
        // Each slot gets the same model under its own name, ending in -0, -1 and so on.
        for (var slot = 0; slot < team.NumOfMonsterSlots; slot++)
        {
            var monster = model.Create($"{model.Race}-{slot}");
            monster.energyRecover = EnergyRate;
            monster.styleID = -1;
            monster.statistics.styleActivated = true;
            team.SetMonster(slot, monster);
        }
        return BotBattles.CreateBot(team);
    }
}
