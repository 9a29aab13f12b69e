using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// One skill of a fighting monster. Behaviours override the hooks; this base is a skill without any of its own, and the
/// content of an empty slot.
/// </summary>
public partial class SkillControllerBase : IBattleEffector
{
    public enum States
    {
        READY,

        /// <summary>A turbo skill whose style is not fulfilled.</summary>
        INACTIVE,
        CASTING,
        ATTACK,
    }

    private const int AuxiliaryIdOffset = 100;

    /// <summary>Levels that scale this skill in place of its monster's, while there are any.</summary>
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> mockupAttributeLevels = [];

    /// <summary>Steps of another race, to use in place of the monster's own.</summary>
    public MonsterMovementParams? mockupMonsterMovementParams;
    public MonsterController mMonster = null!;
    public FX_CustomData? m_fX_CustomData;
    public ISkillCanBeUsed skillCanBeUsedMethod = SkillCanBeUsed_Standard.Instance;
    public IDisplayableIconGetter displayableCastIconGetter = DisplayableIconGetter_Standard.Instance;
    public IDisplayableIconGetter displayableButtonIconGetter = DisplayableIconGetter_Standard.Instance;
    public IDisplayableNameGetter displayableNameGetter = DisplayableNameGetter_Standard.Instance;

    /// <summary>A monster that the behaviour follows.</summary>
    public MonsterController? curTarget;

    /// <summary>The cast ends now, whatever is left of it. Only the server reads it.</summary>
    public bool ForceImmediateCast;

    /// <summary>No bonus brings the cast time below one second.</summary>
    protected bool clampCastTime = true;
    protected ModifiableFloatStat? m_modifiableCastTime;
    protected ModifiableIntStat m_modifiableMpCost = new(0);

    private BattleView? _battleView;

    public event Action? OnInitializedEvent;

    /// <summary>The slot and the skill's new state. Not every change is announced.</summary>
    public event Action<int, States>? StateChangedEvent;

    /// <summary>Null in a slot without a skill.</summary>
    public SkillDef? SkillDef { get; private set; }

    /// <summary>The slot, 0 to 3, also of an auxiliary controller.</summary>
    public int m_skillIndex { get; private set; }

    /// <summary>The slot; 100 more for an auxiliary controller.</summary>
    public int ControllerID { get; set; }

    public States CurrentState { get; private set; }

    public bool Enabled { get; set; } = true;

    /// <summary>Rises whenever cost and cast time start afresh, without the bonuses they had.</summary>
    public int StatsVersion { get; private set; }

    public virtual MonsterController? OwnerMonster => mMonster;

    public virtual IScaledDef? BattleEffectorData => SkillDef;

    public virtual uint OwnerNetId => mMonster?.NetId ?? 0;

    public virtual int EffectorId => ControllerID;

    public virtual FX_CustomData? FX_CustomData => m_fX_CustomData;

    public virtual int HashedOwnerMonsterUID { get; private set; }

    /// <summary>Never assigned: records and damage events name the owner by <see cref="HashedOwnerMonsterUID"/>.</summary>
    public int OwnerMonsterUID { get; }

    public virtual bool IsTurbo { get; private set; }

    /// <summary>A turbo that its monster has used in this battle.</summary>
    public bool IsSpent => IsTurbo && SkillDef is { infiniteTurbo: false } && mMonster.Data.statistics.turboUsed;

    /// <summary>Seconds, with all bonuses. Setting it changes the value that the bonuses start from.</summary>
    public virtual float ModifiableCastTime
    {
        get
        {
            var total = m_modifiableCastTime?.GetTotalValue() ?? 0;
            return clampCastTime ? Math.Max(1, total) : total;
        }
        set => (m_modifiableCastTime ??= new(0)).SetBaseValue(value);
    }

