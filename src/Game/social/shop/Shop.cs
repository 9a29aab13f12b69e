namespace MonsterFive;

/// <summary>The root of the shop's offer. Its children are the tabs.</summary>
public class Shop
{
    public bool newOfferAdded;
    public bool newItemAdded;
    public bool newDailyRotation;
    public List<Element> Children = [];
}
