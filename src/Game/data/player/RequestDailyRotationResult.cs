/*
 * Carries the outcome of a daily rotation request; the items may be null.
 */
namespace MonsterFive;

public class RequestDailyRotationResult
{
    public bool success;
    public string message;
    public List<DailyRotationItem>? items;
}
