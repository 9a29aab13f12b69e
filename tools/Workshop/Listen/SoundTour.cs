/*
 * Plays a fixed route through the game, from launch over chests, egg, team page and battles to the
 * daily chest, so that the sounds on the way can be heard. CreateAccount has to be applied to the
 * store before the client launches, because Play taps things that only exist on that account. Play
 * names each part through beginPart just before it starts, then acts through the client, its
 * driver and a PlayerHand on the same driver. The steps depend on one another: each starts on the
 * screen where the last one ended.
 */
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>A way through the game on which each of its sounds is heard in its place.</summary>
internal sealed class SoundTour(HeadlessClient client, Action<string> beginPart)
{
    private const double SecondsAtHome = 15;
    private const double SecondsBetweenSkills = 1;

    /// <summary>Only a victory has its sound.</summary>
    private const int MaxBattles = 3;

    private readonly Driver _driver = client.Driver;
    private readonly PlayerHand _hand = new(client.Driver);

    /// <summary>
    /// With a season's reward, a chest and an egg that are ready, a daily chest that lacks two knock-outs, and a team whose first monster
    /// can evolve after its next level.
    /// </summary>
    public static void CreateAccount(StoreTransaction transaction)
    {
        SoakAccount.Create(transaction, Device.UniqueId, number: 0);
        // Finds the account just created, by the same device id that the client will log in with.
        var player = Accounts.FindByDevice(transaction, Device.UniqueId)!;
        player.Earn(Currencies.Gold, 2000);
        player.Earn(Currencies.RainbowStones, 10);
        MakeReady(GameConfig.UNLOCKING_CHESTS_KEY, player.GetItems("Chest")[0]);
        MakeReady(GameConfig.UNLOCKING_EGGS_KEY, player.Grant("Egg_6"));
        player.Grant("Chest_20");
        player.SetDate(GameConfig.KO_CHEST_TIMER_ORIGIN, DateTime.UtcNow);
        // The two knock-outs still missing have to come from the battles, which is why Play opens
        // the daily chest after them.
        player.SetStatistic(GameConfig.DAILY_KILLS_COUNTER_KEY, 8);
        EndSeason(player);
        ChooseTeam(player, player.GrantMonster(race: "1", level: 3, candy: 100));

        // Backdates the start by three hours, so the item counts as ready only if it unlocks
        // within that time. The key holds a list, hence the array around a single entry.
        void MakeReady(string key, ItemInstanceData item) => player.SetJson(key, new[]
        {
            new UnlockingContainerData { containerItemInstanceId = item.ItemInstanceId, startUnlockingTime = DateTime.UtcNow.AddHours(-3) },
        });
    }

    public void Play()
    {
        beginPart("launch");
        client.Launch();
        beginPart("season's chest");
        _driver.Tap($"{nameof(UISeasonRewardPopup)}/Open");
        _driver.CollectChest();
        beginPart("home");
        _driver.Wait(SecondsAtHome);
        beginPart("chest");
        _driver.Tap("Chests/Chest1");
        _driver.CollectChest();
        beginPart("egg");
        _driver.Tap("Chests/Egg");
        _driver.WatchHatching();
        beginPart("team");
        VisitTeam();
        beginPart("search");
        CancelSearch();
        // Fight runs in the condition, so the body only announces the next search. A win at once
        // means one battle; after three defeats, 3 < 3 ends the loop and the tour goes on without
        // a victory.
        for (var battles = 1; !Fight() && battles < MaxBattles; battles++)
            beginPart("search");
        beginPart("home again");
        _driver.Wait(SecondsAtHome);
        beginPart("daily chest");
        _driver.Tap("Chests/DailyChest");
        _driver.CollectChest();
        // Sounds are noted only while frames run, so this gives the last ones time to start before
        // the tour ends.
        _driver.Wait(2);
        beginPart("end");
    }

    private static void EndSeason(PlayerRecord player)
    {
        // The chest is granted first because the message must name an item that the player owns.
        // At launch the message leads to the popup that Play opens first.
        var reward = new SeasonEndRewardMessage { ItemInstanceID = player.Grant("Chest_50").ItemInstanceId, PositionInRank = 3 };
        player.SetText(UserData.InboxKey, Json.Write(new[] { new { Type = 0, Data = reward } }), readOnly: false);
    }

