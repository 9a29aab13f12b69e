/*
 * Checks how fast rewards come and who gets them: the hours between free chests, the division of
 * candy among monsters, and what eggs hatch. Each test arranges the player's record directly
 * through Change and then calls the same scripts as the game. Open and Use open a container at
 * once for gems and read the result. The servers are shared by the class, but each test logs in a
 * player of its own.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class RewardPaceTests(TestServers servers) : IClassFixture<TestServers>
{
    private readonly TestPlayer _player = servers.LogIn();

    [Fact]
    public void TheNextDailyChestIsDueAfterTwentyHours()
    {
        var origin = (DateTime)_player.Run("RequestDailyChest")["newKoChestTimerOrigin"]!;

        // The client counts 24 hours from the origin, so the servers must set it about 4 hours
        // back: 24 - 4 = 20. The tenth of an hour below allows for the time the test takes.
        Assert.InRange((origin.AddHours(24) - DateTime.UtcNow).TotalHours, 19.9, 20);
    }

    [Theory]
    [InlineData(19.9, false)]
    [InlineData(20, true)]
    public void TheNextAdvertChestIsDueAfterTwentyHours(double hoursAgo, bool isGranted)
    {
        _player.Change(record => record.SetDate(GameConfig.LAST_AD_RWRD_KEY, DateTime.UtcNow.AddHours(-hoursAgo)));

        Assert.Equal(isGranted, (bool)_player.Run("GetAdReward")["success"]!);
    }

    /// <summary>Otherwise nothing would be granted or unlocked until the clock has caught up with that of an earlier session.</summary>
    [Fact]
    public void AStartInTheFutureCountsAsNow()
    {
        string[] dates = [GameConfig.KO_CHEST_TIMER_ORIGIN, GameConfig.LAST_AD_RWRD_KEY];
        string[] lists = [GameConfig.UNLOCKING_CHESTS_KEY, GameConfig.UNLOCKING_EGGS_KEY];
        var nextYear = DateTime.UtcNow.AddYears(1);
        _player.Change(record =>
        {
            foreach (var key in dates)
                record.SetDate(key, nextYear);
            foreach (var key in lists)
                record.SetJson(key, new[] { new UnlockingContainerData { containerItemInstanceId = "1", startUnlockingTime = nextYear } });
        });

        // The dates are put right by the time the record is read, without any script being run.
        var data = _player.GetRecord()["UserReadOnlyData"]!;

        // The year is searched for in the raw text, so the check works alike for plain dates and
        // for JSON lists.
        Assert.All(dates.Concat(lists), key => Assert.DoesNotContain($"{nextYear.Year}", (string)data[key]!["Value"]!));
    }

    /// <summary>Monster 12 is not in the team.</summary>
    [Theory]
    [InlineData("1 4 12", "1 4")]
    [InlineData("11", "11")]
    [InlineData("12", "12")]
    [InlineData("", "")]
    public void CandyGoesToMonstersThatCanUseItAndToTheTeamFirst(string growingRaces, string fedRaces)
    {
        _player.Own("Monster_12");
        // Monsters that are not listed as growing get 5000 candy, more than they can use. For "1 4
        // 12" these are 7, 10 and 11. An empty text splits into one empty entry, which excludes
        // none, so all six are finished.
        var finished = new[] { "1", "4", "7", "10", "11", "12" }.Except(growingRaces.Split(' ')).ToDictionary(FindMonster, _ => 5000);
        _player.Change(record => record.AddCandy(finished));

        var candy = Open<OpenChestResult>(_player.Own("Chest_1")).Candy!;

        // Empty entries are removed here, because FindMonster would otherwise look for a monster
        // without a number.
        var fed = fedRaces.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(FindMonster);
        Assert.Equal(fed.Order(), candy.Keys.Order());
        Assert.Equal(fedRaces == "" ? 0 : 12, candy.Values.Sum());

        string FindMonster(string race) => _player.Find("Monster_" + race);
    }

    [Fact]
    public void CandyThatOneMonsterCannotUseGoesOnToTheNext()
    {
        var next = _player.Own("Monster_12");
        // The sum over the whole curve is the candy a monster can use in all.
        var enough = (int)new GameContent().LevelUpCurves[0].Value.values.Values.Sum();
        string[] team = [.. new[] { "1", "4", "7", "10", "11" }.Select(race => _player.Find("Monster_" + race))];
        // Raises each of the five to one candy below that limit, whatever it had before.
        _player.Change(record => record.AddCandy(team.ToDictionary(monster => monster, monster => enough - record.GetCandy(monster) - 1)));

        var candy = Open<OpenChestResult>(_player.Own("Chest_1")).Candy!;

        // Each of the five takes 1 of the 12 candies, and the remaining 7 go to the monster
        // outside the team.
        Assert.Equal(team.Append(next).ToDictionary(monster => monster, monster => monster == next ? 12 - team.Length : 1), candy);
    }

    [Theory]
    [InlineData("Egg_5", 30, false)]
    [InlineData("Egg_6", 1, true)]
    public void AMissingRaceHidesInTheRarerEggs(string egg, int eggs, bool isFound)
    {
        _player.OwnAllRaces(except: "Monster_12");
        // Paid once for all eggs, which is why the loop calls Use and not Open.
        PayAnything();

        // With Egg_5 even 30 tries must not bring the missing race; with Egg_6 the first one must.
        var hatched = Enumerable.Range(0, eggs).Select(_ => Use<OpenEggResult>(_player.Own(egg)).Monster!.ItemId).ToList();

        Assert.Equal(isFound, hatched.Contains("Monster_12"));
    }

    [Theory]
    [InlineData("Egg_4", 0)]
    [InlineData("Egg_5", 30)]
    [InlineData("Egg_6", 65)]
    [InlineData("Egg_7", 120)]
    public void RarerEggsHatchWithCandy(string egg, int candy)
    {
        var result = Open<OpenEggResult>(_player.Own(egg));

        Assert.Equal(candy, result.Candy);
        // The candy has to belong to the hatched monster. The check runs inside Change because the
        // record is only at hand there.
        _player.Change(record => Assert.Equal(candy, record.GetCandy(result.Monster!.ItemInstanceId)));
    }

    private void PayAnything() => _player.Change(record => record.Earn(Currencies.Gems, 10_000));

    private T Open<T>(string container) where T : class
    {
        PayAnything();
        return Use<T>(container);
    }

    private T Use<T>(string container) where T : class
    {
        // Accelerate skips the waiting time for gems, so the caller must see to it that the player
        // has enough.
        var request = new UseContainerRequest { ItemInstanceId = container, action = "open", accelerate = true };
        return Json.Read<T>(_player.Run("UseContainer", request))!;
    }
}
