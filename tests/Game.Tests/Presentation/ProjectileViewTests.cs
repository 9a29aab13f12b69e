/*
 * Fires a projectile skill in a staged battle and checks the muzzle, ball, impact and custom
 * effects that accompany the shot. The tests share one effect record whose prefabs are named
 * templates, so Find can tell by name which effect exists at the moment. The constructor starts
 * the battle, names the record after the effect of the skill and puts it first in the view's list.
 * A test adjusts the record before it calls Shoot, then steps until the ball is gone. The last two
 * tests leave shots aside and check particle streams between two monsters.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class ProjectileViewTests : StagedBattleTest
{
    private const string Skill = "CinderSpit";

    /// <summary>
    /// Field initialisers run before the base constructors, so these templates are registered
    /// before the battle's own content is loaded.
    /// </summary>
    private readonly ProjectileSkillFXData _record = new()
    {
        originPrefabRef = Register("TestMuzzle", () => [new SelfDisable { timeOut = 1.5f }]),
        projectilePrefabRef = Register("TestBall", () => []),
        explosionPrefabRef = Register("TestImpact", () => []),
        onCustomProjectileEventProduced = [new()
        {
            name = "Spark",
            attachToProjectileObject = true,
            prefabRef = Register("TestSpark", () => []),
        }],
    };

    public ProjectileViewTests()
    {
        Begin(new() { OwnTeam = [new(1, Skill)], EnemyTeam = [new(10, "Sidestep", "Slipstream", "Millstone")] });
        _record.Name = Own.GetSkill(0)!.SkillDef!.fxName;
        // At the front of the list, so that a search from the start meets this record before one
        // that came with the game under the same name.
        View.SkillFXDataList.Insert(0, _record);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void ShotFliesWithItsEntityAndItsImpactShowsForTwoSeconds(bool snapsToGround, float height)
    {
        _record.snapExplosionToGround = snapsToGround;
        Shoot();
        Step(10);
        Assert.Equal(Scenes.Find<ProjectileView>()!.Entity!.Position, Find("TestBall")!.Position);
        Assert.InRange(Find("TestMuzzle")!.Position.Z, -7.1f, -6);

        PlayUntil(() => Find("TestBall") == null);
        var impact = Find("TestImpact")!;
        Assert.Equal(height, impact.Position.Y, tolerance: 0.01f);
        Assert.InRange(impact.Position.Z, 4, 8);
        // 110 and then 130 steps after the impact lie on either side of two seconds, which are 120
        // steps.
        Step(110);
        Assert.True(impact.Active);
        Step(20);
        Assert.False(impact.Active);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void MuzzleMayStandOnTheGroundAndAShotGrowsWithItsEntity()
    {
        _record.snapOriginPrefabToGround = true;
        _record.scaleWithEntityScale = true;
        Shoot();
        Assert.Equal(0, Find("TestMuzzle")!.Position.Y);

        var projectile = Scenes.Find<ProjectileView>()!.Projectile!;
        ((SphereEntity)projectile.Entity!).Radius *= 3;
        // The first ball must go before the second view is made, or Find might return the old one.
        // The new view is set up for the same projectile, whose radius has tripled meanwhile, and
        // so its ball has to start at scale 3.
        Find("TestBall")!.Destroy();
        View.Object.Add<ProjectileView>().Initialize(projectile, View).Forget();
        Assert.Equal(3, Find("TestBall")!.LocalScale.X, 0.001f);
    }

    /// <param name="dodge">The shot meets nothing, or it meets a monster that it cannot hurt.</param>
    [Theory]
    [InlineData("Sidestep")]
    [InlineData("Slipstream")]
    public void DodgedShotFliesPastWithoutAnImpact(string dodge)
    {
        Staged.Own.Use(Skill);
        // The dodge begins half a second after the attack, so that it is still in effect when the
        // shot arrives.
        Step(30);
        Staged.Enemy.Use(dodge);
        PlayUntil(() => Find("TestBall") != null);
        var farthest = 0f;
        PlayUntil(() =>
        {
            // The farthest point is gathered inside the condition because the ball no longer
            // exists when the wait ends. In that last frame the missing ball counts as 0 and
            // changes nothing.
            farthest = Math.Max(farthest, Find("TestBall")?.Position.Z ?? 0);
            return Find("TestBall") == null;
        });
        // A hit bursts between 4 and 8, so a ball beyond 9 has passed the enemy.
        Assert.True(farthest > 9);
        Assert.Equal(Enemy.maxHP, Enemy.CurHP);
        Assert.Null(Find("TestImpact"));
    }

    [Fact]
    public void ShotThatMeetsItsTargetBehindTheMiddleBursts()
    {
        // Without collision the ball enters the enemy unnoticed. Collision returns once the ball
        // is 0.7 past the middle, so the hit is first detected on the far side and must still hurt
        // and burst.
        Staged.Enemy.OnServer(monster => monster.PushDisableCollision());
        Shoot();
        PlayUntil(() => Find("TestBall")!.Position.Z > Enemy.InitialPosition.Z + 0.7f);
        Staged.Enemy.OnServer(monster => monster.PopDisableCollision());
        PlayUntil(() => Find("TestBall") == null);
        Assert.True(Enemy.CurHP < Enemy.maxHP);
        Assert.True(Find("TestImpact")?.Position.Z > Enemy.InitialPosition.Z);
    }

    [Fact]
    public void ShotThatAnotherOneStopsBurstsThere()
    {
        Staged.Enemy.Use("Millstone");
        // The shot must not leave before the enemy's skill has taken effect, which its buff shows.
        PlayUntil(() => Enemy.BuffDebuffs.Count > 0);
        Shoot();
        PlayUntil(() => Find("TestBall") == null);
        Assert.Equal(Enemy.maxHP, Enemy.CurHP);
        // The burst lies in front of the enemy, where the shot was stopped, and the enemy loses no
        // health.
        Assert.InRange(Find("TestImpact")!.Position.Z, 3, 6);
    }

    [Fact]
    public void ImpactThatEndsLeavesTheMuzzleOfTheNextShotAlone()
    {
        Shoot();
        // Needs both: the monster must be idle to use its skill again, and the first impact must
        // still be there to end during the second shot.
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE && Find("TestImpact") != null);
        // Kept as an object, since a later search by name could find the impact of the second
        // shot.
        var firstImpact = Find("TestImpact")!;
        Shoot();
        Assert.True(firstImpact.Active);
        PlayUntil(() => !firstImpact.Active);
        Assert.NotNull(Find("TestMuzzle"));
    }

    [Fact]
    public void CustomEventFliesAlongAndDoesNotComeBackWithTheNextShot()
    {
        Shoot();
        var view = Scenes.Find<ProjectileView>()!;
        // The odd spelling is deliberate: "sPARK" must find the event recorded as "Spark".
        view.PlayCustomEvent("sPARK").Forget();
        Step(5);
        Assert.True(Vector3.Distance(Find("TestBall")!.Position, Find("TestSpark")!.Position) < 0.01f);
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE && Find("TestBall") == null);
        Shoot();
        Assert.Null(Find("TestSpark"));
        // An unknown event only warns. The exact list also shows that nothing before it
        // complained.
        view.PlayCustomEvent("Smoke").Forget();
        Assert.Equal(["Warning: [ProjectileView - PlayCustomEvent] - projectile custom event with name Smoke was not found"], Complaints);
    }

    [Fact]
    public void ShotWithoutARecordIsOneErrorAndTakesRequestsQuietly()
    {
        View.SkillFXDataList.Clear();
        Staged.Own.Use(Skill);
        // Shoot cannot be used here, because without a record no "TestBall" ever appears; the wait
        // is for the view itself.
        PlayUntil(() => Scenes.Find<ProjectileView>() != null);
        Scenes.Find<ProjectileView>()!.PlayImpactEffect(Vector3.Zero);
        Scenes.Find<ProjectileView>()!.PlayCustomEvent("Spark").Forget();
        PlayUntil(() => Enemy.CurHP < Enemy.maxHP);
        // The missing record, the impact and the custom event together may leave one line only,
        // and the blow must land all the same.
        Assert.Single(Complaints, line => line.Contains("[ProjectileView"));
    }

    [Fact]
    public void StreamOfSparksEndsAtTheTargetAlsoOnTheFarSide()
    {
        // A burst of one particle makes the pattern below exact: the wait ends when that single
        // particle has no lifetime left, and its last place is then read.
        var sparks = new ParticleSystem { Bursts = [(0, 1)], Lifetime = 0.5f };
        var stream = Scenes.Add(new SceneObject { LocalPosition = new(0, 1, -7), Components = [sparks, new ParticleToTarget()] });
        stream.Get<IConnectedPrefab>()!.Initialize(ViewOf(Own).GetTransform()!, ViewOf(Enemy).GetTransform()!);
        PlayUntil(() => sparks.Particles is [{ RemainingLifetime: 0 }]);
        Assert.InRange(sparks.Particles[0].Position.Z, 6.5f, 7.6f);
    }

    [Fact]
    public void StreamThatEndsArrivesInsteadOfCollapsing()
    {
        var stream = Scenes.Add(Assets.Get<Template>(Visuals.Drain(MonsterDef.Attribute.Evil).Address)!.Instantiate());
        stream.Position = ViewOf(Own).GetTransform()!.Position;
        stream.Get<IConnectedPrefab>()!.Initialize(ViewOf(Own).GetTransform()!, ViewOf(Enemy).GetTransform()!);
        Step(60);
        stream.Get<ParticleVisual>()!.Finish(Vector3.One);
        Step(2);
        var places = stream.GetInChildren<ParticleSystem>()!.Particles.ToArray().Select(particle => particle.Position.Z).ToList();
        // Particles still spread over more than 8 units between the monsters after Finish; a
        // stream that collapsed would have them close together.
        Assert.True(places.Max() - places.Min() > 8);
    }

    private static AssetReference Register(string name, Func<Component[]> components)
    {
        // The delegate runs for each object that is made, so no two instances share a component.
        Assets.RegisterTemplate(name, () => new(name) { Components = components() });
        return new(name);
    }

    private static SceneObject? Find(string name) => Scenes.FindByName(name);

    private void Shoot()
    {
        Staged.Own.Use(Skill);
        // Returns in the first frame that has a ball. A test that shoots again must first wait
        // until the former ball is gone, or this ends at once.
        PlayUntil(() => Find("TestBall") != null);
    }
}
