using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// An effect that an <see cref="FXController"/> takes from its pool, starts, drives and stops. A self-destroying one stops when its
/// <see cref="duration"/> is over; a persistent one runs until it is stopped or its caster is gone.
/// </summary>
public class BaseFX : Component
{
    /// <summary>Of the skill or buff that it belongs to; 0 after the stop.</summary>
    public int EffectorId;

    /// <summary>Seconds that a self-destroying effect lives; 0 for no limit.</summary>
    public float duration;

    /// <summary>It runs on its caster's time, and stands still while the caster or the battle does.</summary>
    public bool BoundToMonsterTimeScale;

    /// <summary>Those of the objects that it shows, to be bound to the caster's time; like <see cref="mParticleSystems"/>.</summary>
    protected readonly List<Animator> mAnimators = [];
    protected readonly List<ParticleSystem> mParticleSystems = [];

    protected MonsterController? mCasterMonsterController;
    protected MonsterController? mTargetMonsterController;
    protected FXController? mFxController;
    protected BattleView? mBattleView;
    protected FX_CustomData? m_fx_customData;

    private float _timer;
    private IMonsterView? _casterMonsterView;
    private IMonsterView? _targetMonsterView;

    public bool ResponsibleOfSelfDestruction { get; private set; } = true;

    /// <summary>It has stopped, and its controller will put it back into the pool.</summary>
    public bool ShouldBeDestroyed { get; private set; }

    /// <summary>The view of the caster's side, also after a change of monster; none after the stop.</summary>
    public IMonsterView? CasterMonsterView => _casterMonsterView = FindView(_casterMonsterView, mCasterMonsterController);

    public IMonsterView? TargetMonsterView => _targetMonsterView = FindView(_targetMonsterView, mTargetMonsterController);

    /// <summary>It shapes the fall of its monster too, so it goes on until the next monster comes.</summary>
    internal virtual bool LastsThroughFall => false;

    private bool IsBattleFrozen => mBattleView?.IsFrozen == true;

    public void Initialize(MonsterController caster, MonsterController target, FXController fxController, int effectorId,
        bool responsibleOfSelfDestruction, FX_CustomData? fx_customData)
    {
        ResponsibleOfSelfDestruction = responsibleOfSelfDestruction;
        Initialize(caster, target, fxController, effectorId, fx_customData);
    }

    public void Initialize(
        MonsterController caster, MonsterController target, FXController fxController, int effectorId, FX_CustomData? fx_customData)
    {
        mCasterMonsterController = caster;
        mTargetMonsterController = target;
        mFxController = fxController;
        EffectorId = effectorId;
        m_fx_customData = fx_customData;
        mBattleView = Scenes.Find<BattleView>();
        mAnimators.Clear();
        mParticleSystems.Clear();
        ShouldBeDestroyed = false;
    }

    /// <summary>Begins one use. The controller calls it, unlike the engine's hook of the same name.</summary>
    public new void OnStart()
    {
        _timer = duration;
        CustomStart();
    }

    /// <summary>May be called again on an effect that has stopped.</summary>
    public void OnStop()
    {
        ShouldBeDestroyed = true;
        CustomStop();
        mAnimators.Clear();
        mParticleSystems.Clear();
        mCasterMonsterController = null;
        mTargetMonsterController = null;
        _casterMonsterView = null;
        _targetMonsterView = null;
        mFxController = null;
        mBattleView = null;
        EffectorId = 0;
    }

    public void OnPause() => CustomPause();

    public void OnResume() => CustomResume();

    /// <summary>Its buff was refreshed.</summary>
    public void OnRestart() => CustomRestart();

    /// <summary>Its buff took a periodic step. What happens every frame belongs into <see cref="CustomUpdate"/>.</summary>
    public new void OnStep() => CustomStep();

    public void OnMonsterStateChanged(StateTags newState) => CustomMonsterStateChanged(newState);

    /// <summary>The caster's side shows another view, on which nothing has been done yet.</summary>
    public void OnViewReplaced() => CustomViewReplaced();

    public void OnUpdate(float dt)
    {
        if (ShouldBeDestroyed)
            return;
        var ownTime = ToOwnTime(dt);
        _timer -= ownTime;
        if (duration > 0 && _timer <= 0 && ResponsibleOfSelfDestruction)
            OnStop();
        if (mCasterMonsterController.IsNullOrDestroyed())
        {
            if (!ResponsibleOfSelfDestruction)
                OnStop();
            return;
        }
        var isCasterFrozen = mCasterMonsterController.TimeScale == 0;
        CustomUpdate(ownTime);
        if (BoundToMonsterTimeScale)
            FollowCasterTime(isCasterFrozen);
    }

    /// <summary>After each step of the view, which has put it back to its monster's body.</summary>
    public void OnViewMove() => CustomViewMove();

    public void OnLateUpdate(float dt) => CustomLateUpdate(ToOwnTime(dt));

    protected virtual void CustomPause() { }

    protected virtual void CustomResume() { }

    /// <summary>Caster, target and their views are still known here.</summary>
    protected virtual void CustomStop() { }

    protected virtual void CustomStart() { }

    protected virtual void CustomRestart() { }

    protected virtual void CustomStep() { }

    protected virtual void CustomMonsterStateChanged(StateTags newState) { }

    protected virtual void CustomViewReplaced() { }

    /// <param name="dt">Seconds of the effect's own time.</param>
    protected virtual void CustomUpdate(float dt) { }

    /// <summary>The place to shift the caster's view.</summary>
    protected virtual void CustomViewMove() { }

    /// <inheritdoc cref="CustomUpdate"/>
    protected virtual void CustomLateUpdate(float dt) { }

    private float ToOwnTime(float dt)
    {
        if (!BoundToMonsterTimeScale)
            return dt;
        return IsBattleFrozen ? 0 : dt * (mCasterMonsterController?.TimeScale ?? 1);
    }

    private void FollowCasterTime(bool isCasterFrozen)
    {
        foreach (var animator in mAnimators)
        {
            animator.Speed = IsBattleFrozen ? 0 : 1;
            animator.Enabled = !isCasterFrozen;
        }
        foreach (var particles in mParticleSystems)
        {
            if (particles.UsesUnscaledTime)
                continue;
            if (isCasterFrozen || IsBattleFrozen)
                particles.Pause();
            else if (particles.IsPaused)
                particles.Play();
        }
    }

    private IMonsterView? FindView(IMonsterView? known, MonsterController? monster)
    {
        if (!(known?.GetSceneObject()).IsNullOrDestroyed() || mBattleView == null || monster == null)
            return known;
        return mBattleView.GetMonsterView(monster);
    }
}
