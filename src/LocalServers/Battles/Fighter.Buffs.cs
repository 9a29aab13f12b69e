/*
 * Keeps the list of buffs on the fighter's monster and announces each change to it. Skill hits and
 * expired buffs bring new ones through Receive, while StepBuffs lets them heal or hurt once per
 * battle step and takes out those that are done. EndBuffs empties the list before the next
 * monster's data is set, and when the battle is decided.
 */
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.LocalServers;

/// <summary>How buffs come, work and go.</summary>
internal sealed partial class Fighter
{
    /// <summary>Gives the monster a buff, or renews the one it has.</summary>
    private void Receive(BuffDef def, IBattleEffector cause)
    {
        var giver = cause.OwnerMonster!;
        if (!IsStanding || Monster.BuffDebuffs.Exists(worn => worn.ProtectsFromBuff(def, giver) || worn.ProtectsFromBuffBeingAddedOrRefreshed(def, cause)))
            return;
        if (Monster.BuffDebuffs.Find(worn => worn.Def.ID == def.ID) is { } present)
        {
            present.DoRestart();
            Monster.RpcBuffDebuffRestarted(present);
            return;
        }
        if (BuffDebuffFactory.Create(def.controllerScript) is not { } buff)
            return;
        buff.Initialize(Monster, giver, def, creationParam: 0);
        buff.OnCreate();
        Monster.BuffDebuffs.Add(buff);
        Monster.RpcBuffDebuffAdded(buff);
    }

    private void StepBuffs()
    {
        // A buff's damage may kill the monster, which ends the pass; the buffs left over stay
        // until EndBuffs.
        for (var i = 0; i < Monster.BuffDebuffs.Count && IsStanding; i++)
        {
            var buff = Monster.BuffDebuffs[i];
            if (buff.SteppedInLastUpdate())
            {
                Monster.RpcBuffDebuffStep(buff);
                if (buff is PeriodicBuff { StepAmount: > 0 } periodic)
                    Apply(periodic);
            }
            if (!buff.ShouldBeDestroyed)
                continue;
            End(buff);
            // End has taken this buff out, so the one behind it now has its index: after ending 1
            // of three, the former 2 is at 1.
            i--;
            // Only a buff whose time has run out brings a follower, not one ended sooner. The
            // follower joins the end of the list, so this same pass still reaches it.
            if (buff.LifeTimeRemaining <= 0 && !string.IsNullOrEmpty(buff.Def.buffProducedName)
                && GameDataManager.Instance.BuffDefs.TryGetValue(BuffDef.GenerateIdFromName(buff.Def.buffProducedName), out var next))
                Receive(next, buff);
        }
    }

    private void Apply(PeriodicBuff buff)
    {
        if (buff.Heals)
            Heal(buff.StepAmount, DamageFlags.FromBuff, buff);
        else
            Hurt(buff.CalculateStepDamage(), DamageFlags.FromBuff, buff);
    }

    private void EndBuffs()
    {
        while (Monster.BuffDebuffs is [.., var last])
            End(last);
    }

    private void End(BuffControllerBase buff)
    {
        buff.Stop();
        Monster.BuffDebuffs.Remove(buff);
        Monster.RpcBuffDebuffEnded(buff);
    }
}
