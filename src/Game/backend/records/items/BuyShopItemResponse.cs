/*
 * Carries the outcome of a shop purchase, with the granted item if any.
 */
namespace MonsterFive;

public class BuyShopItemResponse
{
    public bool success;
    public string? message;
    public ItemInstanceData? grantedItem;
    /// <summary>
    /// Left untyped: FacadeService, for one, puts a plain text here.
    /// </summary>
    public object? data;
}
