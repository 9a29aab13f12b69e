using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A popup with the details of the selected team, as it is stored at the moment when it opens.</summary>
public sealed class UITeamViewer : UIWindowBase
{
    private readonly UIMonsterDetailsPanel[] _panels = new UIMonsterDetailsPanel[MonsterTeamData.MAX_MONSTERS_PER_TEAM];

    public static UIObject Build(out UITeamViewer viewer)
    {
        var panels = (viewer = new UITeamViewer())._panels;
        var row = new UIObject("Members", Place.At(28, 112, 1744, 816))
        {
            Components = [new HorizontalLayout { Spacing = 16, Alignment = Alignment.Middle }],
            Children = [.. Enumerable.Range(0, panels.Length).Select(i => UIMonsterDetailsPanel.Build(out panels[i]))],
        };
        return Widgets.Popup(viewer, "UITeamViewer_title", 1812, 976, [row]);
    }

    protected override void OnOpened()
    {
        if (UIMonsterTeamPanel.GetEntries(GameManager.Instance.UserData.SelectedTeamIndex) is not { } entries)
            return;
        for (var i = 0; i < _panels.Length; i++)
        {
            _panels[i].Object.Active = i < entries.Count;
            if (i < entries.Count)
                _panels[i].SetData(UIMonsterTeamPanel.FindMember(entries[i]));
        }
    }
}
