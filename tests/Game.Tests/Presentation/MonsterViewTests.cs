/*
 * Follows monster views through a staged battle: their clips, sounds, tints, scale, facing and
 * replacement. The constructor calls Begin, which returns once both monsters have their views, so
 * each test starts from a running battle. Tests act through the staged monsters or directly on a
 * view, step frames with Step or PlayUntil, and read the result from the animator, the renderer's
 * overrides or the screen position. ViewOf looks the view up anew at each call, which matters once
 * a view has been replaced.
 */
using System.Numerics;
using MonsterFive.Engine;
using static MonsterFive.MonsterController.DamageEventData;

namespace MonsterFive.Game.Tests.Presentation;

public class MonsterViewTests : StagedBattleTest
{
    public MonsterViewTests() => Begin(new() { OwnTeam = [new(1, "Claws")] });

    private SpriteRenderer OwnRenderer => ViewOf(Own).GetSpriteTransform()!.Get<SpriteRenderer>()!;

    [Fact]
    public void BlowGoesThroughItsClipsAndTheAttackerStandsBesideItsTarget()
    {
        Staged.Own.Use("Claws");
        // The waits run in the order in which the clips must come. A clip that was skipped would
        // let its wait run out after twenty seconds and fail there.
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Cast");
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Move");
        Assert.Single(GetSounds(), "StartMoving");
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Attack");
        // Measured on the screen and not in the world, because the attacker has to appear to the
        // left of its target by 120 to 260 pixels as the camera sees it.
        var attacker = Camera.Main!.ToScreenPoint(ViewOf(Own).GetWorldSpaceCenter());
        var target = Camera.Main.ToScreenPoint(ViewOf(Enemy).GetWorldSpaceCenter());
        Assert.InRange(target.X - attacker.X, 120, 260);
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Idle");
        // The Idle state begins before the way back is over, so another second and a half passes
        // before the monster must be at its own place again.
        Step(90);
        Assert.True(Vector3.Distance(new(0, 0, -7), ViewOf(Own).GetTransform()!.Position) < 0.05f);
    }

    [Theory]
    [InlineData(DamageFlags.Damage, 5, true, false)]
    [InlineData(DamageFlags.Interrupted, 0, false, true)]
    [InlineData(DamageFlags.Heal, 5, false, false)]
    [InlineData(DamageFlags.Energy, 5, false, false)]
    [InlineData(DamageFlags.DamageAbsortion, 5, false, false)]
    public void OnlyHarmShakesAndOnlyAnInterruptionSounds(DamageFlags flags, int amount, bool shakes, bool sounds)
    {
        var served = new MonsterController.DamageEventData { damageFlags = flags, amount = amount, skillOrBuffId = -1 };
        Staged.Own.OnServer(monster => monster.TriggerDamageEvent(served));
        Step(2);
        // The shaking runs on layer 1, apart from the clips of layer 0. An interruption has amount
        // 0 and must leave that layer alone while it sounds exactly once.
        Assert.Equal(shakes, AnimatorOf(Own).GetState(layer: 1).Name == "Damage");
        Assert.Equal(sounds ? 1 : 0, GetSounds().Count(name => name == "CastInterrupted"));
    }

    [Fact]
    public void NewestTintShowsOutlivesAnOutlineAndTheLastTakesItsColourAlong()
    {
        var view = ViewOf(Own);
        var red = view.AddColorTint(Color.Hex("FF0000"));
        var blue = view.AddColorTint(Color.Hex("0000FF"));
        view.SetOutline(new());
        // An id that was never handed out must remove nothing, so the newest tint, blue, is still
        // the one to show after the step.
        view.RemoveColorTint(Guid.NewGuid());
        Step();
        Assert.Equal(Color.Hex("0000FF"), OwnRenderer.Overrides.GetColor("_Color"));
        view.RemoveColorTint(blue);
        // Read without a step in between: removing a tint has to write the next older one to the
        // renderer at once.
        Assert.Equal(Color.Hex("FF0000"), OwnRenderer.Overrides.GetColor("_Color"));
        view.RemoveColorTint(red);
        // With the last tint the override itself must go, not merely turn white, while the outline
        // set between the tints keeps its blend of 1.
        Assert.False(OwnRenderer.Overrides.Has("_Color"));
        Assert.Equal(1, OwnRenderer.Overrides.GetFloat("_OutlineBlend"));
    }

    [Fact]
    public void StoppedAnimationHoldsItsPoseUntilResumed()
    {
        ViewOf(Own).StopAnimation();
        var pose = OwnRenderer.Object.LocalScale;
        Step(20);
        Assert.Equal(pose, OwnRenderer.Object.LocalScale);
        ViewOf(Own).ResumeAnimation();
        Step(20);
        Assert.NotEqual(pose, OwnRenderer.Object.LocalScale);
    }

