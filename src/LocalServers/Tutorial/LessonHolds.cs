namespace MonsterFive.LocalServers;

/// <summary>Holds a tutorial battle still while the game explains something. The game freezes only its own copy of the battle.</summary>
internal sealed class LessonHolds(Lesson lesson, Fighter pupil)
{
    /// <summary>Of the professor's attack.</summary>
    private const int AttackSlot = 0;

    /// <summary>Of the dodge that answers it.</summary>
    private const int DodgeSlot = 2;

    private Stage _stage = lesson == Lesson.None ? Stage.Over : Stage.FirstCommand;

    /// <summary>What the lesson waits for.</summary>
    private enum Stage
    {
        FirstCommand,
        ChangedMonster,
        Dodge,
        Over,
    }

    private Fighter Professor => pupil.Enemy;

    /// <summary>Call it before each step of the fight. True while that step must be left out.</summary>
    public bool Update()
    {
        // Nothing but an accepted command takes the monster out of IDLE while the battle is held.
        var isIdle = pupil.Monster.CurrentStateTag == StateTags.IDLE;
        switch (_stage)
        {
            case Stage.FirstCommand when !isIdle:
                _stage = lesson == Lesson.ChangeAndDodge ? Stage.ChangedMonster : Stage.Over;
                break;
            case Stage.ChangedMonster when isIdle:
                BeginAttack();
                _stage = Stage.Dodge;
                break;
            case Stage.Dodge when !isIdle:
                _stage = Stage.Over;
                break;
        }
        Professor.IsBotPaused = _stage != Stage.Over;
        return _stage is Stage.FirstCommand or Stage.Dodge;
    }

    private void BeginAttack()
    {
        // No energy grows during the hold, so both must be able to pay now.
        CoverCost(pupil, DodgeSlot);
        CoverCost(Professor, AttackSlot);
        Professor.UseSkill(AttackSlot, pupil.Player.TeamNumber);
    }

    private static void CoverCost(Fighter fighter, int slot) =>
        fighter.AddEnergy(Math.Max(0, MathF.Ceiling(fighter.Monster.Skills[slot].ModifiableMpCost - fighter.Monster.CurMP)));
}
