using MonsterFive.LocalServers;

namespace MonsterFive.Workshop;

/// <summary>Notes what no battle may do to a player: keep them from acting for long, or take a healthy monster with one blow.</summary>
internal sealed class FighterWatch(Fighter fighter)
{
    private const int Span = (int)(10 / Room.StepTime);

    /// <summary>Whether the player was blocked, for each of the last steps.</summary>
    private readonly Queue<bool> _steps = new(Enumerable.Repeat(false, Span));

    private int _blockedSteps;
    private MonsterDataInBattle? _monster;
    private int _health;

    /// <summary>The most seconds out of 10 in which the enemy has kept every skill from being used.</summary>
    public float LongestBlock { get; private set; }

    /// <summary>The most that one blow has taken, in percent of full health.</summary>
    public float HardestBlow { get; private set; }

    /// <summary>Call it after every step of the battle.</summary>
    public void Step()
    {
        var isBlocked = fighter.IsStanding && IsBlocked();
        _steps.Enqueue(isBlocked);
        _blockedSteps += (isBlocked ? 1 : 0) - (_steps.Dequeue() ? 1 : 0);
        LongestBlock = Math.Max(LongestBlock, _blockedSteps * Room.StepTime);

        var monster = fighter.Monster;
        if (monster.Data == _monster)
            HardestBlow = Math.Max(HardestBlow, 100f * (_health - monster.CurHP) / monster.maxHP);
        _monster = monster.Data;
        _health = monster.CurHP;
    }

    /// <summary>The turbo does not count, which is rarely ready.</summary>
    private bool IsBlocked()
    {
        var isBlocked = false;
        for (var slot = 0; slot < MonsterData.TurboSlot; slot++)
        {
            if (fighter.Monster.Skills[slot].SkillDef == null)
                continue;
            isBlocked = fighter.Monster.BuffDebuffs.Exists(buff => buff.mOwnerMonster != fighter.Monster && !buff.CanUseSkill(slot, 0));
            if (!isBlocked)
                return false;
        }
        return isBlocked;
    }
}
