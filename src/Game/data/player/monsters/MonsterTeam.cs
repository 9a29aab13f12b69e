/*
 * Groups a name with an array of team entries, both null until assigned.
 */
namespace MonsterFive;

public class MonsterTeam
{
    public string name;
    public MonsterTeamEntry[] monsters;
}
