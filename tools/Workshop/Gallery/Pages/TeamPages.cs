/*
 * Shows the team tab of the menu with a normal, a grown and a small collection of monsters. The
 * player's data is edited through the change callback, while the open callback drives the panels
 * through their own click and drag handlers.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>The team page with the collection.</summary>
internal static class TeamPages
{
    [Entry("Team", "Page")]
    public static SceneObject Page() => SampleMenu.Build(UIClientOffline.TeamTab);

    /// <summary>
    /// Grows the pool to fill the list, switches to another team and then orders it.
    /// </summary>
    [Entry("Team", "Highest level first")]
    public static SceneObject Ordered() => SampleMenu.Build(UIClientOffline.TeamTab,
        change: player => SamplePlayer.GrowPool(player, 40),
        open: _ =>
        {
            SampleMenu.Find<UIMonsterDataManager>().OnTeamSwitch(2);
            SampleMenu.Find<UIMonsterPoolPanel>().OnOrderByButtonClicked();
            // The button steps through the orders, and the second click reaches the one with the
            // highest level first.
            SampleMenu.Find<UIMonsterPoolPanel>().OnOrderByButtonClicked();
        });

    [Entry("Team", "Dragging")]
    public static SceneObject Dragging() => SampleMenu.Build(UIClientOffline.TeamTab, open: _ =>
    {
        var cell = SampleMenu.Find<UIMonsterPoolPanel>().MonsterPoolElementPanels[0];
        // Starts a drag that is never ended, so the first cell stays in the air at this position.
        cell.Object.Get<UIDragAndDrop>()!.OnBeginDrag(new() { Position = new(860, 600) });
    });

    [Entry("Team", "Beginner")]
    public static SceneObject Beginner() => SampleMenu.Build(UIClientOffline.TeamTab, change: KeepTwoMonsters);

    [Entry("Team", "Details")]
    public static SceneObject Details() => SampleMenu.Build(UIClientOffline.TeamTab, OpenDetails);

    [Entry("Team", "Details of a beginner")]
    public static SceneObject BeginnerDetails() => SampleMenu.Build(UIClientOffline.TeamTab, OpenDetails, KeepTwoMonsters);

    private static void OpenDetails(UIClientOffline home) => SampleMenu.Find<UIMonsterDataManager>().OnTeamViewerButtonClicked();

    private static void KeepTwoMonsters(UserData player)
    {
        // Keeps the monsters up to level 2. The teams are completed afterwards, from what is left,
        // since they could otherwise go short of members that are gone from the pool.
        player.MonsterPool.RemoveAll(monster => monster.level > 2);
        foreach (var team in player.Teams)
            UserData.CompleteTeamIfNeeded(player.MonsterPool, team);
    }
}
