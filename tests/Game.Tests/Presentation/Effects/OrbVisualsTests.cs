using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.Gallery;

namespace MonsterFive.Game.Tests.Presentation;

public sealed class OrbVisualsTests : StagedBattleTest
{
    [Theory]
    [InlineData("Millstone", "millstone")]
    [InlineData("Dumpling", "dumpling")]
    [InlineData("PepperPip", "pepper")]
    [InlineData("EmberTide", "disc")]
    public void AClientThatRejoinsSeesWhatWasCastBeforeUntilItEnds(string skill, string picture)
    {
        Begin(new StagedBattle { OwnTeam = [new(8, skill)], JoinTime = 2.5 }.At(0.3, battle => battle.Own.Use(skill)));
        Step(10);

        Assert.InRange(Vector3.Distance(FindShown(picture)!.Position, Vector3.Zero), 3, 11);
        PlayUntil(() => FindShown(picture) == null);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void TheFireHasTheRadiusThatTheServerSends()
    {
        Begin(new() { OwnTeam = [new(2, "EmberTide")] });
        Staged.Own.Use("EmberTide");
        PlayUntil(() => Own.BuffDebuffs is [FlameOcean { EffectRadius: >= 6 }]);
        Step(1);

        var scale = FindShown("disc")!.WorldScale;
        Assert.Equal(6, scale.X, tolerance: 0.55f);
        Assert.Equal(2, scale.Y, tolerance: 0.15f);
    }

    private static SceneObject? FindShown(string picture) => Scenes.FindAll<ParticleSystem>()
        .Find(layer => layer.Object.ActiveInHierarchy && layer.Texture?.Name.EndsWith(picture) == true)?.Object;
}
