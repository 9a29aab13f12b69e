namespace MonsterFive;

/// <summary>Sends projectiles back, and keeps beams and explosions off its monster.</summary>
public sealed class MirrorBuff : BuffControllerBase
{
    public const string ReflectionFX = "projectileReflected";

    /// <summary>The cosine of the widest angle at which a projectile is still sent back.</summary>
    private const float MinAlignment = 0.9f;

    public override void OnCreate() => mMonster.ContactedWithProjectileEvent += ShowReflection;

    public override void OnDestroy() => mMonster.ContactedWithProjectileEvent -= ShowReflection;

    /// <summary>Only the server hears of it, so this shows where the server has a window of its own.</summary>
    public override void OnSkillReceived(SkillDef skillData, bool isAffected, MonsterController caster)
    {
        if (skillData.movementType == MovementType.Beam || !isAffected)
            ShowReflection();
    }

    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        if (skillData is SkillDef { movementType: MovementType.Beam })
            damage = 0;
    }

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) =>
        skillDef.movementType is MovementType.Beam or MovementType.Explosion;

    public override bool AcceptsProjectileCollision(Projectile projectile)
    {
        if (projectile.BattleEffectData is { MovementType: MovementType.Explosion } or { ID: SkillIds.Reserved.Unreflectable })
            return true;
        var side = mMonster.OriginEntity!.Position.Z >= 0 ? 1 : -1;
        if (side * projectile.Direction.Z < MinAlignment)
            return true;
        Reflect(projectile);
        return false;
    }

    private void Reflect(Projectile projectile)
    {
        projectile.InitialPosition = mMonster.DynamicEntity!.Position;
        projectile.Direction = -projectile.Direction;
        projectile.TargetMonster = mMonster.CurrentBattle?.GetEnemies(mMonster)?.FirstOrDefault();
        if (projectile.Entity is not { } entity)
            return;
        entity.ignoreCollisionIds.Clear();
        entity.ignoreCollisionIds.Add(mMonster.DynamicEntity.id);
        entity.ignoreCollisionIds.Add(mMonster.OriginEntity!.id);
    }

    private void ShowReflection() => fXController?.Buff_PlayCustomFX(ReflectionFX, EffectorId, null);
}
