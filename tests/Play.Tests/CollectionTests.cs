/*
 * Follows one monster from the collection pages into a battle. The account is stocked before the
 * launch; then the driver puts the monster into the team, teaches it a skill, evolves it and buys
 * and recolours a skin. What the pages show is noted before the search starts and compared with
 * the local player's team in the battle.
 */
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Play.Tests;

public sealed class CollectionTests : PersonTest
{
    /// <summary>For sale to the first race from level 3; that race evolves at level 4.</summary>
    private const int BoughtSkill = 2;

    [Fact]
    public void TheNextBattleShowsAllThatAPersonDidToAMonster()
    {
        var id = "";
        Account.Change(player =>
        {
            id = player.GrantMonster(race: "1", level: 3, candy: 100);
            player.Earn(Currencies.Gold, 2000);
            player.Earn(Currencies.Gems, 100);
            player.Earn(Currencies.RainbowStones, 100);
        });
        Launch();
        var monster = User.FindMonster(id)!;

        Driver.OpenTeamPage();
        Driver.DragIntoTeam(id, slot: 1);
        Driver.Drag("Member2", "Member5");
        // Read after both drags and before the evolution, so slots 1 and up can be compared as
        // they stand, while slot 0 must have become race "2".
        var races = Scenes.Find<UIMonsterTeamPanel>()!.GetMonstersRaceIds();
        Driver.EditMember(1);
        TeachSkill();
        Driver.LevelUpAndEvolve();
        BuyAndRecolorSkin(monster);
        Driver.Tap("UIMonsterEditorPopup/Close");
        Driver.Tap("HomeTab");
        var look = new MonsterSkinData(monster.SelectedSkinData);
        Assert.Equal(Account.GetCurrency(Currencies.Gold), User.Gold);
        Assert.Equal(Account.GetCurrency(Currencies.Gems), User.Gems);
        Assert.Equal(Account.GetCurrency(Currencies.RainbowStones), User.RainbowStones);

        new PlayerHand(Driver).StartSearch();
        Driver.WaitFor("PlayerHUD/Skill0");

        var player = BattleUtils.GetLocalPlayer()!;
        // The team page counts from 1 and the battle from 0, so member 1 is monster 0.
        var fighter = player.MonsterTeam!.GetMonster(0)!;
        Assert.Equal(
            ["2", .. races[1..]],
            Enumerable.Range(0, races.Length).Select(slot => player.MonsterTeam.GetMonster(slot)!.monsterRaceID));
        Assert.Equal(4, fighter.level);
        Assert.Equal("frost", look.skinId);
        // An evolved monster in plain frost would equal this value; the difference proves that the
        // recolouring was kept.
        Assert.NotEqual(new("2", "frost"), look);
        Assert.Equal(look, fighter.MonsterSkinDataActive);
        Assert.Same(
            GameDataManager.Instance.GetIconForSkill(BoughtSkill),
            Driver.Find("PlayerHUD/Skill0")!.GetInChildren<SkillFace>()!.Icon.Sprite);
        Assert.Empty(Errors);
    }

    private void TeachSkill()
    {
        var cell = $"SkillsPage/Pool/Skill{BoughtSkill}";
        Driver.Tap("SkillsTab");
        Driver.Tap(cell);
        Driver.Tap("UISkillInfoPopup/Learn");
        // The drag works on a learned skill, so it follows the purchase. Slot1 here is the button
        // Skill0 in battle.
        Driver.Drag(cell, "SkillsPage/Slot1");
    }

    private void BuyAndRecolorSkin(MonsterData monster)
    {
        Driver.OpenColorsTab();
        Driver.ChooseSkin("frost");
        Driver.Tap("BuySkin");
        Driver.Tap("UISkinBuyConfirmationPopup/Buy");
        Driver.Tap("Option1/ReRoll");
        Driver.Tap("UIReRollConfirmationPopup/Confirm");
        Driver.WaitFor("UIMonsterRecolorWindow/Again");
        // Once in hundreds of rolls the skin's own colours come up.
        while (HasOwnColors(monster.skinGeneratedChromas["frost"][0]))
            Driver.Tap("UIMonsterRecolorWindow/Again");
        Driver.Tap("UIMonsterRecolorWindow/Keep");
    }

    /// <summary>
    /// A missing option is not the skin's own colours, so null ends the rolling as well.
    /// </summary>
    private static bool HasOwnColors(GeneratedChromaOption? option) =>
        option is { chromaIndex: 0, color1Index: 0, color2Index: 0, color3Index: 0, color4Index: 0 };
}
