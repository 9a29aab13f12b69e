using System.Globalization;
using static MonsterFive.LocalServers.TutorialStep;

namespace MonsterFive.LocalServers;

/// <summary>The tutorial's steps. The game never sends its progress: the servers follow it from what the player does.</summary>
internal static class TutorialProgress
{
    /// <summary>The instance ids that the game gives a step's chest or egg when its own copy of the inventory lacks it.</summary>
    private const string FakeChest = "FakeChest";
    private const string FakeEgg = "FakeEgg";

    /// <summary>A step's index is the stored progress, by which the game picks what it shows.</summary>
    private static readonly TutorialStep[] Steps =
    [
        new ChooseStarter(),
        new WinBattle(Lesson.Skill, Races: ["10"], Level: 1, "TC1_CHN"),
        new OpenChest("TC1_CHN"),
        new LevelUp(),
        new WinBattle(Lesson.Skill, Races: ["11"], Level: 1, "TC4_CHN"),
        new OpenChest("TC4_CHN"),
        new OpenEgg(0),
        new WinBattle(Lesson.ChangeAndDodge, Races: ["12", "11"], Level: 1, "TC7_CHN"),
        new ChooseName(),
        new OpenChest("TC7_CHN"),
        new OpenEgg(1),
        new WinBattle(Lesson.None, Races: ["10", "12"], Level: 2, "TC11_CHN"),
        new OpenChest("TC11_CHN"),
        new OpenEgg(2),
        new WinBattle(Lesson.None, Races: ["11", "12", "10"], Level: 2, "TC14_CHN"),
        new OpenChest("TC14_CHN"),
        new OpenEgg(3),
        new ChooseAvatar(),
    ];

    /// <summary>None once the tutorial is over.</summary>
    public static TutorialStep? GetStep(PlayerRecord player) =>
        int.TryParse(player.GetText(GameConfig.TUTORIAL_PROGRESS_KEY), CultureInfo.InvariantCulture, out var index)
            ? Steps.ElementAtOrDefault(index)
            : null;

    /// <summary>Moves the player on, if what was done is the current step.</summary>
    public static bool TryComplete(PlayerRecord player, TutorialStep done)
    {
        if (GetStep(player) != done)
            return false;
        var next = Array.IndexOf(Steps, done) + 1;
        var progress = next < Steps.Length ? next.ToString(CultureInfo.InvariantCulture) : NewPlayers.TutorialDone;
        player.SetText(GameConfig.TUTORIAL_PROGRESS_KEY, progress);
        return true;
    }

    /// <summary>
    /// The current step's chest or egg, if this is the game's stand-in for it. The step cannot do without, so a missing one is given.
    /// </summary>
    public static ItemInstanceData? FindStandIn(PlayerRecord player, string instanceId)
    {
        var itemId = (GetStep(player), instanceId) switch
        {
            (OpenChest step, FakeChest) => ChestChoice.GetItemId(step.ChestName),
            (OpenEgg step, FakeEgg) => ItemIds.EggPrefix + step.EggId,
            _ => null,
        };
        return itemId == null ? null : player.GetItems().Find(item => item.ItemId == itemId) ?? player.Grant(itemId);
    }
}
