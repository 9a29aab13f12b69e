using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A projectile and its shape, sent when it starts and when it ends.</summary>
public static class ProjectileMessage
{
    public static void Serialize(PacketWriter writer, Projectile projectile)
    {
        var entity = projectile.Entity!;
        ExchangeFlight(writer, projectile);
        writer.WriteVector3(entity.Position);
        writer.WriteInt(entity.id);
        writer.WriteInt((int)entity.GetCollisionMethod());
        entity.ExchangeShape(writer);
    }

    /// <summary>Handles <see cref="ProjectileMessageCode.Created"/>.</summary>
    public static void OnCreated(PacketReader message) => BattleEvents.ClientOnProjectileSpawned.Raise(Deserialize(message));

    /// <summary>Handles <see cref="ProjectileMessageCode.Destroyed"/>. The shape goes by its own message, or has gone already.</summary>
    public static void OnDestroyed(PacketReader message) => BattleEvents.ClientOnProjectileDestroyed.Raise(ReadFlight(message));

    /// <summary>Gives a projectile that is ready to fly, with its shape among the known ones.</summary>
    public static Projectile Deserialize(PacketReader reader)
    {
        var projectile = ReadFlight(reader);
        var position = reader.ReadVector3();
        reader.ReadInt(); // The entity's id once more.
        var method = reader.ReadInt();
        var shape = BattleEntity.Create((BattleEntity.CollisionMethod)method);
        shape.ExchangeShape(reader);
        shape.id = projectile.boundEntityId;
        shape.Position = position;
        shape.collisionType = BattleEntity.CollisionType.PROJECTILE;

        var entity = BattleEntitySystem.Find(shape.id) ?? shape;
        entity.TakeShape(shape);
        projectile.Entity = entity;
        projectile.ClientInitialize(projectile.effectorId, entity.Position);
        // Last, so that a projectile that cannot be leaves no shape behind.
        BattleEntitySystem.FindOrAdd(entity).collideable = projectile;
        return projectile;
    }

    private static Projectile ReadFlight(PacketReader reader)
    {
        var projectile = new Projectile();
        ExchangeFlight(reader, projectile);
        projectile.Battle = projectile.TargetMonster?.CurrentBattle;
        return projectile;
    }

    private static void ExchangeFlight(IPacketArchive archive, Projectile projectile)
    {
        ExchangeMonster(archive, ref projectile.CasterMonster, "Caster");
        ExchangeMonster(archive, ref projectile.TargetMonster, "Target");
        archive.Int(ref projectile.boundEntityId);
        archive.Int(ref projectile.effectorId);
        archive.Float(ref projectile.mPower);
        archive.Float(ref projectile.Speed);
        archive.Vector(ref projectile.InitialPosition);
        archive.Vector(ref projectile.Direction);
        archive.Vector(ref projectile.Up);
        archive.Enum(ref projectile.sourceType);
        archive.Bool(ref projectile.continueOnCollision);
    }

    private static void ExchangeMonster(IPacketArchive archive, ref MonsterController? monster, string role)
    {
        var id = archive.Monster(ref monster);
        if (archive.IsReading && monster == null)
            Log.Warning("{0} with netId {1} for ProjetileMessage not found", role, id);
    }
}
