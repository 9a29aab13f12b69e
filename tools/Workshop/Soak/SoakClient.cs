using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>One game of a soak, in a process of its own. Its order and its report are JSON.</summary>
public static class SoakClient
{
    /// <summary>Starts the program as such a client.</summary>
    public const string Option = "--headless";

    /// <returns>The program's exit code.</returns>
    public static int Run(string[] args)
    {
        var order = Json.Read<SoakOrder>(args[0])!;
        var output = HeadlessClient.SilenceLog();
        using var errors = new ErrorCounter();
        using var scratch = new ScratchFolder();
        HeadlessClient.StartProcess();
        order.Ports.ConfigureClient();

        using var client = new HeadlessClient(new FastForward(order.Speed).Step, order.Speed)
        {
            IgnoresBots = order.Opponent == SoakOpponent.Stranger,
            FightsFriend = order.Opponent == SoakOpponent.Friend,
        };
        var leaks = new LeakWatch();
        try
        {
            Play(client, order, leaks);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        var report = new SoakReport(order.Rounds, client.Finished, client.Stuck, errors.Count)
        {
            UsedRows = client.UsedRows,
            Growth = leaks.Growth,
        };
        output.WriteLine(Json.Write(report));
        return report.IsOk ? 0 : 1;
    }

    internal static ChildProgram Start(SoakOrder order, Action<string> log) =>
        WorkshopProcess.Start(Option, [Json.Write(order)], line => log($"Client {order.Number}: {line}"));

    /// <summary>The game reads its player anew after each battle, so the team for the next one is stored while the result shows.</summary>
    private static void Play(HeadlessClient client, SoakOrder order, LeakWatch leaks)
    {
        using var store = new Store(order.StorePath);
        GameTables.Load();
        store.Run(transaction => SoakAccount.Create(transaction, Device.UniqueId, order.Number));
        client.Launch();
        for (var round = 0; round < order.Rounds; round++)
        {
            client.PlayRound(atResult: () => store.Run(ChooseTeam));
            leaks.Check(client.Driver);
        }

        void ChooseTeam(StoreTransaction transaction) =>
            SoakAccount.ChooseTeam(Accounts.FindByDevice(transaction, Device.UniqueId)!, client.UsedRows);
    }
}
