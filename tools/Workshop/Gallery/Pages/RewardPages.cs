/*
 * Builds the gallery's pages for chest slots, eggs, their popups, the season's end and the opening
 * of a chest. Most pages go through SampleMenu.Build: a change callback edits the sample player's
 * data, and an open callback acts on the menu, for instance by tapping a slot. The opening and
 * reward pages skip the menu and go through ChestWindow, which pairs a window of its own with a
 * ChestWindowPreview. The summary page adds a component to this that clicks on until the summary
 * is there.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;
using Newtonsoft.Json.Linq;

namespace MonsterFive.Workshop;

/// <summary>Chests, eggs and the season's reward.</summary>
internal static class RewardPages
{
    private const string Chests = "Chests";
    private const string Eggs = "Eggs";

    /// <summary>
    /// Shared by the candy, egg and summary pages. The egg page passes on this same Egg object, so
    /// a change made to it on one page would show on the others.
    /// </summary>
    private static readonly OpenChestResult Everything = new()
    {
        success = true,
        Gold = 110,
        Gems = 3,
        RainbowStones = 1,
        Egg = new() { ItemId = "Egg_6" },
        Candy = new() { ["10"] = 10, ["11"] = 8, ["1"] = 9 },
    };

    [Entry(Chests, "Slots to start")]
    public static SceneObject SlotsToStart() => SampleMenu.Build(change: player =>
    {
        // With no slot running, the slots can be started. One chest is then taken out to leave a
        // free slot beside them, which needs at least one chest in the sample player.
        StopAllTimes(player);
        player.Chests.RemoveAt(0);
        player.DailyKillsCount = 10;
        player.LastAdReardReceivedTime = Clock.UtcNow.AddHours(-2);
    });

    [Entry(Chests, "Slots empty")]
    public static SceneObject SlotsEmpty() => SampleMenu.Build(change: RemoveAll);

    [Entry(Chests, "Slots in the tutorial")]
    public static SceneObject SlotsInTutorial() => SampleMenu.Build(change: player =>
    {
        RemoveAll(player);
        player.tutorialProgress = 3;
    });

    [Entry(Chests, "Daily tooltip")]
    public static SceneObject DailyTooltip() => TapSlot("DailyChest");

    /// <summary>
    /// The same slot as in WaitsItsTurn. Only the stopped times make the difference: here nothing
    /// else is unlocking, so the chest may start.
    /// </summary>
    [Entry(Chests, "Popup unlock")]
    public static SceneObject Unlock() => TapSlot("Chest3", StopAllTimes);

    [Entry(Chests, "Popup waits its turn")]
    public static SceneObject WaitsItsTurn() => TapSlot("Chest3");

    [Entry(Chests, "Popup accelerate")]
    public static SceneObject Accelerate() => TapSlot("Chest2");

    /// <summary>
    /// Taps the same slot as Accelerate, whose unlocking still runs, but with no gems to pay for
    /// it.
    /// </summary>
    [Entry(Chests, "Popup too few gems")]
    public static SceneObject TooFewGems() => TapSlot("Chest2", player => player.Gems = 0);

    [Entry(Chests, "Popup gift")]
    public static SceneObject Gift() => TapSlot("AdChest");

    [Entry(Chests, "Season with trophy")]
    public static SceneObject SeasonWithTrophy() => Season(position: 1);

    [Entry(Chests, "Season without trophy")]
    public static SceneObject SeasonWithoutTrophy() => Season(position: 27);

    [Entry(Chests, "Opening", Seconds = 3.2f)]
    public static SceneObject Opening() => ChestWindow(window => new(window));

    [Entry(Chests, "Reward candy", Seconds = 4.2f)]
    public static SceneObject Candy() => ChestWindow(window => new(window) { ChestModel = "chest_1", Result = Everything });

    /// <summary>
    /// Takes only the egg from the full result, so no candy or currency is shown before it.
    /// </summary>
    [Entry(Chests, "Reward egg", Seconds = 3.4f)]
    public static SceneObject Egg() =>
        ChestWindow(window => new(window) { ChestModel = "chest_4", Result = new() { success = true, Egg = Everything.Egg } });

    [Entry(Chests, "Reward gold", Seconds = 3.4f)]
    public static SceneObject Gold() =>
        ChestWindow(window => new(window) { ChestModel = "chest_5", Result = new() { success = true, Gold = 1340 } });

    [Entry(Chests, "Summary", Seconds = 5.5f)]
    public static SceneObject Summary()
    {
        // The window comes back only inside the page, so it is looked up in the tree, inactive
        // objects included, as it need not be active yet. The first match is the one that
        // ChestWindow built.
        var page = ChestWindow(window => new(window) { ChestModel = "chest_2", Result = Everything });
        var window = page.GetAllInChildren<UIChestOpenWindow>(includeInactive: true)[0];
        return page.With(new Hurrier(window));
    }

    [Entry(Eggs, "Popup unlock")]
    public static SceneObject UnlockEgg() => TapSlot("Egg", StopAllTimes);

    [Entry(Eggs, "Popup accelerate")]
    public static SceneObject AccelerateEgg() => TapSlot("Egg");

    [Entry(Eggs, "Hatching", Seconds = 3)]
    public static SceneObject Hatching() => SampleMenu.Build(open: home =>
    {
        // The sprite is set before the window is shown. SetData comes last, once the window is up.
        home.m_eggOpeningWindow.EggSprite = GameDataManager.Instance.GetSpriteForEgg("Egg_02");
        home.m_eggOpeningWindow.Show();
        home.m_eggOpeningWindow.SetData("12");
    });

    [Entry(Eggs, "Popup of the only egg")]
    public static SceneObject OnlyEgg() => TapSlot("Egg", player =>
    {
        // The times are stopped first, so the egg that stays is not unlocking. Removing index 1
        // needs at least two eggs in the sample player and keeps the one at index 0.
        StopAllTimes(player);
        player.Eggs.RemoveAt(1);
    });

    /// <summary>
    /// Brings the player to a state where nothing is unlocking. DateTime.MaxValue serves as the
    /// mark for "not started", and the id of the running chest is emptied as well, so that list and
    /// id agree. SetEggUnlocking is called after the loop over the eggs, so it sees their new
    /// timestamps.
    /// </summary>
    private static void StopAllTimes(UserData player)
    {
        player.Chests.ForEach(chest => chest.StartUnlockingTimestamp = DateTime.MaxValue);
        player.Eggs.ForEach(egg => egg.StartUnlockingTimestamp = DateTime.MaxValue);
        player.ChestUnlocking = "";
        player.SetEggUnlocking();
    }

    /// <summary>
    /// Empties both lists and sets the last ad reward two hours back, as SlotsToStart does, so that
    /// both pages show the gift in the same state.
    /// </summary>
    private static void RemoveAll(UserData player)
    {
        player.Chests.Clear();
        player.Eggs.Clear();
        player.LastAdReardReceivedTime = Clock.UtcNow.AddHours(-2);
    }

    /// <summary>Slots take a few frames to enter their states.</summary>
    private static SceneObject TapSlot(string name, Action<UserData>? change = null) => SampleMenu.Build(
        change: change,
        open: home => home.WaitFor(0.2f, () => Driver.Find("Chests/" + name)!.Get<Button>()!.Click.Raise()));

    /// <summary>
    /// Puts the reward chest among the player's chests and the message about it into the inbox.
    /// Both carry the instance id "season", which ties the message to its chest; changing one alone
    /// would break the link. The position decides about the trophy: the pages use 1 for with and 27
    /// for without.
    /// </summary>
    private static SceneObject Season(int position) => SampleMenu.Build(change: player =>
    {
        var message = new SeasonEndRewardMessage
        {
            ItemInstanceID = "season",
            PreviousFame = 940,
            CovertedFame = 600,
            PositionInRank = position,
        };
        player.Chests.Add(new() { Id = "51", ItemInstanceId = message.ItemInstanceID, Type = ChestData.ChestType.Shop });
        player.messageInbox.Push(new() { Type = PlayerInboxMessageTypes.SEASON_END_REWARD, Data = JToken.FromObject(message) });
    });

    private static SceneObject ChestWindow(Func<UIChestOpenWindow, ChestWindowPreview> createPreview)
    {
        // The window must be built first, since the preview is made from it. The preview sits on
        // the parent and the window's object below it.
        var item = UIChestOpenWindow.Build(out var window);
        return new("Chest") { Components = [createPreview(window)], Children = [item] };
    }

    /// <summary>Taps through the rewards as fast as the window allows, up to the summary.</summary>
    private sealed class Hurrier(UIChestOpenWindow window) : Component
    {
        protected override void OnStep()
        {
            // Looks for the summary's Collect button on every step. While it is missing, the
            // window gets one click; once it is found, the component turns itself off, so the
            // button is never clicked past. The click carries a default event, so the window's
            // handler must not read it.
            Enabled = Driver.Find("Collect") == null;
            if (Enabled)
                window.OnPointerClick(default!);
        }
    }
}
