/*
 * Stages skills that leave something lasting in the battle, such as orbs, a planet, a bomb or a
 * mirror, and checks what the client shows of it. The buff lists of Own and Enemy tell most waits
 * when such a thing exists or has ended. Pictures are then found by texture through FindShown or
 * by prefab through Showing. Where only the choice of an effect matters, a record with Probe
 * effects goes to the front of View.BuffFXDataList, and Events tells which of them started.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

public sealed class OrbVisualsTests : EffectTest
{
    [Theory]
    [InlineData("Millstone", "millstone")]
    [InlineData("Dumpling", "dumpling")]
    [InlineData("PepperPip", "pepper")]
    [InlineData("EmberTide", "disc")]
    public void AClientThatRejoinsSeesWhatWasCastBeforeUntilItEnds(string skill, string picture)
    {
        // The skill is cast at 0.3 seconds and the client joins at 2.5, so it has missed the cast
        // by 2.2 seconds and must build the picture from what is still going on.
        Begin(new StagedBattle { OwnTeam = [new(8, skill)], JoinTime = 2.5 }.At(0.3, battle => battle.Own.Use(skill)));
        Step(10);

        // A picture left at the origin would have distance 0 and fail.
        Assert.InRange(Vector3.Distance(FindShown(picture)!.Position, Vector3.Zero), 3, 11);
        PlayUntil(() => FindShown(picture) == null);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void APlanetHangsOverTheFallenAndWhoeverComesNext()
    {
        // With a health of 1 the first enemy falls to MindNudge, and the second takes its place
        // under the same planet.
        Begin(new() { OwnTeam = [new(10, "Conjunction", "MindNudge")], EnemyTeam = [new(7) { Health = 1 }, new(1)] });
        Staged.Own.Use("Conjunction");
        PlayUntil(() => Enemy.BuffDebuffs.Count > 0 && Own.CurrentStateTag == StateTags.IDLE);
        Staged.Own.Use("MindNudge");
        // Enemy is read anew in each round: first it is the fallen monster, then its successor as
        // it spawns and stands idle. A second planet or a lost buff would fail in any of the
        // three.
        foreach (var state in new[] { StateTags.DEAD, StateTags.SPAWN, StateTags.IDLE })
        {
            PlayUntil(() => Enemy.CurrentStateTag == state);
            Step(20);
            Assert.IsType<PlanetBuff>(Assert.Single(Enemy.BuffDebuffs));
            Assert.Single(Showing(Visuals.Planet()));
        }
    }

    [Fact]
    public void TheFireHasTheRadiusThatTheServerSends()
    {
        Begin(new() { OwnTeam = [new(2, "EmberTide")] });
        Staged.Own.Use("EmberTide");
        // The pattern asks for exactly one buff. The radius may pass 6 between two checks, hence
        // the comparison and the tolerance below.
        PlayUntil(() => Own.BuffDebuffs is [FlameOcean { EffectRadius: >= 6 }]);
        Step(1);

        var scale = FindShown("disc")!.WorldScale;
        Assert.Equal(6, scale.X, tolerance: 0.55f);
        Assert.Equal(2, scale.Y, tolerance: 0.15f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABombBurstsOnTheEnemyUnlessThatDodges(bool dodges)
    {
        Begin(new() { OwnTeam = [new(12, "InkBomb")] });
        Staged.Own.Use("InkBomb");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        if (dodges)
            Staged.Enemy.OnServer(monster => monster.PushDisableCollision());
        PlayUntil(() => Own.BuffDebuffs.Count == 0);
        Step(2);
        // One comparison serves both cases: a dodge means full health and no burst, a hit means
        // lost health and at least one burst.
        Assert.Equal(dodges, Enemy.CurHP == Enemy.maxHP);
        Assert.Equal(dodges, Showing(Visuals.Burst(MonsterDef.Attribute.Evil, Power.Medium)).Count == 0);
    }

    [Fact]
    public void ABombThatHealsItsMakerBurstsOnTheEnemyAlone()
    {
        Begin(new() { OwnTeam = [new(12, "RedInk", "InkBomb")] });
        Staged.Own.Use("RedInk");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        // At full health a heal would change nothing, so half is taken away first.
        Staged.Own.OnServer(monster => monster.SetHP(monster.maxHP / 2));
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Staged.Own.Use("InkBomb");
        PlayUntil(() => Enemy.CurHP < Enemy.maxHP);
        Step(2);
        // A second burst, on the maker, would make this fail.
        Assert.Single(Showing(Visuals.Burst(MonsterDef.Attribute.Evil, Power.Medium)));
    }

    [Theory]
    [InlineData("CinderSpit", VortexBuff.SuccessFX)]
    [InlineData("DeepBreath", VortexBuff.FailureFX)]
    public void AVortexEndsByWhetherItHasSwallowedAnything(string enemySkill, string ending)
    {
        var vortex = GameDataManager.Instance.SkillDefs.Values.Single(skill => skill.buffName == nameof(VortexBuff));
        Begin(new() { OwnTeam = [new(8, vortex.name)], EnemyTeam = [new(7, enemySkill)] });
        // Must run before the insertion, because the copy bears the same name and Single would
        // then find two.
        var record = View.BuffFXDataList.Single(record => record.Name == BuffControllerBase.FindDef(nameof(VortexBuff))!.fxName);
        View.BuffFXDataList.Insert(0, new()
        {
            Name = record.Name,
            onCustomEventProduced = [.. record.onCustomEventProduced.Select(custom => new NamedBaseFX
            {
                name = custom.name,
                baseFXRef = Probe(custom.name),
            })],
        });
        Staged.Own.Use(vortex.name);
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        Staged.Enemy.Use(enemySkill);
        PlayUntil(() => !Own.BuffDebuffs.OfType<VortexBuff>().Any());
        Step(2);

        // The list must hold just the expected ending, so a vortex that played both would fail.
        Assert.Equal([$"{ending} start"], Events.Where(line => line.StartsWith("Vortex") && line.EndsWith("start")));
    }

    [Theory]
    [InlineData("BakedToACrisp", true, true)]
    [InlineData("Claws", true, false)]
    [InlineData("Claws", false, true)]
    public void AMirrorGlintsAtABeamAndAtWhatItKeepsOff(string skill, bool isAffected, bool glints)
    {
        Begin(new() { OwnTeam = [new(8, "PolishedGlass")] });
        View.BuffFXDataList.Insert(0, new()
        {
            Name = BuffControllerBase.FindDef(nameof(MirrorBuff))!.fxName,
            onCustomEventProduced = [new() { name = MirrorBuff.ReflectionFX, baseFXRef = Probe("glint") }],
        });
        Staged.Own.Use("PolishedGlass");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        // Called directly, so no enemy has to cast. The beam BakedToACrisp glints even though it
        // takes effect; Claws glints only when kept off.
        Own.BuffDebuffs[0].OnSkillReceived(GameDataManager.Instance.FindSkillByName(skill)!, isAffected, Enemy);
        Assert.Equal(glints ? ["glint start"] : [], Events);
    }

    /// <summary>
    /// Gives the object of the first active layer whose texture name ends with the picture, or null
    /// if there is none. Layers without a texture are passed over.
    /// </summary>
    private static SceneObject? FindShown(string picture) => Scenes.FindAll<ParticleSystem>()
        .Find(layer => layer.Object.ActiveInHierarchy && layer.Texture?.Name.EndsWith(picture) == true)?.Object;
}