    /// <summary>
    /// The sign of z chooses the drawing: the camera at -15 sees the back, at 15 the front. The
    /// sign of x chooses the mirroring, the opposite way on the two sides: x = 3 gives 1 for the
    /// back but -1 for the front.
    /// </summary>
    [Theory]
    [InlineData(3, -15, "1_back", 1)]
    [InlineData(-3, -15, "1_back", -1)]
    [InlineData(-3, 15, "1_front", 1)]
    [InlineData(3, 15, "1_front", -1)]
    public void CameraDecidesTheSideAndTheMirroring(float x, float z, string drawing, float flip)
    {
        MoveCamera(x, z);
        Assert.Equal((drawing, flip), (GetShownDrawings(Own), ViewOf(Own).Material.GetVector("_Flip").X));
    }

    [Fact]
    public void ScaleChangesTheSizeInTheWorldButNotTheDrawingsOwnCentre()
    {
        var view = ViewOf(Own);
        var height = view.GetBounds().Y;
        view.ScaleAbsolute(2);
        Assert.Equal(2, view.GetScaleFactor());
        Assert.Equal(2 * height, view.GetBounds().Y, 0.05f);
        // The expected centre is half the height of the unscaled sprite, although the view stands
        // at twice its size here.
        Assert.Equal(new(0, OwnRenderer.Sprite!.LocalRect.Height / 2, 0), view.GetLocalSpaceCenter());
        view.ResetScale();
        Assert.Equal(1, view.GetScaleFactor());
        view.Destroy();
        // A destroyed view must still answer, with 0 in place of a scale.
        Assert.Equal(0, view.GetScaleFactor());
    }

    [Fact]
    public void HiddenViewStaysHiddenAndSilent()
    {
        // Three seconds let the sounds from the start of the battle run out. Otherwise they would
        // stand beside the theme in the list at the end.
        Step(180);
        ViewOf(Own).HideSprite();
        ViewOf(Own).PlaySound("JumpStart");
        ViewOf(Own).PlayAnimation("Spawn");
        Step(50);
        Assert.Equal("", GetShownDrawings(Own));
        Assert.Equal(["battleThemeA"], GetSounds());
    }

    [Fact]
    public void MainSpriteComesBackOnBothSidesAfterASecondaryOne()
    {
        var view = Finish(View.CreateMonsterView(new("4", "base"), team: 0, startHidden: false));
        var initialized = 0;
        // The halves in the battle already have a monster, so this filter leaves the two of the
        // new view. Their sprites and handlers must be in place before Initialize is called.
        foreach (var half in Scenes.FindAll<MonsterView2D>().Where(half => half.GetMonster() == null))
        {
            half.secondarySpritesDictionary["Shell"] = new() { baseSpriteRef = new("Art/Eggs/Egg_02") };
            half.OnInitializedEvent += () => initialized++;
        }
        view.Initialize(Own, new("4", "base"));
        PlayUntil(() => initialized == 2);
        view.ChangeToSecondarySprite("Shell");
        Assert.True(view.IsUsingSprite("Shell"));
        Assert.Null(view.Material.GetTexture("_colorMaskTexture"));
        view.ChangeToMainSprite();
        Assert.False(view.IsUsingSprite("Shell"));
        Assert.NotNull(view.Material.GetTexture("_colorMaskTexture"));
        // Two names, because the new view stands in the slot of team 0 beside the one the battle
        // made for the same monster.
        Assert.Equal("1_back 4_back", GetShownDrawings(Own));
        Assert.Empty(Complaints);

        view.ChangeToSecondarySprite("Wings");
        Assert.Contains("Error: Trying to change to sprite Wings, but it is not defined for this monster", Complaints);
    }

    [Fact]
    public void PlaceThatIsNoNumberLeavesMonsterAndCameraWhereTheyWere()
    {
        Own.SetPosition(new(float.NaN));
        // Both the monster and its entity get the bad place, and the camera is reframed as well,
        // since NaN would spread through every sum it enters.
        Own.DynamicEntity!.Position = new(float.NaN);
        Step(3);
        BattleView.ReframeCamera();
        Step(3);
        Assert.InRange(Camera.Main!.ToScreenPoint(ViewOf(Own).GetWorldSpaceCenter()).X, 600, 750);
    }

    [Fact]
    public void FollowerFindsTheViewThatReplacesItsOwn()
    {
        var follower = Scenes.Add(new SceneObject()).Add<Follower>();
        follower.SetMonsterViewReference(ViewOf(Own));
        // The follower was given the old view only. After the change of race it has to learn of
        // the new one by itself.
        Own.Data.monsterRaceID = "4";
        View.SpawnVisualsForMonsterAsync(Own, startHidden: false).Forget();
        // Comparing with true turns a missing view or transform into "not yet", so the wait
        // survives the moment between the two views.
        PlayUntil(() => follower.Followed?.GetTransform()?.Name.StartsWith("4_") == true);
    }

    private static void MoveCamera(float x, float z)
    {
        var camera = Camera.Main!.Object;
        // The rig is switched off first so that it cannot move the camera away from the given
        // place during the step.
        camera.Get<CameraRig>()!.Enabled = false;
        camera.Position = new(x, 3, z);
        Step();
    }

    private sealed class Follower : IReceiveMonsterViewReference
    {
        /// <summary>
        /// Opens the inherited reference to the test, which waits for it to change.
        /// </summary>
        public IMonsterView? Followed => MonsterView;
    }
}
