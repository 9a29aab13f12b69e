using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.TestKit;

/// <summary>What a player does before, in and after a battle. A gesture in a HUD that has just closed does nothing.</summary>
public sealed class PlayerHand(Driver driver)
{
    /// <summary>Seconds until the result screen stands still and its button may be clicked.</summary>
    private const double ResultEntranceTime = 1.6;

    /// <summary>Seconds between two tries to get past what covers the battle button.</summary>
    private const double RetryInterval = 1;
    private const string Continue = "EndBattleScreen/Continue";

    private static readonly Vector2 Field = new(700, 600);

    /// <summary>Taps the battle button, and first closes what the menu has opened over it.</summary>
    public void StartSearch()
    {
        driver.WaitUntil(CloseWhatCovers, "the battle button");
        driver.Tap(Whereabouts.BattleButton);

        bool CloseWhatCovers()
        {
            driver.Wait(RetryInterval);
            if (Whereabouts.IsBattleButtonInReach)
                return true;
            driver.PressKey(Key.Escape);
            return false;
        }
    }

    public void TapSkill(int slot)
    {
        OpenTab("Skills");
        if (Driver.Find($"PlayerHUD/Skill{slot}") is { } button)
            driver.Tap(Driver.GetMiddle(button));
    }

    /// <summary>Drags a monster from the bench, whose positions are 1 to 4, into the arena.</summary>
    public void SendIn(int position)
    {
        OpenTab("Team");
        if (FindBenchPlace(position) is { } from)
            driver.Drag(from, Field);
    }

    public void Swap(int position, int otherPosition)
    {
        OpenTab("Team");
        if (FindBenchPlace(position) is { } from && FindBenchPlace(otherPosition) is { } to)
            driver.Drag(from, to);
    }

    public void WaitForResult()
    {
        driver.WaitFor(Continue);
        driver.Wait(ResultEntranceTime);
    }

    public void LeaveResult() => driver.Tap(Continue);

    private static Vector2? FindBenchPlace(int position) =>
        Driver.Find("PlayerHUD/List_Content")?.Children[position - 1] is UIObject slot ? Driver.GetMiddle(slot) : null;

    private void OpenTab(string name)
    {
        if (Driver.Find($"PlayerHUD/Buttons/{name}") is { } tab && tab.Get<Button>()!.Interactable)
            driver.Tap(Driver.GetMiddle(tab));
    }
}
