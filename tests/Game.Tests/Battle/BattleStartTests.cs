/*
 * Checks what a client knows when a battle starts and how it takes later calls that set things up
 * again. The base class has already spawned and initialized everything, so the first tests only
 * read the client's objects. Others change the server's objects and send calls to the owning
 * client, or cut the connection to see how players are told apart without it. The last one tests
 * the observer rules of a room member by itself.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class BattleStartTests : BattleTest
{
    [Fact]
    public void AMonsterStandsAtItsPlaceWithAllItHas()
    {
        Assert.Equal("A", Mine.Data.nickname);
        Assert.Equal(Battle, Mine.CurrentBattle);
        Assert.Equal(Mine, Local.Monster);
        Assert.Equal((100, 100, 5f, 10f), (Mine.CurHP, Mine.maxHP, Mine.CurMP, Mine.maxMP));
        Assert.Equal(3, Mine.ModifiableAttributes[MonsterDef.Attribute.Fire].GetTotalValue());
        Assert.Equal(new Vector3(0, 1.5f, -7), Mine.DynamicEntity!.Position);
        Assert.Equal(new Vector3(0, 1.5f, -7), Mine.GetEntityPosition());
        Assert.Equal((2f, 3f, 1f), (Mine.GetEntityWidth(), Mine.GetEntityHeight(), Mine.GetEntityDepth()));
        // A skill's controller id equals its place in the list, and this is the number by which
        // the server names a skill.
        Assert.Equal([0, 1, 2, 3], Mine.Skills.Select(skill => skill.ControllerID));
        Assert.False(Mine.CanUseSkill(1, 0));
    }

    [Fact]
    public void TheBattleKnowsWhoFightsWhom()
    {
        Assert.True(Battle.AllMonstersReady);
        Assert.Equal(180, Battle.BattleDuration);
        Assert.Equal([Theirs], Battle.GetEnemies(Mine)!);
        Assert.Equal([Mine], Battle.GetAllies(Mine)!);
        Assert.Equal(0, Player.LocalPlayerTeam);
        Assert.Equal(Local, BattleUtils.GetLocalPlayer());
        Assert.Null(BattleUtils.GetNonLocalPlayer());
        Assert.Equal((true, false), (Mine.IsInLocalTeam(), Theirs.IsInLocalTeam()));
    }

    [Fact]
    public void WithoutAConnectionPlayersAreToldApartByTheirTeams()
    {
        // With the client stopped, no connection can say which player is local, so the team number
        // decides.
        NetClient.Stop();
        var outsider = new Player { TeamNumber = 1 };
        var insider = new Player { TeamNumber = Player.LocalPlayerTeam };
        foreach (var player in new[] { outsider, insider })
            new Template(() => new SceneObject("Player") { Components = [player] }).Instantiate();
        // Index 7 fits neither player, and the one in the local team is found all the same.
        Assert.Same(insider, BattleUtils.GetLocalPlayer(localPlayerIndex: 7));
        Assert.Same(outsider, BattleUtils.GetNonLocalPlayer());
    }

    [Fact]
    public void TheCallsToOneOwnerStartItsSideAnew()
    {
        ServedMine.SetMonsterData(CreateMonster("B", health: 40));
        // Counted before the monster is set up again, since its new shape has to take the place of
        // the old one and not join it.
        var shapes = BattleEntitySystem.entities.Count;
        OnServer(() =>
        {
            ServedPlayers[0].TargetClientInitialize(totalMonstersInTeam: 4, skinId: 6);
            // The player is handed the other monster and the other team, so a change of both shows
            // on the client.
            ServedPlayers[0].TargetSetMonsterController(ServedTheirs, teamNumber: 1);
            ServedMine.TargetClientInitialize();
            ServedMine.RpcCurrentSkillChanged(2);
            Served.TargetInitializeClient(Connection, 60, Battle.States.INBATTLE, 5);
        });
        Assert.Equal((4, 6, Theirs, 1), (Local.TotalMonstersInTeam, Local.SkinID.Value, Local.Monster, Local.TeamNumber));
        Assert.Equal(("B", 40, Balm), (Mine.Data.nickname, Mine.CurHP, Mine.CurrentSkill!.SkillID));
        Assert.Equal(shapes, BattleEntitySystem.entities.Count);

        // The battle has had its start, and only the first counts.
        Assert.Contains(Logged, line => line.Contains("TargetInitializeClient:  state=INBATTLE, timeInState=5"));
        // The later call brought 60, but the duration of 180 from the start stands.
        Assert.Equal(180, Battle.BattleDuration);
    }

    [Fact]
    public void ARoomMemberAsksTheServersRulesWhoSeesIt()
    {
        var member = new RoomMember();
        var observers = new HashSet<NetServerConnection>();
        // Without rules of its own, a member can be seen by the connection and leaves the set of
        // observers as it is.
        Assert.Equal((true, false), (member.OnCheckObserver(Connection), member.OnRebuildObservers(observers, initialize: true)));

        member.checkObserverDelegate = connection => connection != Connection;
        member.rebuildObserversDelegate = (set, isFirst) => isFirst && set.Add(Connection);
        // With both delegates set their answers are passed on unchanged: the connection is
        // refused, while the rebuild adds it to the set and reports that it did.
        Assert.Equal((false, true), (member.OnCheckObserver(Connection), member.OnRebuildObservers(observers, initialize: true)));
        Assert.Equal([Connection], observers);
    }
}
