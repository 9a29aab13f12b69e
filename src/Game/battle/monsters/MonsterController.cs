using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A side's monster on the field: its data, hit points and energy, its skills, buffs and style, and what it is doing. When the
/// player changes monsters, this object stays and takes the new one's data.
/// </summary>
public partial class MonsterController : NetworkComponent, ICollideable
{
    /// <summary>How far the shown position may be from the server's before it is corrected.</summary>
    public const float PredictedPosMaxError = 0.85f;

    /// <summary>Seconds, like the next two. The server ends each of these states.</summary>
    public const float totalSpawnTime = 2.5f;
    public const float totalRetreatTime = 1;
    public const float totalDeathTime = 2;

    /// <summary>Units from the arena's middle to each monster's home, along z.</summary>
    public const float HomeDistance = 7;

    public readonly SyncField<int> mPlayerNumber;
    public readonly SyncField<int> mTeamNumber;
    public readonly SyncField<int> CurHPSyncVar;
    public readonly SyncField<float> CurMPSyncVar;

    /// <summary>The player whose monster is the target.</summary>
    public readonly SyncField<int> currentTargetIndex;
    public readonly SyncField<float> mTimeScale;

    /// <summary>The monster that the current skill is for.</summary>
    public MonsterController? mMonsterTarget;

    /// <summary>The shape that the monster runs to.</summary>
    public BattleEntity? mMovementTarget;

    private readonly SyncField<int> _maxHP;
    private int _collisionsOff;

    public MonsterController()
    {
        mPlayerNumber = new(this, Wire.Packed, 0);
        mTeamNumber = new(this, Wire.Packed, 0);
        CurHPSyncVar = new(this, Wire.Packed, 0);
        CurMPSyncVar = new(this, Wire.Float, 0, OnMPChanged);
        _maxHP = new(this, Wire.Packed, 0);
        currentTargetIndex = new(this, Wire.Packed, 0);
        mTimeScale = new(this, Wire.Float, 1);
        InitializeStatePool();
    }

    public static float totalChangeTime => GameConfig.TOTAL_CHANGE_TIME;

    public Player? OwnerPlayer { get; set; }

    public Battle? CurrentBattle { get; set; }

    /// <summary>The owner's number in the battle.</summary>
    public int PlayerNumber
    {
        get => mPlayerNumber.Value;
        set => mPlayerNumber.Value = value;
    }

    /// <summary>0 or 1.</summary>
    public int TeamNumber
    {
        get => mTeamNumber.Value;
        set => mTeamNumber.Value = value;
    }

    /// <summary>All of the monster's time runs at this speed; at 0 it is frozen.</summary>
    public float TimeScale
    {
        get => mTimeScale.Value;
        set => mTimeScale.Value = value;
    }

    /// <summary>The monster's home.</summary>
    public BattleEntity? OriginEntity { get; set; }

    /// <summary>The monster's body, where the server has it.</summary>
    public BattleEntity? DynamicEntity { get; set; }

    public Vector3 InitialPosition { get; set; }

    /// <summary>Where the monster should be by now.</summary>
    public Vector3 PredictedEntityPosition { get; private set; }

    /// <summary>Where the monster is seen.</summary>
    public Vector3 InterpolatedEntityPosition { get; private set; }

    public void SetPosition(Vector3 pos) => PredictedEntityPosition = pos;

    /// <summary>On the server: puts body and home on the ground, on the side of the monster's team.</summary>
    public void InitializeEntityPositions()
    {
        var home = new Vector3(0, GetEntityHeight() / 2, TeamNumber == 0 ? -HomeDistance : HomeDistance);
        DynamicEntity!.Position = OriginEntity!.Position = home;
        InitialPosition = PredictedEntityPosition = InterpolatedEntityPosition = home;
    }

    public Vector3 GetEntityPosition() => DynamicEntity == null ? InitialPosition : InterpolatedEntityPosition;

    public float GetEntityHeight() => DynamicEntity?.GetHeight() ?? 0;

    public float GetEntityDepth() => DynamicEntity?.GetDepth() ?? 0;

    public float GetEntityWidth() => DynamicEntity?.GetWidth() ?? 0;

    public bool IsInLocalTeam() => TeamNumber == Player.LocalPlayerTeam;

    /// <summary>The shape that others aim at: the body, or the home while the body is hidden or behind it.</summary>
    public BattleEntity? GetTrackeableEntity()
    {
        if (DynamicEntity == null || MathF.Abs(DynamicEntity.Position.Z) > MathF.Abs(InitialPosition.Z))
            return OriginEntity;
        foreach (var buff in BuffDebuffs)
        {
            if (!buff.MovementIsTrackeable())
                return OriginEntity;
        }
        return CurrentSkill?.MovementIsTrackeable() == false ? OriginEntity : DynamicEntity;
    }

    /// <summary>Calls nest: each needs its own <see cref="PopDisableCollision"/>.</summary>
    public void PushDisableCollision()
    {
        _collisionsOff++;
        SetCollisions(false);
    }

    public void PopDisableCollision()
    {
        _collisionsOff = Math.Max(0, _collisionsOff - 1);
        if (_collisionsOff == 0)
            SetCollisions(true);
    }

    public void ResetCollisions()
    {
        _collisionsOff = 0;
        SetCollisions(true);
    }

    public bool CanCollideWith(BattleEntity? entity, IScaledDef? battleEffectorData)
    {
        foreach (var buff in BuffDebuffs)
        {
            if (!buff.CanCollideWith(entity, battleEffectorData))
                return false;
        }
        return true;
    }

    public IScaledDef? GetBattleEffectorData() => null;

    public bool AcceptsProjectileCollision(Projectile projectile)
    {
        ContactedWithProjectileEvent?.Invoke();
        foreach (var buff in BuffDebuffs)
        {
            if (!buff.AcceptsProjectileCollision(projectile))
                return false;
        }
        return true;
    }

    private void SetCollisions(bool enabled)
    {
        if (DynamicEntity != null)
            DynamicEntity.CollisionsEnabled = enabled;
    }
}
