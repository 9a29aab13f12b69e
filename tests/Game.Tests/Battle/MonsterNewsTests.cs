/*
 * Sends news from the served monster to its client counterpart, Mine, and checks what the client
 * changes, announces and logs. OnServer runs the server's calls and lets them arrive, while
 * EnterOnServer does the same for a change of state. Listeners and buffs write into the shared
 * list Heard, and TakeHeard returns its entries in order and empties it, so each expectation
 * covers what happened since the last one. Several tests hand the client buffs, targets or bytes
 * it cannot resolve, which must not stop it.
 */
using MonsterFive.Engine;
using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive.Game.Tests;

public sealed class MonsterNewsTests : BattleTest
{
    [Fact]
    public void BuffsFollowTheServer()
    {
        Listen();
        // Both buffs have the same definition, so the effector, 5 or 6, is what tells them apart
        // in the events.
        var buff = AddServed("Glow", effector: 5, left: 3);
        AddServed("Glow", effector: 6, left: 4);
        EnterOnServer(StateTags.SPAWN);
        OnServer(() =>
        {
            ServedMine.RpcBuffDebuffAdded(buff);
            ServedMine.RpcBuffDebuffStep(buff);
            ServedMine.RpcBuffDebuffRestarted(buff);
        });
        Assert.Equal("received5 step5", TakeHeard());
        // The restart has arrived but is still waiting, so 3 of 4 seconds remain; once the monster
        // is idle the remaining time goes back to 4.
        Assert.Equal(
            (3f, 4f, 2),
            (Mine.BuffDebuffs[0].LifeTimeRemaining, Mine.BuffDebuffs[0].TotalLifetime, Mine.BuffDebuffs[0].BuffLevel));
        // The client finds its own object for the giver, not the server's.
        Assert.Equal(Theirs, Mine.BuffDebuffs[0].OwnerMonster);

        // A renewal takes effect with the next update of buffs, and a spawning monster has none.
        EnterOnServer(StateTags.IDLE);
        Assert.Equal("restarted5", TakeHeard());
        Assert.Equal(4, Mine.BuffDebuffs[0].LifeTimeRemaining);

        // The client removes the buff first and the server then reports its end twice, yet the end
        // is announced once.
        Mine.RemoveBuff(buff.Def.ID);
        OnServer(() =>
        {
            ServedMine.RpcBuffDebuffEnded(buff);
            ServedMine.RpcBuffDebuffEnded(buff);
            // Sends the whole list again. The served list still holds both buffs, so each is
            // announced as received, including the one that has just ended.
            ServedMine.TargetSetBuffs();
        });
        Assert.Equal("ended5 received5 received6", TakeHeard());
    }

    [Fact]
    public void ABuffThatCannotBeMadeIsDroppedWithAllBehindIt()
    {
        Listen();
        AddServed("Glow", effector: 5, left: 3);
        AddServed("Odd", effector: 6, left: 3);
        // A sound buff, placed last on purpose: the buffs travel in one message, and after one
        // that cannot be made the rest is given up. What came before it stays.
        AddServed("Glow", effector: 7, left: 3);
        OnServer(ServedMine.TargetSetBuffs);
        Assert.Equal("received5", TakeHeard());
        Assert.Contains("dropped", Logged[^1]);
    }

    [Fact]
    public void ABuffOutlastsWhoGaveIt()
    {
        Listen();
        // This giver was never spawned, so the client cannot find it. The buff must arrive all the
        // same, and so must the one behind it.
        AddServed("Glow", effector: 5, left: 3).mOwnerMonster = new();
        AddServed("Glow", effector: 6, left: 3);
        OnServer(ServedMine.TargetSetBuffs);
        Assert.Equal("received5 received6", TakeHeard());
    }

    [Fact]
    public void DamageReachesTheBuffsFirst()
    {
        Mine.BuffDebuffs.Add(new Shield(Heard));
        // Shield writes to the same list as this handler, so the order of entries shows that buffs
        // are told before the event is raised.
        Mine.EventDamageReceived += data => Heard.Add($"{data.damageFlags} {data.amount} {data.skillOrBuffId}");
        OnServer(() =>
        {
            ServedMine.RpcDamageReceivedEvent(new() { damageFlags = DamageFlags.Damage, amount = 7, skillOrBuffId = -1 });
            ServedMine.RpcDamageReceivedEvent(new() { damageFlags = DamageFlags.Heal, amount = 8, skillOrBuffId = Balm });
        });
        Assert.Equal("hurt7 Damage 7 -1 healed8 Heal 8 3", TakeHeard());
        // These calls report damage and healing that the server has already counted; the client
        // must not apply them to its hit points again.
        Assert.Equal(100, Mine.CurHP);
    }

