/*
 * Builds the team page: the manager, the team panel, the monster pool, a title and a button for
 * the team's details. The manager is created first, because the team panel and the button take its
 * methods as handlers.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIMonsterDataManager
{
    public static UIObject Build(UITabbedMenu mainTabs, UITeamViewer viewer, out UIMonsterDataManager manager)
    {
        manager = new() { _tabbedMenu = mainTabs, _teamViewer = viewer };
        var team = UIMonsterTeamPanel.Build(manager.OnTeamSwitch, out manager._monsterTeamPanel);
        var pool = UIMonsterPoolPanel.Build(manager._monsterTeamPanel, out manager._monsterPoolPanel);
        // The two panels need each other. The pool takes the team panel when it is built, so the
        // team panel can get the pool only afterwards.
        manager._monsterTeamPanel.mMonsterPoolPanel = manager._monsterPoolPanel;
        return new("TeamBuilder", Place.Fill)
        {
            Components = [manager],
            Children =
            [
                Widgets.PageTitle("UIMonsterTeamPanel_title", Place.At(32, 20, 250, 88)),
                Widgets.Button(
                        "UIMonsterTeamPanel_details",
                        Place.At(812, 20, 250, 84),
                        manager.OnTeamViewerButtonClicked,
                        ButtonStyle.Calm,
                        "search",
                        34)
                    .Named("TeamDetails"),
                team,
                pool,
            ],
        };
    }
}
