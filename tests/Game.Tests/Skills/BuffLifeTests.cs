/*
 * Checks how long buffs live and how periodic ones share out their total. Tests attach a buff or
 * initialise one by hand, then feed it time in steps of Tick or in larger client steps. Live runs
 * a periodic buff to its end and collects the amounts it dealt, while Listening records which
 * callbacks the base class makes and in what order.
 */
namespace MonsterFive.Game.Tests;

public sealed class BuffLifeTests : RoomTest
{
    private const float Tick = 0.05f;

    /// <summary>
    /// Whole amounts must add up to the total, so the last step carries the remainder: 10 over
    /// three steps is 3 3 4. A step longer than the lifetime still gives everything once, at the
    /// end.
    /// </summary>
    [Theory]
    [InlineData("PoisonousPoison", 10, 3, 1, "3 3 4")]
    [InlineData("PoisonousPoison", 10, 3, 5, "10")]
    [InlineData("HealingBubble", 100, 8, 2, "25 25 25 25")]
    public void ThePeriodicSpreadTheirTotalOverTheirTime(string script, int total, float seconds, float step, string expected)
    {
        // Both keys are set, so one definition serves the poison and the healing script.
        var def = new BuffDef
        {
            name = "Any",
            controllerScript = script,
            lifeTimeInSecs = seconds,
            timeStepInSecs = step,
            custom = { ["damage"] = total, ["totalHeal"] = total },
        };
        var buff = (PeriodicBuff)Give(ServedMine, def, ServedTheirs);
        Assert.Equal(expected, string.Join(" ", Live(buff)));
    }

    [Fact]
    public void ARenewedPoisonGivesItsWholeTotalAgainWhereverItStood()
    {
        var def = new BuffDef
        {
            name = "Any",
            controllerScript = "PoisonousPoison",
            lifeTimeInSecs = 8,
            timeStepInSecs = 2,
            custom = { ["damage"] = 37 },
        };
        // 160 ticks of 0.05 seconds are the full 8 seconds, so the restart is tried at each tick
        // from fresh to run out. 37 does not divide by the four steps, so a remainder left over
        // from before the restart would show in the sum.
        for (var ticks = 0; ticks <= 160; ticks++)
        {
            var buff = (PeriodicBuff)Give(ServedMine, def);
            for (var i = 0; i < ticks; i++)
                buff.Update(Tick);
            buff.DoRestart();
            Assert.Equal(37, Live(buff).Sum());
        }
    }

    [Fact]
    public void APoisonIsAsStrongAsItsGiver()
    {
        // The holder's own bonus of 50 percent must not count. The giver's 100 percent turns 10
        // into 20.
        Strengthen(ServedMine, 0.5f);
        Strengthen(ServedTheirs, 1);
        var poison = (PeriodicBuff)Give(
            ServedMine,
            new() { name = "Any", controllerScript = "PoisonousPoison", timeStepInSecs = 1, custom = { ["damage"] = 10 } },
            ServedTheirs);
        poison.Update(Tick);
        Assert.Equal(20, poison.CalculateStepDamage());

        static void Strengthen(MonsterController monster, float share) =>
            Give(monster, new() { name = "Strong", controllerScript = "DamageAddition", custom = { ["damageAddedPercent"] = share } });
    }

    /// <summary>
    /// A lifetime of 0 means no end, and a buff whose ShouldExpire is false outlives its time. The
    /// 1.2 seconds leave some ticks to spare beyond the lifetime of 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false, false)]
    [InlineData(1, 0.9f, false, false)]
    [InlineData(1, 1.2f, false, true)]
    [InlineData(0, 9, false, false)]
    [InlineData(1, 9, true, false)]
    public void TheServerEndsWhatIsOver(float lifetime, float seconds, bool lingers, bool over)
    {
        var buff = new Listening(lingers);
        buff.Initialize(ServedMine, ServedMine, new() { name = "Any", lifeTimeInSecs = lifetime, buffProducedName = "Nowhere" }, 0);
        for (var time = 0f; time < seconds && !buff.ShouldBeDestroyed; time += Tick)
            buff.Update(Tick);
        Assert.Equal(over, buff.ShouldBeDestroyed);
        buff.Stop();
        // The second stop must do nothing: "destroyed" is expected once.
        buff.Stop();
        Assert.Equal(over ? "expired destroyed" : "destroyed", string.Join(" ", buff.Heard));
    }

    [Fact]
    public void AClientCountsDownAndWaitsForTheServer()
    {
        var buff = new Listening(lingers: false);
        buff.Initialize(ServedMine, ServedMine, new() { name = "Any", lifeTimeInSecs = 1, timeStepInSecs = 0.1f }, 0);
        // Two seconds pass for a lifetime of one. The countdown stops at 0, updates end after the
        // second call, and the buff does not mark itself for removal, as that is left to the
        // server.
        for (var i = 0; i < 4; i++)
            buff.ClientUpdate(0.5f);
        Assert.Equal((0f, false), (buff.LifeTimeRemaining, buff.ShouldBeDestroyed));
        Assert.Equal(["update", "update"], buff.Heard);
        buff.DoRestart();
        buff.ClientUpdate(0.5f);
        Assert.Equal(0.5f, buff.LifeTimeRemaining);
    }

    /// <summary>
    /// Returns the amounts in the order they were dealt, leaving out steps of 0. The loop ends when
    /// the buff marks itself for removal, so the buff needs a finite lifetime.
    /// </summary>
    private static List<int> Live(PeriodicBuff buff)
    {
        var amounts = new List<int>();
        while (!buff.ShouldBeDestroyed)
        {
            buff.Update(Tick);
            if (buff.SteppedInLastUpdate() && buff.StepAmount > 0)
                amounts.Add(buff.StepAmount);
        }
        return amounts;
    }

    private sealed class Listening(bool lingers) : BuffControllerBase
    {
        public List<string> Heard { get; } = [];

        public override bool ShouldExpire() => !lingers;

        public override void OnClientUpdate(float deltaTime) => Heard.Add("update");

        public override void OnExpired() => Heard.Add("expired");

        public override void OnDestroy() => Heard.Add("destroyed");
    }
}
