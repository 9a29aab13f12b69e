/*
 * Checks how a monster grows in the editor, by level-up and by evolution, from the button to what
 * is left after a restart. Most tests open the editor with LaunchAndEdit, tap a button through
 * Driver and use RunUntil to wait for the answer and the reveal. HeldRequest keeps an answer back
 * or supplies one, and SetStoredGold changes the stored account without the client's knowledge, so
 * late and refused answers can be produced. Twin, a second monster, shows that changes reach the
 * edited one alone.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

public class EditorGrowthTests : EditorTest
{
    private static UILevelUpWindow LevelUpWindow => Editor.levelUpWindow;

    private static MonsterViewRenderController Preview => Scenes.Find<MonsterViewRenderController>()!;

    /// <summary>
    /// The rows sit on the edges of the prices. At level 2 a level-up takes 150 gold and 22 candy,
    /// and one less of either turns the button grey. Race "1" evolves at level 4 for 300 gold and
    /// needs no candy, while race "3" has reached its end at level 10.
    /// </summary>
    [Fact]
    public void TheButtonFollowsLevelGoldAndCandy()
    {
        LaunchAndEdit(level: 1);
        (string Race, int Level, int Gold, int Candy, string Shown, bool IsEnabled)[] cases =
        [
            ("1", 2, 150, 22, "LevelUp", true),
            ("1", 2, 149, 22, "LevelUp", false),
            ("1", 2, 150, 21, "LevelUp", false),
            ("1", 4, 300, 0, "Evolve", true),
            ("1", 4, 299, 999, "Evolve", false),
            ("3", 9, 8500, 1238, "LevelUp", true),
            ("3", 10, 9999, 9999, "MaxLevel", false),
        ];
        foreach (var row in cases)
        {
            Monster.monsterRaceID = row.Race;
            Monster.level = row.Level;
            Monster.totalCandy = row.Candy;
            User.Gold = row.Gold;
            Editor.Initialize(Monster, playMonsterSpawnSound: false, updateMonsterView: false);

            var shown = Assert.Single(
                new[] { "LevelUp", "Evolve", "MaxLevel" }.SelectMany(name => Driver.FindAll("UIMonsterEditorPopup/" + name)));
            // Comparing whole rows makes a failure print the case that it belongs to. MaxLevel
            // counts as not enabled whether or not it has a button.
            Assert.Equal(row, row with { Shown = shown.Name, IsEnabled = shown.Get<Button>()?.Interactable == true });
            // HasEvolution depends on the race alone here, so it is already true at level 2, where
            // the button still says LevelUp.
            Assert.Equal(row.Race == "1", Editor.HasEvolution());
        }
    }

    [Theory]
    [InlineData(1, 500, 0, "LevelUp", "more candy")]
    [InlineData(1, 0, 999, "LevelUp", "more gold")]
    [InlineData(4, 0, 0, "Evolve", "more gold")]
    public void AGreyButtonSaysWhatIsMissing(int level, int gold, int candy, string button, string reason)
    {
        LaunchAndEdit(level, gold, candy);

        Driver.Tap(Driver.GetMiddle(Driver.WaitFor("UIMonsterEditorPopup/" + button)));

        Assert.Contains(reason, Driver.Find("Toast")!.GetAllInChildren<RichText>()[0].Text);
        Assert.Equal(level, Monster.level);
    }

    [Fact]
    public void TheValuesAboveTheEvolveButtonAreThoseThatTheEvolutionGives()
    {
        LaunchAndEdit(level: 4);
        // The last filled label holds the promised value and the first one the current value.
        // After the evolution the promise has to have become the current value.
        var promisedHealth = GetTexts("Stage/heart").Last(text => text != "");
        var promisedPoints = GetTexts("Stage/points").Last(text => text != "");

        Driver.Tap("Evolve");
        RunUntil(() => Driver.Find("UIMonsterEvolutionWindow") == null);

        Assert.Equal(promisedHealth, GetTexts("Stage/heart").First());
        Assert.Equal(promisedPoints, GetTexts("Stage/points").First());
    }

    [Fact]
    public void ThePointsOfANewLevelAreStoredWithoutAFurtherTap()
    {
        LaunchAndEdit(level: 1, candy: 12);

        var answer = HeldRequest.Hold(() => Driver.Tap("LevelUp"));
        // The answer is held for a second, so the points cannot be stored together with the tap;
        // they have to follow once the level has arrived.
        Driver.Wait(1);
        answer(true, Json.Write(new { success = true }));
        RunUntil(() => Monster.level == 2);

        RunUntil(() => GetStoredPoints() == Monster.attributeLevels.Values.Sum(level => level.baseValue));

        int? GetStoredPoints()
        {
            MonsterTeamEntry? entry = null;
            Account.Change(
                player => entry = player.ReadUserData().Teams[0].monsterEntries.Find(stored => stored.MonsterUID == Monster.monsterUID));
            // Null means that the stored team has no such entry. It equals no sum, so RunUntil
            // goes on waiting.
            return entry?.attributeLevels.Values.Sum();
        }
    }

    [Fact]
    public void ALevelUpIsRevealedPaidAndKept()
    {
        LaunchAndEdit(level: 1, candy: 12);
        OpenTab("SkillsTab");

        Driver.Tap("LevelUp");
        RunUntil(() => Monster.level == 2);
        Assert.Equal(1, LevelUpWindow.Object.Get<GroupFader>()!.Alpha);
        Driver.Wait(0.5);
        // The reveal is still running after half a second, and neither a tap nor Escape may cut it
        // short. Once readyToClose is set, the same tap closes the window.
        Driver.Tap(Screen.Size / 2);
        Driver.PressKey(Key.Escape);
        Assert.True(LevelUpWindow.IsOpen && Editor.IsOpen);
        RunUntil(() => LevelUpWindow.readyToClose);
        var data = GameDataManager.Instance;
        var (before, after) = (data.GetMaxHealth(data.MonsterDefs["1"], 1), data.GetMaxHealth(data.MonsterDefs["1"], 2));
        Assert.Equal(["Health", $"{after}", $"+{after - before}"], GetTexts("UILevelUpWindow/Health"));
        Assert.Equal(["Attribute points", "10", "+4"], GetTexts("UILevelUpWindow/Points"));
        Assert.Contains("Cinder Spit", GetTexts("NewSkill"));
        Assert.Null(Driver.Find("NewStyle"));
        Driver.Tap(Screen.Size / 2);

        Assert.False(LevelUpWindow.IsOpen);
        Assert.Equal(UIMonsterEditorPopup.SkillsTab, Editor.m_TabbedMenu.currentTab);
        // The level-up takes 100 of the 500 gold that the test starts with.
        Assert.Equal(400, User.Gold);
        var spent = GameDataManager.Instance.GetAssignedAttributePoints(Monster);
        // The new level has 10 points, 4 of them new, so level 1 had 6. At least one of the new
        // points must therefore have been spent without a tap.
        Assert.InRange(spent, 7, 10);
        Assert.Empty(Errors);
        LeaveAndRestart();
        Assert.Equal((2, 1, 400), (Monster.level, Twin.level, User.Gold));
        Assert.Equal([Claws, CinderSpit, SlowSimmer, KilnRoar], Skills);
        Assert.Equal(spent, GameDataManager.Instance.GetAssignedAttributePoints(Monster));
    }

    [Theory]
    [InlineData(2, "New skill", "Kindle")]
    [InlineData(4, "Skill for sale", "Deep Breath")]
    public void ASkillThatComesWithTheLevelIsAnnouncedBeforeOneForSale(int level, string caption, string skill)
    {
        // Race "1" would offer its evolution at level 4 instead of a level-up, so that row takes
        // race "2".
        LaunchAndEdit(level, candy: 500, race: level == 4 ? "2" : "1");
        Driver.Tap("LevelUp");
        RunUntil(() => LevelUpWindow.readyToClose);
        Assert.Equal([caption, skill], GetTexts("NewSkill").Where(text => text != ""));
    }

    [Fact]
    public void ARefusedLevelUpRevealsNothingAndCanBeTriedAgain()
    {
        LaunchAndEdit(level: 1, candy: 10);
        // The client still shows 500 gold and leaves the button enabled, so the refusal comes with
        // the answer and not from the client's own check.
        SetStoredGold(0);

        Driver.Tap("LevelUp");
        RunUntil(() => !LevelUpWindow.IsOpen);
        Driver.Wait(5);
        Assert.False(LevelUpWindow.readyToClose);
        Assert.Equal((1, 500), (Monster.level, User.Gold));

        SetStoredGold(500);
        Driver.Tap("LevelUp");
        RunUntil(() => LevelUpWindow.readyToClose);
        Driver.PressKey(Key.Escape);
        Assert.Equal((2, false, true), (Monster.level, LevelUpWindow.IsOpen, Editor.IsOpen));
        // The one error belongs to the refused attempt; the second attempt adds none.
        Assert.StartsWith("Error: Error leveling up monster", Assert.Single(Errors));
    }

    [Fact]
    public void AnEvolutionKeepsLearnedSkillsAndIsKept()
    {
        LaunchAndEdit(level: 4);
        OpenTab("SkillsTab");
        Driver.Tap($"SkillsPage/Skill{ShoulderKnock}");
        Driver.Tap("Learn");
        Driver.Drag($"SkillsPage/Skill{ShoulderKnock}", "Slot2");

        Driver.Tap("Evolve");
        RunUntil(() => GetTexts("Stage").Contains("Kilnard"));
        // The new name appears while the evolution screen is fully opaque, so the exchange of the
        // monster behind it is not seen.
        Assert.Equal(1, Driver.Find("UIMonsterEvolutionWindow/Screen")!.Get<GroupFader>()!.Alpha);
        RunUntil(() => Driver.Find("UIMonsterEvolutionWindow") == null);

        Assert.Contains("Kilnard", GetTexts("Stage"));
        // Of the 500 gold, 150 went to the skill and 300 to the evolution.
        Assert.Equal(50, User.Gold);
        var shownAs = (Monster.nickName, Monster.raceOrder);
        Assert.Empty(Errors);
        LeaveAndRestart();
        Assert.Equal(("2", "1", 50), (Monster.monsterRaceID, Twin.monsterRaceID, User.Gold));
        Assert.Equal(shownAs, (Monster.nickName, Monster.raceOrder));
        Assert.Equal(ShoulderKnock, Monster.skillID2);
    }

    /// <summary>As after an update of the tables that this client's pictures do not know yet.</summary>
    [Fact]
    public void AnEvolutionIntoARaceWithoutDrawingsLeavesEveryMonsterEditable()
    {
        LaunchAndEdit(level: 4);
        var data = GameDataManager.Instance;
        var evolution = data.MonsterEvolutionDefs.Find(row => row.monsterRaceID == "1")!;
        // Writing and reading the definition makes a separate copy. Changing the id on the
        // existing object would rename the race that the evolution led to before.
        var newRace = Json.Read<MonsterDef>(Json.Write(data.MonsterDefs[evolution.evoMonsterRaceID]))!;
        evolution.evoMonsterRaceID = newRace.monsterRaceID = "999";
        data.MonsterDefs["999"] = newRace;
        Restart();
        OpenEditor();
        OpenTab("ColoursTab");

        HeldRequest.Answer(() => Driver.Tap("Evolve"), new { success = true });
        RunUntil(() => Driver.Find("UIMonsterEvolutionWindow") == null);

        Assert.Equal(("999", "Placeholder"), (Monster.monsterRaceID, Preview.MonsterView!.GetTransform()!.Name));
        Assert.Null(Driver.Find("ColoursTab"));
        Driver.Tap("UIMonsterEditorPopup/Close");
        OpenEditor();
        Assert.True(Editor.IsOpen);
        Driver.Tap("UIMonsterEditorPopup/Close");
        // The other monster still has its drawings, so the placeholder must not stay behind in the
        // preview.
        Driver.EditMember(1);
        Assert.Equal((true, "1_front"), (Editor.IsOpen, Preview.MonsterView!.GetTransform()!.Name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARefusedEvolutionChangesNothingAndRestartsTheGame()
    {
        LaunchAndEdit(level: 4);
        SetStoredGold(0);

        Driver.Tap("Evolve");

        AssertAlert("NET_ERR_ONLINESERVICE_LOGIC_ERROR");
        // Unlike a refused level-up, which can be tried again in the open editor, this one leads
        // back to the menu.
        PressAlertAndRunUntilMenu();
        Assert.Equal("1", Monster.monsterRaceID);
    }

    [Theory]
    [InlineData(3, "LevelUp", "Continue")]
    [InlineData(4, "Evolve", "UIMonsterEvolutionWindow/Burst")]
    public void ARevealWaitsForALateAnswer(int level, string button, string revealed)
    {
        LaunchAndEdit(level, candy: 65);
        var oldView = Preview.MonsterView;
        var answer = HeldRequest.Hold(() => Driver.Tap(button));

        // Eight seconds leave time for a reveal that does not wait for its answer. The gold also
        // stays at 500 until the answer is there.
        Driver.Wait(8);
        Assert.Null(Driver.Find(revealed));
        Assert.Equal(500, User.Gold);
        answer(true, Json.Write(new { success = true }));

        RunUntil(() => Driver.Find(revealed) != null);
        if (button == "Evolve")
            RunUntil(() => Preview.MonsterView is { } view && view != oldView);
        Assert.Empty(Errors);
    }

    private static List<string> GetTexts(string path) => [.. Driver.Find(path)!.GetAllInChildren<RichText>().Select(label => label.Text)];
}
