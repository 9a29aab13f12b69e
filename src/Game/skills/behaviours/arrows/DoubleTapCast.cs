using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A cast that a second tap ends early: critically within a window, and with a miss when it comes too soon.</summary>
public class DoubleTapCast : SkillControllerBase
{
    /// <summary>Seconds. A tap that reports more was meant for a cast that has ended since.</summary>
    private const float MaxFirstTapTimer = 0.001f;

    /// <summary>The second tap of this cast has been taken.</summary>
    private bool _isCasting;

    /// <summary>The local player has tapped twice.</summary>
    private bool _waitForArrowToBeFired;

    /// <summary>Known on the server only, like <see cref="willMiss"/>.</summary>
    public bool willBeCritical { get; private set; }

    public bool willMiss { get; private set; }

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        monster.OnServerStateChangedReceivedEvent += OnServerStateChanged;
    }

    public override void OnDestroy() => mMonster.OnServerStateChangedReceivedEvent -= OnServerStateChanged;

    public override SkillAvailability CanBeUsed()
    {
        if (_waitForArrowToBeFired)
            return SkillAvailability.MONSTER_NOT_IDLE;
        if (!mMonster.BuffsAllowSkill(m_skillIndex))
            return SkillAvailability.PREVENTED_BY_BUFF;
        if (CurrentState == States.INACTIVE)
            return SkillAvailability.PLAYER_INPUT_DISABLED;
        // A death ends the cast without telling the skill.
        if (CurrentState == States.CASTING)
            return mMonster.CurrentStateTag == StateTags.CAST ? SkillAvailability.AVAILABLE : SkillAvailability.MONSTER_NOT_IDLE;
        if (IsTurbo && !SkillCanBeUsed_Standard.IsTurboReady(mMonster))
            return SkillAvailability.IS_TURBO_NOT_READY;
        if (mMonster.CurMP < ModifiableMpCost)
            return SkillAvailability.NOT_ENOUGH_MP;
        return mMonster.CurrentStateTag == StateTags.IDLE ? SkillAvailability.AVAILABLE : SkillAvailability.MONSTER_NOT_IDLE;
    }

    public override void ClientUse(float param) => _waitForArrowToBeFired |= CurrentState == States.CASTING;

    public override void CastUse(float param) => Use(param);

    /// <param name="param">Seconds that were left of the cast at the tap.</param>
    public override bool Use(float param)
    {
        var isAccepted = CurrentState switch
        {
            States.READY => TryFirstTap(param),
            States.CASTING => TrySecondTap(param),
            _ => true,
        };
        if (isAccepted)
            GoTo_CASTING();
        return isAccepted;
    }

    public override void ReceiveMessage(PacketReader message)
    {
        if (!NetUtils.IsDedicatedClient)
            return;
        mMonster.SetCastTimer(message.Read<DoubleTapMessage>().clientCastTimer);
    }

    private bool TryFirstTap(float castTimer)
    {
        if (castTimer > MaxFirstTapTimer)
            return false;
        ForgetSecondTap();
        return true;
    }

    private bool TrySecondTap(float castTimer)
    {
        if (_isCasting)
            return false;
        _isCasting = true;
        var shootingTime = ModifiableCastTime - castTimer;
        var centre = GetMoment("middlePoint");
        var halfWindow = GetMoment("threshold") / 2;
        var earliest = GetMoment("cooldownPoint");
        willBeCritical = shootingTime >= centre - halfWindow && shootingTime <= centre + halfWindow;
        willMiss = !willBeCritical && shootingTime < earliest;
        ForceImmediateCast = true;
        return true;
    }

    /// <summary>Seconds, for a value that is a share of the cast time.</summary>
    private float GetMoment(string key) => ModifiableCastTime * SkillDef!.GetScaledCustomDataFloat(key, null);

    private void ForgetSecondTap()
    {
        _isCasting = false;
        willBeCritical = false;
        willMiss = false;
        ForceImmediateCast = false;
    }

    private void OnServerStateChanged(StateTags newState, MonsterController caster)
    {
        if (newState != StateTags.IDLE)
            return;
        _waitForArrowToBeFired = false;
        // A skill that runs this one in its own slot makes no first tap here.
        ForgetSecondTap();
    }

    /// <summary>The server's answer to a second tap.</summary>
    public sealed class DoubleTapMessage : SkillMessageBase
    {
        /// <summary>Seconds left of the cast.</summary>
        public float clientCastTimer;

        public override void ExchangeFields(IPacketArchive archive)
        {
            base.ExchangeFields(archive);
            archive.Float(ref clientCastTimer);
        }
    }
}
