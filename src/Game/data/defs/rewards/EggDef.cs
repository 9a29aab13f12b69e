/*
 * Describes an egg, which a DataList can find through ID.
 */
namespace MonsterFive;

public class EggDef : IGameDef
{
    public int id;
    public string Name;
    public string Sprite;
    public string Description;
    public int unlockTimeInSeconds;
    public EggTag eggTag;

    public int ID => id;
}
