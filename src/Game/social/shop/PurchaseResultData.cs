namespace SocialServer.Common;

/// <summary>What a purchase changed on the server.</summary>
public class PurchaseResultData
{
    public List<ItemInstanceData>? grantedItems;
    public List<ItemInstanceData>? revokedItems;

    /// <summary>Amount by currency code.</summary>
    public Dictionary<string, int>? currencySpent;

    /// <summary>Candy by race id.</summary>
    public Dictionary<string, int>? experienceGained;
    public Dictionary<string, string>? skillsLearned;
    public Dictionary<string, string>? stylesLearned;
}
