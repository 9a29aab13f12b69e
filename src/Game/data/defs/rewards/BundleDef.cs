/*
 * Holds a bundle's rewards and prices as plain fields, and exposes id as ID so that a DataList can
 * find it by number.
 */
namespace MonsterFive;

/// <summary>A shop item made of rewards.</summary>
public class BundleDef : IGameDef
{
    public int id;
    public string type;
    public string bundleName;
    public int consumeInSeconds;
    public int arenaLevel;
    public int candiesReward;
    public int goldReward;
    public int gemsReward;
    public int stonesReward;
    public int goldPrice;
    public int gemsPrice;
    public int realMoneyPrice;

    public int ID => id;
}
