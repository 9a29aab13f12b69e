using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>All that is seen of a battle. An arena has exactly one.</summary>
public class BattleView : Component
{
    private readonly IMonsterView?[] _monsterViews = new IMonsterView?[2];
    private readonly FXController?[] _fxControllers = new FXController?[2];

    /// <summary>The view of the monster's side, whichever monster it shows; null until it is built.</summary>
    public IMonsterView? GetMonsterView(MonsterController monster) => _monsterViews[monster.TeamNumber];

    public FXController? GetFXController(MonsterController monster) => _fxControllers[monster.TeamNumber];
}
