/*
 * Carries the outcome of a purchase, with a message and the granted item if any.
 */
namespace MonsterFive;

public class PurchaseItemResponse
{
    public bool success;
    public string? message;
    public ItemInstanceData? grantedItem;
}
