using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The record of a skill or an orb that flies. Without one, a projectile is invisible.</summary>
public class ProjectileSkillFXData : SkillFXData
{
    /// <summary>Shows where the projectile starts. It needs a <see cref="SelfDisable"/>, as nothing else hides it after a miss.</summary>
    public AssetReference originPrefabRef = new(null);
    public AssetReference projectilePrefabRef = new(null);
    public AssetReference explosionPrefabRef = new(null);
    public List<CustomProjectileEvent> onCustomProjectileEventProduced = [];
    public bool snapExplosionToGround;
    public bool snapOriginPrefabToGround;

    /// <summary>The projectile grows with the radius of its sphere.</summary>
    public bool scaleWithEntityScale;

    public override List<AssetReference> GetAssetRefs() =>
    [
        .. OnlySet([.. base.GetAssetRefs(), originPrefabRef, projectilePrefabRef, explosionPrefabRef]),
        .. onCustomProjectileEventProduced.Select(custom => custom.prefabRef),
    ];
}
