/*
 * Carries a player's items and balances as the answer to an inventory request.
 */
namespace MonsterFive;

public class GetUserInventoryResponse
{
    public string PlayerId;
    /// <summary>Balance by currency code.</summary>
    public Dictionary<string, int> Currencies;
    public List<ItemInstanceData> Items;
}
