/*
 * Plays through the team page: dragging monsters between the pool and the slots, switching teams,
 * sorting the list and storing the result. Most tests start with OpenWithSpare, which adds a
 * monster outside the team, launches the client and opens the page. Members and PoolEntries show
 * what the page displays, User holds the client's data, and ReadStoredUser reads what has reached
 * the account. A drop on a slot exchanges monsters, and a drop elsewhere must leave slots, list
 * and selected team as they were. Uploads take time, so stored data is awaited with RunUntil.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;
using static MonsterFive.TestKit.TeamPage;

namespace MonsterFive.Game.Tests;

/// <summary>A new account has five monsters of five families; these tests add more.</summary>
public class TeamPageTests : ClientTest
{
    [Fact]
    public void DraggingExchangesMonstersBetweenPoolAndTeamAndSwapsSlots()
    {
        var spare = OpenWithSpare();
        var team = Members;

        // The spare takes slot 2, so its cell becomes unusable, while the cell of the monster it
        // replaced becomes free.
        Driver.DragIntoTeam(spare, slot: 2);
        Assert.Equal([team[0], spare, team[2], team[3], team[4]], Members);
        Assert.False(CellOf(spare).IsInteractable);
        Assert.True(CellOf(team[1]).IsInteractable);

        // Slots 1 and 5 swap. Then the member in slot 3 is dropped on a free pool cell and changes
        // places with that monster, so team[2] is the only one left outside.
        Driver.Drag("Member1", "Member5");
        Driver.Drag(Driver.GetMiddle(Driver.WaitFor("Member3")), Driver.GetMiddle(CellOf(team[1]).Object));
        Assert.Equal([team[4], spare, team[1], team[3], team[0]], Members);
        Assert.Equal(
            [team[2]],
            Pool.MonsterPoolElementPanels.Where(cell => cell.IsInteractable).Select(cell => cell.MonsterData!.monsterUID));
        // A drag must not also count as a tap, which would open the editor.
        Assert.False(Scenes.Find<UIMonsterEditorPopup>()!.IsOpen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADragThatEndsAnywhereElseLosesNothing()
    {
        // Owned before OpenWithSpare, because that launches the client.
        var other = Account.Own("Monster_4");
        var spare = OpenWithSpare();
        var team = Members;
        var entries = PoolEntries;
        var home = Driver.GetMiddle(CellOf(spare).Object);
        // Points where a drop means nothing: far-off positions, two buttons that would react to a
        // tap, and the cell of a monster that is already in the team.
        Vector2[] ends =
        [
            new(-200, 2000), new(1700, 200), Driver.GetMiddle(Driver.WaitFor("ShopTab")), Driver.GetMiddle(Driver.WaitFor("Team3")),
            Driver.GetMiddle(CellOf(team[0]).Object),
        ];

        foreach (var end in ends)
            Driver.Drag(Driver.GetMiddle(Driver.WaitFor("Member2")), end);
        // The spare is also dropped on another free monster, since two monsters of the pool have
        // nothing to exchange.
        foreach (var end in ends.Append(Driver.GetMiddle(CellOf(other).Object)))
        {
            Driver.Lift(spare);
            Driver.MoveTo(end);
            Driver.Release();
        }
        // A member dragged from its pool cell to another slot must not appear twice or move.
        Driver.DragIntoTeam(team[0], slot: 3);
        Driver.Wait(0.5);

        Assert.Equal(team, Members);
        Assert.Equal(entries, PoolEntries);
        Assert.Equal(0, User.SelectedTeamIndex);
        // The card has to glide back to its old place, within one unit, and not just keep its
        // entry in the list.
        Assert.True(Vector2.Distance(home, Driver.GetMiddle(CellOf(spare).Object)) < 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMonsterInTheHandReturnsWhenAnotherWindowComesUpAndCanBeMovedAgain()
    {
        var spare = OpenWithSpare();
        var team = Members;

        Driver.Lift(spare);
        Driver.MoveTo(Driver.GetMiddle(Driver.WaitFor("Member1")));
        // Losing the focus stands for another window coming up. The frame that follows lets the
        // page put the card back, so the release over slot 1 drops nothing.
        Driver.Input.HasFocus = false;
        Driver.RunFrame();
        Driver.Release();
        Driver.Input.HasFocus = true;
        Assert.Equal(team, Members);

        // Shows that the broken-off drag left no state behind that would block the next one.
        Driver.DragIntoTeam(spare, slot: 1);
        Assert.Equal(spare, Members[0]);
    }

    [Fact]
    public void AMonsterOfAShortListGoesStraightToAFarSlot()
    {
        var spare = OpenWithSpare();

        // A single drag without the lift upwards that Lift makes first.
        Driver.Drag(Driver.GetMiddle(CellOf(spare).Object), Driver.GetMiddle(Driver.WaitFor("Member5")));

        Assert.Equal(spare, Members[4]);
    }

    [Fact]
    public void ASidewaysDragScrollsAndCellsMadeOnTheWayKnowTheTeam()
    {
        // Enough entries to make the list scroll and to need cells that did not exist at the
        // start.
        Account.Change(player => Enumerable.Range(0, 40).ToList().ForEach(_ => player.Grant("Monster_1")));
        Launch();
        Driver.OpenTeamPage();
        var team = Members;
        var from = Driver.GetMiddle(Pool.MonsterPoolElementPanels[6].Object);
        // Mostly sideways, 600 across to 200 up, so it must scroll and not lift the monster.
        Driver.Drag(from, from + new Vector2(-600, 200));
        Assert.True(Pool.Object.Get<ScrollView>()!.NormalizedPosition.X > 0);
        Assert.False(Scenes.Find<UIMonsterEditorPopup>()!.IsOpen);

        Pool.SetPosition(Pool.CellData.Count - 1);
        Driver.RunFrame();
        var spare = PoolEntries.FindLast(entry => entry.monsterRaceID == "1")!.monsterUID!;
        // This cell came into view by scrolling, so it has to learn about the team when it is
        // filled and not only when the team changes.
        Assert.False(CellOf(team[4]).IsInteractable);
        Driver.Lift(spare);
        // Scrolls while the monster is held, so the cell it came from may be filled with another
        // one before the drop. The drop must still use the monster that was lifted.
        Driver.Scroll("Pool", 40);
        Driver.Wait(1);
        Driver.MoveTo(Driver.GetMiddle(Driver.WaitFor("Member5")));
        Driver.Release();

        Assert.Equal(spare, Members[4]);
        Assert.True(CellOf(team[4]).IsInteractable);
    }

    /// <summary>The last column shows nobody below, and reuses the cells of the first.</summary>
    [Fact]
    public void AListIsUsableAfterADragFromACardThatWentOutOfUse()
    {
        Account.Change(player => Enumerable.Range(0, 9).ToList().ForEach(_ => player.Grant("Monster_1")));
        Launch();
        Driver.OpenTeamPage();
        // With two entries to a column, an odd count leaves the lower half of the last column
        // empty, which the rest of the test relies on.
        Assert.Equal(1, PoolEntries.Count % 2);
        var cell = Pool.MonsterPoolElementPanels[1];
        var scroll = Pool.Object.Get<ScrollView>()!;

        Driver.Drag(Driver.GetMiddle(cell.Object), new Vector2(-1500, 100));
        Driver.Wait(1);
        // The card on which the drag began is now switched off, so it may not see the end of the
        // drag itself.
        Assert.False(cell.Object.Active);
        var end = scroll.NormalizedPosition.X;
        Driver.Scroll("Pool", 40);
        Driver.Wait(1);

        // Scrolling back must move the list by at least half its range, which fails if the list
        // still believes it is being dragged.
        Assert.InRange(scroll.NormalizedPosition.X, 0, end - 0.5f);
        Driver.Tap(Driver.GetMiddle(cell.Object));
        Assert.True(Scenes.Find<UIMonsterEditorPopup>()!.IsOpen);
    }

    [Fact]
    public void EachTeamKeepsItsOwnSetUpAndLearnedSkillsStay()
    {
        var spare = OpenWithSpare();
        var first = Members;
        var monster = User.FindMonster(first[0])!;
        // Swaps the first two skills in team 1 only. Team 3 must show the old order and team 1 the
        // swapped one, which the reversed pair below checks.
        var skills = (monster.skillID1, monster.skillID2);
        (monster.skillID2, monster.skillID1) = skills;
        // A learned skill belongs to the monster and not to the set-up of a team, so it has to
        // outlast both switches.
        monster.learnedSkills.Add(77);
        Driver.DragIntoTeam(spare, slot: 1);

        Driver.Tap("Team3");
        Assert.Equal(first, Members);
        Assert.Equal(skills, (monster.skillID1, monster.skillID2));

        Driver.Tap("Team1");
        Assert.Equal(spare, Members[0]);
        Assert.Equal(skills, (monster.skillID2, monster.skillID1));
        Assert.Equal([77], monster.learnedSkills);
    }

    [Fact]
    public void ATeamThatWasNotSelectedAtALevelUpShowsWhatItWillFightWith()
    {
        Launch();
        Driver.OpenTeamPage();
        var monster = User.FindMonster(Members[0])!;
        // Raised directly while team 1 is selected, so team 3 still holds a set-up from before the
        // level.
        monster.level = 2;

        Driver.Tap("Team3");
        Driver.Tap("TeamDetails");

        int[] shown = [monster.skillID1, monster.skillID2, monster.skillID3, monster.skillID4];
        // Builds the fighters as for a battle, so the page is compared with what will really be
        // used and not with a fixed list.
        var fighter = BattleTeams.Create(User).GetMonster(0)!;
        Assert.Equal([fighter.skillID1, fighter.skillID2, fighter.skillID3, fighter.skillID4], shown);
    }

    /// <summary>
    /// At level 3, 22 candies are too few and 38 are enough. Level 4 with 38 is marked as well,
    /// while the evolved race at level 5 is not marked even with 60.
    /// </summary>
    [Theory]
    [InlineData(3, 22, false)]
    [InlineData(3, 38, true)]
    [InlineData(4, 38, true)]
    [InlineData(5, 60, false)]
    public void AnArrowMarksWhoCanLevelUpOrEvolve(int level, int candy, bool isMarked)
    {
        var id = "";
        Account.Change(player => id = player.GrantMonster(race: level < 5 ? "1" : "2", level, candy));
        Launch();
        Driver.OpenTeamPage();
        Assert.Equal(isMarked, CellOf(id).Object.GetInChildren<MonsterCellFace>()!.CanGrow);
    }

    [Fact]
    public void AnEditIsStoredWhileThePageStaysOpen()
    {
        var spare = OpenWithSpare();

        Driver.DragIntoTeam(spare, slot: 4);

        // Slot 4 is index 3. Nothing leaves the page here, so the upload has to start from the
        // edit itself.
        RunUntil(() => ReadStoredUser().Teams[0].monsterEntries[3].MonsterUID == spare);
    }

    [Theory]
    [InlineData("tab")]
    [InlineData("window")]
    [InlineData("challenge")]
    public void EveryWayOutOfThePageStoresTheTeam(string way)
    {
        OpenWithSpare();
        // Not by a tap, since its release would store it.
        Scenes.Find<UIMonsterDataManager>()!.OnTeamSwitch(1);
        // Read after the switch, so these are the members of the second team, the one at index 1.
        var team = Members;

        if (way == "tab")
            Driver.Tap("HomeTab");
        else if (way == "challenge")
            MatchMakerManager.Instance.OnFriendlyMatchmakeStarted.Raise();
        else
            Application.Quit();
        // Runs for all three ways, and clears the flag that only the third one sets.
        Application.ResetQuit();
        RunUntil(() => ReadStoredUser().SelectedTeamIndex == 1);

        Assert.Equal(team, ReadStoredUser().Teams[1].monsterEntries.Take(5).Select(entry => entry.MonsterUID));
    }

    [Fact]
    public void NewDataKeepsTheEditsAndShowsAHatchedMonster()
    {
        var spare = OpenWithSpare();
        Driver.DragIntoTeam(spare, slot: 1);
        var team = Members;
        // An entry without a unique id stands for a race that the player does not own yet.
        var missing = PoolEntries.First(entry => entry.monsterUID == null);

        var hatched = new ItemInstanceData { ItemId = "Monster_" + missing.monsterRaceID, ItemInstanceId = "hatched" };
        // Added to the client's data alone, as if newer data had arrived, and announced by the
        // next call.
        User.MonsterPool.Add(UserData.ParseMonsterItem(hatched, GameDataManager.Instance.MonsterDefs)!);
        MainMenuManager.Instance.OnUpdatePlayerData();

        Assert.Equal(team, Members);
        Assert.True(CellOf("hatched").IsInteractable);
        // Single also proves that the hatched monster took the place of the empty entry and did
        // not get a second one beside it.
        Assert.Equal("hatched", PoolEntries.Single(entry => entry.monsterRaceID == missing.monsterRaceID).monsterUID);
    }

    [Fact]
    public void NewDataBeforeTheFirstLoadLeavesTheStoredTeamAlone()
    {
        Launch();
        var members = Members;
        // A manager of its own that has not loaded anything yet. If it wrote its empty state on
        // the change, the stored team would be lost.
        UIMonsterDataManager.Build(new(), new(), out var fresh);

        fresh.OnUserDataChanged();

        Assert.Equal(members, User.Teams[0].monsterEntries.Select(entry => entry.MonsterUID));
        Assert.Null(User.Teams[0].name);
    }

    [Fact]
    public void DamagedTeamsAreRepairedWhenTheyAreShown()
    {
        Launch();
        var entries = User.Teams[0].monsterEntries;
        // Three kinds of damage: a skin that exists but is not owned, one that does not exist, and
        // a team index out of range. Showing the teams has to bring them back to the base skin and
        // the first team.
        entries[0].selectedSkin = "frost";
        entries[1].selectedSkin = "gone";
        User.SelectedTeamIndex = 7;

        Scenes.Find<UIMonsterDataManager>()!.OnAllPlayerDataRetrieved();

        Assert.Equal(0, User.SelectedTeamIndex);
        Assert.All(User.MonsterPool, monster => Assert.Equal(("base", "base"), (monster.selectedSkin, monster.SelectedSkinData.skinId)));
    }

    [Fact]
    public void TheOrderButtonGoesThroughFourOrders()
    {
        // The level and the nickname put this monster at one end of the order by level, where it
        // is easy to recognize.
        Account.Change(player => player.Grant("Monster_2", new() { ["Level"] = "5", ["Nickname"] = "Aaron" }));
        Launch();
        Driver.OpenTeamPage();
        var byNumber = PoolEntries.ConvertAll(entry => entry.name);
        Assert.Equal(PoolEntries.OrderBy(entry => entry.raceOrder), PoolEntries);

        Driver.Tap("Order");
        Assert.Equal(byNumber.Order(), PoolEntries.Select(entry => entry.name));
        Driver.Tap("Order");
        // The highest level comes first. The account owns six monsters, so the seventh entry is
        // the first that is not owned, with level 0.
        Assert.Equal([5, 1, 1, 1, 1, 1, 0], PoolEntries.Take(7).Select(entry => entry.level));
        Assert.Equal("Aaron", Pool.MonsterPoolElementPanels[0].MonsterData!.nickName);
        Driver.Tap("Order");
        // In rising order the entry with level 0 still comes after the owned ones, so this is not
        // just the reverse of the order before.
        Assert.Equal([1, 1, 1, 1, 1, 5, 0], PoolEntries.Take(7).Select(entry => entry.level));
        Driver.Tap("Order");
        // The fourth tap leads back to the first order, by number.
        Assert.Equal(byNumber, PoolEntries.Select(entry => entry.name));
    }

    [Fact]
    public void TheViewerShowsTheSlotsAndSetsANewMemberUp()
    {
        var spare = OpenWithSpare();
        Driver.DragIntoTeam(spare, slot: 1);
        // A monster that was never in a team has no skills chosen, marked by -1. Dragging it in
        // does not change that, but opening the viewer does.
        Assert.Equal(-1, User.FindMonster(spare)!.skillID1);

        Driver.Tap("TeamDetails");

        Assert.Equal(5, Driver.FindAll("UITeamViewer/Member").Count);
        Assert.NotEqual(-1, User.FindMonster(spare)!.skillID1);
        Assert.NotEmpty(User.FindMonster(spare)!.attributeLevels);

        // The team still remembers the skills of the monster that has left.
        Driver.Wait(0.5);
        // After the wait the button to close must lie within the width of the screen, or the
        // player could not leave the viewer.
        Assert.InRange(Driver.GetMiddle(Driver.Find("UITeamViewer/Close")!).X, 0, Screen.Width);
    }

    /// <summary>
    /// The monster is added before the launch so that the client finds it at login. The check keeps
    /// a test from running with a spare that is already in the team, where a drag would prove
    /// nothing.
    /// </summary>
    private string OpenWithSpare()
    {
        var spare = Account.Own("Monster_1");
        Launch();
        Driver.OpenTeamPage();
        Assert.DoesNotContain(spare, Members);
        return spare;
    }

    /// <summary>
    /// Reads the account and not the client's User, and anew at each call, so it can be polled
    /// until an upload arrives. The result is taken out through the captured variable, which relies
    /// on Change running the action before it returns.
    /// </summary>
    private UserData ReadStoredUser()
    {
        UserData? stored = null;
        Account.Change(player => stored = player.ReadUserData());
        return stored!;
    }
}
