using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A projectile and its shape, sent when it starts and when it ends.</summary>
public static class ProjectileMessage
{
    public static void Serialize(PacketWriter writer, Projectile projectile)
    {
        var entity = projectile.Entity!;
        writer.WritePacked(projectile.CasterMonster?.NetId ?? 0);
        writer.WritePacked(projectile.TargetMonster?.NetId ?? 0);
        writer.WriteInt(projectile.boundEntityId);
        writer.WriteInt(projectile.effectorId);
        writer.WriteFloat(projectile.mPower);
        writer.WriteFloat(projectile.Speed);
        writer.WriteVector3(projectile.InitialPosition);
        writer.WriteVector3(projectile.Direction);
        writer.WriteVector3(projectile.Up);
        writer.WriteInt((int)projectile.sourceType);
        writer.WriteBool(projectile.continueOnCollision);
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
        var projectile = new Projectile
        {
            CasterMonster = ReadMonster(reader, "Caster"),
            TargetMonster = ReadMonster(reader, "Target"),
            boundEntityId = reader.ReadInt(),
            effectorId = reader.ReadInt(),
            mPower = reader.ReadFloat(),
            Speed = reader.ReadFloat(),
            InitialPosition = reader.ReadVector3(),
            Direction = reader.ReadVector3(),
            Up = reader.ReadVector3(),
            sourceType = (EffectorType)reader.ReadInt(),
            continueOnCollision = reader.ReadBool(),
        };
        projectile.Battle = projectile.TargetMonster?.CurrentBattle;
        return projectile;
    }

    private static MonsterController? ReadMonster(PacketReader reader, string role)
    {
        var id = reader.ReadPackedUInt();
        var monster = NetClient.Find(id) as MonsterController;
        if (monster == null)
            Log.Warning("{0} with netId {1} for ProjetileMessage not found", role, id);
        return monster;
    }
}