    /// <summary>
    /// Dodged hides the amount, a damage of 0 has no text, and Deadly suppresses the word for an
    /// interruption. That word begins with a line break.
    /// </summary>
    [Theory]
    [InlineData(DamageFlags.Damage, 12, "12")]
    [InlineData(DamageFlags.Damage, 0, "")]
    [InlineData(DamageFlags.Heal | DamageFlags.FromBuff, 5, "<color=green>5</color>")]
    [InlineData(DamageFlags.Dodged, 5, "Dodged!")]
    [InlineData(DamageFlags.Interrupted, 0, "\n<color=red>Interrupted!</color>")]
    [InlineData(DamageFlags.Interrupted | DamageFlags.Deadly, 0, "")]
    public void DamageHasItsText(DamageFlags flags, int amount, string text) =>
        Assert.Equal(text, new MonsterController.DamageEventData { damageFlags = flags, amount = amount }.ToString());

    [Fact]
    public void AnExecutedSkillIsReportedWithTheTargetsThatAreKnown()
    {
        Mine.SkillExecutedEvent += (skill, success, targets) => Heard.Add($"{skill} {success} {targets.Count}");
        OnServer(() =>
        {
            // The second target was never spawned, so the client drops it and reports one target
            // instead of two.
            ServedMine.RpcOnSkillExecuted(Claws, true, [ServedMonsters[1], new MonsterController()]);
            ServedMine.RpcOnSkillExecuted(77, false, []);
        });
        Assert.Equal("1 True 1 77 False 0", TakeHeard());
        // The unknown skill 77 is announced and logged, but it replaces neither the last known
        // skill nor the target.
        Assert.Equal((Theirs, Claws), (Mine.mMonsterTarget!, Mine.LastSkillExecuted!.skillID));
        Assert.Contains("received skillId: 77", Logged[^1]);
    }

    [Fact]
    public void RandomCallsNeverStopTheClient()
    {
        // A fixed seed makes a failure repeatable.
        var random = new Random(3);
        uint[] calls = [0x202FCFE7, 0x886A7D8E, 0xA8DEBA0E, 0x50181599, 0xADF2F1D9, 0x650B9B0D, 0x76C47DB5, 0x5A2F985E, 0xFDFDD190,
            0x565CD47D, 0xAECDA063, 0x9CB17976, 0xD4772853, 0x4116EC8B, 0xC23805F0, 0xED06ED89, 0x7DD07A99];
        var writer = new PacketWriter();
        for (var i = 0; i < 500; i++)
        {
            writer.Clear();
            writer.WritePacked(calls[random.Next(calls.Length)]);
            // The upper bound is exclusive, so this is 1 to 5, and the payload below has 0 to 39
            // bytes.
            writer.WritePacked((uint)random.Next(1, 6));
            for (var count = random.Next(40); count > 0; count--)
                writer.WriteByte((byte)(random.Next(3) == 0 ? random.Next(256) : 0));
            SendRaw(2, writer.ToArray());
            Step();
        }
        // The calls may have left any data or state behind, so the server sets both anew before
        // the client is judged.
        OnServer(() => ServedMine.RpcSetMonsterData(CreateMonster("B")));
        EnterOnServer(StateTags.SPAWN);
        EnterOnServer(StateTags.IDLE);
        // Counted here because the random calls may log; from now on the client must run quietly.
        var logged = Logged.Count;
        Step(10);
        Assert.Equal(logged, Logged.Count);
        Assert.Equal(StateTags.IDLE, Mine.CurrentStateTag);
    }

    [Fact]
    public void NewsOfAMonsterThatIsStillUnknownDoesNoHarm()
    {
        var stranger = new MonsterController();
        // Counted before the spawn, so the arrival of a monster without data has to be quiet too,
        // as does every state it is told to enter.
        var logged = Logged.Count;
        OnServer(() => NetServer.Spawn(stranger, 2, [Connection]));
        foreach (var state in Enum.GetValues<StateTags>())
        {
            OnServer(() => stranger.RpcOnStateChanged(state, 0));
            Step();
        }
        OnServer(() =>
        {
            stranger.RpcTurboUsedEvent();
            stranger.RpcDamageReceivedEvent(new());
            stranger.RpcOnMonsterDied();
        });
        Assert.Equal(logged, Logged.Count);
    }

    private void Listen()
    {
        Mine.BuffReceivedEvent += buff => Heard.Add($"received{buff.EffectorId}");
        Mine.BuffStepEvent += buff => Heard.Add($"step{buff.EffectorId}");
        Mine.BuffRestartedEvent += buff => Heard.Add($"restarted{buff.EffectorId}");
        Mine.BuffEndedEvent += buff => Heard.Add($"ended{buff.EffectorId}");
    }

    /// <summary>
    /// Adds the buff to the served monster alone; the client learns of it when a test sends it. The
    /// definition is found by the id made from its name, so the name must exist in the game data.
    /// </summary>
    private BuffControllerBase AddServed(string name, int effector, float left)
    {
        var buff = new BuffControllerBase();
        buff.Initialize(
            ServedMine, ServedMonsters[1], GameDataManager.Instance.BuffDefs[BuffDef.GenerateIdFromName(name)], effector, left, 2, 0);
        ServedMine.BuffDebuffs.Add(buff);
        return buff;
    }

    private sealed class Shield(List<string> heard) : BuffControllerBase
    {
        public override void OnDamageTaken(MonsterController.DamageEventData data) => heard.Add($"hurt{data.amount}");

        public override void OnHealTaken(float healAmount) => heard.Add($"healed{healAmount}");
    }
}
