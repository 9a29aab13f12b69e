/*
 * Describes one offer of the daily rotation and whether it has been bought.
 */
namespace MonsterFive;

public class DailyRotationItem
{
    public string ItemID;
    public bool Bought;
    public string? MonsterInstanceId;
}
