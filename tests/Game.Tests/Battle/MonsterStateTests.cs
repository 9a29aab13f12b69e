/*
 * Checks how the client's monster moves between states when its own predictions meet the server's
 * word. EnterOnServer brings a state from the server, GoToState and DoSkill act on the client, and
 * Step lets frames pass, which is when a requested state is entered and timers, energy and
 * position advance. The server may confirm, refuse or override what the client began, and the
 * tests compare timers, energy, position and the entries in Heard after each of these.
 */
using System.Numerics;

namespace MonsterFive.Game.Tests;

public sealed class MonsterStateTests : BattleTest
{
    [Fact]
    public void ACastOfTheLocalPlayerBeginsBeforeTheServerAnswers()
    {
        EnterOnServer(StateTags.IDLE);
        Local.InputEnabled = true;
        Mine.OnStateChangedEvent += (state, _) => Heard.Add(state.ToString());
        ServedPlayers[0].UseSkillReceivedEvent += (slot, target, timer) => Heard.Add($"asked {slot} {target} {timer}");

        Local.DoSkill(0, 0, false);
        // Waits for both entries, whichever comes first. They are then sorted without regard to
        // case, since an ordinal sort would put the capital C before the small a.
        Exchange(() => Heard.Count == 2);
        // The question may reach the server before the client's next frame.
        Assert.Equal(["asked 0 0 0", "CAST"], Heard.Order(StringComparer.OrdinalIgnoreCase));
        Heard.Clear();
        // The cast has already cost 3 of the 5 energy on the client, without an answer from the
        // server.
        Assert.Equal((2f, 2f, 2f), (Mine.CastTimer, Mine.totalCastTime, Mine.CurMP));
        Assert.Equal(SkillAvailability.MONSTER_NOT_IDLE, Mine.Skills[2].CanBeUsed());
        Assert.Equal(Claws, Mine.LastSkillCasted!.skillID);

        // The server confirms the cast that is already running, so no second change is announced,
        // and half a second later the timer has gone from 2 to 1.5.
        EnterOnServer(StateTags.CAST, skill: 0);
        Assert.Equal("", TakeHeard());
        Step(1, 0.5);
        Assert.Equal(1.5f, Mine.CastTimer);

        // The server refuses: the skill is ready again and the energy is back.
        OnServer(() =>
        {
            ServedMine.RpcOnStateChanged(StateTags.IDLE, -1);
            ServedMine.RpcOnForceReplicateMP(5);
        });
        Assert.Equal(SkillAvailability.AVAILABLE, Mine.Skills[0].CanBeUsed());
        Assert.Equal(0, Mine.CastTimer);
    }

    /// <summary>
    /// A difference of 0.01 is ignored and one of 0.03 is taken over. During a cast even 9 is
    /// ignored, because the client has already paid for the skill and an older value would undo
    /// that.
    /// </summary>
    [Theory]
    [InlineData(StateTags.IDLE, 5.01f, 5)]
    [InlineData(StateTags.IDLE, 5.03f, 5.03f)]
    [InlineData(StateTags.CAST, 9, 5)]
    public void TheServersEnergyCountsWhenItDiffersAndNothingIsCast(StateTags state, float sent, float expected)
    {
        EnterOnServer(state);
        OnServer(() =>
        {
            ServedMine.CurMPSyncVar.Value = sent;
            ServedMine.SendChanges(ServedMine.CurMPSyncVar);
        });
        Assert.Equal(expected, Mine.CurMP);
    }

    [Fact]
    public void EverybodyHearsOfANewStateInTheirOrder()
    {
        EnterOnServer(StateTags.IDLE);
        Mine.Skills[0] = new ListeningSkill("first", Heard);
        Mine.Skills[1] = new ListeningSkill("second", Heard);
        var buff = new ListeningBuff(Heard);
        // Long enough for the buff to outlive the step, so that it is there to hear of the new
        // state.
        buff.SetLifetime(9);
        Mine.BuffDebuffs.Add(buff);
        Mine.OnStateChangedEvent += (state, _) => Heard.Add(state.ToString());
        Mine.SetHP(0);
        Step();
        // The buff is updated before the state changes. Then the skills hear of it from the last
        // slot to the first, then the event's listeners and finally the buff. Code that depends on
        // what another listener has done relies on this order.
        Assert.Equal("buff.update second.DEAD first.DEAD DEAD buff.DEAD", TakeHeard());
    }

