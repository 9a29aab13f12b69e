/*
 * Checks that health, cast bar, buffs, knock-out signs and flying numbers follow what happens to
 * the monsters. Events come about in two ways: real skills through Staged, or Report, which raises
 * a damage event on the enemy so that flags and amount can be chosen freely. Both need steps
 * before the HUD shows them, so the tests wait with PlayUntil, Step or Driver.Wait before they
 * read. The last test needs no battle and runs its effect on a lone picture.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;
using DamageFlags = MonsterFive.MonsterController.DamageEventData.DamageFlags;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>Bars, buffs and damage numbers.</summary>
public sealed class MonsterPanelTests : HudTest
{
    private static BarFace OwnHealth => Get<BarFace>("PlayerMonster/Health");

    [Fact]
    public void AHitLeavesATrailButAWeakerSuccessorDoesNot()
    {
        BeginFight(new() { OwnTeam = [new(1), new(4) { Health = 5 }], EnemyTeam = [new(7, "BrineShot")] });
        Staged.Enemy.Use("BrineShot");
        PlayUntil(() => OwnHealth.Value < 1);
        Assert.True(OwnHealth.TrailEnd > OwnHealth.Value);
        Assert.Contains($"{Own.CurHP} / {Own.maxHP}", Read("PlayerMonster"));
        // The trail has to run out first, or the check after the change could not tell a leftover
        // from a new one.
        PlayUntil(() => OwnHealth.TrailEnd == 0 && Own.CurrentStateTag == StateTags.IDLE);
        // Kept for the end, when this monster sits on the bench and its bar there must show the
        // same share.
        var health = OwnHealth.Value;

        Staged.Own.Change();
        PlayUntil(() => Own.CurHP == 5);
        Step(2);

        // The bar falls to 5 health because another monster came in, not through a hit, so it
        // jumps there without a trail.
        Assert.Equal(5f / Own.maxHP, OwnHealth.Value);
        Assert.Equal(0, OwnHealth.TrailEnd);
        Driver.Tap("Buttons/Team");
        Assert.Equal(health, Get<BenchFace>("TeamElement_InBattle").Health.Value);
    }

    /// <summary>
    /// With both flags set, the meow replaces the usual text instead of joining it.
    /// </summary>
    [Theory]
    [InlineData(DamageFlags.Interrupted, "Interrupted!")]
    [InlineData(DamageFlags.Interrupted | DamageFlags.Meow, "MEEEEEOW!")]
    public void AnInterruptionFreezesTheCastBarUntilTheNextCast(DamageFlags flags, string text)
    {
        BeginFight(new() { EnemyTeam = [new(7, "BrineShot")] });
        var cast = Get<CastFace>("EnemyMonster/Cast");
        Staged.Enemy.Use("BrineShot");
        PlayUntil(() => cast.Progress.Value > 0.2f);

        Report(flags, 0);
        // Read after the steps inside Report, when the interruption has reached the bar. Ten more
        // steps must not move it.
        var frozen = cast.Progress.Value;
        Step(10);

        Assert.Equal(frozen, cast.Progress.Value);
        Assert.Equal([text], Read("EnemyMonster/StateText"));
        Assert.Empty(Read("DamageMarker"));
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.IDLE);
        Assert.False(cast.IsShown);
        Staged.Enemy.Use("BrineShot");
        // The bar stopped not far above 0.2, so passing 0.8 shows that the new cast has released
        // it.
        PlayUntil(() => cast.IsShown && cast.Progress.Value > 0.8f);
    }

    [Fact]
    public void ADoubleTapShowsItsWindowAndOnlyTheSecondTapStopsTheBar()
    {
        BeginFight(new() { OwnTeam = [new(1, "Bullseye")] });
        var bar = Get<CastFace>("PlayerMonster/Cast").Progress;
        SetEnergy(10);

        Hand.TapSkill(0);
        // 0.53 lies within the second mark, 0.5 to 0.7, so the next tap falls in its window. The
        // marks' anchors are shares of the bar's width.
        PlayUntil(() => bar.Value > 0.53f);
        var marks = Driver.Find("PlayerMonster/TapMarks")!.Children.OfType<UIObject>().Take(2);
        Assert.Equal(["0.0-0.3", "0.5-0.7"], marks.Select(mark => $"{mark.AnchorMin.X:0.0}-{mark.AnchorMax.X:0.0}"));

        Hand.TapSkill(0);
        PlayUntil(() => Own.CurrentStateTag == StateTags.ATTACK);
        // The bar stays where the second tap met it instead of running to the end, and the hit
        // turns critical.
        Assert.InRange(bar.Value, 0.5f, 0.7f);
        PlayUntil(() => Read("DamageMarker").Exists(text => text.Contains("CRITICAL")));
    }

    [Fact]
    public void ABuffShowsForAsLongAsItLasts()
    {
        BeginFight(new() { OwnTeam = [new(1, "QuickBoil")] });

        Staged.Own.Use("QuickBoil");
        PlayUntil(() => Own.BuffDebuffs.Count > 0);
        // After half its lifetime the buff's face should stand at 0.5; the tolerance covers the
        // steps before the buff was noticed.
        Driver.Wait(Own.BuffDebuffs[0].TotalLifetime / 2);

        Assert.Equal(0.5f, Get<BuffFace>("PlayerMonster/Buff").TimeLeft, tolerance: 0.05f);
        PlayUntil(() => Own.BuffDebuffs.Count == 0);
        Assert.Null(Driver.Find("PlayerMonster/Buff"));
    }

    /// <summary>
    /// A critical adds a label of its own before the number, and the test joins the two with a bar.
    /// A dodge shows only MISS, even with the critical flag. Damage of -1 shows nothing, and a heal
    /// of -7 appears as a white 7, not a green one.
    /// </summary>
    [Theory]
    [InlineData(DamageFlags.Damage, 26, "<color=white>26</color>")]
    [InlineData(DamageFlags.Heal | DamageFlags.Critical, 9, "<color=#d83c34>CRITICAL</color>|<color=green>9</color>")]
    [InlineData(DamageFlags.Energy, 3, "<color=#2a9ef5>+3</color>")]
    [InlineData(DamageFlags.DamageAbsortion, 7, "<color=#D634FF>7</color>")]
    [InlineData(DamageFlags.Dodged | DamageFlags.Critical | DamageFlags.Positioned, 0, "<color=#d83c34>MISS</color>")]
    [InlineData(DamageFlags.Damage, -1, "")]
    [InlineData(DamageFlags.Heal, -7, "<color=white>7</color>")]
    public void AnEventFliesUpAsItsKindOfNumber(DamageFlags flags, int amount, string expected)
    {
        BeginFight(new());

        Report(flags, amount);

        Assert.Equal(expected, string.Join("|", Read("DamageMarker")));
        // Report passes NaN when no point is given, even for the row with the Positioned flag; it
        // must not reach the marker's position.
        Assert.All(Driver.FindAll("DamageMarker"), marker => Assert.True(float.IsFinite(marker.Position.X)));
        Driver.Wait(2.1);
        Assert.Empty(Read("DamageMarker"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void NumbersStandClearOfEachOtherOnTheEnemysRightFromEitherSide(int localTeam)
    {
        BeginFight(new() { LocalTeam = localTeam });

        // The third number is critical, so the spacing is tested with a mixed set and not only
        // with equal ones.
        for (var i = 0; i < 8; i++)
            Report(i == 2 ? DamageFlags.Damage | DamageFlags.Critical : DamageFlags.Damage, 10);

        var monster = BattleView.physicalCamera!.ToScreenPoint(ViewOf(Enemy).GetWorldSpaceCenter());
        var numbers = Driver.FindAll("DamageMarker/Slot/Hit");
        Assert.Equal(8, numbers.Count);
        Assert.All(numbers, number => Assert.True(number.GetScreenPosition().X > monster.X));
        // Brings all numbers into one space by applying each slot's offset and scale.
        var places = numbers.ConvertAll(number => number.Parent!.LocalPosition + number.LocalPosition * number.Parent.LocalScale);
        // Two numbers collide if they are less than 240 apart across and less than 83 apart in
        // height: 100 and 50 fail, 100 and 90 pass. Each place may match only itself.
        Assert.All(places, place => Assert.Single(places, other => Math.Abs(other.X - place.X) < 240 && Math.Abs(other.Y - place.Y) < 83));
    }

    [Fact]
    public void MissesThatAreUpTogetherShareOnePointAndALaterOneHasItsOwn()
    {
        const DamageFlags miss = DamageFlags.Dodged | DamageFlags.Positioned;
        BeginFight(new());
        Driver.Wait(3);

        Report(miss, 0, new(0, 1, 7));
        // One unit higher than the first miss, yet it must appear at the same height while that
        // one is up. After 2.1 seconds both are gone, and the same point gives a height of its
        // own.
        Report(miss, 0, new(0, 2, 7));
        var heights = Driver.FindAll("DamageMarker").ConvertAll(marker => marker.Position.Y);
        Driver.Wait(2.1);
        Report(miss, 0, new(0, 2, 7));

        Assert.Equal(heights[0], heights[1], tolerance: 10);
        Assert.NotEqual(heights[0], Driver.Find("DamageMarker")!.Position.Y, tolerance: 20);
    }

    [Fact]
    public void EveryKnockOutIsMarkedAndCounted()
    {
        BeginFight(new() { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7) { Health = 1 }, new(8) { Health = 1 }, new(9)] });
        for (var fallen = 0; fallen < 2; fallen++)
        {
            Staged.Own.Use("CinderSpit");
            PlayUntil(() => Driver.Find("KnockOut") != null);
            // Health above 0 skips the fallen monster, so the next round starts only when its
            // successor stands and the sign has gone.
            PlayUntil(() => Enemy is { CurHP: > 0, CurrentStateTag: StateTags.IDLE });
            Assert.Null(Driver.Find("KnockOut"));
        }

        var markers = Driver.Find("Canvas/EnemyCounter")!.GetAllInChildren<Image>().Select(image => image.Sprite!.Name);
        // The counter has five places: the living come first, then the fallen, then those the team
        // never had.
        Assert.Equal(["alive_enemy", "defeated", "defeated", "absent", "absent"], markers);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheKnockOutSignStandsAboveTheFallenMonster(bool isOwn)
    {
        // The second victim keeps the battle going, so the sign is not cut short by the result.
        StagedMonster[] victims = [new(7) { Health = 1 }, new(8)];
        StagedMonster[] attackers = [new(1, "CinderSpit")];
        BeginFight(new() { OwnTeam = isOwn ? victims : attackers, EnemyTeam = isOwn ? attackers : victims });
        (isOwn ? Staged.Enemy : Staged.Own).Use("CinderSpit");
        PlayUntil(() => Driver.Find("KnockOut") != null);
        Driver.Wait(1);

        var sign = Driver.Find("KnockOut/Sign")!;
        var monster = ViewOf(isOwn ? Own : Enemy);
        // One unit above the centre stands in for the head. The sign's lower edge must be higher
        // on the screen than that.
        var head = monster.GetWorldSpaceCenter() + Vector3.UnitY;
        Assert.True(sign.ToScreenPoint(sign.LocalRect.Min).Y > BattleView.physicalCamera!.ToScreenPoint(head).Y);
    }

    [Fact]
    public void NumbersOfMonstersThatMeetMakeWayForEachOther()
    {
        BeginFight(new() { OwnTeam = [new(1)] });
        Report(DamageFlags.Damage, 18);
        // Report reaches only the enemy, so the own monster's number is raised here directly.
        Staged.Own.OnServer(monster => monster.TriggerDamageEvent(new() { damageFlags = DamageFlags.Damage, amount = 62 }));
        Step();
        // Forces both markers onto one point; the steps after it give them time to move more than
        // 80 apart.
        foreach (var marker in Scenes.FindAll<UIDamageMarker>())
            marker.StayAt(new(0, 1, 0));
        Step(20);
        var heights = Driver.FindAll("DamageMarker/Slot/Hit").ConvertAll(number => number.GetScreenPosition().Y);
        Assert.True(Math.Abs(heights[0] - heights[1]) > 80);
    }

    [Fact]
    public void AKnockOutSignThatLagsEndsWhenTheNextMonsterComes()
    {
        BeginFight(new() { OwnTeam = [new(1, "CinderSpit")], EnemyTeam = [new(7) { Health = 1 }, new(8)] });
        Staged.Own.Use("CinderSpit");
        PlayUntil(() => Driver.Find("KnockOut") != null);
        var sign = Driver.Find("KnockOut")!;
        // Without this component the sign cannot end by itself, so only the arrival of the next
        // monster can switch it off. The reference is kept because the check is on this very
        // object.
        sign.Get<SelfDisable>()!.Enabled = false;

        PlayUntil(() => Enemy.CurHP > 0);
        Step();

        Assert.False(sign.Active);
    }

    [Fact]
    public void ABarThatHidesWhenCompleteShowsOnlyAfterALoss()
    {
        BeginFight(new());
        var bar = Get<UIBar>("EnemyMonster/Health");
        var value = 10f;
        bar.hideWhenComplete = true;
        // The bar gets functions and not numbers, so a later change of the local value reaches it
        // on the next step: 10 of 10 hides it, 9 of 10 shows it.
        bar.Init(() => value, () => 10);
        Step();
        Assert.DoesNotContain(bar.Object.GetAllInChildren<Graphic>(), graphic => graphic.Enabled);

        value = 9;
        Step();
        Assert.Contains(bar.Object.GetAllInChildren<Graphic>(), graphic => graphic.Enabled);
    }

    [Fact]
    public void TheDebugLineFollowsTheMonster()
    {
        BeginFight(new());
        var label = Get<RichText>("PlayerInfo");

        // The panel writes its state into whatever label it is given, so one from elsewhere in the
        // HUD will do.
        Get<UIMonsterPanel>("PlayerMonster").stateText = label;
        Step();

        Assert.Equal("IDLE - Ts: 1", label.Text);
    }

    [Fact]
    public void AConfusedPictureGetsItsShapeBack()
    {
        // Starting at 2 by 2 rather than 1 by 1 shows that the effect puts back the shape it found
        // and not a fixed one.
        var image = new RawImage { UvRect = new(0, 0, 2, 2) };
        var item = Scenes.Add(new UIObject { Components = [image, new ConfusionImageFX()] });

        Driver.Wait(2.5);
        Assert.Equal(0.88f, image.UvRect.Width, tolerance: 0.01f);
        Assert.Equal(0.25f, item.Get<HueEffect>()!.Hue, tolerance: 0.02f);

        item.Active = false;
        Assert.Equal(new(0, 0, 2, 2), image.UvRect);
    }

    /// <summary>
    /// Raises a damage event on the enemy and steps until the HUD has it. Without a point the
    /// position is NaN, meaning none was chosen, and the id of -1 ties the event to no skill or
    /// buff.
    /// </summary>
    private void Report(DamageFlags flags, int amount, Vector3? point = null)
    {
        var data = new MonsterController.DamageEventData
        {
            damageFlags = flags,
            amount = amount,
            skillOrBuffId = -1,
            customPosition = point ?? Vector3.NaN,
        };
        Staged.Enemy.OnServer(monster => monster.TriggerDamageEvent(data));
        Step(6);
    }
}
