using MonsterFive.Engine;
using MonsterFive.Game.Tests.Presentation;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>A staged battle with the sample player signed in, operated through its HUD.</summary>
public abstract class HudTest : StagedBattleTest
{
    protected HudTest()
    {
        var loading = Samples.Load();
        StepUntil(() => loading.IsCompleted);
        User = SampleClient.SignIn();
        Hand = new(Driver);
    }

    protected UserData User { get; }

    protected Driver Driver { get; } = new();

    protected PlayerHand Hand { get; }

    protected static Battle Battle => Scenes.Find<Battle>()!;

    protected static Player LocalPlayer => BattleUtils.GetLocalPlayer()!;

    public override void Dispose()
    {
        Driver.Dispose();
        base.Dispose();
    }

    protected static T Get<T>(string path) where T : class => Driver.Find(path)!.GetInChildren<T>()!;

    /// <summary>All visible texts in an element; an empty list if it is hidden.</summary>
    protected static List<string> Read(string path) =>
    [
        .. Driver.FindAll(path)
            .SelectMany(item => item.GetAllInChildren<RichText>())
            .Select(label => label.Text)
            .Where(text => text != ""),
    ];

    /// <summary>Starts a battle, and waits until the HUD has come in and the monsters stand.</summary>
    protected void BeginFight(StagedBattle battle)
    {
        Begin(battle);
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Driver.Wait(0.4);
    }

    protected void SetEnergy(int points)
    {
        Staged.Own.SetEnergy(points);
        Step(4);
    }
}
