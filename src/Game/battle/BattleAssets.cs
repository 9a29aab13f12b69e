using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The objects that a battle server spawns on its clients.</summary>
public static class BattleAssets
{
    public static void Register()
    {
        Assets.RegisterTemplate("Prefabs/Battle", () => new("Battle") { Components = [new Battle()] });
        Assets.RegisterTemplate("Prefabs/Player", () => new("Player") { Components = [new Player()] });
        Assets.RegisterTemplate("Prefabs/Monster", () => new("Monster") { Tag = "Monster", Components = [new MonsterController()] });
    }
}
