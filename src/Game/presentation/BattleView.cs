/*
 * Drives the view of one battle from loading to the fading of the music. OnWake subscribes to the
 * battle's events and starts both record loads; these and the awaited events count towards the
 * first barrier through CountForFirstBarrier. Its completion runs SpawnFirstViews, whose builds
 * count towards the second barrier, and that one runs OnFirstViewsSpawned, which catches up on
 * buffs and battle state. _battle is null until OnBattleSpawned finds it, so code that can run
 * earlier must allow for that.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// All that is seen of a battle; an arena has exactly one. It waits for the effect records and the battle's objects (barrier 1),
/// builds both monsters' views (barrier 2), and from then on follows the battle. All arrays are indexed by team.
/// </summary>
public partial class BattleView : Component
{
    public const int TeamCount = 2;

    /// <summary>Two lists of records, the battle, each monster, and the news that all monsters are ready.</summary>
    private const int FirstBarrierTasks = 6;
    private const float MusicFadeTime = 0.5f;

    public SceneObject[] mPivots;
    public FXController[] mFXControllers;

    /// <summary>Plays while the battle is in PREBATTLE.</summary>
    public Timeline? intro;

    private readonly HashSet<MonsterController> _initializedMonsters = [];

    private SingleThreadBarrier _fxLoadAndMonsterInitBarrier;
    private SingleThreadBarrier _spawnBarrier;
    private Battle? _battle;
    private AudioSource? _battleMusic;
    private AssetHandle? _skillFxOp;
    private AssetHandle? _buffFxOp;

    /// <summary>Raised once, when both monsters have their views. Later subscribers are not called.</summary>
    public event Action? OnMonsterViewsSpawned;

    /// <summary>The parent of effects that belong to no monster's view.</summary>
    public SceneObject FXHolder { get; init; }

    /// <summary>Empty until the records are loaded, and if they cannot be.</summary>
    public List<SkillFXData> SkillFXDataList { get; set; } = [];

    /// <inheritdoc cref="SkillFXDataList"/>
    public List<BuffFXData> BuffFXDataList { get; set; } = [];

    public bool IsFrozen => _battle?.Isfrozen() == true;

    public FXController GetFXController(MonsterController monster) => mFXControllers[monster.TeamNumber];

    public void LoadSkillFX(Action<AssetStatus> callback) =>
        _skillFxOp = LoadRecords<SkillFXData>(nameof(LoadSkillFX), SkillFXData.Label, records => SkillFXDataList = records, callback);

    public void LoadBuffFX(Action<AssetStatus> callback) =>
        _buffFxOp = LoadRecords<BuffFXData>(nameof(LoadBuffFX), BuffFXData.Label, records => BuffFXDataList = records, callback);

    protected override void OnWake()
    {
        Trace("Awake");
        Texture.ReserveSharedPage();
        physicalCamera = Camera.Main;
        _cameraTarget = Scenes.Find<TargetGroupTracker>();
        Listen(BattleEvents.ClientOnBattleSpawned, OnBattleSpawned);
        Listen(BattleEvents.ClientOnAllMonstersReady, OnAllMonstersReady);
        Listen(BattleEvents.ClientOnProjectileSpawned, OnProjectileSpawned);
        Listen(BattleEvents.ClientOnBeamSpawned, OnBeamSpawned);
        Listen(BattleEvents.ClientOnMonsterControllerInit, OnMonsterInit);
        Listen(BattleEvents.ClientOnMonsterControllerSpawnEnter, OnMonsterSpawn);
        _battleMusic = AudioManager.Instance.PlayLoop("battleThemeA", physicalCamera?.Object);
        // Both barriers must exist before the loads start: LoadRecords calls back at once if a
        // load is invalid, and that already counts.
        _fxLoadAndMonsterInitBarrier = CreateBarrier(1, FirstBarrierTasks, SpawnFirstViews);
        _spawnBarrier = CreateBarrier(2, TeamCount, OnFirstViewsSpawned);
        LoadSkillFX(_ => CountForFirstBarrier());
        LoadBuffFX(_ => CountForFirstBarrier());
    }

    protected override void OnDestroy()
    {
        _battle?.StateChangedEvent -= OnBattleStateChanged;
        SkillFXDataList.Clear();
        BuffFXDataList.Clear();
        // The handles are held until here, so that the records stay loaded as long as the view may
        // use them.
        _skillFxOp?.Release();
        _buffFxOp?.Release();
        // The cameras are static and would otherwise outlive the arena.
        ForgetCameras();
    }

    private static void Trace(string step) => Log.Info("<color=blue>[BattleView -> {0}]</color>", step);

    /// <summary>
    /// Calls back on failure as well as on success: at once with Failed if the load is invalid,
    /// otherwise with its status when it ends. A barrier that counts the callback therefore does
    /// not hang on records that cannot be loaded; their list just stays empty.
    /// </summary>
    private static AssetHandle LoadRecords<T>(string operation, string label, Action<List<T>> store, Action<AssetStatus> callback)
        where T : class
    {
        var load = Assets.LoadAll<T>(label);
        if (load.IsValid)
        {
            load.OnCompleted(Finish);
        }
        else
        {
            Log.Error("{0}: {1}", operation, load.Error?.Message);
            callback(AssetStatus.Failed);
        }
        return load;

        void Finish(AssetHandle<IReadOnlyList<T>> ended)
        {
            // Stores a copy, so that clearing the list in OnDestroy leaves the load's own result
            // alone.
            if (ended.Result is { } records)
                store([.. records]);
            else
                Log.Error("{0}", ended.Error?.Message);
            callback(ended.Status);
        }
    }

    private SingleThreadBarrier CreateBarrier(int number, int tasks, Action completed)
    {
        var barrier = new SingleThreadBarrier(tasks, Complete);
        barrier.NotificationReceived += TraceRemaining;
        Trace($"Barrier {number} waiting for {tasks} tasks");
        return barrier;

        void TraceRemaining(int remaining)
        {
            if (remaining > 0)
                Trace($"Barrier {number} -> {remaining} tasks remaining");
        }

        void Complete(bool allSucceeded)
        {
            Trace($"Barrier {number} completed");
            // The last task may end after the arena is gone, when there is nothing left to build
            // on.
            if (!IsDestroyed)
                completed();
        }
    }

    /// <summary>
    /// A failed load is reported as done too, and Complete goes on whatever the outcome.
    /// </summary>
    private void CountForFirstBarrier() => _fxLoadAndMonsterInitBarrier.NotifyTaskCompletion(true);

    private void OnBattleSpawned()
    {
        Trace(nameof(OnBattleSpawned));
        _battle = Scenes.Find<Battle>();
        _battle?.StateChangedEvent += OnBattleStateChanged;
        CountForFirstBarrier();
    }

    private void OnAllMonstersReady()
    {
        Trace(nameof(OnAllMonstersReady));
        CountForFirstBarrier();
        ActivateLocalCamera();
    }

    private void OnMonsterInit(MonsterController monster)
    {
        Trace(nameof(OnMonsterInit));
        // The server may initialize the local player's monster twice.
        if (_initializedMonsters.Add(monster))
            CountForFirstBarrier();
    }

    private void SpawnFirstViews()
    {
        if (_battle == null)
            return;
        // While the battle has no state, or is not yet past WAITING_PLAYERS, the views are built
        // hidden and show themselves when the monster spawns. A client that joins later sees them
        // at once.
        var startHidden = _battle.CurrentState is null or <= Battle.States.WAITING_PLAYERS;
        // Take limits the builds to the two that the second barrier counts. The callback runs even
        // if a build fails, so a failure does not hold the barrier up.
        foreach (var monster in _battle.Monsters.Take(TeamCount))
            SpawnVisualsForMonsterAsync(monster, startHidden, () => _spawnBarrier.NotifyTaskCompletion(true)).Forget();
        PreloadOwnTeam().Forget();
    }

    private void OnFirstViewsSpawned()
    {
        foreach (var monster in _battle?.Monsters ?? [])
            GetFXController(monster).ShowPresentBuffs();
        OnMonsterViewsSpawned?.Invoke();
        // A state entered before OnBattleSpawned subscribed raised no event here, so the current
        // one is handled now.
        OnBattleStateChanged(_battle?.CurrentState);
        ActiveCamera?.Cut();
    }

    private void OnBattleStateChanged(Battle.States? newState)
    {
        var timeInState = _battle?.TimeInCurrentState ?? 0;
        Log.Info("OnBattleStateChanged: {0} => {1}", newState, timeInState);
        if (newState == Battle.States.PREBATTLE)
            PlayIntroFrom(timeInState);
        // A null state compares as false. Past WAITING_PLAYERS the intro jumps to its end, so a
        // client that joins late does not see it run.
        if (newState > Battle.States.WAITING_PLAYERS)
            intro?.Time = intro.Duration;
        if (newState == Battle.States.AFTERMATCH)
            OnBattleFinished();
    }

    private void PlayIntroFrom(float seconds)
    {
        intro?.Play();
        // Joining 2.5 seconds into PREBATTLE starts the intro at 2.5; a time that is NaN or
        // infinite starts it at 0.
        intro?.Time = float.IsFinite(seconds) ? seconds : 0;
    }

    private void OnBattleFinished()
    {
        if (_battleMusic != null)
            AudioManager.Instance.FadeOutAudioSource(_battleMusic, MusicFadeTime);
        // _battle cannot be null here, since AFTERMATCH is only ever reported by the battle
        // itself.
        var result = _battle!.CurrentBattleResult;
        // The result's number is compared with the local team's number, so a draw is ruled out
        // first, whatever its own number.
        AnalyticsEvents.BattleFinished.Raise(result != Battle.BattleResult.Draw && (int)result == Player.LocalPlayerTeam);
    }

    private void OnProjectileSpawned(Projectile projectile) => ShowProjectile(projectile).Forget();

    /// <summary>A beam gets no view: its skill's effects draw it with a <see cref="BeamBody"/>.</summary>
    private void OnBeamSpawned(Beam beam) { }

    private async Task ShowProjectile(Projectile projectile)
    {
        // A projectile can appear before the records are loaded. The wait also ends with the
        // arena, or it could go on for good.
        if (!_fxLoadAndMonsterInitBarrier.Done)
            await Wait.Until(() => _fxLoadAndMonsterInitBarrier.Done || IsDestroyed);
        if (IsDestroyed)
            return;
        // If the server runs in this process, its own object of the projectile is the one that flies.
        if (!NetUtils.IsDedicatedClient && projectile is { isAlive: true, Entity.isDestroyed: false })
            projectile = _battle?.Projectiles.Find(other => other.boundEntityId == projectile.boundEntityId) ?? projectile;
        await Object.Add<ProjectileView>().Initialize(projectile, this);
    }
}
