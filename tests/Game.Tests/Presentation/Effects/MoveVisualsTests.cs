/*
 * Casts single skills in a staged battle and checks how the monster is drawn: whether it is
 * hidden, its alpha, place and tint, and a trail tied to it. Use begins a battle, waits for the
 * idle state and asks for the cast; tests that need another team call Begin themselves. After that
 * PlayUntil runs up to a condition and Step runs on by frames. Order matters, since a wait can end
 * at once if the state it looks for still holds from before.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

/// <summary>Effects that change how their monster looks, and must leave it as it was.</summary>
public sealed class MoveVisualsTests : StagedBattleTest
{
    /// <summary>
    /// Looked up through the view at each read, so it belongs to whichever monster is Own at that
    /// moment.
    /// </summary>
    private MaterialValues Overrides => ViewOf(Own).GetSpriteTransform()!.Get<SpriteRenderer>()!.Overrides;

    private Color Tint => Overrides.GetColor("_Color");

    [Theory]
    [InlineData("DrumParade")]
    [InlineData("RootCellar")]
    public void AHiddenMonsterComesBack(string skill)
    {
        Use(skill);
        // The monster may still be idle from before the cast, so the wait for hiding has to come
        // first; otherwise the wait for idle could end before anything was hidden.
        PlayUntil(() => ViewOf(Own).IsHidden);
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Assert.False(ViewOf(Own).IsHidden);
        Assert.Empty(Complaints);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(-10)]
    public void WhoIsKnockedOutFarAwayAppearsAtItsPlace(float distance)
    {
        Begin(new() { OwnTeam = [new(11, "DrumParade")] });
        Staged.Own.Use("DrumParade");
        // The product is positive only if position and distance lie on the same side of zero: with
        // -10 the wait ends at a Z below -10, with 10 at one above 10.
        PlayUntil(() => Math.Abs(Own.GetEntityPosition().Z) > Math.Abs(distance) && Own.GetEntityPosition().Z * distance > 0);
        Staged.Own.KnockOut();
        PlayUntil(() => Own.CurrentStateTag == StateTags.DEAD);
        Step();
        // One step after the knock-out the monster is at most half visible, and ten steps later
        // fully, so it fades in at its place.
        Assert.InRange(GetPresence(), 0, 0.5f);
        Step(10);
        Assert.Equal(1, GetPresence());
        Assert.Equal(Own.InitialPosition.Z, ViewOf(Own).GetTransform()!.Position.Z);
        Assert.False(ViewOf(Own).IsHidden);

        float GetPresence() => ViewOf(Own).Material.GetFloat("_Alpha");
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0.4f, true)]
    public void AJumpStaysSmoothAlsoOnAClientThatLagsBehindTheServer(float clientSpeed, bool isCorrected)
    {
        Use("HighKite");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        // Slowed only once the buff is there. At 0.4 the client falls behind and a correction must
        // be logged; at 1 there must be none.
        Own.TimeScale = clientSpeed;

        var longestStep = 0f;
        var before = Own.GetEntityPosition();
        // The condition doubles as a probe: each call measures the way since the last one.
        // Afterwards the lower bound proves that the monster moved, the upper one that no
        // correction made it leap.
        PlayUntil(() =>
        {
            var position = Own.GetEntityPosition();
            longestStep = Math.Max(longestStep, (position - before).Length());
            before = position;
            return Own.BuffDebuffs.Count == 0;
        });

        Assert.Equal(isCorrected, Complaints.Any(line => line.Contains("Correcting position")));
        Assert.InRange(longestStep, 0.01f, 0.25f);
    }

    [Theory]
    [InlineData("HighKite", 1)]
    [InlineData("HighKite", 2)]
    [InlineData("KiteDive", 1)]
    public void WhoIsKnockedOutInMidAirFallsFromWhereItWasSeen(string skill, int teamSize)
    {
        // With two monsters one is left after the knock-out, with one there is none, and the fall
        // must look the same.
        Begin(new() { OwnTeam = [.. Enumerable.Repeat(new StagedMonster(5, skill), teamSize)] });
        Staged.Own.Use(skill);
        PlayUntil(() => GetPlace().Y > 1);
        Step(10);
        Staged.Own.KnockOut();
        var before = GetPlace();
        PlayUntil(() =>
        {
            var place = GetPlace();
            // Both limits compare with the previous check, not with the start of the fall, so a
            // leap to the ground fails even though it ends in the right place.
            Assert.InRange(place.Y, 0, before.Y + 0.1f);
            Assert.InRange(Vector3.Distance(place, before), 0, 0.5f);
            before = place;
            return place.Y < 0.01f;
        });
        Assert.Equal(StateTags.DEAD, Own.CurrentStateTag);

        Vector3 GetPlace() => ViewOf(Own).GetTransform()!.Position;
    }

    [Fact]
    public void ARageDeepensItsTintWithAHitAndTakesItOffAtItsEnd()
    {
        Use("BoilOver");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        var first = Tint;
        Staged.Enemy.Use("CinderSpit");
        PlayUntil(() => Tint != first);
        Assert.True(Tint.G < first.G);
        Staged.Own.Use("BoilOver");
        PlayUntil(() => Own.BuffDebuffs.Count == 0);
        // Asks for the override itself, not its colour, so a white one left behind would fail too.
        Assert.False(Overrides.Has("_Color"));
    }

    [Theory]
    [InlineData("EnergyBlast", "wait 2 seconds", "deals 46 damage")]
    [InlineData("LifeLeech", "five times", "8 at first")]
    [InlineData("FinalFiring", "For 12 seconds", "rise by 5")]
    public void ADescriptionNeedsNoMonsterAndQuotesScaledValues(string name, string first, string second)
    {
        Assert.True(Ask<bool>(LocalizationManager.LoadLocalizationAssets));
        var row = GameDataManager.Instance.FindSkillByName(name)!;
        var text = SkillFactory.Create(row.controllerScript)!.GetDescription(row, new() { [row.attribute] = new(4) });
        Assert.Contains(first, text);
        Assert.Contains(second, text);
    }

    [Fact]
    public void ATrailRidesOnItsMonsterAndStandsStillWithTheBattle()
    {
        Use("Claws");
        var trail = new Trail();
        var item = Scenes.Add(new SceneObject { Components = [trail, new TrailReference(), new LinkTrailWithMonsterView()] });
        // The object was put into the scene by hand, so its receivers must be given their view
        // here.
        foreach (var link in item.GetAllInChildren<IReceiveMonsterViewReference>())
            link.SetMonsterViewReference(ViewOf(Own));
        PlayUntil(() => item.Position.Z > Own.InitialPosition.Z + 1 && Own.CurrentStateTag == StateTags.MOVE);
        Assert.Equal(1, trail.TimeScale);

        Own.CurrentBattle!.isFrozen.Value = true;
        Step(2);
        Assert.Equal(0, trail.TimeScale);
        Assert.Equal(ViewOf(Own).GetTransform()!.Position, item.Position);
    }

    /// <summary>
    /// Returns right after asking for the cast, so callers must wait for its results. The enemy has
    /// CinderSpit ready for tests that need a hit.
    /// </summary>
    private void Use(string skill)
    {
        Begin(new StagedBattle { OwnTeam = [new(11, skill)], EnemyTeam = [new(7, "CinderSpit")] });
        PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        Staged.Own.Use(skill);
    }
}
