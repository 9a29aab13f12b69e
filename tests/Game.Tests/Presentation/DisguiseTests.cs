using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

public sealed class DisguiseTests : EffectTest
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
    public void ADisguiseFliesAlongWithItsMonster()
    {
        BeginCopying("Forgery", "KiteDive");
        Staged.Own.Use("KiteDive");
        PlayUntil(() => Own.CurrentStateTag == StateTags.ATTACK);
        Step(60);
        Assert.Equal("7_back", GetShownDrawings(Own));
        var disguise = View.mPivots[0].GetAllInChildren<MonsterView2D>().Single(view => !view.IsHidden);
        Assert.True(disguise.Object.Position.Y > 1);
        Assert.Equal(ViewOf(Own).GetTransform()!.Position, disguise.Object.Position);
    }

    [Fact]
    public void WhoCopiesASkillMakesItsGestureToo()
    {
        BeginCopying("Forgery", "StokeUp");
        Staged.Own.Use("StokeUp");
        PlayUntil(() => AnimatorOf(Own).GetState(layer: 3).Name == MonsterMotion.Cheer);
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

    [Fact]
    public void DoublesLookLikeWhateverIsToBeSeenOfTheirMonster()
    {
        BeginCopying("Forgery", "CinderSpit");
        var effect = Play(new DoublesFX());
        AssertDoubles("12_back", "12_back");
        ViewOf(Own).HideSprite();
        AssertDoubles();
        ViewOf(Own).ShowSprite();
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => GetShownDrawings(Own) == "7_back");
        AssertDoubles("7_back", "7_back");
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        AssertDoubles("12_back", "12_back");

        Staged.Own.Change();
        PlayUntil(() => Own.CurrentStateTag == StateTags.CHANGE);
        AssertDoubles();
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        AssertDoubles("1_back", "1_back");
        effect.OnStop();
        AssertDoubles();
    }

    [Fact]
    public void DoublesFadeWhileTheirMonsterFalls()
    {
        Begin(new() { OwnTeam = [new(12, "Slipstream")] });
        Staged.Own.Use("Slipstream");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        Staged.Own.KnockOut();
        AssertDoubles("12_back", "12_back");
        Step(10);
        AssertDoubles();
    }

    [Fact]
    public void ADisguiseSleepsWithItsMonster()
    {
        BeginCopying("Forgery", "CinderSpit");
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => GetShownDrawings(Own) == "7_back");
        Play(new SleepFX());
        Assert.All(View.mPivots[0].GetAllInChildren<Animator>(), view => Assert.True(MonsterMotion.IsUnconscious(view)));
    }

    [Fact]
    public void DoublesOutlastTheDisguiseOnWhichTheyHang()
    {
        BeginCopying("Forgery", "CinderSpit");
        Play(new DoublesFX());
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => GetShownDrawings(Own) == "7_back");
        AssertDoubles("7_back", "7_back");
        var copycat = Own.Skills.OfType<Copycat>().Single();
        copycat.UpdateCopiedSkill(copycat.directedSkillController.SkillDef, new() { monsterRaceId = "4", skinId = "base" }, 1, 1, 0);
        AssertDoubles("12_back", "12_back");
    }

    [Theory]
    [InlineData(StateTags.CAST, "4_back")]
    [InlineData(StateTags.IDLE, "12_back")]
    public void AViewThatComesLateIsShownOnlyDuringTheCast(StateTags arrival, string shown)
    {
        BeginCopying("Forgery", "CinderSpit");
        var copycat = Own.Skills.OfType<Copycat>().Single();
        var unprepared = DisguisingSkill.CheckSkin(new() { monsterRaceId = "4" }, "4");
        copycat.UpdateCopiedSkill(copycat.QueuedCopiedSkillDef, unprepared, 1, 1, 0);
        Assert.Contains("has not been crated", Assert.Single(Complaints));
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => Own.CurrentStateTag == StateTags.CAST);
        PlayUntil(() => Own.CurrentStateTag == arrival);
        Assert.Equal("12_back", GetShownDrawings(Own));

        copycat.BufferMonsterView(unprepared);
        // No time passes, so the cast lasts however long the pictures take.
        Assert.True(SpinWait.SpinUntil(() => StepAndFindView(copycat), BusyMachine.Timeout));
        Step(2);
        Assert.Equal(shown, GetShownDrawings(Own));
    }

    [Fact]
    public void TheDisguiseComesOffOnceThoughTheNextCopyWasWaiting()
    {
        Begin(new() { OwnTeam = [new(12, "Forgery", "WarmBroth")], EnemyTeam = [new(7, "DeepBreath", "BrickCoat")] });
        UseRecord("Forgery", new InstaSkillFXData { attackExitRefs = [Probe("puff")] });
        Perform(Staged.Enemy, "DeepBreath");
        Staged.Own.Use("DeepBreath");
        Perform(Staged.Enemy, "BrickCoat");
        Perform(Staged.Own, "WarmBroth");

        Assert.Equal("BrickCoat", Own.Skills.OfType<Copycat>().Single().directedSkillController.SkillDef!.name);
        Assert.Single(Events, "puff start");
    }

    [Fact]
    public void ADeceiverIsUnmaskedByItsOwnHitOnly()
    {
        Begin(new() { OwnTeam = [new(12, "MindNudge", "CinderSpit", "FalseCover")] });
        UseRecord("FalseCover", new InstaSkillFXData { onSuccessfulSkillExecutedRefs = [Probe("mask")] });
        Perform(Staged.Own, "MindNudge");
        Assert.Empty(Events);
        Perform(Staged.Own, "FalseCover");
        Assert.Single(Events, "mask start");
    }

    private static void AssertDoubles(params string[] drawings)
    {
        Step(2);
        Assert.Equal(drawings, Scenes.FindAll<SpriteRenderer>().Where(copy => copy.Object.Name == "Double").Select(copy => copy.Sprite!.Name));
    }

    private static bool StepAndFindView(Copycat copycat)
    {
        Step(1, 0);
        return copycat.copiedMonsterView != null;
    }

    private void Perform(StagedSide side, string skill)
    {
        side.Use(skill);
        Step(2);
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE && Enemy.CurrentStateTag == StateTags.IDLE);
    }

    private void BeginCopying(string copier, string enemySkill)
    {
        Begin(new() { OwnTeam = [new(12, copier), new(1, "KilnRoar")], EnemyTeam = [new StagedMonster(7, enemySkill)] });
        Perform(Staged.Enemy, enemySkill);
        PlayUntil(() => Enemy.BuffDebuffs.Count == 0);
    }
}
