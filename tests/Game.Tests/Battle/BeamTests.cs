/*
 * Checks a beam on the client, from the message that creates it to its end. The constructor
 * registers the shape that the messages name by id, and records beams as they are spawned and
 * destroyed. Serve builds the server's version, and Send delivers it as a created or destroyed
 * message. The tests then raise collisions on the shape by hand and look at what the beam has
 * noted.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class BeamTests : BattleTest
{
    private readonly BoxEntity _shape = new() { id = 70, Position = new(0, 1, -7) };
    private readonly List<Beam> _spawned = [];

    public BeamTests()
    {
        BattleEntitySystem.FindOrAdd(_shape);
        NetClient.RegisterHandler(BeamMessageCode.Created, BeamMessage.OnCreated);
        NetClient.RegisterHandler(BeamMessageCode.Destroyed, BeamMessage.OnDestroyed);
        BattleEvents.ClientOnBeamSpawned.Add(_spawned.Add);
        BattleEvents.ClientOnBeamDestroyed.Add(beam => Heard.Add($"{beam.boundEntityId} ends"));
    }

    [Fact]
    public void ABeamKnowsWhatItTouchesUntilItIsReleased()
    {
        // The target is raised 2 above the beam's shape, yet the beam must still point level along
        // z.
        Theirs.OriginEntity!.Position = new(0, 3, 7);
        Send(Serve(), BeamMessageCode.Created);
        var beam = Assert.Single(_spawned);
        Assert.Equal((Mine, Theirs, Vector3.UnitZ), (beam.Caster, beam.Target, beam.mBeamDirection));

        var weak = MakeProjectile(power: 1);
        var strong = MakeProjectile(power: 3);
        // A second shape of the same monster. Both shapes are noted, but the monster itself only
        // once.
        var home = new SphereEntity { collideable = Theirs };
        foreach (var touched in new[] { weak, strong, Theirs.DynamicEntity!, home })
            _shape.CollisionEnter(touched, Vector3.Zero);
        // The beam has power 2, so the projectile of power 1 is ignored and the one of power 3 is
        // kept.
        Assert.Equal([strong, Theirs.DynamicEntity, home], beam.mCollidingEntities);
        Assert.Equal([Theirs], beam.mCollidingMonsters);
        _shape.CollisionExit(home);
        // Leaving one of a monster's shapes takes the monster off the list, even while its other
        // shape still touches.
        Assert.Empty(beam.mCollidingMonsters);

        Send(Serve(), BeamMessageCode.Destroyed);
        Assert.Equal("70 ends", TakeHeard());
        beam.ExternalDestroy();
        _shape.CollisionEnter(strong, Vector3.Zero);
        // An ended beam no longer listens to its shape: the two contacts it had remain, and the
        // new one is not added.
        Assert.Equal(2, beam.mCollidingEntities.Count);
        Assert.Equal(beam, _shape.collideable);
    }

    [Fact]
    public void TheBattleEndsOnlyTheBeamsOfTheMonsterNamed()
    {
        Send(Serve(), BeamMessageCode.Created);
        Battle.DestroyBeamsFromMonster(Theirs);
        var beam = Assert.Single(Battle.Beams);

        Battle.DestroyBeamsFromMonster(Mine);
        // The beam has been ended along with its caster's others, so this contact must go
        // unnoticed.
        _shape.CollisionEnter(Theirs.DynamicEntity, Vector3.Zero);
        Assert.Empty(Battle.Beams);
        Assert.Empty(beam.mCollidingEntities);
    }

    [Fact]
    public void ABeamRemembersWhenItWasToldToEnd()
    {
        var beam = Beam.Create(ServedMine.Skills[0], ServedTheirs, entityId: 71);
        beam.OnUpdate(0.5f);
        beam.StartDestroying();
        beam.OnUpdate(0.25f);
        // The timer goes on after the end has begun, 0.5 + 0.25 = 0.75, while the start of the end
        // stays at 0.5.
        Assert.Equal((true, 0.5f, 0.75f), (beam.beingDestroyed, beam.startDestructionTime, beam.beamTimer));
    }

    [Fact]
    public void OnlyLightPassesThrough()
    {
        // What decides is the attribute of the other side's skill. Without a skill, the beam
        // collides.
        Assert.False(new Beam().CanCollideWith(null, new SkillDef { attribute = MonsterDef.Attribute.Light }));
        Assert.True(new Beam().CanCollideWith(null, new SkillDef { attribute = MonsterDef.Attribute.Fire }));
        Assert.True(new Beam().CanCollideWith(null, null));
    }

    /// <summary>
    /// Each case spoils one thing: the skill, the shape or the target. The whole message is then
    /// dropped, before the shape is tied to a beam.
    /// </summary>
    [Theory]
    [InlineData(999, 70, true)]
    [InlineData(Claws, 71, true)]
    [InlineData(Claws, 70, false)]
    public void ABeamOfUnknownThingsIsDropped(int skill, int shape, bool hasTarget)
    {
        var served = Serve();
        served.skillId = skill;
        served.boundEntityId = shape;
        served.Target = hasTarget ? served.Target : null;
        Send(served, BeamMessageCode.Created);
        Assert.Empty(_spawned);
        Assert.Null(_shape.collideable);
        Assert.Single(Logged, line => line.StartsWith("Error: [NetClient] a message was dropped"));
    }

    private static BattleEntity MakeProjectile(float power) =>
        new SphereEntity { collideable = new Projectile { mPower = power } };

    /// <summary>
    /// Makes a new beam for each call, so a test can spoil one without touching the next. Its power
    /// of 2 lies between those of the test's projectiles.
    /// </summary>
    private Beam Serve() => new()
    {
        boundEntityId = _shape.id, skillId = Claws, mPower = 2, Caster = ServedMine, Target = ServedMonsters[1], Entity = _shape,
    };

    private void Send(Beam served, ushort code) => OnServer(() => Connection.Send(code, writer => BeamMessage.Serialize(writer, served)));
}