    /// <summary>Energy, with all bonuses. Setting it changes the value that the bonuses start from.</summary>
    public virtual int ModifiableMpCost
    {
        get => m_modifiableMpCost.GetTotalValue();
        set => m_modifiableMpCost.SetBaseValue(value);
    }

    public virtual int SkillID => SkillDef!.id;

    /// <summary>Its button shows another skill already, which will take the slot.</summary>
    protected bool HasCustomButtonIcon => displayableButtonIconGetter != DisplayableIconGetter_Standard.Instance;

    /// <summary>Null without a window, as on the server.</summary>
    protected BattleView? battleView => NetUtils.IsDedicatedServer ? null : _battleView ??= Scenes.Find<BattleView>();

    protected IMonsterView? monsterView => battleView?.GetMonsterView(mMonster);

    protected FXController? fXController => battleView?.GetFXController(mMonster);

    public virtual void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        mMonster = monster;
        Enabled = true;
        m_skillIndex = skillIndex;
        SkillDef = skillData;
        curTarget = null;
        clampCastTime = skillData?.clampCastTime ?? true;
        mockupAttributeLevels = [];
        mockupMonsterMovementParams = null;
        IsTurbo = skillData is { isTurbo: true };
        HashedOwnerMonsterUID = monster.Data.HashedMonsterUID;
        ControllerID = isAux ? skillIndex + AuxiliaryIdOffset : skillIndex;
        if (skillData != null)
        {
            m_modifiableCastTime = new(skillData.castTime);
            m_modifiableMpCost = new(skillData.mpCost);
            StatsVersion++;
        }
        skillCanBeUsedMethod = SkillCanBeUsed_Standard.Instance;
        displayableCastIconGetter = displayableButtonIconGetter = DisplayableIconGetter_Standard.Instance;
        displayableNameGetter = DisplayableNameGetter_Standard.Instance;
        if (IsTurbo && !monster.Data.statistics.styleActivated)
            GoTo_INACTIVE();
        else
            GoTo_READY();
        OnInitializedEvent?.Invoke();
    }

    public bool IsReady() => CurrentState == States.READY && Enabled;

    public void ForceSetIsTurbo(bool how) => IsTurbo = how;

    /// <summary>Changes the state without telling anybody.</summary>
    public void ClientSetState(States newState) => CurrentState = newState;

    public virtual void GoTo_READY() => GoTo(States.READY);

    public void GoTo_CASTING() => GoTo(States.CASTING);

    public void GoTo_ATTACK() => GoTo(States.ATTACK);

    public void GoTo_INACTIVE() => GoTo(States.INACTIVE);

    /// <summary>Every frame on clients, every step of the battle on the server, at the monster's speed.</summary>
    public void ClientUpdate(float deltaTime) => OnClientUpdate(deltaTime);

    /// <summary>On the server: sends a message to this skill on every client. Its head is filled in here.</summary>
    public void SendToClients(SkillMessageBase message)
    {
        message.ownerMonsterControllerNetId = OwnerNetId;
        message.skillControllerId = ControllerID;
        NetServer.Send(mMonster.Observers, SkillMessageCode.SkillData, message, static (writer, content) => content.Serialize(writer));
    }

    public void AddRelativeCastTimeBonus(float bonus)
    {
        (m_modifiableCastTime ??= new(0)).AddBonusPercent(bonus);
        mMonster.MonsterSkillStatsModified(m_skillIndex);
    }

    public void AddAbsoluteCastTimeBonus(float bonus)
    {
        (m_modifiableCastTime ??= new(0)).AddBonusAbsolute(bonus);
        mMonster.MonsterSkillStatsModified(m_skillIndex);
    }

    public void AddAbsoluteMpCostBonus(int bonus)
    {
        m_modifiableMpCost.AddBonusAbsolute(bonus);
        mMonster.MonsterSkillStatsModified(m_skillIndex);
    }

    private void GoTo(States newState)
    {
        CurrentState = newState;
        StateChangedEvent?.Invoke(m_skillIndex, newState);
    }
}