    /// <summary>Behind the first, the team has its strongest monsters. All have the skills that suit them.</summary>
    private static void ChooseTeam(PlayerRecord player, string first)
    {
        var user = player.ReadUserData();
        var team = user.MonsterPool
            .OrderByDescending(monster => monster.monsterUID == first)
            .ThenByDescending(monster => monster.level)
            .Take(MonsterTeamData.MAX_MONSTERS_PER_TEAM);
        user.Teams[user.SelectedTeamIndex].monsterEntries = [.. team.Select(Equip)];
        // Until here the team was changed only in the user data read above; this writes it back to
        // the player's record.
        foreach (var (key, value) in user.GetPoolConfigDictionary())
            player.SetText(key, value, readOnly: false);
    }

    private static MonsterTeamEntry Equip(MonsterData monster)
    {
        // Reset comes before the assignments so that it cannot undo them, and the entry is made
        // last, from the finished monster.
        monster.Reset();
        UserData.AssignDefaultSkills(monster);
        UserData.ValidateStyle(monster, assignDefault: true);
        UserData.AutoAssignAttributePoints(monster);
        UserData.AssignBaseSkin(monster);
        return new(monster);
    }

    private void VisitTeam()
    {
        _driver.OpenTeamPage();
        // From here each tap needs the window that the step before has opened. The last tap
        // returns to the home tab, where the search starts.
        _driver.Drag("Member1", "HomeTab");
        _driver.Wait(1);
        _driver.EditMember(1);
        _driver.LevelUpAndEvolve();
        _driver.OpenColorsTab();
        _driver.ChooseSkin("frost");
        _driver.Wait(1);
        _driver.ChooseSkin("base");
        _driver.Tap("Option2/ReRoll");
        _driver.Tap("UIReRollConfirmationPopup/Confirm");
        _driver.Tap("UIMonsterRecolorWindow/Keep");
        _driver.Tap("UIMonsterEditorPopup/Close");
        _driver.Tap("HomeTab");
    }

    private void CancelSearch()
    {
        // Set before the search starts: the servers run with only bots, and a match with one could
        // begin before Cancel is tapped two seconds later.
        GameManager.Instance.UserData.ignoreBots = true;
        _hand.StartSearch();
        _driver.Wait(2);
        _driver.Tap("UIMatchmakingScreen/Cancel");
        _driver.Wait(2);
    }

    /// <returns>Whether it was won.</returns>
    private bool Fight()
    {
        client.Search();
        client.WaitUntil(() => HeadlessClient.HasBattleBegun, "a battle to begin");
        beginPart("battle");
        var battle = Scenes.Find<Battle>()!;
        _driver.Tap($"PlayerHUD/Skill{MonsterData.TurboSlot}");
        // UseSkill is passed along to act during the wait. As it waits a second itself, the fight
        // can move on meanwhile, so IsDecided accepts both states that follow it.
        client.WaitUntil(IsDecided, "the fight to be decided", UseSkill);
        beginPart("result");
        _hand.WaitForResult();
        // The result's number is compared with the player's team, so any outcome other than that
        // team's win counts as not won. It is read before leaving, while the battle and its player
        // are still there.
        var hasWon = (int)battle.CurrentBattleResult == BattleUtils.GetLocalPlayer()!.TeamNumber;
        client.LeaveBattle();
        return hasWon;

        bool IsDecided() => battle.CurrentState is Battle.States.POSTBATTLE or Battle.States.AFTERMATCH;
    }

    /// <summary>Taps no skill that would be refused, as a player who looks at the buttons.</summary>
    private void UseSkill()
    {
        var ready = FindReadySkill();
        if (ready < 0)
            return;
        _hand.TapSkill(ready);
        // Spaces the taps out, so that the sounds of two skills do not start together.
        _driver.Wait(SecondsBetweenSkills);
    }

    /// <summary>
    /// Gives -1 when no skill is available, and also while there is no local player or no monster,
    /// so UseSkill needs only one check.
    /// </summary>
    private static int FindReadySkill() =>
        BattleUtils.GetLocalPlayer()?.Monster?.Skills.FindIndex(skill => skill.CanBeUsed() == SkillAvailability.AVAILABLE) ?? -1;
}
