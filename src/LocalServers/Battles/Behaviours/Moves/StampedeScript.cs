/*
 * After the cast and the buff, MoveUntil keeps calling StepAndCheckEnd, which acts on the skill's
 * current phase until it returns true. The skill is concluded at the ram, not at the end of the
 * run, and the waves that follow do their damage through the buff's own script.
 */
using System.Collections;
using System.Numerics;
using static MonsterFive.StampedeSkill.StampedeStates;

namespace MonsterFive.LocalServers;

/// <summary>Follows the phases of the stampede: tramples the target, sends the waves, and ends the run when the last one is over.</summary>
internal sealed class StampedeScript : BuffedUseScript<StampedeSkill>
{
    private StampedeBuffScript? _herd;
    private Shot? _lastWave;
    private bool _hasRammed;

    /// <summary>
    /// A negative dot product means that the target is already behind the monster, so running past
    /// it without a touch counts too.
    /// </summary>
    private bool HasReachedTarget =>
        Monster.Touches(Target.Monster) || Vector3.Dot(Target.Body.Position - Fighter.Body.Position, Skill.Forward) < 0;

    public override IEnumerable Use()
    {
        yield return Fighter.Cast();
        _herd = BeginBuff() as StampedeBuffScript;
        yield return Fighter.MoveUntil(StepAndCheckEnd);
    }

    private bool StepAndCheckEnd()
    {
        switch (Skill.CurStampedeState)
        {
            case RAMING:
                if (!_hasRammed && HasReachedTarget)
                    Ram();
                return false;
            case SHOOTING:
                SendWave();
                return false;
            case WAITING_SHOT:
                // A null _lastWave counts as over, so a run whose buff did not land can still end.
                return !Skill.HasWavesLeft && _lastWave?.IsOver != false;
            default:
                return true;
        }
    }

    private void Ram()
    {
        _hasRammed = true;
        if (Hit(Target))
            Skill.SendToClients(new StampedeSkillMessage());
        Conclude();
    }

    private void SendWave()
    {
        _herd?.Buff.IsHiddenWhileWavesCome = true;
        if (!Skill.HasWavesLeft)
            return;
        Skill.CountWave();
        _lastWave = _herd?.SendWave(Target);
    }
}
