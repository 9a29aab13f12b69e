using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>
/// A new player who reads nothing and knows no step of the tutorial. They tap what is pointed at, what pulses and what is the only
/// enabled button, and in a battle any skill that is ready.
/// </summary>
public sealed class TutorialPlayer(Driver driver)
{
    /// <summary>Where nothing can be pressed, in the menu and in an arena.</summary>
    public static readonly Vector2 EmptySpot = new(700, 900);

    private const string Pick = "StarterPick";
    private const string NameScreen = nameof(UIPlayerNameScreen);

    /// <summary>Each is the only way on when it can be reached.</summary>
    private static readonly string[] OnlyButtons =
        ["Narrator/Accept", "EndBattleScreen/Continue", "Collect", $"{NameScreen}/Ok", $"{nameof(UIPlayerSkinPopup)}/Ok", "BattleButton"];

    /// <summary>These continue at a tap anywhere.</summary>
    private static readonly string[] Presentations = ["Narrator", nameof(UIChestOpenWindow), nameof(UILevelUpWindow)];

    private readonly PlayerHand _hand = new(driver);

    /// <summary>An index into the starters.</summary>
    public int Starter { get; init; }

    /// <summary>Must be free on the servers.</summary>
    public string Name { get; init; } = $"Pupil{Random.Shared.Next(1_000_000)}";

    /// <summary>Seconds between two actions.</summary>
    public double ThinkingTime { get; init; } = 0.3;

    /// <summary>If false, they do only what the tutorial makes them do in a battle, and so they lose.</summary>
    public bool Fights { get; set; } = true;

    /// <summary>The last line is spoken, and the player has the menu to themselves.</summary>
    public static bool IsTutorialOver => GameManager.Instance.UserData.IsTutorialFinished
        && Scenes.Find<TutorialManager>() is { CurrentState: null }
        && !LoadingScreenManager.Instance.IsShown;

    /// <summary>Throws if one step takes longer than the driver's time-out.</summary>
    public void PlayUntil(Func<bool> condition)
    {
        while (!condition())
        {
            var step = GameManager.Instance.UserData.tutorialProgress;
            driver.WaitUntil(() => condition() || ActAndSeeIfLeft(step), $"the end of the tutorial's step {step}");
        }
    }

    /// <summary>Does what the screen asks for, if anything, and pauses.</summary>
    public void Act()
    {
        if (!LoadingScreenManager.Instance.IsShown)
            Respond();
        driver.Wait(ThinkingTime);
    }

    private static UIObject? FindUsable(string path) =>
        Driver.FindAll(path).Find(item => Driver.IsInReach(item) && item.Get<Button>() is not { IsUsable: false });

    private static UIObject? FindOnlyButton() => OnlyButtons.Select(FindUsable).FirstOrDefault(button => button != null);

    private static UIObject? FindPulsing() => Scenes.FindAll<ClipPlayer>()
        .Where(player => player.Has(TutorialMotions.ClickMe.Name))
        .Select(player => (UIObject)player.Object)
        .FirstOrDefault(Driver.IsInReach);

    private bool ActAndSeeIfLeft(int step)
    {
        Act();
        return GameManager.Instance.UserData.tutorialProgress != step;
    }

    private void Respond()
    {
        if (Driver.Find("HandDrag") != null)
            _hand.SendIn(position: 1);
        else if ((Driver.Find("HandPointer") ?? FindPulsing() ?? FindOnlyButton()) is { } target)
            driver.Tap(Driver.GetMiddle(target));
        else if (Driver.Find(Pick) != null)
            ChooseStarter();
        else if (FindUsable($"{NameScreen}/Name")?.GetInChildren<InputField>() is { Text: "" })
            EnterName();
        else if (Presentations.Any(name => Driver.Find(name) != null))
            driver.Tap(EmptySpot);
        else if (Fights)
            UseReadySkill();
    }

    private void ChooseStarter()
    {
        var wanted = GameDataManager.Instance.MonsterDefs[$"{StarterInfo.GetAll()[Starter].monsterRaceId}"].name;
        var isShown = Driver.Find($"{Pick}/Name")!.Get<RichText>()!.Text == wanted;
        driver.Tap(isShown ? $"{Pick}/Choose" : $"{Pick}/Next");
    }

    private void EnterName()
    {
        driver.Tap($"{NameScreen}/Name");
        driver.Type(Name);
        driver.PressKey(Key.Enter);
    }

    private void UseReadySkill()
    {
        var ready = Enumerable.Range(0, MonsterData.SkillSlots).Where(IsReady).ToList();
        if (ready.Count > 0)
            _hand.TapSkill(ready[Random.Shared.Next(ready.Count)]);

        static bool IsReady(int slot)
        {
            var button = Driver.Find($"PlayerHUD/Skill{slot}")?.Get<UISkillButton>();
            return button?.GetSkillAvailability() == SkillAvailability.AVAILABLE;
        }
    }
}