    [Fact]
    public void OnlyTheServerBringsTheDeadBack()
    {
        EnterOnServer(StateTags.DEAD);
        // The request is dropped with a log entry, while the server's SPAWN below is obeyed.
        Mine.GoToState(StateTags.IDLE);
        Step();
        Assert.Equal(StateTags.DEAD, Mine.CurrentStateTag);
        Assert.Contains("Monster 1 trying to go from state DEAD to IDLE", Logged[^1]);
        EnterOnServer(StateTags.SPAWN);
        Assert.Equal(StateTags.SPAWN, Mine.CurrentStateTag);

        // Both requests come before the next frame: IDLE must not displace the death that is
        // waiting to be entered.
        Mine.GoToState(StateTags.DEAD);
        Mine.GoToState(StateTags.IDLE);
        Step();
        Assert.Equal(StateTags.DEAD, Mine.CurrentStateTag);
    }

    [Fact]
    public void AFrozenMonsterStandsStillButStillObeysTheServer()
    {
        EnterOnServer(StateTags.CAST, skill: 0);
        Battle.FreezeBattle();
        Step(10);
        // The cast took 3 of 5 energy before the freeze; after ten steps neither the timer nor the
        // energy has moved.
        Assert.Equal((2f, 2f), (Mine.CastTimer, Mine.CurMP));
        Assert.False(Local.InputEnabled);
        EnterOnServer(StateTags.IDLE);
        Assert.Equal(StateTags.IDLE, Mine.CurrentStateTag);
        Battle.UnfreezeBattle();
        Step(1, 1);
        // One second adds 0.5 again, with nothing made up for the time spent frozen.
        Assert.Equal(2.5f, Mine.CurMP);
        Assert.True(Local.InputEnabled);
    }

    [Fact]
    public void AMonsterComesBackFromWhereverItIs()
    {
        EnterOnServer(StateTags.IDLE);
        Mine.SetPosition(new Vector3(0, 1.5f, 5));
        Step(1, 0.1);
        // The way back is walked: 0.1 seconds bring it from z = 5 to 2. A spawn puts it at its
        // initial position at once.
        Assert.Equal(2, Mine.GetEntityPosition().Z, 1e-5);
        EnterOnServer(StateTags.SPAWN);
        Assert.Equal(Mine.InitialPosition, Mine.PredictedEntityPosition);
    }

    /// <summary>
    /// An error of 0.85 is tolerated, while 0.9 shrinks by 0.1 within 0.1 seconds, so small
    /// differences cause no visible tugging during an attack.
    /// </summary>
    [Theory]
    [InlineData(0.85f, 0.85f)]
    [InlineData(0.9f, 0.8f)]
    public void WhoCastsIsPulledTowardsTheServersPlaceOnlyWhenFarOff(float error, float expected)
    {
        EnterOnServer(StateTags.ATTACK, skill: 0);
        var place = Mine.DynamicEntity!.Position;
        Mine.SetPosition(place + new Vector3(0, 0, error));
        Step(1, 0.1);
        Assert.Equal(expected, Vector3.Distance(place, Mine.PredictedEntityPosition), 1e-5);
    }

    [Fact]
    public void NewDataBringsNewSkillsAndKeepsTheBuffs()
    {
        Mine.BuffDebuffs.Add(new());
        var old = Mine.Skills[0];
        OnServer(() => ServedMine.RpcSetMonsterData(CreateMonster("B", health: 40)));
        Assert.Equal(("B", 40, -1), (Mine.Data.nickname, Mine.CurHP, Mine.CurrentSkillIndex));
        // The skill controllers are replaced, so a reference kept from before the new data points
        // to one no longer in use. The buff list survives.
        Assert.NotSame(old, Mine.Skills[0]);
        Assert.Single(Mine.BuffDebuffs);
        Assert.Equal(new Vector3(0, 1.5f, -7), Mine.DynamicEntity!.Position);
    }

    /// <summary>
    /// The name tells the two slots apart, which makes the order of the calls visible.
    /// </summary>
    private sealed class ListeningSkill(string name, List<string> heard) : SkillControllerBase
    {
        public override void OnMonsterStateChanged(StateTags newState) => heard.Add($"{name}.{newState}");
    }

    private sealed class ListeningBuff(List<string> heard) : BuffControllerBase
    {
        public override void OnClientUpdate(float deltaTime) => heard.Add("buff.update");

        public override void OnClientPostUpdate(float deltaTime) => heard.Add("buff.after");

        public override void OnMonsterStateChange(StateTags newState) => heard.Add($"buff.{newState}");
    }
}
