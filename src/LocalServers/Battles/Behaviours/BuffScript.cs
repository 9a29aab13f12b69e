using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>
/// The server's side of one buff, for as long as it lasts. This base does nothing, which is all that a buff needs whose class
/// only answers hooks. One that hurts, heals, shoots or gives buffs derives from <see cref="BuffScript{T}"/>.
/// </summary>
internal class BuffScript : BattleScript
{
    public BuffControllerBase Buff { get; set; } = null!;

    /// <summary>Who gave the buff; may be its bearer.</summary>
    public Fighter Owner => Fighter.Room.GetFighter(Buff.mOwnerMonster);

    /// <summary>False lets the monster bear a second one of its kind when the buff is given again.</summary>
    public virtual bool IsRestartable => true;

    /// <summary>Using a skill would waste the buff, so a bot that bears it waits.</summary>
    public virtual bool KeepsBotWaiting => false;

    public override IBattleEffector Effector => Buff;

    /// <summary>A buff that steps at once also steps as its time runs out, which is once more than its row means.</summary>
    protected bool IsSurplusStep => Buff.LifeTimeRemaining < Buff.Def.timeStepInSecs / 2;

    /// <summary>After the buff's own OnCreate and before its record is sent: the place to shoot an orb.</summary>
    public virtual void OnCreate() { }

    /// <summary>The clients know the buff, so messages reach it.</summary>
    public virtual void OnAdded() { }

    /// <summary>A client has joined and got the record. Only that client gets messages now: send it what the record lacks.</summary>
    public virtual void OnClientJoined() { }

    public virtual void OnRestart() { }

    /// <summary>Every battle step, while the bearer stands.</summary>
    public virtual void OnUpdate(float dt) { }

    /// <summary>Each step of the row's time step.</summary>
    public virtual void OnStep() { }

    /// <summary>The bearer has survived damage.</summary>
    public virtual void OnHurt(int damage, IBattleEffector cause) { }

    /// <summary>A skill has had its effect on the bearer, or has failed to.</summary>
    public virtual void OnSkillReceived(SkillScript use, bool isAffected) { }

    /// <summary>The bearer has executed a skill.</summary>
    public virtual void OnSkillExecuted(SkillScript use, bool success) { }

    /// <summary>A whole number of the row, scaled by the levels of who gave the buff.</summary>
    protected int GetOwnerValue(string key) =>
        (int)MathF.Round(Buff.Def.GetScaledCustomDataFloat(key, Buff.mOwnerMonster.ModifiableAttributes));

    /// <summary>Whether a blast of this buff would touch a monster. One that is out of reach is reported to have dodged.</summary>
    protected bool TryReach(Fighter target)
    {
        if (!target.IsStanding)
            return false;
        if (target.Body.CollisionsEnabled && target.Monster.CanCollideWith(null, Buff.Def))
            return true;
        target.Report(DamageFlags.Dodged, 0, Buff);
        return false;
    }

    /// <summary>Deals damage after the modifiers of the giver and of the target.</summary>
    /// <returns>The hit points really lost.</returns>
    protected int Damage(Fighter target, int amount)
    {
        var damage = Buff.CalculateDamageAfterCasterModifiers(Buff.mOwnerMonster, amount);
        return target.Hurt(Buff.CalculateDamageAfterTargetModifiers(target.Monster, damage), Buff);
    }
}

/// <summary>The script of every buff whose controller is a <typeparamref name="T"/>. Deriving from it is all the registration.</summary>
internal abstract class BuffScript<T> : BuffScript where T : BuffControllerBase
{
    public new T Buff => (T)base.Buff;
}
