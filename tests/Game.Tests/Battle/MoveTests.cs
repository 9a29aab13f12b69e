/*
 * Checks a monster's run to its target and home again by switching states on the server with
 * EnterOnServer and letting time pass with Step. The constructor writes the step values into race
 * "1" and then enters IDLE, so that each test begins with a monster standing at home. Dash is a
 * skill that takes the movement over, which shows where the run hands control to the skill.
 */
using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class MoveTests : BattleTest
{
    public MoveTests()
    {
        var race = GameDataManager.Instance.MonsterDefs["1"];
        race.mov_melee_curveName = "Melee_Standard";
        race.mov_melee_stepTime = 0.3f;
        race.mov_melee_waitBetweenSteps = 0.1f;
        race.mov_melee_stepHeight = 1;
        race.mov_melee_stepLength = 4;
        race.mov_melee_lastStepMultiplier = 0.5f;
        EnterOnServer(StateTags.IDLE);
    }

    [Fact]
    public void AMonsterJumpsUpToItsTargetAndGoesHomeAgain()
    {
        Mine.OnJumpStartedEvent += () => Heard.Add("jump");
        Mine.OnJumpEndedEvent += () => Heard.Add("land");
        EnterOnServer(StateTags.MOVE, skill: 0);
        Assert.Equal(Theirs, Mine.mMonsterTarget);
        Step(120);
        Assert.StartsWith("jump land jump", TakeHeard());
        // The monster starts at z = -7 and its target stands at 7, so it stops 0.95 short of the
        // target's middle.
        Assert.Equal(7 - 0.95f, Mine.GetEntityPosition().Z, 1e-4);

        EnterOnServer(StateTags.IDLE);
        Step(60);
        Assert.Equal(Mine.InitialPosition, Mine.GetEntityPosition());
    }

    [Fact]
    public void ASkillMayMoveItsMonsterItselfUntilTheRunEnds()
    {
        Mine.Skills[0] = new Dash(Heard);
        Mine.Skills[0].Initialize(Mine, 0, GameDataManager.Instance.SkillDefs[Claws], isAux: false);
        EnterOnServer(StateTags.MOVE, skill: 0);
        Assert.Equal(Dash.Place, Mine.PredictedEntityPosition);
        EnterOnServer(StateTags.IDLE);
        // Leaving MOVE reaches MoveOnExit once, and that is the sole entry here.
        Assert.Equal("exit", TakeHeard());
    }

    [Fact]
    public void WithoutATargetTheMonsterStandsStill()
    {
        Battle.Players!.Clear();
        EnterOnServer(StateTags.MOVE, skill: 0);
        Step(10);
        Assert.Equal(Mine.InitialPosition, Mine.GetEntityPosition());
        Assert.Contains("Multiple monster targets", Logged[^1]);
    }

    private sealed class Dash(List<string> heard) : SkillControllerBase
    {
        public static readonly Vector3 Place = new(1, 2, 3);

        public override bool OverridesMonsterMovement() => true;

        public override void MoveOnUpdate(float dt) => mMonster.SetPosition(Place);

        public override void MoveOnExit() => heard.Add("exit");
    }
}
