using System.Diagnostics;
using System.Net;
using MonsterFive.Engine;
using MonsterFive.LocalServers;

namespace MonsterFive.Gallery;

/// <summary>How much of a battle step one core needs for many battles between bots, with two clients listening to each.</summary>
public sealed class BattleServerBench : IBench
{
    private const int Battles = 200;
    private const int Level = 5;

    /// <summary>Steps until the battles are in full swing, and the code at its full speed.</summary>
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
        var time = Stopwatch.GetElapsedTime(start).TotalSeconds / Steps;
        NetClient.Stop();
        NetServer.Stop();
        yield return new($"{Battles} battles: share of a step", 100 * time / Room.StepTime, "%", 100);

        void Run(int steps)
        {
            for (; steps > 0; steps--)
            {
                NetServer.Poll();
                for (var i = 0; i < rooms.Length; i++)
                {
                    rooms[i].Step();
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
        NetServer.Connected.Add(connection => connected = connection);
        NetServer.Start(IPAddress.Loopback, 0);
        NetClient.Port = NetServer.Port;
        NetClient.Start();
        while (connected == null)
            NetServer.Poll();
        return connected;
    }

    private static Room Open(Store store, NetServerConnection listener)
    {
        var model = new MonsterTeamInBattle();
        for (var slot = 0; slot < model.NumOfMonsterSlots; slot++)
            model.SetMonster(slot, GameDataManager.Instance.CreateMonster("1", Level));
        var room = new Room(new("1", MakeBot(), MakeBot()), store);
        foreach (var fighter in room.Fighters)
            room.Join(fighter, listener);
        return room;

        Contestant MakeBot() => new() { Player = new() { UserName = "Bot", PlayerId = "", IsBot = true }, Team = BattleTeams.CreateForBot(model) };
    }
}
