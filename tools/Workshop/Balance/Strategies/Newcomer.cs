using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Has understood nothing yet: sees some skills light up, and a moment later clicks any of them.</summary>
internal sealed class Newcomer(Fighter fighter, Random random) : Strategy(fighter)
{
    private int? _slot;
    private float _untilClick;

    protected override bool WaitsForEnemy => false;

    protected override bool TryAct()
    {
        if (_slot is not { } slot)
        {
            ChooseSlot();
            return false;
        }
        _untilClick -= Room.StepTime;
        if (_untilClick > 0)
            return false;
        _slot = null;
        return TryUse(slot);
    }

    private void ChooseSlot()
    {
        var lit = Enumerable.Range(0, MonsterData.SkillSlots).Where(CanUse).ToArray();
        if (lit.Length == 0)
            return;
        _slot = lit[random.Next(lit.Length)];
        _untilClick = ReactionTime;
    }
}
