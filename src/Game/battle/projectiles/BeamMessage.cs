/*
 * Carries a beam from the server's packet to a client battle event. Both directions run through
 * one field list, so written and read order stay the same. A created beam is then tied to the
 * shape already known under its id, while a destroyed one is raised with its marks only and no
 * Entity.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A beam, sent when it starts and when it ends. Its shape has been sent before.</summary>
public static class BeamMessage
{
    public static void Serialize(PacketWriter writer, Beam beam)
    {
        ExchangeMarks(writer, beam);
        // Must stay last: both handlers stop reading after the marks.
        writer.WriteVector3(beam.Entity!.Position);
    }

    /// <summary>Handles <see cref="BeamMessageCode.Created"/>.</summary>
    public static void OnCreated(PacketReader message) => BattleEvents.ClientOnBeamSpawned.Raise(Deserialize(message));

    /// <summary>Handles <see cref="BeamMessageCode.Destroyed"/>.</summary>
    public static void OnDestroyed(PacketReader message) => BattleEvents.ClientOnBeamDestroyed.Raise(ReadMarks(message));

    /// <summary>Gives a beam that follows its shape.</summary>
    public static Beam Deserialize(PacketReader reader)
    {
        var beam = ReadMarks(reader);
        beam.Entity = BattleEntitySystem.Find(beam.boundEntityId);
        // Checked before the shape is touched, so a rejected beam never becomes its collideable.
        if (beam is not { Entity: { } entity, Caster.OriginEntity: not null, Target.OriginEntity: not null })
            throw new InvalidDataException($"A beam of skill {beam.skillId} has an unknown shape or monster");
        beam.ClientInitialize(beam.skillId);
        entity.collideable = beam;
        return beam;
    }

    private static Beam ReadMarks(PacketReader reader)
    {
        var beam = new Beam();
        ExchangeMarks(reader, beam);
        return beam;
    }

    /// <summary>
    /// The call order is the packet layout; ref lets the same call write a field or fill it.
    /// </summary>
    private static void ExchangeMarks(IPacketArchive archive, Beam beam)
    {
        archive.Monster(ref beam.Caster);
        archive.Monster(ref beam.Target);
        archive.Int(ref beam.skillId);
        archive.Float(ref beam.mPower);
        archive.Vector(ref beam.targetPos);
        archive.Int(ref beam.boundEntityId);
    }
}
