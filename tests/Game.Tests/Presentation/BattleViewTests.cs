/*
 * Plays staged battles and checks what the player gets to see and hear of them: monster views,
 * fading, camera, music and the reported result. Begin sets up teams and phase, Staged makes a
 * side attack, change or fall, and PlayUntil or Step advances the frames until the view can be
 * examined. Views are built asynchronously, so several tests wait for a drawing to appear, and
 * some let builds overlap or cut them short. Most end by requiring that no complaints were logged.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class BattleViewTests : StagedBattleTest
{
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void MonstersAppearAfterTheIntroOwnOneLeftFromBehindAndTheEnemyFromTheFront(int team)
    {
        Begin(new() { LocalTeam = team, StartPhase = Battle.States.PREBATTLE });
        var introHeight = Camera.Main!.Object.Position.Y;
        // Nothing may be shown during the intro, so both names are still empty.
        Assert.Equal(("", ""), (GetShownDrawings(Own), GetShownDrawings(Enemy)));

        PlayUntil(() => Own.CurrentStateTag == StateTags.SPAWN);
        Step(60);
        // Ordinal sorting makes the order of playing irrelevant and puts the lower-case theme
        // last. Each monster contributes its name and one spawn sound.
        Assert.Equal(["Jarrimp", "Ovenkin", "Spawn", "Spawn", "battleThemeA"], GetSounds().Order(StringComparer.Ordinal));
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Assert.Equal(("1_back", "7_front"), (GetShownDrawings(Own), GetShownDrawings(Enemy)));
        Assert.Equal(1, ViewOf(Own).Material.GetVector("_Flip").X);
        Assert.InRange(Camera.Main.ToScreenPoint(ViewOf(Own).GetWorldSpaceCenter()).X, 600, 750);
        Assert.InRange(Camera.Main.ToScreenPoint(ViewOf(Enemy).GetWorldSpaceCenter()).X, 950, 1100);
        // The camera starts higher and must have come down by more than 2 units.
        Assert.True(introHeight > Camera.Main.Object.Position.Y + 2);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void AMonsterThatIsInitializedTwiceIsOnlyOneOfTheTwoThatTheViewWaitsFor()
    {
        var known = new HashSet<MonsterController>();
        BattleEvents.ClientOnMonsterControllerInit.Add(monster =>
        {
            // Raising the event inside its own handler announces each monster twice. The set ends
            // the recursion, because Add returns false the second time.
            if (known.Add(monster))
                BattleEvents.ClientOnMonsterControllerInit.Raise(monster);
        });
        Begin(new() { JoinTime = 2.5 });
        Assert.Equal(("1_back", "7_front"), (GetShownDrawings(Own), GetShownDrawings(Enemy)));
    }

    [Fact]
    public void AnotherRaceGetsANewViewAndTheOldOneGoes()
    {
        Begin(new() { OwnTeam = [new(1), new(4)] });
        var former = ViewOf(Own);
        Staged.Own.Change();
        PlayUntil(() => GetShownDrawings(Own) == "4_back");
        Assert.Null(former.GetSceneObject());
        // Inactive views are counted as well, so an old one that was only hidden would be found.
        Assert.Equal(2, View.mPivots[0].GetAllInChildren<MonsterView2D>(includeInactive: true).Count);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void SuccessorOfTheSameRaceKeepsTheViewButStandsUpInItsOwnColours()
    {
        // Both enemies are of race 7 and differ in chroma. With 1 health the first falls to a
        // single attack.
        Begin(new() { OwnTeam = [new(1, "Claws")], EnemyTeam = [new(7) { Health = 1 }, new(7) { Chroma = 1 }] });
        var view = ViewOf(Enemy);
        var formerColor = view.Material.GetColor("_color1");
        Staged.Own.Use("Claws");
        // Waiting for the death comes first, because the fallen monster's own idle state from
        // before would satisfy the next wait at once.
        PlayUntil(() => AnimatorOf(Enemy).GetState().Name == "Dead");
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.IDLE);
        Step();
        Assert.Same(view, ViewOf(Enemy));
        Assert.Equal("Idle", AnimatorOf(Enemy).GetState().Name);
        // The view is the same object, so its former colour had to be read before the change.
        Assert.NotEqual(formerColor, view.Material.GetColor("_color1"));
    }

    /// <summary>
    /// Covers a successor of the same race and one of another race.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(1)]
    public void AFallenMonsterHasFadedWhenItsSuccessorComes(int successor)
    {
        Begin(new() { EnemyTeam = [new(7), new(successor)] });
        Staged.Enemy.KnockOut();
        // After 95 frames the fallen monster must still be fully visible; fading starts later.
        Step(95);
        Assert.Equal(1, GetPresence());
        var last = 1f;
        PlayUntil(() =>
        {
            // Records the presence in each frame of the dead state, so that what remains is the
            // value just before the successor spawns. It starts at 1, so a dead state that never
            // showed would fail the test.
            if (Enemy.CurrentStateTag == StateTags.DEAD)
                last = GetPresence();
            return Enemy.CurrentStateTag == StateTags.SPAWN;
        });
        Assert.Equal(0, last);
        PlayUntil(() => GetShownDrawings(Enemy) == $"{successor}_front");
        Step(10);
        Assert.Equal(1, GetPresence());
    }

    [Fact]
    public void TheLastOfATeamStaysWhereItFellAsLargeAsItWas()
    {
        // With only one monster in the team no successor follows, and so nothing may fade.
        Begin(new() { EnemyTeam = [new(7, "Ferment")] });
        Staged.Enemy.Use("Ferment");
        PlayUntil(() => ViewOf(Enemy).GetScaleFactor() > 1.1f);
        // The monster may still be growing when it is measured, so the size found here is a lower
        // bound for the later one and not an exact match.
        var size = ViewOf(Enemy).GetScaleFactor();
        Staged.Enemy.KnockOut();
        Step(180);
        Assert.Equal(1, GetPresence());
        Assert.InRange(ViewOf(Enemy).GetScaleFactor(), size, 2);
    }

    [Fact]
    public void OfOverlappingBuildsTheNewestStaysEvenIfItEndsFirst()
    {
        Begin(new());
        // Both builds have to report back, including the one that was overtaken; the wait below
        // depends on it.
        var callbacks = 0;
        // A race without any skin gets its placeholder at once, long before the earlier build has loaded.
        Own.Data.monsterRaceID = "4";
        View.SpawnVisualsForMonsterAsync(Own, startHidden: false, () => callbacks++).Forget();
        Own.Data.MonsterSkinDataActive = new();
        Own.Data.monsterRaceID = "999";
        View.SpawnVisualsForMonsterAsync(Own, startHidden: false, () => callbacks++).Forget();
        PlayUntil(() => callbacks == 2);
        Assert.Equal("Placeholder", GetShownDrawings(Own));
        // The placeholder is expected to come with a complaint, unlike in the tests that demand
        // none.
        Assert.Contains(Complaints, line => line.Contains("no base skin found for monsterRaceId:(999)"));
    }

    [Fact]
    public void UnknownSkinFallsBackToTheBaseSkin()
    {
        // No such skin exists for race 3, so the base skin must be recorded as the active one, and
        // without a complaint.
        Begin(new() { OwnTeam = [new(3) { Skin = "gone" }] });
        Assert.Equal(("3_back", "base"), (GetShownDrawings(Own), Own.Data.MonsterSkinDataActive.skinId));
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(1, false)]
    public void TheEndIsReportedAndTheMusicFades(int team, bool wins)
    {
        // Both sides have 1 health, so whoever is told to attack wins. The result is meant from
        // the local player's view, whichever team that is.
        Begin(new() { LocalTeam = team, OwnTeam = [new(1, "Claws") { Health = 1 }], EnemyTeam = [new(7, "Claws") { Health = 1 }] });
        var music = Scenes.FindAll<AudioSource>().Single(source => source.Clip?.Name == "battleThemeA");
        var results = new List<bool>();
        AnalyticsEvents.BattleFinished.Add(results.Add);
        (wins ? Staged.Own : Staged.Enemy).Use("Claws");
        StepUntil(() => results.Count > 0);
        // The event is static and would go on filling this list. Removing works with a new
        // delegate, because delegates with the same target and method are equal.
        AnalyticsEvents.BattleFinished.Remove(results.Add);
        Step(40);
        // Compared after 40 further frames, so a second report would show up as well.
        Assert.Equal([wins], results);
        Assert.InRange(music.Volume, 0, 0.05f);
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Each count of frames interrupts the building at a different point.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void ArenaMayGoWhileItsViewsAreBeingBuilt(int frames)
    {
        var arena = Scenes.Add(new TestKit.StagedBattle().Build());
        Step(frames);
        arena.Destroy();
        // Builds still under way get time to finish; none of them may leave a view behind.
        Step(5);
        Assert.Empty(Scenes.FindAll<MonsterView2D>());
        Assert.Null(BattleView.ActiveCamera);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void CameraReframesAGrownMonsterAndShakesOnlyAsLongAsAsked()
    {
        Begin(new());
        var camera = Camera.Main!.Object;
        var rest = camera.Position;
        // A shake of 0.2 seconds: after 5 frames the camera must be off its place, after 20 it
        // must be back.
        BattleView.ShakeCamera(0.2f, 1);
        Step(5);
        Assert.True(Vector3.Distance(rest, camera.Position) > 0.03f);
        Step(15);
        Assert.True(Vector3.Distance(rest, camera.Position) < 0.03f);

        ViewOf(Own).ScaleAbsolute(2.5f);
        Step(180);
        // The camera rises to keep the grown monster in view, and after the reset it has to return
        // to its old height within 0.1.
        Assert.InRange(camera.Position.Y - rest.Y, 1.5f, 2.5f);
        Assert.InRange(Scenes.Find<TargetGroup>()!.Members[0].Radius, 2.1f, 2.5f);
        ViewOf(Own).ResetScale();
        Step(180);
        Assert.Equal(rest.Y, camera.Position.Y, 0.1f);
    }

    [Fact]
    public void EndlessShakeLastsUntilItsObjectIsHidden()
    {
        Begin(new());
        var noise = BattleView.ActiveCamera!.Object.Get<CameraNoise>()!;
        var shaker = Scenes.Add(new SceneObject { Components = [new AutoCameraShake { shakeDuration = 0, shakeMagnitude = 0.7f }] });
        // With a duration of 0 the amplitude must not have dropped after 120 frames.
        Step(120);
        Assert.Equal(0.7f, noise.Amplitude);
        shaker.Active = false;
        Step();
        Assert.Equal(0, noise.Amplitude);
    }

    /// <summary>
    /// Takes the opacity of the shadow as the measure for the enemy's view: 1 is fully there, 0 is
    /// gone. The view is looked up at each call, so after a change it is the successor's.
    /// </summary>
    private float GetPresence() => ViewOf(Enemy).GetTransform()!.Find("Shadow")!.Get<SpriteRenderer>()!.Color.A;
}
