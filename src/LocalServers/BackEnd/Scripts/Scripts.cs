/*
 * Maps script names to the methods that carry them out, all with the same signature of player and
 * arguments. Run looks up the name and returns the script's result object. Chests and eggs share
 * one script, UseContainer, which picks the method by item class and action.
 */
namespace MonsterFive.LocalServers;

/// <summary>
/// The scripts that the game runs on the back end, by name. Each checks, charges and gives in the transaction of its call.
/// </summary>
internal static class Scripts
{
    /// <summary>
    /// Lookup is case-sensitive, so "learnSkill" must keep its small first letter.
    /// </summary>
    private static readonly Dictionary<string, Func<PlayerRecord, Arguments, object>> ByName = new()
    {
        ["RequestDailyChest"] = (player, _) => ChestScripts.RequestDaily(player),
        ["GetAdReward"] = (player, _) => ChestScripts.GetAdReward(player),
        ["UseContainer"] = UseContainer,
        ["LevelUpMonster"] = MonsterScripts.LevelUp,
        ["EvolveMonster"] = MonsterScripts.Evolve,
        ["learnSkill"] = MonsterScripts.LearnSkill,
        ["PurchaseSkin"] = SkinScripts.Purchase,
        ["ReRollSkinColor"] = SkinScripts.ReRollColours,
        ["ClaimRegisterReward"] = (player, _) => AccountScripts.ClaimRegisterReward(player),
        ["RequestStarter"] = AccountScripts.RequestStarter,
    };

    /// <summary>
    /// An unknown name is a bad argument, not a refusal by a script.
    /// </summary>
    public static object Run(PlayerRecord player, string name, Arguments arguments) =>
        ByName.TryGetValue(name, out var script) ? script(player, arguments) : throw new BadArgumentException("There is no such script");

    private static object UseContainer(PlayerRecord player, Arguments arguments)
    {
        var instanceId = arguments.Text("ItemInstanceId");
        // An id that the player does not own may still be resolved by the tutorial.
        var item = player.FindItem(instanceId) ?? TutorialProgress.FindStandIn(player, instanceId);
        var action = arguments.Text("action");
        var accelerate = arguments.Flag("accelerate");
        // If no item was found, its class is null and the last arm refuses, so the other arms
        // always get an item.
        return (item?.ItemClass, action) switch
        {
            (UserData.ChestClass, "unlock") => ChestScripts.Unlock(player, item),
            (UserData.ChestClass, "open") => ChestScripts.Open(player, item, accelerate),
            (UserData.EggClass, "unlock") => EggScripts.Unlock(player, item),
            (UserData.EggClass, "open") => EggScripts.Open(player, item, accelerate),
            _ => throw new ScriptRefusedException("There is no such chest or egg"),
        };
    }
}
