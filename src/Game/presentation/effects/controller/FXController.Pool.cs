using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The objects of this side's effects. None is ever destroyed; a hidden one is free for the next request.</summary>
public partial class FXController
{
    private readonly List<SceneObject> _fxPrefabsPool = [];
    private readonly PictureUploads _uploads = new();
    private SceneObject? _poolRoot;

    /// <summary>
    /// A free object of the template, or a new one; none if there is no such template. One that is taken hidden stays the taker's
    /// until it has been shown and hidden again, or is given to <see cref="ReturnToPool"/>.
    /// </summary>
    /// <param name="parent">None: the top of the scene.</param>
    public SceneObject? GetPooledPrefab(AssetReference prefabRef, bool autoEnable, SceneObject? parent = null)
    {
        if ((FindFree(prefabRef) ?? Create(prefabRef)) is not { } item)
            return null;
        item.Active = false;
        item.SetParent(parent, keepPlace: false);
        var reservation = item.Get<PoolReservation>()!;
        reservation.IsHeld = true;
        item.LocalScale = reservation.InitialScale;
        item.Active = autoEnable;
        return item;
    }

    /// <summary>As <see cref="GetPooledPrefab"/>, but a missing template fails the task. It is always complete when returned.</summary>
    public Task<SceneObject> GetPooledPrefabAsync(AssetReference prefabRef, bool autoEnable, SceneObject? parent = null) =>
        ToTask(GetPooledPrefab(prefabRef, autoEnable, parent), prefabRef);

    /// <summary>Hides an object and frees it, also one that was never shown.</summary>
    public static void ReturnToPool(SceneObject item)
    {
        item.Active = false;
        item.Get<PoolReservation>()?.IsHeld = false;
    }

    /// <param name="item">Its name is the address under which it is found.</param>
    public void AddToPrefabPool(SceneObject item)
    {
        item.Add(new PoolReservation { InitialScale = item.LocalScale });
        _fxPrefabsPool.Add(item);
    }

    /// <summary>Plays a state of the animator of the first object of the template that is showing.</summary>
    public void SpawnedPrefab_PlayAnimation(AssetReference prefabRef, string animationName) =>
        _fxPrefabsPool.Find(item => item.Name == prefabRef.Address && item.ActiveInHierarchy)
            ?.Get<Animator>()?.Play(animationName, layer: 0);

    /// <summary>Takes the pool's objects off a view that is about to go.</summary>
    public void ReparentFX(SceneObject oldMonsterView)
    {
        foreach (var item in _fxPrefabsPool)
        {
            if (item.Parent == oldMonsterView)
                item.SetParent(_battleView?.FXHolder);
        }
    }

    /// <summary>
    /// Makes the objects of all skills that the monster can have learned, and of their buffs. Here the case of a record's name counts.
    /// </summary>
    public void PreInstantiateVFX()
    {
        if (Monster?.Data is not { } monster)
            return;
        var tables = GameDataManager.Instance;
        foreach (var row in tables.MonsterSkillDefs)
        {
            var isLearnable = row.MonsterRaceID == monster.monsterRaceID && row.MinLevel <= monster.level;
            if (!isLearnable || !tables.SkillDefs.TryGetValue(row.SkillId, out var skill))
                continue;
            PreinstantiateSkillFX(FindSkillRecord(skill.fxName));
            if (tables.BuffDefs.TryGetValue(skill.buffDebuff, out var buff))
                PreinstantiateBuffFX(_battleView?.BuffFXDataList.Find(record => record.Name == buff.fxName));
        }
    }

    public void PreinstantiateSkillFX(SkillFXData? record) => Preinstantiate(record?.GetAssetRefs() ?? []);

    public void PreinstantiateBuffFX(BuffFXData? record) => Preinstantiate(record?.GetAssetRefs() ?? []);

    private static Task<T> ToTask<T>(T? made, AssetReference reference) where T : class => made == null
        ? Task.FromException<T>(new InvalidOperationException($"The effect \"{reference.Address}\" cannot be made."))
        : Task.FromResult(made);

    private static void RouteSounds(SceneObject item)
    {
        foreach (var source in item.GetAllInChildren<AudioSource>(includeInactive: true))
            source.Group = AudioManager.Instance.soundGroup;
    }

    private void Preinstantiate(List<AssetReference> references)
    {
        // All are taken before the first goes back, so that a template that is listed twice has two objects.
        var items = references.ConvertAll(reference => GetPooledPrefab(reference, autoEnable: false));
        foreach (var item in items.OfType<SceneObject>())
        {
            ReturnToPool(item);
            if (item.Get<SpawnSimplePrefabFX>() is { } effect)
                Preinstantiate([effect.prefabRef]);
        }
    }

    /// <summary>The two sides take turns, and wait while their monster's own drawings are being sent.</summary>
    private void UploadPictures()
    {
        if (Monster is { CurrentStateTag: not StateTags.SPAWN } && Clock.FrameCount % BattleView.TeamCount == Monster.TeamNumber)
            _uploads.UploadNext();
    }

    private SceneObject? FindFree(AssetReference prefabRef)
    {
        foreach (var item in _fxPrefabsPool)
        {
            var isIdle = !item.IsDestroyed && !item.ActiveInHierarchy;
            if (isIdle && item.Name == prefabRef.Address && !item.Get<PoolReservation>()!.IsHeld)
                return item;
        }
        return null;
    }

    private SceneObject? Create(AssetReference prefabRef)
    {
        if (IsDestroyed || !prefabRef.IsSet || Assets.Get<Template>(prefabRef.Address) is not { } template)
            return null;
        if (_poolRoot.IsNullOrDestroyed())
            _poolRoot = Scenes.Add(new SceneObject("_poolRoot") { Active = false });
        var item = template.Instantiate(_poolRoot);
        item.Name = prefabRef.Address;
        RouteSounds(item);
        foreach (var renderer in item.GetAllInChildren<EffectRenderer>(includeInactive: true))
        {
            if (renderer.Texture is { } picture)
                _uploads.Add(picture);
        }
        AddToPrefabPool(item);
        return item;
    }
}
