using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Plays the effects of one side's monster, whichever monster that is at the moment.</summary>
public partial class FXController : MonsterStateMachineBehaviour
{
    /// <summary>All effect sounds of this side play on it.</summary>
    public AudioSource mAudioSource;

    private readonly List<BaseFX> _activeSkillFX = [];
    private readonly List<BaseFX> _activeBuffsFX = [];
    private BattleView? _battleView;

    public IMonsterView? MonsterView => Monster == null ? null : _battleView?.GetMonsterView(Monster);

    /// <summary>Follows the monster for the rest of the battle. Further calls do nothing.</summary>
    public new void Initialize(MonsterController monster)
    {
        if (Monster != null)
            return;
        // Before the base's handler: running effects hear of a new state before its hooks run.
        monster.OnStateChangedEvent += OnStateChanged;
        monster.EventDamageReceived += OnDamageReceived;
        monster.SkillExecutedEvent += OnSkillExecuted;
        monster.BuffReceivedEvent += OnBuffReceived;
        monster.BuffEndedEvent += OnBuffEnded;
        monster.BuffRestartedEvent += OnBuffRestarted;
        monster.BuffStepEvent += OnBuffStep;
        Listen(AnimationEvents.OnAnimationEventProduced, OnAnimationEventProduced);
        _battleView = Scenes.Find<BattleView>();
        base.Initialize(monster);
    }

    /// <summary>A started effect that nothing drives yet; none without its template or an opponent.</summary>
    public BaseFX? InstantiateBaseFX(BaseFXReference fxRef, int effectorID, bool responsibleOfSelfdestruction, FX_CustomData? fx_customData)
    {
        if (Monster?.CurrentBattle?.GetEnemies(Monster) is not [var target, ..])
            return null;
        if (GetPooledPrefab(fxRef, autoEnable: true, Object) is not { } item)
            return null;
        if (item.Get<BaseFX>() is not { } effect)
        {
            Log.Error("[FXController] the template \"{0}\" carries no effect", fxRef.Address);
            ReturnToPool(item);
            return null;
        }
        effect.Initialize(Monster, target, this, effectorID, responsibleOfSelfdestruction, fx_customData);
        effect.OnStart();
        return effect;
    }

    /// <summary>As <see cref="InstantiateBaseFX"/>, but no effect fails the task. It is always complete when returned.</summary>
    public Task<BaseFX> InstantiateBaseFX_Async(
        BaseFXReference fxRef, int effectorID, bool responsibleOfSelfdestruction, FX_CustomData? fx_customData) =>
        ToTask(InstantiateBaseFX(fxRef, effectorID, responsibleOfSelfdestruction, fx_customData), fxRef);

    /// <summary>Plays one effect among those of the skills or of the buffs.</summary>
    public void ManualInstantiateBaseFX(BaseFXReference fx, EffectorType effectorType, int effectorId, bool responsibleOfSelfdestruction) =>
        Play(fx, effectorType == EffectorType.SKILL ? _activeSkillFX : _activeBuffsFX, effectorId, responsibleOfSelfdestruction);

    /// <summary>Lets the running effects do to a new view what they have done to the one before.</summary>
    public void OnViewReplaced()
    {
        foreach (var effect in _activeSkillFX.Concat(_activeBuffsFX).Where(effect => !effect.ShouldBeDestroyed).ToList())
            effect.OnViewReplaced();
    }

    /// <summary>The newest running effect of a kind; those of buffs go before those of skills.</summary>
    internal T? FindRunning<T>() where T : BaseFX =>
        _activeSkillFX.Concat(_activeBuffsFX).OfType<T>().LastOrDefault(effect => !effect.ShouldBeDestroyed);

    protected override void OnWake() => RouteSounds(Object);

    protected override void OnStep()
    {
        Update(_activeSkillFX);
        Update(_activeBuffsFX);
        RemoveStopped(_activeSkillFX);
        RemoveStopped(_activeBuffsFX);
        UploadPictures();
    }

    protected override void OnLateStep()
    {
        // First the effects that move the monster's view, since the others follow it.
        MoveView(_activeSkillFX);
        MoveView(_activeBuffsFX);
        LateUpdate(_activeSkillFX);
        LateUpdate(_activeBuffsFX);
    }

    protected override void OnDestroy()
    {
        CustomOnDestroy();
        ReleaseSounds();
        if (Monster == null)
            return;
        Monster.OnStateChangedEvent -= OnStateChanged;
        Monster.EventDamageReceived -= OnDamageReceived;
        Monster.SkillExecutedEvent -= OnSkillExecuted;
        Monster.BuffReceivedEvent -= OnBuffReceived;
        Monster.BuffEndedEvent -= OnBuffEnded;
        Monster.BuffRestartedEvent -= OnBuffRestarted;
        Monster.BuffStepEvent -= OnBuffStep;
    }

    // This and the other loops go by index, since an effect may start another.
    private static void Update(List<BaseFX> effects)
    {
        for (var i = 0; i < effects.Count; i++)
            effects[i].OnUpdate(Clock.FrameTime);
    }

    private static void MoveView(List<BaseFX> effects)
    {
        for (var i = 0; i < effects.Count; i++)
            effects[i].OnViewMove();
    }

    private static void LateUpdate(List<BaseFX> effects)
    {
        for (var i = 0; i < effects.Count; i++)
        {
            if (!effects[i].ShouldBeDestroyed)
                effects[i].OnLateUpdate(Clock.FrameTime);
        }
    }

    private static void RemoveStopped(List<BaseFX> effects)
    {
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (!effects[i].ShouldBeDestroyed)
                continue;
            ReturnToPool(effects[i].Object);
            effects.RemoveAt(i);
        }
    }

    private static void AnnounceState(List<BaseFX> effects, StateTags newState)
    {
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            if (!effects[i].ShouldBeDestroyed)
                effects[i].OnMonsterStateChanged(newState);
        }
    }

    private static void Stop(List<BaseFX> effects, Predicate<BaseFX> match)
    {
        foreach (var effect in effects.FindAll(match))
            effect.OnStop();
    }

    private void OnStateChanged(StateTags newState, MonsterController caster)
    {
        AnnounceState(_activeSkillFX, newState);
        AnnounceState(_activeBuffsFX, newState);
    }

    private void Play(
        BaseFXReference reference, List<BaseFX> effects, int effectorId, bool selfDestroying, FX_CustomData? customData = null)
    {
        if (InstantiateBaseFX(reference, effectorId, selfDestroying, customData) is { } effect)
            effects.Add(effect);
    }

    private void PlayNamed(List<NamedBaseFX> entries, string name, List<BaseFX> effects, int effectorId, FX_CustomData? customData = null)
    {
        foreach (var entry in entries)
        {
            if (entry.name != name)
                continue;
            Play(entry.baseFXRef, effects, effectorId, selfDestroying: true, customData);
            if (entry.customSFX != null)
                AudioManager.Instance.Play(entry.customSFX);
        }
    }
}
