/*
 * Holds one named whole number about a player, such as wins or fame.
 */
namespace MonsterFive;

public class StatisticsData
{
    public int Value;
    public uint? Version;
    public string Name;
}
