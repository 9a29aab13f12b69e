/*
 * Shows one card for each stored member of the selected team. Build creates a card for every
 * possible member, and OnOpened fills as many as the team has, hides the others and fits the sheet
 * to them. It reads the stored team, so the page must save its edits before it opens the popup.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A popup with the details of the selected team, as it is stored at the moment when it opens.</summary>
public sealed class UITeamViewer : UIWindowBase
{
    private const float Height = 976;

    /// <summary>The part of the sheet's width that its padding and border take.</summary>
    private const float Padding = 68;
    private const float Gap = 16;

    private readonly UIMonsterDetailsPanel[] _panels = new UIMonsterDetailsPanel[MonsterTeamData.MAX_MONSTERS_PER_TEAM];
    private UIObject _sheet;

    public static UIObject Build(out UITeamViewer viewer)
    {
        // The lambda below needs this local, since it cannot capture the out parameter.
        var panels = (viewer = new UITeamViewer())._panels;
        var row = new UIObject("Members", Place.Inset(28, 112, 28, 36))
        {
            Components = [new HorizontalLayout { Spacing = Gap, Alignment = Alignment.Middle }],
            Children = [.. Enumerable.Range(0, panels.Length).Select(i => UIMonsterDetailsPanel.Build(out panels[i]))],
        };
        // The width stays 0 until OnOpened knows the number of members.
        viewer._sheet = Widgets.Panel(Place.Centre(0, Height), Widgets.Title("UITeamViewer_title"), row, Widgets.CloseButton(viewer));
        return Widgets.Popup(viewer, viewer._sheet);
    }

    protected override void OnOpened()
    {
        if (UIMonsterTeamPanel.GetMembers(GameManager.Instance.UserData.SelectedTeamIndex) is not { } entries)
            return;
        for (var i = 0; i < _panels.Length; i++)
        {
            _panels[i].Object.Active = i < entries.Count;
            if (i < entries.Count)
                _panels[i].SetData(UIMonsterTeamPanel.FindMember(entries[i]));
        }
        // Three members need 3 * (336 + 16) - 16 + 68 = 1108; the last card has no gap after it.
        _sheet.SizeDelta = new(entries.Count * (UIMonsterDetailsPanel.Width + Gap) - Gap + Padding, Height);
    }
}
