using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Base of the lessons in which the player taps one skill. The lesson replaces the handlers of its button, so that the skill can be
/// used although the battle is frozen.
/// </summary>
public abstract class TutorialSkillLesson(int slot) : TutorialLesson
{
    /// <summary>The button's own handlers, while they are replaced.</summary>
    private List<EventTriggerEntry>? _ownEntries;

    /// <summary>The slot of the taught skill.</summary>
    protected int Slot { get; set; } = slot;

    private UIObject SkillButton => battleSceneLinker.skillButtons[Slot].Object;

    private EventTrigger Trigger => SkillButton.Get<EventTrigger>()!;

    /// <summary>Handles the button's click while its own handlers are replaced.</summary>
    protected abstract Action ClickHandler { get; }

    /// <summary>Ends the lesson.</summary>
    protected void UseSkill()
    {
        mPlayer!.DoSkill(Slot, targetIndex: 0, allowWhenFrozen: true);
        Report(GoalFlag);
    }

    // Blocked before the pause: a tap in its very frame would end the server's hold with the lesson still to come.
    protected override void OnAllMonstersReady() => SetSkillsBlocked(true);

    protected override void OnExplained()
    {
        SetSkillsBlocked(false);
        HideGreyScreen();
        tutorialUtils.HighLightElement(SkillButton);
        tutorialUtils.ShowPointerOver(SkillButton);
        _ownEntries = Trigger.Entries;
        Trigger.Entries = [];
        Trigger.Add(PointerEventKind.Click, _ => ClickHandler());
        mPlayer!.m_ForcedInputEnabled = true;
    }

    protected override void OnStateExit()
    {
        if (_ownEntries != null)
        {
            Trigger.Entries = _ownEntries;
            StopPointingAt(SkillButton);
        }
        Resume();
    }
}
