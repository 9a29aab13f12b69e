using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class MonsterLookTests : EffectTest
{
    private SpriteRenderer OwnSprite => ViewOf(Own).GetSpriteTransform()!.Get<SpriteRenderer>()!;

    [Fact]
    public void ScaleGrowsWithRefreshesUpToSevenSteps()
    {
        Begin(new());
        var effect = Play(new SpriteScaleFX { scaleFactor = 1.2f });
        for (var i = 0; i < 10; i++)
            effect.OnRestart();
        Assert.Equal(8.4f, ViewOf(Own).GetTransform()!.LocalScale.X, 0.001f);
        effect.OnStop();
        Assert.Equal(1, ViewOf(Own).GetTransform()!.LocalScale.X);
    }

    [Fact]
    public void EndOfOneTintLeavesTheOther()
    {
        Begin(new());
        var first = Play(new ColorChangeFX { color = new(1, 0, 0) });
        var second = Play(new ColorChangeFX { color = new(0, 1, 0) });
        first.OnStop();
        Assert.Equal(second.color, OwnSprite.Overrides.GetColor("_Color"));
        second.OnStop();
        Assert.False(OwnSprite.Overrides.Has("_Color"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void EndOfOneOutlineLeavesTheOther(int ending, int lasting)
    {
        Begin(new());
        SetOutlineFX[] outlines =
        [
            Play(new SetOutlineFX { Outline_Color = new(1, 0, 0) }),
            Play(new SetOutlineFX { Outline_Color = new(0, 1, 0) }),
        ];
        outlines[ending].OnStop();
        Assert.Equal(outlines[lasting].Outline_Color, OwnSprite.Overrides.GetColor("_OutlineColor"));
        Assert.Equal(1, OwnSprite.Overrides.GetFloat("_OutlineBlend"));
        outlines[lasting].OnStop();
        Assert.Equal(0, OwnSprite.Overrides.GetFloat("_OutlineBlend"));
    }

    [Fact]
    public void MonsterThatIsHeldTwiceMovesOnlyAfterBoth()
    {
        Begin(new());
        var stun = Play(new FreezeAnimationFX());
        var sleep = Play(new FreezeAnimationFX());
        stun.OnStop();
        Assert.Equal(0, AnimatorOf(Own).Speed);
        sleep.OnStop();
        Assert.Equal(1, AnimatorOf(Own).Speed);
    }

    [Fact]
    public void AnimationFollowsTheCastersTimeAndGivesItsSpeedBack()
    {
        Begin(new());
        var effect = Play(new PlayAnimationFX { onStartAnimation = "Attack", onEndAnimation = "Idle", BoundToMonsterTimeScale = true });
        Own.TimeScale = 0.5f;
        Step(2);
        Assert.Equal("Attack", AnimatorOf(Own).GetState().Name);
        Assert.Equal(0.5f, ViewOf(Own).GetAnimationSpeed());
        effect.OnStop();
        Assert.Equal("Idle", AnimatorOf(Own).GetState().Name);
        Assert.Equal(1, ViewOf(Own).GetAnimationSpeed());
    }

    [Fact]
    public void AnimationThatStopsWhileItsCasterIsFrozenLetsItMoveAgain()
    {
        Begin(new());
        var effect = Play(new PlayAnimationFX { onStartAnimation = "Attack", BoundToMonsterTimeScale = true });
        Own.TimeScale = 0;
        Step(2);
        effect.OnStop();
        Assert.Equal(1, ViewOf(Own).GetAnimationSpeed());
    }

    [Fact]
    public void AnimationLeavesTheSpeedThatOthersHaveSetMeanwhile()
    {
        Begin(new());
        var animation = Play(new PlayAnimationFX { onStartAnimation = "Attack" });
        Play(new SleepFX());
        var breathing = ViewOf(Own).GetAnimationSpeed();
        animation.OnStop();
        Assert.Equal(breathing, ViewOf(Own).GetAnimationSpeed());
    }

    [Fact]
    public void BlowThatStunsDoesNotLeaveTheMonsterWhite()
    {
        Begin(new() { EnemyTeam = [new(11, "BassDrop")] });
        Staged.Enemy.Use("BassDrop");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        Step(30);
        Assert.Equal(0, OwnSprite.Whiteness);
        Assert.Equal(0, AnimatorOf(Own).Speed);
    }

    [Fact]
    public void LookThatOutlastsAChangeGoesOnTheNextMonster()
    {
        Begin(new() { OwnTeam = [new(1), new(4)] });
        var outline = Play(new SetOutlineFX());
        Play(new ColorChangeFX { color = Color.Black });
        Staged.Own.Change();
        PlayUntil(() => GetShownDrawings(Own) == "4_back");
        Assert.Equal((1, Color.Black), (OwnSprite.Overrides.GetFloat("_OutlineBlend"), OwnSprite.Overrides.GetColor("_Color")));
        outline.OnStop();
        Assert.Equal(0, OwnSprite.Overrides.GetFloat("_OutlineBlend"));
    }

    [Fact]
    public void StreamReachesTheMonstersThatBothSidesHaveNow()
    {
        Begin(new() { OwnTeam = [new(1), new(4)], EnemyTeam = [new(7), new(11, "HighKite")] });
        var stream = Visuals.Stream(MonsterDef.Attribute.Evil);
        Controller.ManualInstantiateBaseFX(FX.AroundCaster(stream), EffectorType.BUFF, 1, responsibleOfSelfdestruction: false);
        var sparks = Assert.Single(Showing(stream)).GetInChildren<ParticleSystem>()!;
        Step(60);

        Staged.Enemy.Change();
        PlayWhileConnected(() => GetShownDrawings(Enemy) == "11_front" && Enemy.CurrentStateTag == StateTags.IDLE);
        Staged.Own.Change();
        PlayWhileConnected(() => GetShownDrawings(Own) == "4_back" && Own.CurrentStateTag == StateTags.IDLE);
        Staged.Enemy.Use("HighKite");
        PlayWhileConnected(() => sparks.Particles[0].Position.Y > 2.5f);

        void PlayWhileConnected(Func<bool> condition) => PlayUntil(() =>
        {
            var places = sparks.Particles.ToArray().Select(spark => spark.Position.Z).ToList();
            Assert.True(places.Max() - places.Min() > 10);
            return condition();
        });
    }

    [Fact]
    public void SleeperHangsItsHeadUntilItWakesOrFalls()
    {
        Begin(new());
        var sleep = Play(new SleepFX());
        Step(30);
        var halves = View.mPivots[Own.TeamNumber].GetAllInChildren<MonsterView2D>();
        Assert.Equal(2, halves.Count);
        Assert.All(halves, half => Assert.Equal(MonsterMotion.Asleep, half.Object.Get<Animator>()!.GetState(layer: 2).Name));
        sleep.OnStop();
        Assert.Equal((MonsterMotion.Awake, 1f), (AnimatorOf(Own).GetState(layer: 2).Name, ViewOf(Own).GetAnimationSpeed()));

        Play(new SleepFX());
        Staged.Own.OnServer(monster => monster.TriggerStateChanged(StateTags.DEAD, -1));
        Step(30);
        Assert.Equal(("Dead", MonsterMotion.Awake), (AnimatorOf(Own).GetState().Name, AnimatorOf(Own).GetState(layer: 2).Name));
    }

    [Fact]
    public void MonsterThatIsSentToSleepEarlyInACastLetsItsArmsFall()
    {
        Begin(new() { OwnTeam = [new(7, "StarShower")], EnemyTeam = [new(9, "WingLullaby")] });
        Staged.Enemy.Use("WingLullaby");
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.ATTACK);
        Staged.Own.Use("StarShower");
        PlayUntil(() => AnimatorOf(Own).GetState().Name == "Cast");
        PlayUntil(() => AnimatorOf(Own).GetState(layer: 2).Name == MonsterMotion.Asleep);
        Step(2);
        Assert.Equal("Idle", AnimatorOf(Own).GetState().Name);
    }

    [Fact]
    public void FallenMonsterShowsNoAuraOrTintAndIsNotHeldUpright()
    {
        Begin(new() { OwnTeam = [new(1) { Health = 1 }, new(4)], EnemyTeam = [new(7, "BrineShot")] });
        Play(new FreezeAnimationFX());
        Play(new ColorChangeFX { color = Color.Black });
        Play(new SpriteScaleFX { scaleFactor = 1.5f });
        Play(new LingeringPrefabFX { prefabRef = Visuals.Dizzy(), attachToMonsterTransform = true });
        Staged.Enemy.Use("BrineShot");
        PlayUntil(() => Own.CurrentStateTag == StateTags.DEAD);
        Step(40);
        Assert.Empty(Showing(Visuals.Dizzy()));
        Assert.False(OwnSprite.Overrides.Has("_Color"));
        Assert.Equal(1, AnimatorOf(Own).Speed);
        // It falls at the size that it had.
        Assert.Equal(1.5f, ViewOf(Own).GetScaleFactor());
    }

    [Fact]
    public void ColourGoesOnTheMonsterOfTheMomentAndComesOffAgain()
    {
        Begin(new() { OwnTeam = [new(1), new(4)] });
        var red = new Color(1, 0, 0);
        var blush = Visuals.Define("Blush", () => new() { Components = [new ChangeColor { color = red }] });
        Play(new SpawnSimplePrefabFX { prefabRef = blush, attachToMonsterTransform = true }).OnStop();
        Staged.Own.Change();
        PlayUntil(() => GetShownDrawings(Own) == "4_back" && Own.CurrentStateTag == StateTags.IDLE);

        var effect = Play(new SpawnSimplePrefabFX { prefabRef = blush, attachToMonsterTransform = true });
        Assert.Equal(red, OwnSprite.Color);
        effect.OnStop();
        Assert.Equal(Color.White, OwnSprite.Color);
    }

    [Fact]
    public void EndOfOneSpriteChangeLeavesALaterOne()
    {
        Begin(new());
        var main = OwnSprite.Sprite;
        var loading = 0;
        foreach (var half in View.mPivots[0].GetAllInChildren<MonsterView2D>())
        {
            half.secondarySpritesDictionary["Shell"] = new() { baseSpriteRef = new("Art/Eggs/Egg_01") };
            half.secondarySpritesDictionary["Gold"] = new() { baseSpriteRef = new("Art/Eggs/Egg_02") };
            loading++;
            half.OnInitializedEvent += () => loading--;
            half.Initialize(Own, null);
        }
        PlayUntil(() => loading == 0);

        var shell = Play(new SpriteChangeFX { SpriteName = "Shell" });
        var gold = Play(new SpriteChangeFX { SpriteName = "Gold" });
        shell.OnStop();
        Assert.True(ViewOf(Own).IsUsingSprite("Gold"));
        gold.OnStop();
        Assert.Same(main, OwnSprite.Sprite);
    }

    [Fact]
    public void CopyWearsTheMonstersDrawingAndColours()
    {
        Begin(new());
        var copy = new SpriteRenderer { Material = new("Monster") };
        var ghost = new SceneObject { Components = [copy] };
        var template = Visuals.Define("Ghost", () => new()
        {
            Components = [new CopyMonsterSprite { spritesToReplace = [ghost] }],
            Children = [ghost],
        });
        Play(new SpawnSimplePrefabFX { prefabRef = template, attachToMonsterTransform = true });
        Assert.Same(OwnSprite.Sprite, copy.Sprite);
        Assert.Equal(OwnSprite.Material.GetColor("_color1"), copy.Material.GetColor("_color1"));
    }

    [Fact]
    public void ConfusionMovesOnlyItsBearersButtonsAndATouchBesideThemCasts()
    {
        Begin(new() { OwnTeam = [new(1, "Claws")] });
        Scenes.FindByName("Canvas")?.Destroy();
        var button = new UIObject("Skill", Place.At(1700, 900, 170, 170));
        var tabs = new UIObject("Tabs", Place.Fill) { Children = [new UIObject("SkillsPanel", Place.Fill) { Children = [button] }] };
        var canvas = Scenes.Add(new UIObject("Canvas", Place.Fill)
        {
            Components = [new Canvas()],
            Children = [new UIObject("PlayerHUD", Place.Fill) { Children = [tabs] }],
        });
        var home = button.GetScreenPosition();
        View.GetFXController(Enemy).ManualInstantiateBaseFX(FX.Confusion(), EffectorType.BUFF, 1, false);
        Assert.Single(canvas.Children);
        Assert.Null(Scenes.Find<ConfusionImageFX>());

        Controller.ManualInstantiateBaseFX(FX.Confusion(), EffectorType.BUFF, 1, false);
        Assert.NotNull(Scenes.Find<ConfusionImageFX>());
        PlayUntil(() => Vector2.Distance(home, button.GetScreenPosition()) > 5);
        PlayUntil(() => Own.CurMP >= 2);
        HitTest.Top(new(100, 500))!.Get<EventTrigger>()!.OnPointerDown(new());
        PlayUntil(() => Own.CurrentStateTag == StateTags.CAST);

        Controller.StopDependentActiveBuffFX(1);
        Assert.Equal(home, button.GetScreenPosition());
        Assert.Single(canvas.Children);
        PlayUntil(() => Scenes.Find<ConfusionImageFX>() == null);
    }
}
