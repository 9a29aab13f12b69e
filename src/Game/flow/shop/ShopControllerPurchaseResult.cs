namespace MonsterFive;

/// <param name="ExperienceGained">Candy by race id, if the purchase gave any.</param>
public sealed record ShopControllerPurchaseResult(bool Success, Dictionary<string, int>? ExperienceGained = null);
