/*
 * Checks the jumping movement that brings a monster to its target, without a battle or a network.
 * Create builds a movement with round numbers and records its jump events in _heard. Run then
 * plays the game loop: it feeds each returned position into the next GetPosition call, with rising
 * times. A movement keeps state between calls, above all the last time it saw, so the order of
 * calls and times matters. With both bodies 2 deep, a monster bound for z 7 stops at 5.1, which is
 * 1 + 1 less and then 0.1 closer.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class BattleEntityMovementTests : GameTest
{
    private static readonly Vector3 Home = new(0, 1, -7);
    /// <summary>
    /// The target's centre is higher than the monster's. A normal approach keeps the monster's own
    /// height of 1, and only the charge ends at 1.5.
    /// </summary>
    private static readonly Vector3 Target = new(0, 1.5f, 7);

    /// <summary>Jumps forward at constant speed, 1 high in the middle.</summary>
    private static readonly MovementDef Even = new()
    {
        curveZ = Curve.Linear((0, 0), (1, 1)),
        curveY = Curve.Linear((0, 0), (0.5f, 1), (1, 0)),
    };

    private readonly List<string> _heard = [];

    [Fact]
    public void JumpsTakeTheMonsterUpToItsTargetAndNoFurther()
    {
        var movement = Create();
        var places = Run(movement, Home, Target, seconds: 4);

        // Half a second in the air, half on the ground, and 5 units a jump, less the distance of one frame. The last jump is lower.
        Assert.Equal(new Vector3(0, 3, -4.5f), places[0.25f]);
        Assert.Equal(1, places[0.75f].Y);
        // A jump of 5 units takes 32 frames, so one frame is worth 0.156 and the landing may fall
        // that much short of -2.
        Assert.InRange(places[0.75f].Z, -2.16f, -2);
        // The second jump is the last. It covers the remaining 7 or so units at half the height,
        // so it peaks at 1 + 2 * 0.5.
        Assert.Equal(2, places[1.25f].Y);
        Assert.Equal(new Vector3(0, 1, 5.1f), places[2]);
        // The final landing raises no end event, so only the first jump is heard to end.
        Assert.Equal("start end start", string.Join(" ", _heard));
    }

    [Fact]
    public void ACopyGoesOnInTheMiddleOfAJump()
    {
        var movement = Create();
        var place = Run(movement, Home, Target, seconds: 0.25f)[0.25f];
        var copy = new BattleEntityMovement { m_movementDef = new(), m_depth = movement.m_depth, m_height = movement.m_height };
        copy.CopyStatefrom(movement);

        // The copy takes no sizes over, so this holds only until the last jump, which aims by the target's depth.
        var next = copy.GetPosition(place, 0.375f, Target, targetDepth: 2);
        // At 0.375 of a jump lasting 0.5 seconds, both are three quarters through it, and the same
        // inputs must give the same place.
        Assert.Equal(movement.GetPosition(place, 0.375f, Target, targetDepth: 2), next);
    }

    [Fact]
    public void AnArrivedMonsterStandsUntilItsTargetMovesOn()
    {
        var movement = Create();
        var end = Run(movement, Home, Target, seconds: 4)[4];
        Assert.False(movement.IsStuck(Target));
        Assert.True(movement.IsStuck(Target with { Z = 9 }));

        // Run starts again at time 0, and the movement last saw 4. Without this, time would seem
        // to run backwards and restart the movement, and the test would not show that an arrived
        // monster sets off by itself. The new stop is 9 - 2 + 0.1 = 7.1.
        movement.m_lastTime = -1;
        Assert.Equal(7.1f, Run(movement, end, Target with { Z = 9 }, seconds: 2)[2].Z, 0.001f);
    }

    [Theory]
    [InlineData(5.1f)]
    [InlineData(6.5f)]
    public void AMonsterThatIsTooNearKeepsItsDistance(float z)
    {
        var movement = Create();
        // From 6.5 the monster has to back away to 5.1, while at 5.1 it stays where it is.
        Assert.Equal(5.1f, Run(movement, Home with { Z = z }, Target, seconds: 1)[1].Z, 0.001f);
        Assert.False(movement.IsStuck(Target));
    }

    [Theory]
    [InlineData(-7, 7)]
    [InlineData(7, -7)]
    public void AChargeEndsInItsTarget(float from, float to)
    {
        var movement = Create();
        movement.m_stepLength = 14;
        movement.m_lastStepMultiplier = 0;
        // With these three settings one jump of 14 units spans the whole way, passes z 0 at half
        // time, and ends exactly in the target instead of 1.9 before it.
        movement.m_waitBetweenSteps = 0;
        var places = Run(movement, Home with { Z = from }, Target with { Z = to }, seconds: 1);
        Assert.Equal(0, places[0.25f].Z, 0.001f);
        Assert.Equal(Target with { Z = to }, places[1]);
    }

    [Fact]
    public void WithoutTimeForAJumpTheMonsterIsThereAtOnce()
    {
        var movement = Create();
        movement.m_stepTime = movement.m_waitBetweenSteps = 0;
        Assert.Equal(new Vector3(0, 1, 5.1f), movement.GetPosition(Home, 0, Target, 2));
    }

    [Fact]
    public void TimeThatDoesNotGoOnBeginsTheMovementAnew()
    {
        var movement = Create();
        movement.GetPosition(Home, 1, Target, 2);
        movement.GetPosition(Home, 1.25f, Target, 2);
        // Time 1 comes after 1.25, so the jump in progress is dropped and the monster stands at
        // the place passed in.
        Assert.Equal(3, movement.GetPosition(Home with { Z = 3 }, 1, Target, 2).Z);
    }

    [Fact]
    public void AMonsterCanBeKeptAboveTheFloor()
    {
        var movement = Create();
        movement.m_heightOffset = -5;
        movement.m_allowFloorPenetration = false;
        // A monster 2 high has its centre at 1 when it stands on the floor, so the offset of -5
        // must not show.
        Assert.Equal(1, movement.GetPosition(Home, 0, Target, 2).Y);
    }

    [Fact]
    public void AnUnknownMovementIsTheUsualOne()
    {
        Assert.Equal(BattleEntityMovement.GetMovementDef("Melee_Standard"), BattleEntityMovement.GetMovementDef("NoSuchMovement"));
        Assert.Contains("Warning: Entity movement could not be found. Loading the default one.", Logged);
    }

    [Fact]
    public void AStepAllocatesNothing()
    {
        var movement = Create();
        var place = movement.GetPosition(Home, 0, Target, 2);
        // The handlers add to this list during the measured loop. Room is made beforehand, so that
        // growing the list is not counted as an allocation of the movement.
        _heard.Capacity = 20;
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var time = 0.05f; time < 4; time += 0.05f)
            place = movement.GetPosition(place, time, Target, 2);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private BattleEntityMovement Create()
    {
        var movement = new BattleEntityMovement
        {
            m_movementDef = Even,
            m_depth = 2,
            m_height = 2,
            m_stepTime = 0.5f,
            m_waitBetweenSteps = 0.5f,
            m_stepHeight = 2,
            m_stepLength = 5,
            m_lastStepMultiplier = 0.5f,
        };
        movement.OnJumpStartedEvent += () => _heard.Add("start");
        movement.OnJumpEndedEvent += () => _heard.Add("end");
        return movement;
    }

    /// <summary>Moves a monster as the game does, with the target 2 deep. Returns its position at every 64th of a second.</summary>
    private static Dictionary<float, Vector3> Run(BattleEntityMovement movement, Vector3 place, Vector3 target, float seconds)
    {
        var places = new Dictionary<float, Vector3>();
        // 1/64 is exact in binary, so the sums are too, and tests can look up keys such as 0.25f.
        // A step like 0.05f would miss them.
        for (var time = 0f; time <= seconds; time += 1 / 64f)
            places[time] = place = movement.GetPosition(place, time, target, targetDepth: 2);
        return places;
    }
}
