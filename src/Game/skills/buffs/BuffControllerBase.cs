using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// One buff or debuff on a fighting monster. Behaviours override the hooks; this base only lasts. The server adds, renews and
/// ends buffs; clients count the time down for display.
/// </summary>
public partial class BuffControllerBase : IBattleEffector
{
    /// <summary>The bearer.</summary>
    public MonsterController mMonster = null!;

    /// <summary>Who gave it; may be the bearer.</summary>
    public MonsterController mOwnerMonster = null!;
    public FX_CustomData? m_fX_CustomData;

    /// <summary>Levels that scale this buff in place of the bearer's, while there are any.</summary>
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> mockupAttributeLevels = [];

    private BattleView? _battleView;
    private float _timeSinceStep;
    private bool _hasStepped;
    private bool _steppedInLastUpdate;

    public BuffDef Def { get; set; } = null!;

    /// <summary>Known to the behaviour alone.</summary>
    public int CreationParam { get; set; }

    /// <summary>Seconds.</summary>
    public float LifeTimeRemaining { get; protected internal set; }

    public float TotalLifetime { get; protected set; }

    public int BuffLevel { get; set; }

    /// <summary>It has been stopped, and waits for the server to remove it.</summary>
    public bool ShouldBeDestroyed { get; private set; }

    /// <summary>On the server: it was stopped because its time was up.</summary>
    public bool HasExpired { get; private set; }

    /// <summary>The server has renewed it; the monster's next update carries that out.</summary>
    public bool ShouldBeRestarted { get; private set; }

    public MonsterController Monster => mMonster;

    public virtual MonsterController? OwnerMonster => mOwnerMonster;

    public virtual IScaledDef? BattleEffectorData => Def;

    public virtual uint OwnerNetId => mOwnerMonster?.NetId ?? 0;

    /// <summary>Unique in the battle, and the same on the server and all clients.</summary>
    public virtual int EffectorId { get; private set; }

    public virtual FX_CustomData? FX_CustomData => m_fX_CustomData;

    public virtual int HashedOwnerMonsterUID { get; private set; }

    /// <summary>It has no end of its own.</summary>
    protected bool IsPermanent { get; private set; }

    /// <summary>Null without a window, as on the server.</summary>
    protected BattleView? battleView => NetUtils.IsDedicatedServer ? null : _battleView ??= Scenes.Find<BattleView>();

    protected FXController? fXController => battleView?.GetFXController(mMonster);

    /// <summary>The buff of this name in the game's data; null when there is none.</summary>
    public static BuffDef? FindDef(string? name) =>
        string.IsNullOrEmpty(name) ? null : GameDataManager.Instance.BuffDefs.GetValueOrDefault(BuffDef.GenerateIdFromName(name));

    /// <summary>A new buff, for its full time and with an id of its own.</summary>
    public void Initialize(MonsterController monster, MonsterController owner, BuffDef def, int creationParam)
    {
        mMonster = monster;
        mOwnerMonster = owner;
        Def = def;
        CreationParam = creationParam;
        mockupAttributeLevels = [];
        EffectorId = Random.Shared.Next();
        HashedOwnerMonsterUID = owner.Data.HashedMonsterUID;
        IsPermanent |= def.lifeTimeInSecs == 0;
        SetLifetime(def.lifeTimeInSecs);
        BuffLevel = 0;
    }

    /// <summary>A buff as the server describes it.</summary>
    public void Initialize(
        MonsterController monster, MonsterController owner, BuffDef data,
        int effectorId, float lifeTimeRemaining, int buffLevel, int creationParam)
    {
        Initialize(monster, owner, data, creationParam);
        LifeTimeRemaining = lifeTimeRemaining;
        EffectorId = effectorId;
        BuffLevel = buffLevel;
    }

    public void SetLifetime(float lifeTimeInSecs) => LifeTimeRemaining = TotalLifetime = lifeTimeInSecs;

    public void Restart() => ShouldBeRestarted = true;

    /// <summary>Gives it its full time again, also when it was stopped.</summary>
    public void DoRestart()
    {
        ShouldBeDestroyed = HasExpired = false;
        OnRefresh();
        ShouldBeRestarted = false;
        LifeTimeRemaining = TotalLifetime;
    }

    /// <summary>For a joining client: gains level after level, with the bonuses of each, up to the server's.</summary>
    public virtual void RestoreLevel(int level)
    {
        for (var missing = level - BuffLevel; missing > 0; missing--)
            OnRefresh();
        BuffLevel = level;
    }

    /// <summary>Ends its effect. It stays on the monster until the server removes it.</summary>
    public void Stop()
    {
        if (ShouldBeDestroyed)
            return;
        OnDestroy();
        ShouldBeDestroyed = true;
    }

    /// <inheritdoc cref="Stop"/>
    public void Destroy() => Stop();

    public void NotifyMonsterChange() => OnMonsterIsChanging();

    /// <summary>On the server: sends a message to this buff on every client. Its head is filled in here.</summary>
    public void SendToClients(BuffMessageBase message)
    {
        message.ownerMonsterControllerNetId = mMonster.NetId;
        message.buffId = EffectorId;
        NetServer.Send(mMonster.Observers, BuffMessageCode.BuffData, message, static (writer, content) => content.Serialize(writer));
    }

    /// <summary>Every frame on clients, at the bearer's speed. A buff whose time is up stands still.</summary>
    public void ClientUpdate(float deltaTime)
    {
        if (Age(deltaTime))
            OnClientUpdate(deltaTime);
    }

    public void ClientPostUpdate(float deltaTime) => OnClientPostUpdate(deltaTime);

    /// <summary>In place of <see cref="ClientUpdate"/> on the server: the buff also steps, and stops when its time is up.</summary>
    public void Update(float deltaTime)
    {
        _steppedInLastUpdate = false;
        if (ShouldBeDestroyed)
            return;
        if (!Age(deltaTime))
        {
            Expire();
            return;
        }
        if (Def.timeStepInSecs == 0)
            return;
        if (!_hasStepped && !Def.delayFirstStep)
            Step();
        _timeSinceStep += deltaTime;
        if (_timeSinceStep < Def.timeStepInSecs)
            return;
        _timeSinceStep -= Def.timeStepInSecs;
        Step();
    }

    public bool SteppedInLastUpdate() => _steppedInLastUpdate;

    /// <summary>False when its time was up before.</summary>
    private bool Age(float deltaTime)
    {
        if (IsPermanent)
            return true;
        if (LifeTimeRemaining <= 0 && ShouldExpire())
            return false;
        LifeTimeRemaining -= deltaTime;
        return true;
    }

    private void Step()
    {
        _hasStepped = _steppedInLastUpdate = true;
        OnSequentialEffect();
    }

    private void Expire()
    {
        if (!string.IsNullOrEmpty(Def.buffProducedName) && FindDef(Def.buffProducedName) == null)
            Log.Warning("BuffControllerBase Expired - buffDef for {0} was null", Def.buffProducedName);
        HasExpired = true;
        OnExpired();
        Stop();
    }
}
