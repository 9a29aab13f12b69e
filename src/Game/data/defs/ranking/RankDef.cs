namespace MonsterFive;

/// <summary>An arena and the fame it takes to get there.</summary>
public class RankDef : IGameDef
{
    public int arena;
    public int minRankPoints;
    public string localizedNameKey;

    public int ID => arena;
}
