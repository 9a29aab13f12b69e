/*
 * Drives the animator of the drawing "Monsters/1_front" and checks what becomes of its sprite. The
 * constructor instantiates the template and keeps the animator and the "Sprite" child for the
 * tests. A test sets a flag or plays a clip, advances frames with Step, then reads the state,
 * scale, position or colour. The frame counts carry the timing, at sixty to the second.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class MonsterMotionTests : GameTest
{
    private readonly Animator _animator;
    private readonly SceneObject _sprite;

    public MonsterMotionTests()
    {
        MonsterAssets.Register();
        var monster = Assets.Get<Template>("Monsters/1_front")!.Instantiate();
        _animator = monster.Get<Animator>()!;
        _sprite = monster.Find("Sprite")!;
    }

    [Theory]
    [InlineData("Idle")]
    [InlineData("Cast")]
    [InlineData("Move")]
    [InlineData("Attack")]
    [InlineData("Spawn")]
    [InlineData("Change")]
    [InlineData("Retreat")]
    [InlineData("Dead")]
    public void FlagLeadsToItsStateAndAwayAgain(string flag)
    {
        _animator.SetBool(flag, true);
        Step(2);
        Assert.Equal(flag, _animator.GetState().Name);
        Step(60);
        _animator.SetBool(flag, false);
        Step(60);
        Assert.Equal("Idle", _animator.GetState().Name);
        Assert.InRange(_sprite.LocalScale.Y, 0.48f, 0.53f);
        Assert.Equal((true, 1f), (_sprite.Active, _sprite.Get<SpriteRenderer>()!.Color.A));
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData("Spawn", 0.8)]
    [InlineData("Attack", 0.5)]
    public void MonsterKeepsMovingWhenItsStateOutlastsTheClip(string flag, double clipLength)
    {
        _animator.SetBool(flag, true);
        // Goes half a second past the clip: 0.5 gives 30 + 30 = 60 steps, 0.8 gives 48 + 30 = 78.
        // The state must by then have passed on to its "Rest" state, which still moves the sprite.
        Step((int)(clipLength * 60) + 30);
        var scale = _sprite.LocalScale;
        Step(15);
        Assert.NotEqual(scale, _sprite.LocalScale);
        Assert.Equal(flag + "Rest", _animator.GetState().Name);
    }

    [Fact]
    public void NamedAnimationPlaysToItsEndAndThenYieldsToTheFlags()
    {
        _animator.Object.Get<IMonsterView>()!.PlayAnimation("Recolor");
        _animator.SetBool("Attack", true);
        Step(55);
        Assert.Equal("Recolor", _animator.GetState().Name);
        // 55 + 6 = 61 steps in all, so the clip has to end between the two checks. The Attack
        // flag, set from the start, must wait until then.
        Step(6);
        Assert.Equal("Attack", _animator.GetState().Name);
    }

    [Fact]
    public void DamageShakesAndFlashesWhateverElseItDoesAndEndsByItself()
    {
        _animator.SetBool("Change", true);
        Step(60);
        // Taken after sixty steps, when "Change" has come to rest; otherwise the comparison at the
        // end would mix its own motion with the shaking from layer 1.
        var place = _sprite.LocalPosition;
        _animator.Play("Damage", layer: 1);
        Step();
        Assert.True(Vector3.Distance(place, _sprite.LocalPosition) > 0.05f);
        Assert.True(_sprite.Get<SpriteRenderer>()!.Whiteness > 0.5f);
        Step(20);
        Assert.Equal((place, 0f, "Change"), (_sprite.LocalPosition, _sprite.Get<SpriteRenderer>()!.Whiteness, _animator.GetState().Name));
    }
}
