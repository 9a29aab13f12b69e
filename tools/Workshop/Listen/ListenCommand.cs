using System.Diagnostics;
using MonsterFive.Desktop;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>
/// "./game listen": a game plays by itself at its real speed and with sound, so that this can be recorded. It prints when each part
/// begins. Nothing is drawn unless "drawn" is given, since a machine without a graphics card could not keep up.
/// </summary>
public static class ListenCommand
{
    private const double SecondsAtHome = 15;
    private const double SecondsBetweenSkills = 1;

    /// <returns>The program's exit code.</returns>
    public static int Run(string[] args)
    {
        var output = HeadlessClient.SilenceLog();
        using var scratch = new ScratchFolder();
        using var servers = new ScratchServers(["--only-bots", "true"]);
        Action runFrame = new FastForward(1).Step;
        if (args is ["drawn"])
        {
            GameWindow.Open();
            runFrame = RunDrawnFrame;
        }
        else
        {
            HeadlessClient.StartProcess();
            AudioOutput.Open();
        }
        if (!AudioOutput.IsOpen)
        {
            Console.Error.WriteLine("There is no sound device");
            return 1;
        }
        servers.Ports.ConfigureClient();
        GameTables.Load();
        servers.Change(CreateAccount);

        using var client = new HeadlessClient(runFrame, speed: 1);
        var start = Stopwatch.GetTimestamp();
        Begin("launch");
        client.Launch();
        Begin("home");
        client.Driver.Wait(SecondsAtHome);
        Begin("chest");
        client.Driver.Tap("Chests/Chest1");
        client.Driver.CollectChest();
        Begin("daily chest");
        client.Driver.Tap("Chests/DailyChest");
        client.Driver.CollectChest();
        Begin("egg");
        client.Driver.Tap("Chests/Egg");
        client.Driver.WatchHatching();
        Begin("search");
        client.Search();
        client.WaitUntil(() => HeadlessClient.HasBattleBegun, "a battle to begin");
        Begin("battle");
        var battle = Scenes.Find<Battle>()!;
        var hand = new PlayerHand(client.Driver);
        client.WaitUntil(() => battle.CurrentState is Battle.States.POSTBATTLE or Battle.States.AFTERMATCH, "the fight to be decided",
            () => UseSkill(client.Driver, hand));
        Begin("result");
        hand.WaitForResult();
        client.LeaveBattle();
        Begin("home again");
        client.Driver.Wait(SecondsAtHome);
        Begin("end");
        AudioOutput.Close();
        Window.Close();
        return 0;

        void Begin(string part) => output.WriteLine($"{Stopwatch.GetElapsedTime(start).TotalSeconds,6:0.0} {part}");
    }

    /// <summary>Taps no skill that would be refused, as a player who looks at the buttons.</summary>
    private static void UseSkill(Driver driver, PlayerHand hand)
    {
        var skills = BattleUtils.GetLocalPlayer()?.Monster?.Skills ?? [];
        var ready = skills.FindIndex(skill => skill.CanBeUsed() == SkillAvailability.AVAILABLE);
        if (ready < 0)
            return;
        hand.TapSkill(ready);
        driver.Wait(SecondsBetweenSkills);
    }

    private static void RunDrawnFrame()
    {
        Window.Poll();
        Frame.Run();
        Window.Present();
    }

    /// <summary>With a chest, a daily chest and an egg that are ready.</summary>
    private static void CreateAccount(StoreTransaction transaction)
    {
        SoakAccount.Create(transaction, Device.UniqueId, number: 0);
        var player = Accounts.FindByDevice(transaction, Device.UniqueId)!;
        MakeReady(GameConfig.UNLOCKING_CHESTS_KEY, player.GetItems("Chest")[0]);
        MakeReady(GameConfig.UNLOCKING_EGGS_KEY, player.Grant("Egg_6"));
        player.Grant("Chest_20");
        player.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow);
        player.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 10);

        void MakeReady(string key, ItemInstanceData item) => player.SetJson(key, new[]
        {
            new UnlockingContainerData { containerItemInstanceId = item.ItemInstanceId, startUnlockingTime = DateTime.UtcNow.AddHours(-3) },
        });
    }
}
