/*
 * Describes an egg by plain fields; the list of monster ids is null until assigned.
 */
namespace MonsterFive;

public class MonsterEggData
{
    public string Name;
    public string ItemId;
    public string SpriteName;
    public List<string> MonsterIds;
}
