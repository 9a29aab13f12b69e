using MonsterFive.Engine;
using MonsterFive.TestKit;
using static MonsterFive.TestKit.TeamPage;

namespace MonsterFive.Game.Tests;

/// <summary>The monster editor on a second Ovenkin. The one in the account's team must not change.</summary>
public abstract class EditorTest : ClientTest
{
    protected const int Claws = 1;
    protected const int ShoulderKnock = 2;
    protected const int CinderSpit = 3;
    protected const int SlowSimmer = 17;
    protected const int DeepBreath = 21;
    protected const int KilnRoar = 26;

    private string _monsterUID;

    protected static UIMonsterEditorPopup Editor => Scenes.Find<UIMonsterEditorPopup>()!;

    protected MonsterData Monster => User.FindMonster(_monsterUID)!;

    protected MonsterData Twin => User.MonsterPool.Single(monster => monster != Monster && monster.monsterRaceID == "1");

    protected int[] Skills => [Monster.skillID1, Monster.skillID2, Monster.skillID3, Monster.skillID4];

    /// <param name="candy">All that it has ever received.</param>
    protected void LaunchAndEdit(int level, int gold = 500, int candy = 0, string race = "1")
    {
        Account.Change(player => _monsterUID = player.GrantMonster(race, level, candy));
        SetStoredGold(gold);
        Launch();
        OpenEditor();
    }

    protected void OpenEditor()
    {
        Driver.OpenTeamPage();
        Driver.Tap(Driver.GetMiddle(CellOf(_monsterUID).Object));
        Driver.Wait(0.4);
    }

    protected void OpenTab(string name)
    {
        Driver.Tap(name);
        Driver.Wait(0.3);
    }

    /// <summary>Only in the store: a running game is not told.</summary>
    protected void SetStoredGold(int gold) =>
        Account.Change(player =>
        {
            Assert.True(player.TryPay(Currencies.Gold, player.GetCurrencies()[Currencies.Gold]));
            player.Earn(Currencies.Gold, gold);
        });

    /// <summary>Leaves the editor and the team page, and logs in again once the teams are stored.</summary>
    protected void LeaveAndRestart()
    {
        Driver.Tap("UIMonsterEditorPopup/Close");
        Driver.Tap("HomeTab");
        var teams = User.GetPoolConfigDictionary()["Teams"];
        RunUntil(() => (string?)Account.GetRecord()["UserData"]!["Teams"]?["Value"] == teams);
        Restart();
    }
}
