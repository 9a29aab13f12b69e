using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class ConsoleTests : ClientTest
{
    private readonly int _formerSwitch = GameConfig.ENABLE_CONSOLE;

    public ConsoleTests() => GameConfig.ENABLE_CONSOLE = 1;

    private static DebugLogCanvas Console => Scenes.FindAll<DebugLogCanvas>().Single();

    public override void Dispose()
    {
        GameConfig.ENABLE_CONSOLE = _formerSwitch;
        Display.VerticalSync = true;
        base.Dispose();
    }

    [Theory]
    [InlineData("echo \"two words\" -3 1.5", "Log: two words|-3|1.5")]
    [InlineData("  ECHO \"\" 0 2  ", "Log: |0|2")]
    [InlineData("echo a 1", "Warning: Usage: echo [text: text] [count: integer] [amount: number]")]
    [InlineData("echo a 1.5 1", "Warning: Usage: echo [text: text] [count: integer] [amount: number]")]
    [InlineData("nothing", "Warning: There is no command \"nothing\". Type \"help\" for a list.")]
    [InlineData("fail", "Exception: broken")]
    public void ALineIsParsedByTheParametersOfItsCommand(string line, string logged)
    {
        var commands = new CommandLine();
        commands.Add("echo", (string text, int count, float amount) => Log.Info("{0}|{1}|{2}", text, count, amount));
        commands.Add("fail", void () => throw new InvalidOperationException("broken"));
        commands.Execute(line);
        Assert.Equal(logged, Logged[^1]);
    }

    [Fact]
    public void TypedCommandsReachTheGameAndTheConsoleOutlivesARestart()
    {
        Launch();
        Driver.PressKey(Key.F1);
        Type("levelUpMonster " + GameDataManager.Instance.MonsterDefs["4"].name);
        RunUntil(() => Account.GetRecord()["UserInventory"]!.Any(item => (string?)item.SelectToken("CustomData.Level") == "2"));

        Type("reload");
        RunUntilMenu();
        Assert.Equal(2, User.MonsterPool.Find(monster => monster.monsterRaceID == "4")!.level);
        Type("vsync 9");
        Assert.Contains(Console.Object.GetAllInChildren<RichText>(), label => label.Text == "VSyncCount: 4");
    }

    [Fact]
    public void CommandsThatAskAServerTellOfItsAnswer()
    {
        Launch();
        (string Line, string Answer)[] cases =
        [
            ("CombiReq", "CombiReq Success player " + User.PlayerId),
            ("GetLeaderboard", "#4["),
            ("test_ad_chest", "\"Gold\""),
            ("init_shop", "Initialized shop"),
            ("send_report", "User report created successfully"),
            ("clearDataCache", "Deleted "),
        ];
        foreach (var (line, answer) in cases)
        {
            Console.Submit(line);
            RunUntil(() => Logged.Any(logged => logged.Contains(answer)));
        }
        Assert.Empty(Errors);
    }

    private void Type(string line)
    {
        Driver.Type(line);
        Driver.PressKey(Key.Enter);
    }
}
