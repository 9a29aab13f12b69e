using MonsterFive.Gallery;

namespace MonsterFive.Game.Tests.Presentation;

public sealed class DisguiseTests : StagedBattleTest
{
    [Theory]
    [InlineData("Forgery", "CinderSpit", "7_back")]
    [InlineData("GuestSolo", "KilnRoar", "1_back")]
    public void TheCasterLooksLikeTheCopiedMonsterUntilItIsIdle(string copier, string copied, string disguise)
    {
        BeginCopying(copier, "CinderSpit");
        Staged.Own.Use(copied);
        PlayUntil(() => GetShownDrawings(Own) == disguise);
        Assert.Equal(StateTags.CAST, Own.CurrentStateTag);
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Assert.Equal("12_back", GetShownDrawings(Own));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void ADisguisedMonsterGoesUndergroundAndComesBackAsItself()
    {
        BeginCopying("Forgery", "RootCellar");
        Staged.Own.Use("RootCellar");
        PlayUntil(() => GetShownDrawings(Own) == "7_back");
        PlayUntil(() => GetShownDrawings(Own) == "");
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE && Own.BuffDebuffs.Count == 0);
        Step(2);
        Assert.Equal("12_back", GetShownDrawings(Own));
    }

    [Fact]
    public void AMonsterThatFallsInDisguiseLeavesNoViewBehind()
    {
        BeginCopying("Forgery", "CinderSpit");
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => GetShownDrawings(Own) == "7_back");
        Staged.Own.OnServer(monster => monster.TriggerStateChanged(StateTags.DEAD, -1));
        Step(2);
        Assert.Equal("12_back", GetShownDrawings(Own));
        Own.SetMonsterData(Own.OwnerPlayer!.MonsterTeam!.GetMonster(1)!);
        Step(2);
        Assert.Single(View.mPivots[0].GetAllInChildren<MonsterView2D_AutoRotation>());
    }

    private void BeginCopying(string copier, string enemySkill)
    {
        Begin(new() { OwnTeam = [new(12, copier), new(1, "KilnRoar")], EnemyTeam = [new StagedMonster(7, enemySkill)] });
        Staged.Enemy.Use(enemySkill);
        Step(2);
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.IDLE && Enemy.BuffDebuffs.Count == 0);
    }
}
