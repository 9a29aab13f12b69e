namespace MonsterFive;

public partial class MonsterController
{
    public delegate void OnStateChangedDelegate(StateTags newState, MonsterController monster);

    public delegate void DamageReceivedDelegate(DamageEventData data);

    /// <summary>The skills know of the new state already, the buffs not yet.</summary>
    public event OnStateChangedDelegate? OnStateChangedEvent;

    /// <summary>The server has sent a new state, which the monster is about to enter.</summary>
    public event OnStateChangedDelegate? OnServerStateChangedReceivedEvent;

    /// <summary>The monster has entered a state on the server. The order is the same everywhere, and no refused cast gets here.</summary>
    public event OnStateChangedDelegate? OnStateConfirmedEvent;

    public event Action? OnCastTimerForcedEvent;

    /// <summary>A skill's slot, and the skill whose icon its button shows from now on.</summary>
    public event Action<int, int>? OnIconFakedToSkillEvent;

    /// <summary>A skill's slot, and the icon that its button shows from now on.</summary>
    public event Action<int, int>? OnIconFakedEvent;

    public event Action? OnJumpStartedEvent;

    public event Action? OnJumpEndedEvent;

    public event Action? ContactedWithProjectileEvent;

    /// <summary>The monster has got other data or another skill.</summary>
    public event Action? monsterReloadedEvent;

    /// <summary>The cost or cast time of the skill in this slot has changed.</summary>
    public event Action<int>? monsterSkillStatsModifiedEvent;

    /// <summary>Damage, healing or energy. The buffs know of it already.</summary>
    public event DamageReceivedDelegate? EventDamageReceived;

    public event Action<BuffControllerBase>? BuffReceivedEvent;

    public event Action<BuffControllerBase>? BuffRestartedEvent;

    public event Action<BuffControllerBase>? BuffStepEvent;

    public event Action<BuffControllerBase>? BuffEndedEvent;

    /// <summary>The level or counter that a buff shows has changed.</summary>
    public event Action<BuffControllerBase>? BuffLevelCustomUpdatedEvent;

    /// <summary>The attacker, its skill's id, and whether this monster is affected.</summary>
    public event Action<MonsterController?, int, bool>? SkillReceivedEvent;

    /// <summary>The id of this monster's skill, whether it succeeded, and its targets.</summary>
    public event Action<int, bool, List<MonsterController>>? SkillExecutedEvent;

    public event Action<MonsterController>? MonsterDiedEvent;

    public event Action<MonsterController>? MonsterDeathEndedEvent;

    public void NotifyBuffLevelCustomUpdated(BuffControllerBase buff) => BuffLevelCustomUpdatedEvent?.Invoke(buff);

    public void MonsterSkillStatsModified(int skillIndex) => monsterSkillStatsModifiedEvent?.Invoke(skillIndex);

    public void FakeIconChange(int skillIndex, int iconIndex) => OnIconFakedEvent?.Invoke(skillIndex, iconIndex);

    public void FakeIconChangeToSkill(int skillIndex, int skillIconId) => OnIconFakedToSkillEvent?.Invoke(skillIndex, skillIconId);

    public void TriggerMonsterDeathEndedEvent() => MonsterDeathEndedEvent?.Invoke(this);

    internal void TriggerJumpStarted() => OnJumpStartedEvent?.Invoke();

    internal void TriggerJumpEnded() => OnJumpEndedEvent?.Invoke();
}
