/*
 * Changes owned monsters by level, evolution or skill. Each script finds the monster through Find,
 * checks what the game tables allow, takes the gold through Pay and writes one custom data entry
 * through Save. That order matters, since Save checks nothing itself. Find and Save also serve the
 * skin scripts.
 */
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Levels, evolutions and skills of owned monsters.</summary>
internal static class MonsterScripts
{
    private static GameDataManager Data => GameDataManager.Instance;

    public static SimpleBackendResult LevelUp(PlayerRecord player, Arguments arguments)
    {
        var (item, monster) = Find(player, arguments);
        // A due evolution blocks levelling until Evolve has changed the race.
        if (Data.GetDueEvolution(monster) != null)
            throw new ScriptRefusedException("It can only evolve now");
        var price = Data.GetLevelUpPrice(monster) ?? throw new ScriptRefusedException("It is at the last level");
        // Candy is only compared with the price here; gold is what gets deducted.
        if (Data.GetCandyForNextLevel(monster) < price.Candy)
            throw new ScriptRefusedException("Not enough candy");
        Pay(player, price.Gold);
        TutorialProgress.TryComplete(player, new TutorialStep.LevelUp());
        return Save(player, item, "Level", monster.level + 1);
    }

    public static SimpleBackendResult Evolve(PlayerRecord player, Arguments arguments)
    {
        var (item, monster) = Find(player, arguments);
        var evolution = Data.GetDueEvolution(monster) ?? throw new ScriptRefusedException("It cannot evolve yet");
        Pay(player, evolution.gold);
        return Save(player, item, "MonsterRaceID", evolution.evoMonsterRaceID);
    }

    public static SimpleBackendResult LearnSkill(PlayerRecord player, Arguments arguments)
    {
        var (item, monster) = Find(player, arguments);
        var skill = arguments.Number("skillId");
        // Race, skill and level must all match one row, so a skill of another race is refused like
        // one that comes at a higher level.
        var offer = Data.MonsterSkillDefs.Find(
                row => row.MonsterRaceID == monster.monsterRaceID && row.SkillId == skill && row.MinLevel <= monster.level)
            ?? throw new ScriptRefusedException("It cannot learn this skill yet");
        // A price of 0 marks a skill that needs no buying, so it is treated as known.
        if (offer.Price == 0 || monster.HasLearnedSkill(skill))
            throw new ScriptRefusedException("It knows this skill already");
        Pay(player, offer.Price);
        // The entry is replaced as a whole, so the skills learned before are written again with
        // the new one at the end.
        return Save(player, item, "LearnedSkills", Json.Write(monster.learnedSkills.Append(skill)));
    }

    /// <summary>An owned monster, with its item.</summary>
    public static (ItemInstanceData Item, MonsterData Monster) Find(PlayerRecord player, Arguments arguments)
    {
        var item = player.FindItem(arguments.Text("monsterItemId"));
        // An unknown id gives a null item, whose class matches nothing, so it is refused here too.
        if (item?.ItemClass != UserData.MonsterClass || UserData.ParseMonsterItem(item, Data.MonsterDefs) is not { } monster)
            throw new ScriptRefusedException("There is no such monster");
        // Candy is kept with the player rather than taken from the item, and the level check in
        // LevelUp relies on it being filled in.
        monster.totalCandy = player.GetCandy(item.ItemInstanceId);
        return (item, monster);
    }

    /// <summary>
    /// Values are stored as text, whatever their type. The message travels back to the game;
    /// ReRollColours uses it to return the drawn colours.
    /// </summary>
    public static SimpleBackendResult Save(PlayerRecord player, ItemInstanceData item, string key, object value, string message = "")
    {
        (item.CustomData ??= [])[key] = value.ToString()!;
        player.SaveCustomData(item);
        return new() { success = true, message = message };
    }

    /// <summary>
    /// Throws when the gold does not suffice, so callers can save right after it.
    /// </summary>
    private static void Pay(PlayerRecord player, int gold)
    {
        if (!player.TryPay(Currencies.Gold, gold))
            throw new ScriptRefusedException("Not enough gold");
    }
}
