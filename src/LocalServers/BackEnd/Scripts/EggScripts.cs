namespace MonsterFive.LocalServers;

/// <summary>Hatching eggs.</summary>
internal static class EggScripts
{
    /// <summary>Races of the tutorial's first eggs, by the egg's number.</summary>
    public static readonly string[] TutorialRaces = ["10", "11", "12"];

    public static readonly string[] CommonRaces = ["1", "4", "7"];

    /// <summary>
    /// The candy with which a monster hatches, by the egg's number. It makes an egg worth having when its race is owned already.
    /// </summary>
    private static readonly Dictionary<int, int> HatchingCandy = new() { [5] = 30, [6] = 65, [7] = 120 };

    public static OpenEggResult Unlock(PlayerRecord player, ItemInstanceData egg) =>
        new() { success = true, resultCode = Unlocking.Eggs(player).Start(egg) };

    public static OpenEggResult Open(PlayerRecord player, ItemInstanceData egg, bool accelerate)
    {
        var def = GameDataManager.Instance.GetEggDef(egg.ItemId)
            ?? throw new ScriptRefusedException("This egg is not in the game any more");
        var eggs = Unlocking.Eggs(player);
        var gemsPaid = eggs.Finish(egg, accelerate);
        player.Remove(egg);
        TutorialProgress.TryComplete(player, new TutorialStep.OpenEgg(def.id));
        var next = eggs.IsAnyStarted
            ? null
            : player.GetItems(UserData.EggClass).Find(other => GameDataManager.Instance.GetEggDef(other.ItemId) != null);
        if (next != null)
            eggs.Start(next);
        var monster = NewPlayers.GrantMonster(player, Hatch(def, player));
        var candy = HatchingCandy.GetValueOrDefault(def.id);
        player.AddCandy(new Dictionary<string, int> { [monster.ItemInstanceId] = candy });
        return new()
        {
            success = true,
            Monster = monster,
            Candy = candy,
            GemsPaid = gemsPaid,
            nextEgg = next?.ItemInstanceId ?? "",
        };
    }

    /// <summary>The races that hatch from eggs and that the player has not got. A monster keeps its item id when it evolves.</summary>
    public static List<string> GetMissingRaces(PlayerRecord player) =>
        GetBaseRaces().FindAll(race => !player.Owns(GameConfig.MONSTER_ID_PREFIX + race));

    private static List<string> GetBaseRaces() =>
        GameDataManager.Instance.GetAllNonEvolvedMonsters()!.ConvertAll(race => race.monsterRaceID);

    /// <summary>
    /// Rare eggs bring a race that the player lacks. So does the tutorial's last egg, which completes the first team. All others bring a
    /// race that the player has.
    /// </summary>
    private static string Hatch(EggDef egg, PlayerRecord player)
    {
        var missing = GetMissingRaces(player);
        if (egg.id < TutorialRaces.Length)
            return RaceStandIn.Find(TutorialRaces[egg.id], taken: [.. GetBaseRaces().Except(missing), .. TutorialRaces]);
        var bringsNewRace = egg.id == TutorialRaces.Length || egg.eggTag >= EggTag.RARE;
        var candidates = bringsNewRace && missing.Count > 0 ? missing : GetBaseRaces().Except(missing).ToList();
        var preferred = candidates.FindAll(race => CommonRaces.Contains(race) == egg.eggTag <= EggTag.UNCOMMON);
        return Random.Shared.GetItems((preferred.Count > 0 ? preferred : candidates).ToArray(), 1)[0];
    }
}
