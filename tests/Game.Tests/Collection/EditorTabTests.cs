/*
 * Checks the editor's tabs: skills are bought and dragged into slots, attribute points spent and
 * taken back, and styles chosen. Each test opens the editor with LaunchAndEdit and a tab with
 * OpenTab, then acts through Driver by path or, where an element may be hidden or replaced, at a
 * position taken earlier with Middle. What should last is compared after LeaveAndRestart. Some
 * tests interrupt a fade, a drag or a purchase to see that nothing is lost or changed by it.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.UISkillCollectionElementPanel;

namespace MonsterFive.Game.Tests;

public class EditorTabTests : EditorTest
{
    private const MonsterDef.Attribute Fire = MonsterDef.Attribute.Fire;

    private static UISkillInfoPopup Info => Scenes.Find<UISkillInfoPopup>()!;

    [Fact]
    public void ASkillIsBoughtEquippedAndKept()
    {
        LaunchAndEdit(level: 3, gold: 150, candy: 65);
        OpenTab("SkillsTab");
        Assert.Equal([States.EQUIPPED, States.BUYABLE, States.LOCKED], new[] { Claws, ShoulderKnock, DeepBreath }.Select(GetState));
        // Tapping an equipped skill in the pool opens no popup, whereas tapping it in its slot,
        // further down, does.
        Driver.Tap(Middle(InPool(Claws)));
        Assert.False(Info.IsOpen);

        Driver.Tap(InPool(ShoulderKnock));
        Driver.Tap("Learn");
        Driver.Drag(InPool(ShoulderKnock), "Slot1");
        // The slots trade places. The skill from the pool has replaced Claws in slot 1, and now it
        // goes to slot 3 while SlowSimmer comes to slot 1, which gives the order expected after
        // the restart.
        Driver.Drag("Slot1", "Slot3");

        Assert.Equal([States.AVAILABLE, States.EQUIPPED], new[] { Claws, ShoulderKnock }.Select(GetState));
        Assert.Equal(0, User.Gold);
        Driver.Tap("Slot3");
        Assert.True(Info.IsOpen);
        Assert.Null(Driver.Find("Learn"));
        Driver.PressKey(Key.Escape);
        Assert.Empty(Errors);
        LeaveAndRestart();
        Assert.Equal([SlowSimmer, CinderSpit, ShoulderKnock, KilnRoar], Skills);
        Assert.Empty(Twin.learnedSkills);
    }

    [Fact]
    public void TheEditorFadesInOverTheTeamPageAndOutWithAllThatItShows()
    {
        LaunchAndEdit(level: 3);
        Assert.Null(Driver.Find("TeamPage"));
        Driver.PressKey(Key.Escape);
        Assert.False(Editor.IsOpen);
        // IsOpen is false at once, but the editor's parts stay until the fade is over, with the
        // team page already behind them.
        Assert.All(["TeamPage", "InfoPage", "UIMonsterEditorPopup/Preview"], part => Assert.NotNull(Driver.Find(part)));
        Driver.Wait(0.2);
        Assert.Null(Driver.Find("InfoPage"));

        Driver.Tap("Member1");
        Assert.True(Editor.IsOpen);
        Assert.NotNull(Driver.Find("TeamPage"));
    }

    [Fact]
    public void APurchaseNeedsGoldAndARefusedOneCanBeTriedAgain()
    {
        LaunchAndEdit(level: 3, gold: 149);
        OpenTab("SkillsTab");
        Driver.Tap(InPool(ShoulderKnock));
        var learn = Driver.Find("Learn")!.Get<Button>()!;
        Assert.False(learn.Interactable);
        Driver.Tap("UISkillInfoPopup/Close");

        // This raises the client's gold alone. The account still holds 149, so the button is
        // enabled but the purchase is refused.
        User.Gold = 150;
        Driver.Tap(InPool(ShoulderKnock));
        Driver.Tap("Learn");
        RunUntil(() => Errors.Any());
        Assert.True(Info.IsOpen && learn.Interactable);
        Assert.Equal((150, States.BUYABLE), (User.Gold, GetState(ShoulderKnock)));

        var answer = HeldRequest.Hold(() => Driver.Tap("Learn"));
        // While the answer is outstanding, neither Escape nor a tap beside the popup may close it.
        Driver.PressKey(Key.Escape);
        Driver.Tap(new Vector2(20, 20));
        Assert.True(Info.IsOpen);
        answer(true, Json.Write(new { success = true }));
        Assert.Equal((0, States.AVAILABLE), (User.Gold, GetState(ShoulderKnock)));
    }

    [Fact]
    public void ADropWhereASkillDoesNotBelongChangesNothing()
    {
        LaunchAndEdit(level: 3);
        OpenTab("SkillsTab");
        var skills = Skills;
        var home = Middle("Slot1");
        (string From, string To)[] drags =
        [
            ("Slot1", "Slot4"), ("Slot4", "Slot2"), ("Slot1", InPool(CinderSpit)),
            ("Slot1", InPool(ShoulderKnock)), ("Slot1", InPool(DeepBreath)),
            (InPool(ShoulderKnock), "Slot1"), (InPool(DeepBreath), "Slot1"),
            (InPool(CinderSpit), "Slot1"), ("Slot1", "StyleTab"), ("Slot1", "Stage"),
        ];

        foreach (var (from, to) in drags)
            Driver.Drag(Middle(from), Middle(to));
        var forSale = Middle(InPool(ShoulderKnock));
        // A short drag that ends near its start must not count as a tap, which would open the
        // popup.
        Driver.Drag(forSale, forSale + new Vector2(45, 0));
        Assert.False(Info.IsOpen);
        Driver.Drag(home, new(-300, 2000));
        // The editor closes in the middle of this drag and the release comes later. After
        // reopening, the slot must be back in its place and not where the pointer left it.
        Driver.Press(home);
        Driver.MoveTo(Middle("Slot2"));
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.3);
        Driver.Release();
        Editor.Initialize(Monster, playMonsterSpawnSound: false, updateMonsterView: true);
        Editor.Open();
        OpenTab("SkillsTab");

        Assert.Equal(skills, Skills);
        Assert.True(Vector2.Distance(home, Middle("Slot1")) < 1);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AMonsterOutsideTheTeamKeepsItsEditsWithAnEmptyFirstSlot()
    {
        LaunchAndEdit(level: 1);
        OpenTab("SkillsTab");

        Driver.Drag("Slot1", "Slot3");

        LeaveAndRestart();
        // Slot 3 is empty at level 1, so the trade leaves the first slot empty, stored as -1.
        Assert.Equal([-1, SlowSimmer, Claws, KilnRoar], Skills);
    }

    [Fact]
    public void ASkillThatIsStillHeldWhenTheEditorClosesLeavesTheTeamAlone()
    {
        LaunchAndEdit(level: 3);
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        // The position is taken while the team page can be seen, because the open editor hides it.
        // The skill is later released at this spot, when the page is back.
        var member = Driver.GetMiddle(Driver.WaitFor("Member1"));
        var team = TeamPage.Members;
        OpenEditor();
        OpenTab("SkillsTab");

        Driver.Press(Middle("Slots/Slot1"));
        Driver.MoveTo(member);
        Driver.PressKey(Key.Escape);
        Driver.Wait(0.5);
        Driver.Release();

        Assert.Equal(team, TeamPage.Members);
    }

    [Fact]
    public void PointsAreSpentUpToTheLastLevelTakenBackAndKept()
    {
        LaunchAndEdit(level: 10, race: "3");
        OpenTab("AttributesTab");
        RunUntil(() => Driver.Find("AttributesPage/Grid")!.Children.Take(2).Select(panel => panel.Name).SequenceEqual(["1", "13"]));
        // Lowering an attribute to nothing removes its entry, so the loop runs over a copy of the
        // keys.
        foreach (var attribute in Monster.attributeLevels.Keys.ToList())
            TapWhilePossible($"Grid/{(int)attribute}/Lower");
        Assert.Empty(Monster.attributeLevels);
        Assert.Equal("50", FreePoints());

        // Of the 50 points, five levels of the first attribute take 30 and three of the second
        // take 14. The remaining 6 pay for one level of the third and leave 3, too few for
        // another. Lowering the second once gives the 5, 2 and 1 found after the restart.
        TapWhilePossible("Grid/1/Raise");
        Assert.Equal((5, "20"), (Monster.GetAttributeLevel(Fire), FreePoints()));
        TapWhilePossible("Grid/2/Raise");
        Assert.Equal((3, "6"), (Monster.GetAttributeLevel(MonsterDef.Attribute.Water), FreePoints()));
        TapWhilePossible("Grid/3/Raise");
        Assert.Equal("3", FreePoints());
        Driver.Tap("Grid/2/Lower");

        LeaveAndRestart();
        OpenEditor();
        Assert.Equal([5, 2, 1], Monster.attributeLevels.OrderBy(pair => pair.Key).Select(pair => pair.Value.baseValue));
    }

    /// <summary>For some frames, the buttons of a monster just opened still follow the one before, which has points to spend.</summary>
    [Fact]
    public void AQuickTapSpendsNoPointsThatThereAreNot()
    {
        LaunchAndEdit(level: 5);
        OpenTab("AttributesTab");
        foreach (var attribute in Monster.attributeLevels.Keys.ToList())
            TapWhilePossible($"Grid/{(int)attribute}/Lower");
        // Both positions are taken now, so that the taps on the next monster can follow one
        // another without waiting for its tab to be built.
        var (tab, raise) = (Middle("AttributesTab"), Middle("Grid/14/Raise"));
        Driver.Tap("UIMonsterEditorPopup/Close");
        Driver.Wait(0.5);
        var points = Twin.attributeLevels.Values.Sum(level => level.baseValue);

        Driver.Tap(Middle("Member1"));
        Driver.Tap(tab);
        Driver.Tap(raise);

        Assert.Equal(points, Twin.attributeLevels.Values.Sum(level => level.baseValue));
    }

    /// <summary>
    /// Level 4 is one short of what the style needs: the tap brings a toast and style 1 stays. At
    /// level 5 it is chosen without one.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(5, 4)]
    public void AStyleIsChosenOnlyFromItsLevelOn(int level, int style)
    {
        LaunchAndEdit(level, race: "2");
        OpenTab("StyleTab");

        Driver.Tap("Style4");

        Assert.Equal(style != 4, Driver.Find("Toast") != null);
        LeaveAndRestart();
        Assert.Equal(style, Monster.styleID);
    }

    [Fact]
    public void ALockedSkillTellsTheLevelThatItNeeds()
    {
        LaunchAndEdit(level: 1);
        var data = GameDataManager.Instance;
        // The skill and its level come from the tables, so the test holds when they change, as
        // long as race "1" has a skill above level 1.
        var skill = data.MonsterSkillDefs.Where(row => row.MonsterRaceID == "1" && row.MinLevel > 1).MinBy(row => row.MinLevel)!;
        OpenTab("SkillsTab");

        Driver.Tap(Middle(InPool(skill.SkillId)));

        Assert.Equal($"Unlocks at level {skill.MinLevel}.", Driver.Find("Toast")!.GetInChildren<RichText>()!.Text);
        Assert.False(Scenes.Find<UISkillInfoPopup>()!.IsOpen);
    }

    [Fact]
    public void APlusLeadsToTheShopAndLeavesTheTeamsPageHidden()
    {
        LaunchAndEdit(level: 1);
        Assert.Null(Driver.Find("Member1"));

        Driver.Tap("EditorGold/plus");
        // The shop is in front by now, so closing the editor must not bring back the team page
        // that it had hidden.
        Editor.Close();

        Assert.Equal(UIClientOffline.ShopTab, Scenes.Find<UIClientOffline>()!.m_mainMenuTabs.currentTab);
        Assert.Null(Driver.Find("Member1"));
    }

    private static string InPool(int skillId) => $"SkillsPage/Skill{skillId}";

    private static Vector2 Middle(string path) => Driver.GetMiddle(Driver.Find(path)!);

    private static States GetState(int skillId) => Driver.Find(InPool(skillId))!.Get<UISkillCollectionElementPanel>()!.currentState;

    private static string FreePoints() => Driver.Find("FreePoints")!.Get<RichText>()!.Text;

    private void TapWhilePossible(string path)
    {
        // The button is looked up again before each tap, as its state changes with the points. The
        // limit of 10 ends the loop if the button stays enabled, and the longest run needed here
        // is 5.
        for (var taps = 0; taps < 10 && Driver.Find(path)!.Get<Button>()!.Interactable; taps++)
            Driver.Tap(path);
    }
}
