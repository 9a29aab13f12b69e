using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>Keeps the player of the killed games supplied with things to open, buy and level up.</summary>
internal static class Supplies
{
    private const int Containers = 3;
    private const int Money = 900_000;

    /// <summary>Money is given once: more of it would hide a loss.</summary>
    public static void Refill(string storePath)
    {
        using var store = new Store(storePath);
        store.Run(transaction =>
        {
            var player = Accounts.FindByDevice(transaction, Device.UniqueId)!;
            if (player.TryClaim(nameof(Supplies)))
            {
                player.Earn(Currencies.Gold, Money);
                player.Earn(Currencies.Gems, Money);
                player.Earn(Currencies.RainbowStones, Money);
            }
            for (var count = ChestChoice.Count(player, ChestData.ChestType.Battle); count < Containers; count++)
                ChestChoice.Grant(player, ChestData.ChestType.Battle);
            for (var count = player.GetItems("Egg").Count; count < Containers; count++)
                player.Grant("Egg_4");
            GrantUntrainedMonster(player);
        });
    }

    /// <summary>One that has a skill to buy, and the candy for the level at which it evolves.</summary>
    private static void GrantUntrainedMonster(PlayerRecord player)
    {
        if (!player.ReadUserData().MonsterPool.Exists(Errands.IsUntrained))
            player.GrantMonster(race: "1", level: 3, candy: 100);
    }
}
