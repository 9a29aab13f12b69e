/*
 * Describes one winner; HallOfFameEntry lists these under their season.
 */
namespace MonsterFive;

public class HallOfFamePlayerData
{
    public string DisplayName;
    public string PlayFabId;
    public int Fame;
}
