/*
 * Pairs a team size with a points limit, as plain data.
 */
namespace MonsterFive;

public class TeamSizePenaltyPointsLimit
{
    public int teamSize;
    public int pointsLimit;
}
