/*
 * Turns the life of one projectile's entity into pooled effect objects. Initialize waits for the
 * caster's view, finds the effect record, subscribes to the entity and the target, and shows the
 * origin and the flying object. OnLateStep then copies the entity's place or size to that object.
 * A collision only notes where it happened and whether the flight ends at the target;
 * OnEntityDestroyed uses this to choose between an impact and a shot that flies past. Entity and
 * Projectile are null after the flight, and the handlers check them before doing anything.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Shows one projectile: where it starts, its flight, and its impact. All its objects come from the pool of the caster's side.
/// </summary>
public class ProjectileView : Component
{
    /// <summary>Seconds that an impact or a custom event shows.</summary>
    private const float ShowTime = 2;

    /// <summary>How many frames a custom event waits for the flying object.</summary>
    private const int CustomEventFrames = 300;

    /// <summary>Units from the arena's middle, along z, at which a shot has left the field.</summary>
    private const float FieldEnd = 20;

    /// <summary>
    /// Null until Initialize has found the record, and for good if there is none; impacts and
    /// custom events then do nothing.
    /// </summary>
    private ProjectileSkillFXData? _projectileSkillFXData;
    private IScaledDef? _battleEffectorData;
    /// <summary>
    /// Set before the record is looked up, so code that has checked _projectileSkillFXData can use
    /// it.
    /// </summary>
    private FXController _casterFxController;
    private SceneObject? _originGO;
    /// <summary>
    /// Null also when the record has no such object, or when LetPass has handed it over to
    /// PassingShot.
    /// </summary>
    private SceneObject? _projectileGO;
    private MonsterController? _target;

    /// <summary>Whether its flight ends at its target, and not behind it or at another shot.</summary>
    private bool _endsAtTarget;

    /// <summary>What its target has reported last of the skill or buff that fired it.</summary>
    private bool _isDodged;

    /// <summary>
    /// Keeps its value after the flight, unlike Entity.
    /// </summary>
    public int BoundEntityId { get; private set; }

    /// <summary>Null before and after the flight.</summary>
    public BattleEntity? Entity { get; private set; }

    /// <summary>Null after the flight.</summary>
    public Projectile? Projectile { get; private set; }

    private MovementType MovementType => Projectile.GetMovementType(_battleEffectorData);

    public async Task Initialize(Projectile projectile, BattleView battleView)
    {
        // Both are set before the wait, so that the projectile can be identified while its
        // caster's view is still to come.
        Projectile = projectile;
        BoundEntityId = projectile.boundEntityId;
        if (projectile.CasterMonster is not { } monster || await battleView.AsyncGetMonsterView(monster) is not { } caster)
            return;
        _casterFxController = battleView.GetFXController(monster);
        FindRecord(projectile, battleView);
        // It may have ended while its caster had no view.
        if (_projectileSkillFXData is not { } record || BattleEntitySystem.Find(BoundEntityId) is not { } entity)
            return;
        Entity = entity;
        entity.CollisionEntered += OnEntityCollision;
        entity.OnDestroyed += OnEntityDestroyed;
        // Kept in a field so that ForgetEntity unsubscribes from this same monster, whatever the
        // projectile's target is by then.
        _target = projectile.TargetMonster;
        _target?.EventDamageReceived += OnTargetReported;
        ShowOrigin(record, entity, projectile);
        ShowProjectile(record, entity, projectile, caster);
    }

    public void PlayImpactEffect(Vector3 position)
    {
        if (_projectileSkillFXData is not { } record)
            return;
        // A hit at (3, 1.2, 8) shows at (3, 0, 8).
        if (record.snapExplosionToGround)
            position.Y = 0;
        // The origin object stays until the explosion disables itself. Without an explosion
        // nothing would hide it later, so it goes at once.
        if (ShowBriefly(record.explosionPrefabRef, position, Quaternion.Identity) is { } explosion)
            explosion.OnDisableDelegate = HideOrigin;
        else
            HideOrigin();
    }

    /// <summary>Shows one of the record's named objects where the projectile is. The name is case-insensitive.</summary>
    public async Task PlayCustomEvent(string eventName)
    {
        if (_projectileSkillFXData is not { } record)
            return;
        var custom = record.onCustomProjectileEventProduced.Find(
            other => other.name.Equals(eventName, StringComparison.InvariantCultureIgnoreCase));
        if (custom == null)
            Log.Warning("[ProjectileView - PlayCustomEvent] - projectile custom event with name {0} was not found", eventName);
        // An event without a template ends here, before any waiting. The wait can also end with no
        // object, and then nothing is shown.
        if (custom is not { prefabRef.IsSet: true } || await WaitForProjectileObject() is not { } flying)
            return;
        if (ShowBriefly(custom.prefabRef, flying.Position, flying.Rotation) is not { } timer || !custom.attachToProjectileObject)
            return;
        var item = timer.Object;
        item.SetParent(flying);
        // Hidden with the projectile, it must not come back with the next one.
        timer.OnDisableDelegate = () => FXController.ReturnToPool(item);
    }

    protected override void OnLateStep()
    {
        if (_projectileGO == null || Entity == null || Projectile == null)
            return;
        // Flying kinds move with the entity. An explosion stays where it was placed and grows
        // instead: a radius of 2.5 gives a scale of 2.5.
        if (MovementType is MovementType.Projectile or MovementType.Disconnected_Projectile or MovementType.Custom)
            Place(_projectileGO, Entity.Position, GetRotation(Projectile));
        else if (MovementType == MovementType.Explosion && Entity is SphereEntity sphere)
            Scale(_projectileGO, sphere.Radius);
        // The end of the field counts as a collision, like its walls. The shape stays where it is, and is only marked as changed.
        var fliesStraight = MovementType is MovementType.Projectile or MovementType.Disconnected_Projectile;
        // Both ends count, z = -20.5 as well as 20.5. With no collided entity the handler stops
        // after writing the position, so _endsAtTarget keeps its value.
        if (fliesStraight && Math.Abs(Entity.Position.Z) >= FieldEnd)
            OnEntityCollision(Entity, collidedEntity: null, Entity.Position);
    }

    /// <summary>
    /// Unsubscribes, so that neither the entity nor the target calls a view that is gone.
    /// </summary>
    protected override void OnDestroy() => ForgetEntity();

    private static Quaternion GetRotation(Projectile projectile) => MathX.LookRotation(projectile.Direction, projectile.Up);

    /// <summary>Ignores values that are NaN.</summary>
    private static void Place(SceneObject item, Vector3 position, Quaternion rotation)
    {
        // One sum tests all components, as a single NaN or infinity spoils it. Position and
        // rotation are tested apart, so a bad rotation does not hold back a good position.
        if (float.IsFinite(position.LengthSquared()))
            item.Position = position;
        if (float.IsFinite(rotation.LengthSquared()))
            item.Rotation = rotation;
    }

    private static void Scale(SceneObject item, float scale)
    {
        if (float.IsFinite(scale))
            item.LocalScale = new(scale);
    }

    /// <summary>Whether it is behind its target's home.</summary>
    private static bool HasPassedTarget(Projectile projectile, BattleEntity entity) =>
        projectile.TargetMonster?.OriginEntity is { } home && Vector3.Dot(projectile.Direction, entity.Position - home.Position) > 0;

    /// <summary>
    /// Goes from the effector's id to its definition, and from the definition's fxName to the
    /// record. If either step fails, the error is logged and the record stays null, at which
    /// Initialize stops.
    /// </summary>
    private void FindRecord(Projectile projectile, BattleView battleView)
    {
        var data = GameDataManager.Instance;
        var isBuff = projectile.sourceType == EffectorType.BUFF;
        if (isBuff && data.BuffDefs.TryGetValue(projectile.effectorId, out var buff))
            Take(buff, "BuffDef", buff.name, buff.fxName);
        else if (!isBuff && data.SkillDefs.TryGetValue(projectile.effectorId, out var skill))
            Take(skill, "Skill", skill.name, skill.fxName);
        else
            Log.Error("[ProjectileView] there is no {0} with the id {1}", projectile.sourceType, projectile.effectorId);

        void Take(IScaledDef def, string kind, string name, string fxName)
        {
            _battleEffectorData = def;
            // A record of that name but of another type becomes null here and is reported like a
            // missing one.
            _projectileSkillFXData = battleView.SkillFXDataList.Find(record => record.Name == fxName) as ProjectileSkillFXData;
            if (_projectileSkillFXData == null)
                Log.Error("[ProjectileView] {2} ({1}) FX asset not found or it's not a valid ProjectileFX: ({0}) ", fxName, name, kind);
        }
    }

    private void ShowOrigin(ProjectileSkillFXData record, BattleEntity entity, Projectile projectile)
    {
        // Fetched disabled, so that it is in place and has its delegate before it is switched on.
        if (_casterFxController.GetPooledPrefab(record.originPrefabRef, autoEnable: false) is not { } origin)
            return;
        var position = record.snapOriginPrefabToGround ? entity.Position with { Y = 0 } : entity.Position;
        Place(origin, position, GetRotation(projectile));
        // Once it has hidden itself, it may serve another projectile.
        origin.Get<SelfDisable>()?.OnDisableDelegate = () => _originGO = null;
        origin.Active = true;
        _originGO = origin;
    }

    /// <summary>
    /// A second call finds the field null and does nothing, which matters because the origin may
    /// have hidden itself before the explosion ends.
    /// </summary>
    private void HideOrigin()
    {
        if (_originGO != null)
            FXController.ReturnToPool(_originGO);
        _originGO = null;
    }

    private void ShowProjectile(ProjectileSkillFXData record, BattleEntity entity, Projectile projectile, IMonsterView caster)
    {
        if (_casterFxController.GetPooledPrefab(record.projectilePrefabRef, autoEnable: false) is not { } flying)
            return;
        // Done while the object is still off, so that its followers know the caster when they
        // start. Inactive children are included, as they may be switched on later.
        foreach (var follower in flying.GetAllInChildren<IReceiveMonsterViewReference>(includeInactive: true))
            follower.SetMonsterViewReference(caster);
        Place(flying, entity.Position, GetRotation(projectile));
        // The drawing is made for the radius in the flight parameters: an entity of radius 1.5
        // with a parameter of 0.5 is drawn three times as large.
        if (record.scaleWithEntityScale && entity is SphereEntity sphere && _battleEffectorData?.ProjectileMovementParams is { } flight)
            Scale(flying, sphere.Radius / flight.projectileEntityRadius);
        flying.Active = true;
        _projectileGO = flying;
    }

    /// <returns>What hides the object again; null if there is no such template.</returns>
    private SelfDisable? ShowBriefly(AssetReference template, Vector3 position, Quaternion rotation)
    {
        if (_casterFxController.GetPooledPrefab(template, autoEnable: false) is not { } item)
            return null;
        Place(item, position, rotation);
        // A pooled object may have its timer from an earlier use, so one is added only if it is
        // missing.
        var timer = item.Get<SelfDisable>() ?? item.Add<SelfDisable>();
        timer.timeOut = ShowTime;
        item.Active = true;
        return timer;
    }

    /// <summary>
    /// Returns at once if the object is there. Only running out of frames is logged as an error; a
    /// view destroyed meanwhile just ends the wait.
    /// </summary>
    private async Task<SceneObject?> WaitForProjectileObject()
    {
        for (var frames = CustomEventFrames; frames >= 0 && _projectileGO == null && !IsDestroyed; frames--)
            await Wait.ForNextFrame();
        if (_projectileGO == null && !IsDestroyed)
            Log.Error("[ProjectileView - PlayCustomEvent] - mProjectileGO could not be found");
        return _projectileGO;
    }

    /// <summary>
    /// Shows nothing itself, since the shot may fly on; OnEntityDestroyed does the showing. Custom
    /// movement is left out on either side, be it this projectile's or that of the one it met.
    /// </summary>
    private void OnEntityCollision(BattleEntity caller, BattleEntity? collidedEntity, Vector3 position)
    {
        if (Entity == null || Projectile == null || _battleEffectorData?.MovementType == MovementType.Custom)
            return;
        if (collidedEntity?.collideable is Projectile { BattleEffectData.MovementType: MovementType.Custom })
            return;
        // OnEntityDestroyed reads this position, so the impact appears where the collision was.
        Entity.Position = position;
        if (collidedEntity is not { collisionType: BattleEntity.CollisionType.MONSTER, collideable: MonsterController monster })
            return;
        var target = Projectile.TargetMonster;
        // Either of the target's two entities counts, the dynamic one or the one at its home.
        // Without a target neither comparison holds.
        var isTarget = collidedEntity.id == target?.DynamicEntity?.id || collidedEntity.id == target?.OriginEntity?.id;
        if (!isTarget)
            return;
        // A monster that can be hit by this shot but does not accept it reflects it. Then, or if
        // the shot continues after collisions, the flight does not end here and the position
        // decides later.
        var isReflected = monster.CanCollideWith(Entity, Projectile.BattleEffectData) && !monster.AcceptsProjectileCollision(Projectile);
        _endsAtTarget = !isReflected && !Projectile.continueOnCollision;
    }

    private void OnEntityDestroyed()
    {
        if (Entity == null || Projectile == null)
            return;
        // At the target, its last report decides. Elsewhere the place does: flying along +z with
        // the target's home at z = 8, a shot that ends at z = 10 has passed it, while one that
        // ends at z = 5 gets an impact. Without a home it counts as an impact.
        var hasMissed = _endsAtTarget ? _isDodged : HasPassedTarget(Projectile, Entity);
        if (MovementType != MovementType.Custom && hasMissed)
            LetPass(Projectile);
        else if (MovementType != MovementType.Custom)
            PlayImpactEffect(Entity.Position);
        // Only now, because the choice above still needs the entity's position.
        ForgetEntity();
        Projectile = null;
        // Null if LetPass has taken the object over, which must then stay out of the pool while it
        // flies on.
        if (_projectileGO != null)
            FXController.ReturnToPool(_projectileGO);
        _projectileGO = null;
    }

    private void LetPass(Projectile projectile)
    {
        if (MovementType == MovementType.Explosion || _projectileGO is not { } flying)
            return;
        var passing = flying.Get<PassingShot>() ?? flying.Add<PassingShot>();
        // Direction (0, 0, 1) and speed 12 give 12 units a second, so the shot goes on as fast as
        // it came.
        passing.Begin(projectile.Direction * projectile.Speed);
        // Gives up the object, so that OnEntityDestroyed does not return it to the pool in
        // mid-flight.
        _projectileGO = null;
    }

    private void OnTargetReported(MonsterController.DamageEventData data)
    {
        // Reports about other skills or buffs are passed over. A later matching report replaces an
        // earlier one, and only those that come before the entity is destroyed count.
        if (data.skillOrBuffId == Projectile?.effectorId)
            _isDodged = data.HasFlag(MonsterController.DamageEventData.DamageFlags.Dodged);
    }

    /// <summary>
    /// Can run twice, at the end of the flight and again in OnDestroy: the entity is null by then,
    /// and removing a handler that is already gone does nothing.
    /// </summary>
    private void ForgetEntity()
    {
        Entity?.CollisionEntered -= OnEntityCollision;
        Entity?.OnDestroyed -= OnEntityDestroyed;
        _target?.EventDamageReceived -= OnTargetReported;
        Entity = null;
    }
}
