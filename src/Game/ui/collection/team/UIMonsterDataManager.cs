using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the team's page.</summary>
public sealed class UIMonsterDataManager : UIComponent
{
    public static UIObject Build(out UIMonsterDataManager item) => Widgets.PageTitle("UIClientOffline_team").With(item = new());

    public void OnAllPlayerDataRetrieved() { }
}
