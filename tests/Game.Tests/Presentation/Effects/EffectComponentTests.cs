using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

/// <summary>The small components of effect templates, which need no battle.</summary>
public class EffectComponentTests : GameTest
{
    [Theory]
    [InlineData(typeof(MonsterShadowFX))]
    [InlineData(typeof(OrbShadowFX))]
    [InlineData(typeof(SuperOrbShadowFX))]
    public void ShadowGoesAlongOnTheFloorAlsoOfWhatWasMadeInTheAir(Type kind)
    {
        var shadow = new SceneObject { Components = [(Component)Activator.CreateInstance(kind)!] };
        var flyer = Scenes.Add(new SceneObject { LocalPosition = new(0, 7, 0), Children = [shadow] });
        Step();
        flyer.Position = new(2, 3, 4);
        Step();
        Assert.Equal(new(2, 0, 4), shadow.Position);
    }

    [Fact]
    public void ShadowOfASpinningOrbLiesFlat()
    {
        var shadow = new SceneObject { Components = [new SuperOrbShadowFX()] };
        Scenes.Add(new SceneObject { LocalRotation = MathX.AngleAxis(70, Vector3.UnitZ), Children = [shadow] });
        Step();
        Assert.Equal(-1, shadow.Forward.Y, 0.001f);
    }

    [Fact]
    public void TintDoesNotAddUpFromFrameToFrame()
    {
        var sparks = new ParticleSystem();
        sparks.Material.Set("_TintColor", new Color(0.5f, 0.5f, 0.5f, 0.5f));
        Scenes.Add(new SceneObject
        {
            Components = [new MaterialColorMultiply { color = new(1, 0.5f, 0.5f) }],
            Children = [new() { Components = [sparks] }],
        });
        Step(5);
        Assert.Equal(new Color(0.5f, 0.25f, 0.25f, 0.5f), sparks.Overrides.GetColor("_TintColor"));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 0)]
    public void EndOfOneColourLeavesTheOtherAndAfterBothTheSpritesOwn(int ending, int lasting)
    {
        var sprite = new SpriteRenderer { Color = new(0, 0, 1) };
        ChangeColor[] changes = [new() { r = sprite, color = new(1, 0, 0) }, new() { r = sprite, color = new(0, 1, 0) }];
        Scenes.Add(new SceneObject { Components = [sprite, .. changes] });
        changes[ending].Enabled = false;
        Assert.Equal(changes[lasting].color, sprite.Color);
        changes[lasting].Enabled = false;
        Assert.Equal(new Color(0, 0, 1), sprite.Color);
    }

    [Fact]
    public void ReusedObjectHasNoOldParticlesAndPlaysItsClipAnew()
    {
        var sparks = new ParticleSystem { Bursts = [(0, 3)], Lifetime = 9 };
        var cleaner = new AutoCleanParticles();
        var player = new ClipPlayer(new Clip("Flash", 0.1));
        var item = Scenes.Add(new SceneObject { Components = [sparks, cleaner, player, new PlayAnimOnEnable()] });
        Step(20);
        Assert.False(player.IsPlaying);
        Assert.Equal(3, sparks.Particles.Length);

        cleaner.Enabled = false;
        Assert.Equal(0, sparks.Particles.Length);
        item.Active = false;
        item.Active = true;
        Assert.True(player.IsPlaying);
    }
}
