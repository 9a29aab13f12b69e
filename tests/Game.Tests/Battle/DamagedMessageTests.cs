/*
 * Feeds damaged network messages to the client's handlers and checks that the battle survives
 * them. Valid messages are written from a shape, a projectile and a beam, then shortened and
 * altered at random, 500 times each. A handler may accept the result or refuse it with one of two
 * exceptions, and the battle must still run afterwards.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class DamagedMessageTests : BattleTest
{
    /// <summary>Truncates and corrupts valid messages: each is accepted or refused, and the battle goes on.</summary>
    [Fact]
    public void NoDamagedMessageDisturbsTheBattle()
    {
        var skill = GameDataManager.Instance.SkillDefs[Claws];
        skill.projectileMovementParams = new() { type = MovementType.Explosion, flightTime = 1 };
        BattleEvents.ClientOnProjectileSpawned.Add(Battle.Projectiles.Add);
        BattleEvents.ClientOnBeamSpawned.Add(Battle.Beams.Add);
        var shape = new SphereEntity { id = 70, Radius = 1 };
        var projectile = new Projectile
        {
            boundEntityId = 70,
            effectorId = Claws,
            CasterMonster = Mine,
            TargetMonster = Theirs,
            Entity = shape,
        };
        var beam = new Beam { boundEntityId = 10, skillId = Claws, Caster = Mine, Target = Theirs, Entity = shape };
        // The fixed seed gives the same damage in every run, so a failure can be repeated.
        var random = new Random(1);
        var taken = 0;
        var refused = 0;
        // The shape's update comes first and its destruction last, so the messages between them
        // can refer to shape 70.
        foreach (var (handle, message) in new (Action<PacketReader>, byte[])[]
        {
            (BattleEntitySystem.OnEntityUpdated, Write(writer => BattleEntityMessage.Serialize(writer, shape))),
            (BattleEntitySystem.OnEntityCollided, Write(new CollisionMessage { entity1 = 10, entity2 = 11 }.Serialize)),
            (ProjectileMessage.OnCreated, Write(writer => ProjectileMessage.Serialize(writer, projectile))),
            (ProjectileMessage.OnDestroyed, Write(writer => ProjectileMessage.Serialize(writer, projectile))),
            (BeamMessage.OnCreated, Write(writer => BeamMessage.Serialize(writer, beam))),
            (BeamMessage.OnDestroyed, Write(writer => BeamMessage.Serialize(writer, beam))),
            (BattleEntitySystem.OnEntityDestroyed, Write(writer => BattleEntityMessage.Serialize(writer, shape))),
        })
        {
            for (var i = 0; i < 500; i++)
            {
                // The upper bound is exclusive, so between half and all of the message is kept.
                // The range makes a copy, which leaves the valid message whole for the next round.
                var damaged = message[..random.Next(message.Length / 2, message.Length + 1)];
                // Makes 0 to 2 changes, so some messages arrive intact.
                for (var changes = random.Next(3); changes > 0; changes--)
                    damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
                try
                {
                    handle(new PacketReader(damaged));
                    taken++;
                }
                catch (Exception exception) when (exception is EndOfStreamException or InvalidDataException)
                {
                    // Only these two exceptions count as a refusal. Any other escapes and fails
                    // the test.
                    refused++;
                }
            }
        }
        // Of 3500 tries, each outcome must occur more than 300 times, or the damage was too weak
        // or too strong to prove much.
        Assert.True(taken > 300 && refused > 300, $"{taken} taken, {refused} refused");
        // What was accepted may hold odd values, so it also has to get through an update.
        foreach (var flying in Battle.Projectiles)
            flying.OnUpdate(0.1f);
        Step(3);
    }
}
