using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// An orb on a circle around its bearer. The orb is a projectile that the server starts and ends; both sides move it by the same
/// rules, and the server says what it meets.
/// </summary>
public partial class BaseOrbBuff : BuffControllerBase
{
    private const float FullCircle = 360;

    /// <summary>Seconds in which the circle adapts to a new monster.</summary>
    private const float OrbitRadiusReadjustmentTime = 1;

    /// <summary>While set, the orb neither moves nor explodes. Only the server sets it.</summary>
    public bool isDestroyed;

    private MonsterController _opponent = null!;
    private Projectile? _orbProjectile;
    private int _orbEntityId = BattleEntity.NoEntity;
    private float _orbScale = 0.5f;
    private float _spawnAngle = FullCircle;
    private float _speed;

    /// <summary>On the floor, from the owner's home towards the opponent's.</summary>
    private Vector3 _monsterFrontVector;

    /// <summary>The circle's axis.</summary>
    private Vector3 _direction = Vector3.UnitY;

    /// <summary>A level circle rises and falls with its bearer; otherwise it stays at <see cref="_originY"/>.</summary>
    private bool _sameY;
    private float _originY = 1.2f;

    public float OrbitRadius { get; set; } = 2;

    /// <summary>Degrees from the direction of the opponent; may be negative.</summary>
    public float CurrentAngle { get; set; }

    /// <summary>1 or -1. On an upright circle, 1 rises in front of the bearer.</summary>
    public int Clockwise { get; protected set; } = 1;

    /// <summary>Something has set it off through <see cref="Explode"/>.</summary>
    public bool HasExploded { get; private set; }

    /// <summary>Null until the battle knows it.</summary>
    public Projectile? OrbProjectile => _orbProjectile ??= FindProjectile();

    /// <summary>On the server: takes the projectile that has been made for this orb, and puts it on the circle.</summary>
    public void Attach(Projectile projectile, float angle)
    {
        _orbProjectile = projectile;
        _orbEntityId = projectile.boundEntityId;
        CurrentAngle = angle;
        UpdateProjectilePositionAndDirection(0);
    }

    public override void OnCreate()
    {
        var levels = mOwnerMonster.ModifiableAttributes;
        OrbitRadius = CalculateOrbitRadius();
        _orbScale = Def.GetScaledCustomDataFloat("size", levels);
        _speed = Def.GetScaledCustomDataFloat("speed", levels);
        Clockwise = (int)Def.GetScaledCustomDataFloat("clockwise", levels);
        _spawnAngle = Def.GetScaledCustomDataFloat("spawnAngle", levels);
        _sameY = Def.GetCustomDataBool("sameY");
        _originY = Def.GetScaledCustomDataFloat("originY", levels);
        ReadReactions();
        _opponent = mOwnerMonster.CurrentBattle!.GetEnemies(mOwnerMonster)![0];
        _monsterFrontVector = MathX.Normalize((_opponent.InitialPosition - mOwnerMonster.InitialPosition) with { Y = 0 });
        if (Def.GetCustomDataString("direction") == "vertical")
            _direction = Vector3.Cross(_monsterFrontVector, Vector3.UnitY);
    }

    public override void OnClientUpdate(float deltaTime)
    {
        if (NetUtils.IsDedicatedClient)
            UpdateProjectilePositionAndDirection(deltaTime);
    }

    public override void OnMonsterStateChange(StateTags newState)
    {
        if (newState != StateTags.SPAWN)
            return;
        // The server has no frames, and its orbs meet nothing during a spawn.
        if (NetUtils.IsServer)
            OrbitRadius = CalculateOrbitRadius();
        else
            mMonster.StartRoutine(ReadjustOrbitRadius());
    }

    public override void DeserializeCustomData(PacketReader r)
    {
        _orbEntityId = r.ReadInt();
        CurrentAngle = r.ReadFloat();
    }

    public override void SerializeCustomData(PacketWriter writer)
    {
        writer.WriteInt(_orbEntityId);
        writer.WriteFloat(CurrentAngle);
    }

    /// <summary>A "radius" of 1 just clears the corners of the bearer's box.</summary>
    public float CalculateOrbitRadius()
    {
        var gap = MathF.Max(Def.GetScaledCustomDataFloat("radius", mOwnerMonster.ModifiableAttributes) - 1, 0);
        return gap + MathF.Sqrt(2) * MathF.Max(mMonster.GetEntityDepth(), mMonster.GetEntityWidth()) / 2;
    }

    /// <summary>Adapts the circle smoothly to the size of the new monster.</summary>
    public IEnumerator ReadjustOrbitRadius()
    {
        var initial = OrbitRadius;
        var target = CalculateOrbitRadius();
        for (var rest = OrbitRadiusReadjustmentTime; rest > 0; rest -= Clock.FrameTime)
        {
            OrbitRadius = MathX.Lerp(target, initial, rest / OrbitRadiusReadjustmentTime);
            UpdateProjectilePositionAndDirection(0);
            yield return null;
        }
        OrbitRadius = target;
        UpdateProjectilePositionAndDirection(0);
    }

    public void UpdateProjectilePositionAndDirection(float deltaTime)
    {
        if (isDestroyed || OrbProjectile is not { Entity: { } entity } projectile)
            return;
        CurrentAngle = (CurrentAngle + 2 * _speed / OrbitRadius * Clockwise * deltaTime) % FullCircle;
        var radial = MathX.Normalize(Vector3.Transform(_monsterFrontVector, MathX.AngleAxis(CurrentAngle, _direction)));
        var centre = mMonster.GetEntityPosition() + Vector3.UnitY * (1 - mMonster.GetEntityHeight() / 2);
        var position = centre + OrbitRadius * radial;
        projectile.Direction = -Clockwise * Vector3.Cross(radial, _direction);
        if (_direction != Vector3.UnitY)
            projectile.Up = radial;
        else if (!_sameY)
            position.Y = _originY;
        entity.Position = position;
    }

    /// <summary>Sets the orb off, as a flame ocean does. Client and server each call it themselves.</summary>
    public void Explode()
    {
        if (isDestroyed)
            return;
        HasExploded = true;
        OnExplode();
    }

    protected virtual void OnExplode() { }

    private Projectile? FindProjectile()
    {
        if (_orbEntityId == BattleEntity.NoEntity || mMonster.CurrentBattle is not { } battle)
            return null;
        foreach (var projectile in battle.Projectiles)
        {
            if (projectile.boundEntityId == _orbEntityId)
                return projectile;
        }
        return null;
    }
}
