/*
 * Starts paused, points at the first bench card once the narrator has finished, and reports done
 * when the player's monster change event arrives.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Teaches the change of monster. The battle is frozen already, and the bench is open.</summary>
public sealed class Tutorial7_DragAndDropMonster : TutorialLesson
{
    private UIObject? _firstTeamMonsterIcon;

    protected override string Explanation => "Tutorial7_DragAndDrop";

    public void OnMonsterChangeClient(Player player, int monsterIndex)
    {
        ReportDone();
        // The next lesson, the dodge, switches the input on again.
        player.m_ForcedInputEnabled = false;
    }

    protected override void OnAllMonstersReady()
    {
        var player = mPlayer!;
        player.OnMonsterChangeClientEvent += OnMonsterChangeClient;
        // The local variable makes sure that the handler is removed from the same player it was
        // added to.
        AddCleanUp(() => player.OnMonsterChangeClientEvent -= OnMonsterChangeClient);
        _firstTeamMonsterIcon = FindInHud("Tabs/TeamList/List_Content/TeamElement_InBattle", "first monster of the bench");
        // Does not wait for an idle monster, and marks the first pause as done so that
        // OnStateUpdate does not pause again.
        PauseFirstTime();
    }

    protected override void OnExplained()
    {
        if (_firstTeamMonsterIcon == null)
            return;
        HideGreyScreen();
        tutorialUtils.PlayAnimationOnElement(_firstTeamMonsterIcon);
        tutorialUtils.HighLightElement(_firstTeamMonsterIcon);
        tutorialUtils.ShowDragOver(_firstTeamMonsterIcon);
    }

    protected override void OnStateExit()
    {
        if (_firstTeamMonsterIcon != null)
            StopPointingAt(_firstTeamMonsterIcon);
        tutorialUtils.HideHandDrag();
        // Ends the freeze that the lesson before left in place.
        Resume();
    }
}
