namespace MonsterFive.LocalServers;

/// <summary>Hatching eggs.</summary>
internal static class EggScripts
{
    /// <summary>Races of the tutorial's first eggs, by the egg's number.</summary>
    private static readonly string[] TutorialRaces = ["10", "11", "12"];

    private static readonly string[] CommonRaces = ["1", "4", "7"];

    public static OpenEggResult Unlock(PlayerRecord player, ItemInstanceData egg) =>
        new() { success = true, resultCode = Unlocking.Eggs(player).Start(egg) };

    public static OpenEggResult Open(PlayerRecord player, ItemInstanceData egg, bool accelerate)
    {
        var def = GameDataManager.Instance.GetEggDef(egg.ItemId) ?? throw new ScriptRefusedException("This egg is not in the game any more");
        var eggs = Unlocking.Eggs(player);
        eggs.Finish(egg, accelerate);
        player.Remove(egg);
        var next = eggs.IsAnyStarted ? null : player.GetItems(UserData.EggClass).FirstOrDefault();
        if (next != null)
            eggs.Start(next);
        var race = Hatch(def, player.GetItems(UserData.MonsterClass).ConvertAll(monster => monster.ItemId));
        return new()
        {
            success = true,
            Monster = NewPlayers.GrantMonster(player, race),
            nextEgg = next?.ItemInstanceId ?? "",
        };
    }

    /// <summary>Races that the player does not own come first, and among them those that the egg is known for.</summary>
    private static string Hatch(EggDef egg, List<string> owned)
    {
        if (egg.id < TutorialRaces.Length)
            return TutorialRaces[egg.id];
        var races = GameDataManager.Instance.GetAllNonEvolvedMonsters()!.ConvertAll(race => race.monsterRaceID);
        var missing = races.FindAll(race => !owned.Contains(GameConfig.MONSTER_ID_PREFIX + race));
        var candidates = missing.Count > 0 ? missing : races;
        var preferred = candidates.FindAll(race => CommonRaces.Contains(race) == egg.eggTag <= EggTag.UNCOMMON);
        return Random.Shared.GetItems((preferred.Count > 0 ? preferred : candidates).ToArray(), 1)[0];
    }
}
