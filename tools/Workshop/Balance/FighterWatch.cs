using MonsterFive.LocalServers;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.Workshop;

/// <summary>Notes what no battle may do to a player: keep them from acting for long, or take a healthy monster with one blow.</summary>
internal sealed class FighterWatch
{
    private const int Span = (int)(10 / Room.StepTime);

    private readonly Fighter _fighter;

    /// <summary>Whether the player was blocked, for each of the last steps.</summary>
    private readonly Queue<bool> _steps = new(Enumerable.Repeat(false, Span));

    private int _blockedSteps;
    private int _health;

    public FighterWatch(Fighter fighter)
    {
        _fighter = fighter;
        fighter.Monster.EventDamageReceived += NoteBlow;
    }

    /// <summary>The most seconds out of 10 in which the enemy has kept every skill from being used.</summary>
    public float LongestBlock { get; private set; }

    /// <summary>The most that one blow has taken, in percent of full health.</summary>
    public float HardestBlow { get; private set; }

    /// <summary>Call it after every step of the battle.</summary>
    public void Step()
    {
        var isBlocked = _fighter.IsStanding && IsBlocked();
        _steps.Enqueue(isBlocked);
        _blockedSteps += (isBlocked ? 1 : 0) - (_steps.Dequeue() ? 1 : 0);
        LongestBlock = Math.Max(LongestBlock, _blockedSteps * Room.StepTime);
        _health = _fighter.Monster.CurHP;
    }

    /// <summary>Several may land in one step. What a monster pays itself is none.</summary>
    private void NoteBlow(MonsterController.DamageEventData data)
    {
        var monster = _fighter.Monster;
        if (data.HasFlag(DamageFlags.Damage))
            HardestBlow = Math.Max(HardestBlow, 100f * (_health - monster.CurHP) / monster.maxHP);
        _health = monster.CurHP;
    }

    /// <summary>The turbo does not count, which is rarely ready.</summary>
    private bool IsBlocked()
    {
        var isBlocked = false;
        for (var slot = 0; slot < MonsterData.TurboSlot; slot++)
        {
            if (_fighter.Monster.Skills[slot].SkillDef == null)
                continue;
            isBlocked = _fighter.Monster.BuffDebuffs.Exists(buff => buff.mOwnerMonster != _fighter.Monster && !buff.CanUseSkill(slot, 0));
            if (!isBlocked)
                return false;
        }
        return isBlocked;
    }
}
