/*
 * Swallows hits on its bearer and counts them. On the server ModifyReceivedDamage adds each hit to
 * DamageAbsorbed, cancels it and sends the amount; ReceiveMessage plays the effects and keeps a
 * client's own sum. The sum decides in OnDestroy whether success or failure is shown. A life leech
 * is stopped at the start and refused afterwards.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Absorbs the damage that its bearer would take, and keeps a life leech off it.</summary>
public sealed class VortexBuff : BuffControllerBase
{
    public const string AbsorbFX = "AbsorbDamage";
    public const string AbsorbAnimationFX = "AbsorbDamage_Anim";
    public const string SuccessFX = "VortexSuccess";
    public const string FailureFX = "VortexFailure";

    /// <summary>The total; on a client, since it has joined.</summary>
    public float DamageAbsorbed { get; private set; }

    public override void OnCreate()
    {
        var opponent = mOwnerMonster.CurrentBattle!.GetEnemies(mOwnerMonster)![0];
        // ProtectsFromSkill only refuses a new leech; one already running sits on the opponent and
        // has to be stopped there.
        opponent.BuffDebuffs.Find(buff => buff.Def.name == nameof(LifeLeechBuff))?.Stop();
    }

    public override void OnDestroy()
    {
        if (mMonster.CurrentStateTag != StateTags.DEAD)
            PlayEffect(DamageAbsorbed != 0 ? SuccessFX : FailureFX);
    }

    /// <summary>Only the server absorbs; clients are told how much.</summary>
    public override void ModifyReceivedDamage(IBattleEffector effectorController, IScaledDef skillData, ref float damage)
    {
        // A stopped buff may still be asked before it is removed, and must absorb nothing more.
        if (!NetUtils.IsServer || ShouldBeDestroyed || damage <= 0 || PiercesShields(skillData))
            return;
        // An execution's damage is far more than its victim could lose.
        var absorbed = Math.Min(damage, mMonster.CurHP);
        // With 120 hit points left, a hit of 500 adds 120, yet the whole hit is cancelled.
        DamageAbsorbed += absorbed;
        SendToClients(new VortexBuffNetMessage { damageAbsorbed = absorbed });
        damage = 0;
    }

    public override bool ProtectsFromSkill(SkillDef skillDef, MonsterController attacker) => skillDef.name == "LifeLeech";

    public override bool AllowZeroDamageEvent(IBattleEffector effectorController, IScaledDef battleEffectorData) => false;

    public override void ReceiveMessage(PacketReader msg)
    {
        var message = msg.Read<VortexBuffNetMessage>();
        if (message.damageAbsorbed > 0)
        {
            PlayEffect(AbsorbFX);
            PlayEffect(AbsorbAnimationFX);
        }
        // The message carries one hit, not the total, so it is added. The server has already
        // counted it in ModifyReceivedDamage and would otherwise count it twice.
        if (NetUtils.IsDedicatedClient)
            DamageAbsorbed += message.damageAbsorbed;
    }

    private void PlayEffect(string name) => fXController?.Buff_PlayCustomFX(name, EffectorId, null);

    public sealed class VortexBuffNetMessage : BuffMessageBase
    {
        public float damageAbsorbed;

        public override void ExchangeFields(IPacketArchive archive)
        {
            base.ExchangeFields(archive);
            archive.Float(ref damageAbsorbed);
        }
    }
}
