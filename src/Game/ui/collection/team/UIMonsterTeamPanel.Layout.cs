/*
 * Builds the team buttons, the empty frames and the slots of the team page. The numbers of buttons
 * and slots come from the panel's arrays, which the builders fill as the children are created.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterTeamPanel
{
    public static UIObject Build(Action<int> switchTeam, out UIMonsterTeamPanel panel)
    {
        // A local copy, because the lambdas cannot capture an out parameter. In the children, the
        // frames come before the slots so that the monsters are drawn over them.
        var self = panel = new UIMonsterTeamPanel();
        var teams = Enumerable.Range(0, panel._teamTabButtons.Length);
        var slots = Enumerable.Range(0, panel._slots.Length);
        return new("TeamPanel", Place.Fill)
        {
            Components = [panel],
            Children =
            [
                .. teams.Select(team => self.BuildTeamButton(team, switchTeam)),
                .. slots.Select(BuildEmptySlot),
                new UIObject("Slots", Place.Fill) { Children = [.. slots.Select(self.BuildSlot)] },
            ],
        };
    }

    /// <summary>
    /// A step of 347 leaves 23 between slots. Slot 4 starts at 184 + 1388 = 1572 and ends at 1896.
    /// </summary>
    private static Place GetSlotPlace(int slot) => Place.At(184 + 347 * slot, 128, 324, 424);

    /// <summary>Shows where a slot is empty or its monster is lifted. A little smaller, so that a cell covers its edge too.</summary>
    private static UIObject BuildEmptySlot(int slot) =>
        new("EmptySlot", GetSlotPlace(slot)) { Children = [MonsterCellFace.BuildSlot(Place.Inset(3, 3, 3, 3))] };

    private UIObject BuildTeamButton(int team, Action<int> switchTeam)
    {
        var place = Place.At(292 + 100 * team, 20, 88, 84);
        // Labels count from 1, but switchTeam gets the index from 0: the button "3" selects team
        // 2.
        return Widgets.Choice(Caption.Plain($"{team + 1}"), place, out _teamTabButtons[team], 44, () => switchTeam(team))
            .Named($"Team{team + 1}");
    }

    private UIObject BuildSlot(int slot) =>
        UIMonsterElementPanel.BuildSlot(GetSlotPlace(slot), out _slots[slot]).Named($"Member{slot + 1}");
}
