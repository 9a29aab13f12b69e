/*
 * Checks how a client's battle runs once it has begun: its phases, result and reward, its
 * projectiles, freezing, logging and memory use. Server calls go through OnServer, which returns
 * when the client has handled them, so a test can assert at once. Projectile events are raised
 * directly on the client by Shoot and the tests, and time passes only in Step.
 */
using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class BattleCourseTests : BattleTest
{
    [Fact]
    public void PhasesResultAndRewardComeFromTheServer()
    {
        Battle.StateChangedEvent += state => Heard.Add($"{state}");
        OnServer(() =>
        {
            Served.m_CurrentBattleTime.Value = 12;
            Served.SendChanges();
            Served.RpcOnStateChanged(Battle.States.COUNTDOWN);
        });
        // The time of 12 has already arrived, but the battle reports 0 during the countdown and
        // the real value only once it is INBATTLE.
        Assert.Equal(0, Battle.CurrentBattleTime);
        OnServer(() => Served.RpcOnStateChanged(Battle.States.INBATTLE));
        Assert.Equal(12, Battle.CurrentBattleTime);
        OnServer(() =>
        {
            // The battle was already initialized with 180 when the players joined. This second
            // call changes neither the duration nor the phase, so PREBATTLE is missing from what
            // was heard, while the repeated INBATTLE is announced again.
            Served.RpcInitializeClient(60, Battle.States.PREBATTLE, 0);
            Served.RpcOnStateChanged(Battle.States.INBATTLE);
            Served.RpcSetBattleResult(Battle.BattleResult.Draw);
            Served.TargetSetReceivedReward(Connection, new()
            {
                gold = 300,
                chestType = "Battle",
                chestId = 12,
                famePoints = 25,
                koCount = 3,
            });
        });
        Assert.Equal("COUNTDOWN INBATTLE INBATTLE", TakeHeard());
        Assert.Equal((180, Battle.BattleResult.Draw), (Battle.BattleDuration, Battle.CurrentBattleResult));
        var reward = Battle.receivedReward!;
        Assert.Equal(
            (300, "Battle", 12, 25, 3, true),
            (reward.gold, reward.chestType, reward.chestId, reward.famePoints, reward.koCount, reward.ContainsChest()));
    }

    [Fact]
    public void ProjectilesFlyUntilTheServerEndsThem()
    {
        var shot = Shoot(30);
        Shoot(31);
        // One step of 0.05 seconds at speed 10 moves the projectile by 0.5.
        Step(1, 0.05);
        Assert.Equal(0.5f, shot.Position.Z, 1e-5);
        Battle.FreezeBattle();
        Step();
        Assert.Equal(0.5f, shot.Position.Z, 1e-5);
        BattleEvents.ClientOnProjectileDestroyed.Raise(new() { boundEntityId = 30 });
        // No projectile has entity 32, so this must remove nothing and leave 31 flying.
        BattleEvents.ClientOnProjectileDestroyed.Raise(new() { boundEntityId = 32 });
        Assert.Equal(31, Assert.Single(Battle.Projectiles).boundEntityId);
    }

    [Fact]
    public void AFreezeHoldsAllButThoseLeftOutAndAThawFreesAll()
    {
        Local.InputEnabled = Theirs.OwnerPlayer!.InputEnabled = true;
        // Freezing one named monster does not make the battle count as frozen, and it leaves the
        // other monster at full speed.
        Battle.FreezeBattle(Mine);
        Assert.Equal((false, 1f), (Battle.Isfrozen(), Theirs.TimeScale));

        Battle.FreezeBattleExcluding([Mine]);
        // A full freeze on top of one with exceptions must not catch the monster that was left
        // out.
        Battle.FreezeBattle();
        Assert.Equal((1f, true), (Mine.TimeScale, Local.InputEnabled));
        Assert.Equal((0f, false), (Theirs.TimeScale, Theirs.OwnerPlayer.InputEnabled));

        Battle.UnfreezeBattle();
        Assert.Equal((false, 1f, true), (Battle.Isfrozen(), Theirs.TimeScale, Theirs.OwnerPlayer.InputEnabled));
    }

    [Fact]
    public void ALogLineSaysWhichBattleItIsAboutAndWhen()
    {
        var lines = new NLog.Targets.MemoryTarget
        {
            Layout = "${level} ${message} ${event-properties:BattleId} ${event-properties:BattleState} ${event-properties:BattleTime}",
        };
        var former = NLog.LogManager.Configuration;
        var configuration = new NLog.Config.LoggingConfiguration();
        configuration.AddRuleForAllLevels(lines);
        NLog.LogManager.Configuration = configuration;
        try
        {
            Battle.m_CurrentBattleTime.Value = 12;
            Battle.LogError("Lost {count}", 3);
            Battle.DebugLog("Unseen");
            new Battle().LogWarning("Early");
        }
        finally
        {
            // The logging configuration is shared by the whole process, so it has to be put back
            // even when a call above throws.
            NLog.LogManager.Configuration = former;
        }
        // The rule lets every level through, yet the debug line does not appear. A battle that was
        // never spawned logs with id 0 and no state.
        Assert.Equal([$"Error Lost 3 {Battle.NetId} PREBATTLE 12", "Warn Early 0 null 0"], lines.Logs);
    }

    [Fact]
    public void ASteadyFrameAllocatesNothing()
    {
        Shoot(30);
        foreach (var state in new[] { StateTags.IDLE, StateTags.CAST, StateTags.MOVE, StateTags.ATTACK })
        {
            EnterOnServer(state, skill: 0);
            // Entering a state and its first frames may allocate, so these steps run before the
            // count begins.
            Step(3);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Step(20);
            Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        }
    }

    private static Projectile Shoot(int entity)
    {
        var shot = new Projectile
        {
            boundEntityId = entity,
            Speed = 10,
            Direction = Vector3.UnitZ,
            Entity = new SphereEntity(),
            BattleEffectData = new SkillDef { movementType = MovementType.Projectile },
        };
        BattleEvents.ClientOnProjectileSpawned.Raise(shot);
        return shot;
    }
}
