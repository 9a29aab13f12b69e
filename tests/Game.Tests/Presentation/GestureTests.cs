/*
 * Checks the gestures that monsters make on an animator layer of their own, beside the main states
 * such as casting. FindGesture reads that layer and gives null while it rests. Tests either let a
 * skill bring out the gestures or ask View for a cheer, and then check what makes it give way.
 * AssertEndedBy holds the steps shared by stun, sleep and hit.
 */
namespace MonsterFive.Game.Tests.Presentation;

public sealed class GestureTests : EffectTest
{
    [Theory]
    [InlineData(2, "StokeUp", MonsterMotion.Cheer, null)]
    [InlineData(11, "SteadyTempo", MonsterMotion.Cheer, null)]
    [InlineData(11, "Heckle", MonsterMotion.Laugh, MonsterMotion.Stamp)]
    [InlineData(12, "PuppyEyes", MonsterMotion.Plead, null)]
    [InlineData(12, "InkyBoo", null, MonsterMotion.Flinch)]
    public void MonstersActOutWhatASkillDoesToThem(int race, string skill, string? ownGesture, string? enemyGesture)
    {
        Begin(new() { OwnTeam = [new(race, skill)] });
        Staged.Own.Use(skill);
        string? own = null;
        string? enemy = null;
        PlayUntil(() =>
        {
            // Keeps the first gesture seen, since the two need not overlap. A gesture where null
            // is expected can never be undone, so the wait cannot succeed after it.
            own ??= FindGesture(Own);
            enemy ??= FindGesture(Enemy);
            return own == ownGesture && enemy == enemyGesture;
        });
    }

    [Fact]
    public void AGestureMakesWayForTheNextCast()
    {
        Begin(new() { OwnTeam = [new(2, "StokeUp")] });
        View.PlayMonsterAnimation(ViewOf(Own), MonsterMotion.Cheer);
        Step(2);
        Assert.Equal(MonsterMotion.Cheer, FindGesture(Own));

        Staged.Own.Use("StokeUp");
        PlayUntil(() => Own.CurrentStateTag == StateTags.CAST);
        View.PlayMonsterAnimation(ViewOf(Own), MonsterMotion.Cheer);
        Step(2);
        // The second cheer came during the cast and must be ignored, with the main layer still in
        // its cast.
        Assert.Equal((null, "Cast"), (FindGesture(Own), AnimatorOf(Own).GetState().Name));
    }

    [Fact]
    public void WhoIsStunnedAsleepOrHitDoesNotGoOnWithAGesture()
    {
        Begin(new() { EnemyTeam = [new(7, "CinderSpit")] });
        foreach (var effect in new BaseFX[] { new FreezeAnimationFX(), new SleepFX() })
        {
            AssertEndedBy(() => Play(effect));
            // Stopped before the next round, which has to see a cheer start first.
            effect.OnStop();
            Step();
        }
        Staged.Enemy.Use("CinderSpit");
        // Waits for the attack so that the cheer starts shortly before the hit and does not simply
        // run out.
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.ATTACK);
        AssertEndedBy(() => PlayUntil(() => Own.CurHP < Own.maxHP));
    }

    private void AssertEndedBy(Action happen)
    {
        View.PlayMonsterAnimation(ViewOf(Own), MonsterMotion.Cheer);
        Step(2);
        // Without this check a cheer that never began would pass as ended.
        Assert.Equal(MonsterMotion.Cheer, FindGesture(Own));
        happen();
        Step(2);
        Assert.Null(FindGesture(Own));
    }

    /// <summary>
    /// A missing state and the resting state NoGesture both count as null.
    /// </summary>
    private string? FindGesture(MonsterController monster) =>
        AnimatorOf(monster).GetState(layer: 3) is { Name: not "NoGesture" and var name } ? name : null;
}
