/*
 * Runs one tutorial state at a time in a staged battle. A test arranges the teams or removes an
 * object, then Run hands the state to the scene's step machine and the test inspects the battle or
 * the complaints. One test needs no battle and checks the loadout rules on plain monster data.
 */
using MonsterFive.Engine;
using MonsterFive.Game.Tests.Presentation;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests;

/// <summary>Single states in an arena, in situations that the local servers never create.</summary>
public sealed class LessonTests : StagedBattleTest
{
    private static StepMachine Machine => Scenes.Find<StepMachine>()!;

    /// <summary>
    /// Both orders must end alike, with Claws first and CinderSpit second.
    /// </summary>
    [Theory]
    [InlineData("Claws", "CinderSpit")]
    [InlineData("CinderSpit", "Claws")]
    public void TheNewSkillIsShownInTheSecondSlot(string first, string second)
    {
        Begin(new() { OwnTeam = [new(1, first, second)] });

        Run(new Tutorial4_UseSecondSkill());

        var monster = BattleUtils.GetLocalMonster()!;
        Assert.Equal("Claws", monster.GetSkill(0)!.SkillDef!.name);
        Assert.Equal("CinderSpit", monster.GetSkill(1)!.SkillDef!.name);
    }

    [Fact]
    public void EveryStarterPutsTheSkillOfItsSecondLevelIntoTheSecondSlot()
    {
        foreach (var starter in StarterInfo.GetAll())
        {
            var monster = new MonsterData { monsterRaceID = $"{starter.monsterRaceId}", level = 1, learnedSkills = [] };
            UserData.AssignDefaults(monster);
            // Asked while the monster is still at level 1, so the result is the skill that level 2
            // brings.
            var isNew = GameDataManager.Instance.GetNextSkillToLearn(monster);
            monster.level = 2;

            UserData.ValidateLoadout(monster);

            Assert.Equal(isNew, monster.GetSkill(1));
        }
    }

    [Theory]
    [InlineData(1, 10)]
    [InlineData(10, 1)]
    public void TheNewMonsterIsShownOnTheBench(int firstRace, int secondRace)
    {
        Begin(new() { OwnTeam = [Stage(firstRace), Stage(secondRace)] });

        Run(new Tutorial7_GoToTeamTab());

        Assert.Equal("1", BattleUtils.GetLocalMonster()!.Data.monsterRaceID);
        Assert.Equal("10", BattleUtils.GetLocalPlayer()!.MonsterTeam!.GetMonster(1)!.monsterRaceID);

        // The level follows the race, not the place: race 1 has level 2 in either order and must
        // be the one that fights.
        static StagedMonster Stage(int race) => new(race) { Level = race == 1 ? 2 : 1 };
    }

    [Theory]
    [InlineData("mENU", null, "doesn't match the loaded scene")]
    [InlineData("bATTLE", typeof(TutorialUtils), "Couldn't find a tutorialUtils object")]
    [InlineData("", typeof(TutorialBattleSceneLinker), "Couldn't find a TutorialBattleSceneLinker object")]
    public void AStateThatCannotBeSetUpDoesNothing(string targetScene, Type? missing, string error)
    {
        // The objects go before the state runs, because the state looks for them when it starts.
        // With null both stay, and only the scene's name is wrong.
        Begin(new());
        if (missing == typeof(TutorialUtils))
            Scenes.Find<TutorialUtils>()!.Destroy();
        else if (missing != null)
            Scenes.Find<TutorialBattleSceneLinker>()!.Destroy();

        Run(new Tutorial_Start_Battle { targetSceneName = targetScene });

        Assert.Contains(error, Assert.Single(Complaints));
        Assert.False(Machine.GetBool(TutorialFlags.Done));
    }

    /// <summary>
    /// Replaces the machine's controller by one that supplies just this state, then steps two
    /// frames so that it can take effect.
    /// </summary>
    private static void Run(StepState state)
    {
        Machine.Controller = new("Test", () => state);
        Step(2);
    }
}
