/*
 * Plays effects that spawn objects and checks where these stand, how large they are and when they
 * go. The constructor begins a battle, so each test has its monsters and controllers ready and can
 * hand an effect to Play. Showing then finds the objects made from a prefab. These are pooled and
 * used again, so several tests stop an effect and reuse its prefab to prove that scale, animation,
 * following or a late stop does not carry over.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class SpawnedEffectTests : EffectTest
{
    public SpawnedEffectTests() => Begin(new() { OwnTeam = [new(1, "Claws")] });

    [Theory]
    [InlineData(SpawnSimplePrefabFX.AnchorType.CASTER, 1, -5)]
    [InlineData(SpawnSimplePrefabFX.AnchorType.TARGET, -1, 5)]
    [InlineData(SpawnSimplePrefabFX.AnchorType.FIELD, 1, 2)]
    public void OffsetCountsAlongTheAnchorsAxes(SpawnSimplePrefabFX.AnchorType anchor, float x, float z)
    {
        // The caster stands at Z -7 and the target at 7, facing each other. The offset (1, 3, 2)
        // therefore leads to X 1, Z -5 for the caster and X -1, Z 5 for the target. Snapping drops
        // the height of 3 and leaves the ground offset of 0.5.
        Play(new SpawnSimplePrefabFX
        {
            prefabRef = Plain(),
            anchor = anchor,
            setOriginAtMonsterEntityOrigin = true,
            positionOffset = new(1, 3, 2),
            snapToGround = true,
            groundOffset = 0.5f,
        });
        Assert.Equal(0, Vector3.Distance(new(x, 0.5f, z), Showing(Plain())[0].Position), 0.01f);
    }

    [Fact]
    public void AnEffectOnTheFloorStaysThereUnderAJumper()
    {
        Begin(new() { OwnTeam = [new(11, "HighKite")] });
        Play(new SpawnSimplePrefabFX { prefabRef = Plain(), attachToMonsterTransform = true, snapToGround = true });
        Staged.Own.Use("HighKite");
        PlayUntil(() => Own.GetEntityPosition().Y > Own.InitialPosition.Y + 2);
        Assert.Equal(0, Showing(Plain())[0].Position.Y, 0.01f);
    }

    /// <summary>
    /// The effect follows a small monster exactly but grows less than a large one: 1.6 gives 1.4,
    /// and 3 gives only 1.5.
    /// </summary>
    [Theory]
    [InlineData(0.8f, 0.8f)]
    [InlineData(1.6f, 1.4f)]
    [InlineData(3, 1.5f)]
    public void ScaleFollowsTheMonsterAndIsGivenBack(float monster, float expected)
    {
        ViewOf(Own).ScaleAbsolute(monster);
        var effect = Play(new SpawnSimplePrefabFX { prefabRef = Plain(), scaleWithMonster = true });
        var item = Showing(Plain())[0];
        Assert.Equal(expected, item.LocalScale.X, 0.001f);
        effect.OnStop();
        // The object is still at hand after the stop, and must be back at scale 1 for its next
        // user.
        Assert.Equal(1, item.LocalScale.X, 0.001f);
    }

    [Fact]
    public void TimerDelayAndParticlesFollowTheCastersTime()
    {
        var sparks = new ParticleSystem { Loops = true, Rate = 10 };
        // The template hands out the very particle system held here, so the test can watch it
        // directly.
        var template = Visuals.Define("Sparkling", () => new() { Components = [sparks] });
        var effect = Play(
            new SpawnSimplePrefabFX { prefabRef = template, delay = 0.25f, duration = 0.5f, BoundToMonsterTimeScale = true },
            selfDestroying: true);
        Own.TimeScale = 0.5f;
        // At half speed the delay of 0.25 seconds takes 30 frames: after 28 the sparks are still
        // off, after 32 they are on.
        Step(28);
        Assert.False(sparks.Object.Active);
        Step(4);
        Assert.True(sparks.Object.Active);

        Own.TimeScale = 0;
        // Time stands still here, so these 100 frames must not count towards the duration.
        Step(100);
        Assert.True(sparks.IsPaused);
        Own.TimeScale = 0.5f;
        // The duration of 0.5 seconds includes the delay and takes 60 frames at half speed. The 32
        // frames from before and these 26 make 58, and four more pass the end.
        Step(26);
        Assert.False(sparks.IsPaused || effect.ShouldBeDestroyed);
        Step(4);
        Assert.False(sparks.Object.Active || effect.Object.Active);
    }

    [Fact]
    public void EffectThatWasLeftBehindFollowsAgainInItsNextUse()
    {
        var trail = FX.Define("Trail", () => new SpawnSimplePrefabFX
        {
            prefabRef = Plain(),
            attachToMonsterTransform = true,
            detachWhenMonsterEndsMove = true,
        });
        UseRecord("Claws", new MeleeSkillFXData { moveUpdateRefs = [trail] });
        for (var use = 0; use < 2; use++)
        {
            Staged.Own.Use("Claws");
            PlayUntil(() => Own.GetEntityPosition().Z > 0);
            var item = Assert.Single(Showing(Plain()));
            // Pushed away on purpose: only an object that still follows its monster is back beside
            // it one step later.
            item.Position = new(9);
            Step();
            Assert.Equal(ViewOf(Own).GetWorldSpaceCenter().Z, item.Position.Z, 0.1f);
            PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
            // Gives the object left behind time to end, as the next round expects to find a single
            // one.
            Step(60);
        }
    }

    [Fact]
    public void SecondStopLeavesAloneAnObjectThatServesAnotherEffect()
    {
        var first = Play(new SpawnSimplePrefabFX { prefabRef = Plain() });
        first.OnStop();
        // Takes the object that the first effect has just given back, so a careless second stop
        // would hide it.
        Play(new SpawnSimplePrefabFX { prefabRef = Plain() });
        first.OnStop();
        Assert.Single(Showing(Plain()));
    }

    [Fact]
    public void LingeringVisualOutlastsItsStopAndThenFreesItself()
    {
        var glow = Visuals.CastGlow(MonsterDef.Attribute.Rainbow, Power.Turbo);
        var effect = Play(new LingeringPrefabFX { prefabRef = glow });
        Step(30);
        effect.OnStop();
        Step(5);
        var item = Assert.Single(Showing(glow));
        Step(20);
        // The object must be free again by now, so the pool hands out the same one. The 60 steps
        // that follow prove that the old effect does not switch it off under its new user.
        Assert.Same(item, Controller.GetPooledPrefab(glow, autoEnable: true));
        Step(60);
        Assert.True(item.Active);
    }

    [Fact]
    public void SelfDisableFollowsItsClipsSpeedAndCallsBackOnce()
    {
        var calls = 0;
        var timer = new SelfDisable { timeOut = 0.5f, OnDisableDelegate = () => calls++ };
        var item = Scenes.Add(new() { Components = [new ClipPlayer { Speed = 0.5f }, timer] });
        // With the clip at half speed the 0.5 seconds take 60 frames, so the object is on after 58
        // and off after 62.
        Step(58);
        Assert.True(item.Active);
        Step(4);
        Assert.False(item.Active);
        // Switching it on and off by hand must not bring a second call.
        item.Active = true;
        item.Active = false;
        Assert.Equal(1, calls);
    }

    [Fact]
    public void BoundsOfTheFieldCountAsOneUnitEachWay()
    {
        Play(new SpawnSimplePrefabFX
        {
            prefabRef = Plain(),
            anchor = SpawnSimplePrefabFX.AnchorType.FIELD,
            applyBoundsSizeAsScale = true,
            scalemultiplier = 4,
        });
        // Half the diagonal of a cube with sides of 1 is √3 / 2, about 0.866; times the multiplier
        // of 4 that is 2√3, about 3.46.
        Assert.Equal(2 * MathF.Sqrt(3), Showing(Plain())[0].LocalScale.Y, 0.001f);
    }

    [Fact]
    public void OverlayFillsTheScreenBehindTheHud()
    {
        var overlay = new UIObject("Overlay", Place.At(10, 10, 50, 50));
        Play(new SpawnSimplePrefabFX { prefabRef = Visuals.Define("Overlay", () => overlay), ParentToCanvas = true });
        Step();
        // As first child of the canvas it comes before its siblings. Its own place must give way
        // to the whole screen, which the two opposite corners prove.
        Assert.Same(overlay, Scenes.FindByName("Canvas")!.Children[0]);
        Assert.True(overlay.Contains(Vector2.One));
        Assert.True(overlay.Contains(Screen.Size - Vector2.One));
    }

    [Fact]
    public void ShownObjectPlaysTheAnimationAskedForAndBeginsAnewInItsNextUse()
    {
        var animator = new Animator(new(new AnimatorLayer { States = [new("Open"), new("Close")] }));
        var gate = Visuals.Define("Gate", () => new() { Components = [animator] });
        var shown = Play(new SpawnSimplePrefabFX { prefabRef = gate });
        // Spawns nothing to look at itself: it must find the object already shown for the same
        // prefab and switch its animator.
        Play(new SpawnedPrefab_PlayAnimationFX { prefabRef = gate, animationName = "Close" });
        Assert.Equal("Close", animator.GetState().Name);

        shown.OnStop();
        Play(new SpawnSimplePrefabFX { prefabRef = gate });
        Assert.True(animator.Object.Active);
        Assert.Equal("Open", animator.GetState().Name);
    }

    [Fact]
    public void BeamReachesFromTheCasterToTheTarget()
    {
        var beam = Visuals.Beam(MonsterDef.Attribute.Ki, Power.Medium);
        // Played from the enemy's controller, so the beam starts at Z 7 and its limit lies at the
        // own monster's place, -7.
        View.GetFXController(Enemy).ManualInstantiateBaseFX(FX.Between(beam), EffectorType.SKILL, 1, false);
        var body = Assert.Single(Showing(beam)).Get<BeamBody>()!;
        Assert.Equal(7, body.Object.Position.Z, 0.01f);
        Assert.Equal(-7, body.limitPlanePos.Position.Z, 0.01f);
    }
}
