/*
 * Drives the skill buttons, the bench and the refusal toasts of a staged battle, and checks what
 * the HUD shows or which events LocalPlayer raises. Every test starts with BeginFight, which
 * returns once the own monster is idle and the HUD has had time to come in; only then are faces
 * looked up or tapped. Player input goes through Hand and Driver, enemy moves through
 * Staged.Enemy, and PlayUntil runs the battle on to the state under test. Tests that count
 * commands or changes subscribe before the input they measure.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Hud;

/// <summary>The skill buttons and the bench.</summary>
public sealed class ControlsTests : HudTest
{
    /// <summary>
    /// Searched again at each read, so a test sees the button's present state even after a change
    /// of monster or a reload.
    /// </summary>
    private static SkillFace FirstSkill => Get<SkillFace>("PlayerHUD/Skill0");

    [Fact]
    public void ASkillFillsWithEnergyAndIsGreyWhileTheMonsterIsBusy()
    {
        BeginFight(new() { OwnTeam = [new(1, "ShoulderKnock")] });
        SetEnergy(1);
        Assert.Equal(SkillState.Charging, FirstSkill.State);
        // The charge is energy over cost: with 1 energy and a cost of 3 it is about 0.33. CurMP is
        // read instead of 1 because SetEnergy steps the battle after setting it.
        Assert.Equal(Own.CurMP / 3, FirstSkill.Charge, tolerance: 0.02f);
        // A tap on a charging button must not start a cast, so the monster stays idle.
        Hand.TapSkill(0);
        Assert.Equal(StateTags.IDLE, Own.CurrentStateTag);

        SetEnergy(10);
        Assert.Equal(SkillState.Ready, FirstSkill.State);
        Hand.TapSkill(0);
        Step(4);

        Assert.Equal(StateTags.CAST, Own.CurrentStateTag);
        Assert.Equal(SkillState.Waiting, FirstSkill.State);
        Assert.Contains("Shoulder Knock", Read("PlayerMonster/Cast"));
    }

    [Fact]
    public void ATurboGlowsUntilItIsUsed()
    {
        BeginFight(new() { OwnTeam = [new(1, "KilnRoar")] });
        var turbo = Get<SkillFace>("PlayerHUD/Skill3");
        SetEnergy(10);
        Assert.True(turbo.Glows);

        Hand.TapSkill(3);
        // The statistic turns true in the battle first; the two steps after it let the button
        // catch up.
        PlayUntil(() => Own.Data.statistics.turboUsed);
        Step(2);

        Assert.False(turbo.Glows);
        Assert.Equal(SkillState.Spent, turbo.State);
    }

    [Fact]
    public void ASkillThatNeedsNoStyleShowsNone()
    {
        // Forgery is the only skill named, yet its button is Skill3: a turbo lands in the last
        // slot whatever its place in the list. The second monster puts a face on the bench for the
        // last check.
        BeginFight(new() { OwnTeam = [new(1, "Forgery"), new(1, "Forgery")] });
        SetEnergy(10);
        var copies = Get<SkillFace>("PlayerHUD/Skill3");
        Assert.False(copies.Style.Enabled);
        Assert.False(copies.Glows);
        Driver.Tap("Buttons/Team");
        Assert.False(Scenes.FindAll<BenchFace>().First().Style.Enabled);
    }

    [Theory]
    [InlineData(0, "Refusals_energy")]
    [InlineData(3, "style_2_desc")]
    public void AGreySkillSaysOnceWhyItCannotBeUsed(int slot, string reasonKey)
    {
        // Both rows run with 1 energy. Slot 0 is refused for energy, slot 3 with the description
        // of the style that its monster has.
        BeginFight(new() { OwnTeam = [new(1, "ShoulderKnock", "CinderSpit", "SlowSimmer", "KilnRoar") { Style = nameof(LowHPStyle) }] });
        SetEnergy(1);
        // This tap is the first of two, as AssertRefusal taps again. Its demand for a single toast
        // then proves that a repeated tap adds no second one.
        Hand.TapSkill(slot);
        AssertRefusal(slot, reasonKey);
    }

    [Fact]
    public void ABorrowedTurboThatIsSpentIsCalledSpentAfterAChange()
    {
        BeginFight(new() { OwnTeam = [new(1, "GuestSolo"), new(1, "KilnRoar")], EnemyTeam = [new(7) { Health = 9999 }] });
        SetEnergy(10);
        Hand.TapSkill(3);
        PlayUntil(() => Own.Data.statistics.turboUsed && Own.CurrentStateTag == StateTags.IDLE);
        // Two changes bring the first monster back. Place 1 is right both times, because with a
        // team of two the monster that left is the only one on the bench.
        for (var change = 0; change < 2; change++)
        {
            PlayUntil(() => LocalPlayer.CanChangeMonster(1) == ChangeAvailability.AVAILABLE);
            Hand.SendIn(1);
            // SPAWN has to be seen first: the old monster is idle too, so waiting for IDLE alone
            // could end before the change has begun.
            PlayUntil(() => Own.CurrentStateTag == StateTags.SPAWN);
            PlayUntil(() => Own.CurrentStateTag == StateTags.IDLE);
        }
        AssertRefusal(3, "Refusals_turboSpent");
    }

    [Fact]
    public void ACopyIsHeldBackWhileItCharges()
    {
        BeginFight(new() { OwnTeam = [new(1, "Forgery") { Health = 9999 }], EnemyTeam = [new(7, "EnergyBlast")] });
        SetEnergy(10);
        Hand.TapSkill(3);
        // The enemy has not used a skill yet, so there is nothing to copy. Its EnergyBlast below
        // makes the same slot available.
        AssertRefusal(3, "Refusals_nothingToCopy");
        Staged.Enemy.Use("EnergyBlast");
        PlayUntil(() => Own.GetSkill(3)!.CanBeUsed() == SkillAvailability.AVAILABLE);
        Hand.TapSkill(3);
        // The buff shows that the copy has taken hold, and IDLE that the cast is over; before
        // that, the refusal could have another reason.
        PlayUntil(() => Own.BuffDebuffs.Count > 0 && Own.CurrentStateTag == StateTags.IDLE);
        AssertRefusal(3, "Refusals_heldBack");
    }

    [Fact]
    public void AFallenMonsterIsNotCalledBusy()
    {
        // One health point makes BrineShot deadly, and the second monster keeps the battle from
        // ending with the first.
        BeginFight(new() { OwnTeam = [new(12) { Health = 1 }, new(1)], EnemyTeam = [new(7, "BrineShot")] });
        Staged.Enemy.Use("BrineShot");
        // The tap has to come while the fallen monster is still the own one, before the next takes
        // its place.
        PlayUntil(() => Own.CurrentStateTag == StateTags.DEAD);
        AssertRefusal(0, "Refusals_knockedOut");
    }

    [Fact]
    public void ATapCountsOnceThoughTheFightIsAnnouncedTwice()
    {
        BeginFight(new() { OwnTeam = [new(1, "CinderSpit")] });
        SetEnergy(10);
        // BeginFight has already brought the HUD into the battle. Announcing the state again by
        // hand would double the commands if the buttons were wired a second time.
        Scenes.Find<UIIngameManager>()!.OnBattleStateChanged(Battle.States.INBATTLE);
        var commands = 0;
        LocalPlayer.OnPlayerPlayerCommandReceivedClientEvent += (_, _) => commands++;

        // Held back, the first command leaves the skill usable for a second.
        LocalPlayer.m_ForcedInputEnabled = false;
        Hand.TapSkill(0);

        Assert.Equal(1, commands);
    }

    [Fact]
    public void AFakedIconStaysOnItsOwnButton()
    {
        BeginFight(new());
        // Taken before the fake, so that the neighbour is compared with its own earlier sprite.
        var other = Get<SkillFace>("PlayerHUD/Skill1").Icon.Sprite;

        Own.FakeIconChange(0, 9);
        Step(2);

        Assert.Same(GameDataManager.Instance.GetSkillIconFromIndex(9), FirstSkill.Icon.Sprite);
        Assert.Same(other, Get<SkillFace>("PlayerHUD/Skill1").Icon.Sprite);
    }

    [Fact]
    public void AButtonThatCalmsARageDownShowsItAlsoAfterAReload()
    {
        BeginFight(new() { OwnTeam = [new(2, "BoilOver")] });
        var rage = FirstSkill.Icon.Sprite;
        Staged.Own.Use("BoilOver");
        PlayUntil(() => Own.BuffDebuffs.Count > 0 && Own.CurrentStateTag == StateTags.IDLE);
        var calm = FirstSkill.Icon.Sprite;
        Assert.NotSame(rage, calm);

        // Puts back the skill that slot 1 already holds, which changes nothing in the fight. Slot
        // 0 must keep the calm icon, since the rage still lasts.
        Own.SetSkill(1, Own.GetSkill(1)!);
        Step(2);
        Assert.Same(calm, FirstSkill.Icon.Sprite);

        // The second use ends the rage: the buff goes, and the first icon has to return.
        Staged.Own.Use("BoilOver");
        PlayUntil(() => Own.BuffDebuffs.Count == 0);
        Step(2);
        Assert.Same(rage, FirstSkill.Icon.Sprite);
    }

    /// <summary>
    /// Places count from 1 on the bench. Moving 1 to 2 swaps two living monsters, and 2 to 0 sends
    /// one in. A drop on itself (1, 1), on the fallen (1, 3) or on the empty place (1, 4) raises no
    /// event, nor does dragging from place 3 or 4.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "swap 1 2")]
    [InlineData(2, 0, "change 2")]
    [InlineData(1, 1, "")]
    [InlineData(1, 3, "")]
    [InlineData(1, 4, "")]
    [InlineData(3, 0, "")]
    [InlineData(4, 1, "")]
    public void OnlyLivingMonstersAreDraggedAndSwapped(int from, int to, string expected)
    {
        // The bench ends up as: living, living, fallen, empty. 0 is the arena.
        BeginFight(new() { OwnTeam = [new(12) { Health = 1 }, new(1), new(4), new(10)], EnemyTeam = [new(7, "BrineShot")] });
        Staged.Enemy.Use("BrineShot");
        // Three are alive as soon as the first one falls, while it is still the own monster.
        // Health above 1 rules it out, so this waits for its successor to stand.
        PlayUntil(() => LocalPlayer.MonstersAlive == 3 && Own is { CurHP: > 1, CurrentStateTag: StateTags.IDLE });
        // Listening starts only now, so the log holds nothing from the knock-out. Events are
        // appended, so one raised twice would also fail the comparison.
        var sent = "";
        LocalPlayer.OnMonsterChangeClientEvent += (_, position) => sent += $"change {position}";
        LocalPlayer.OnTeamChangedClientEvent += (_, one, other) => sent += $"swap {one} {other}";
        Driver.Tap("Buttons/Team");
        Driver.Wait(0.3);

        if (to == 0)
            Hand.SendIn(from);
        else
            Hand.Swap(from, to);

        Assert.Equal(expected, sent);
    }

    [Fact]
    public void AfterAKnockOutEachPlaceShowsTheMonsterThatItMoves()
    {
        BeginFight(new() { OwnTeam = [new(12) { Health = 1 }, new(1), new(4), new(10)], EnemyTeam = [new(7, "BrineShot")] });
        // The bench is opened before the hit, so the knock-out has to update places that are
        // already on screen.
        Driver.Tap("Buttons/Team");
        Staged.Enemy.Use("BrineShot");
        PlayUntil(() => LocalPlayer.MonstersAlive == 3);
        Driver.Wait(0.2);

        Assert.Equal(StateTags.DEAD, Own.CurrentStateTag);
        var shown = Scenes.FindAll<UITeamMonsterSlot>().Select(slot => slot.GetMonsterFromSiblingIndex());
        // The first of the team is the one in the arena; the bench shows the rest in team order.
        Assert.Equal(LocalPlayer.MonsterTeam!.Monsters.Skip(1), shown);
    }

    [Fact]
    public void AKnockOutLeavesTheMonsterThatIsBeingMovedInTheHand()
    {
        BeginFight(new() { OwnTeam = [new(12) { Health = 1 }, new(1), new(4), new(10)], EnemyTeam = [new(7, "BrineShot")] });
        var sent = "";
        LocalPlayer.OnTeamChangedClientEvent += (_, one, other) => sent += $"swap {one} {other}";
        Driver.Tap("Buttons/Team");
        Staged.Enemy.Use("BrineShot");
        // The unnumbered element is place 1 and "(2)" is place 3, hence "swap 1 3" below. The
        // target's position is taken before the knock-out can rearrange the bench.
        var target = Driver.GetMiddle(Driver.WaitFor("TeamElement_InBattle (2)"));
        Driver.Press(Driver.GetMiddle(Driver.WaitFor("TeamElement_InBattle")));
        // Leaving the place turns the press into a drag, so the monster is in the hand when the
        // other one falls.
        Driver.MoveTo(new(700, 600));

        PlayUntil(() => LocalPlayer.MonstersAlive == 3);
        Driver.MoveTo(target);
        Driver.Release();

        Assert.Equal("swap 1 3", sent);
    }

    [Fact]
    public void AMonsterThatWasOnlyTouchedStaysOnTheBenchThatGoes()
    {
        BeginFight(new() { OwnTeam = [new(12) { Health = 1 }, new(1), new(4), new(10)], EnemyTeam = [new(7, "BrineShot")] });
        var changes = 0;
        // Counts from before the knock-out, so the automatic replacement must not raise this event
        // either.
        LocalPlayer.OnMonsterChangeClientEvent += (_, _) => changes++;
        Driver.Tap("Buttons/Team");
        // Pressed but not moved, so no drag has begun when the bench goes away. The later move
        // must not start one.
        Driver.Press(Driver.GetMiddle(Driver.WaitFor("TeamElement_InBattle")));
        Staged.Enemy.Use("BrineShot");
        PlayUntil(() => Own is { CurHP: > 1, CurrentStateTag: StateTags.IDLE });

        Driver.MoveTo(new(700, 600));
        Assert.Null(Driver.Find("TeamElement_InBattle"));
        Driver.Release();

        Assert.Equal(0, changes);
    }

    [Fact]
    public void AMonsterCanBePutBackUnderTheGreyScreen()
    {
        BeginFight(new() { OwnTeam = [new(1), new(7)] });
        var changes = 0;
        LocalPlayer.OnMonsterChangeClientEvent += (_, _) => changes++;
        Driver.Tap("Buttons/Team");
        var place = Driver.WaitFor("TeamElement_InBattle");
        Scenes.Find<TutorialUtils>()!.HighLightElement(place);

        var middle = Driver.GetMiddle(place);
        // A shift of 40 still ends on the monster's own place and puts it back. The second drag,
        // out to the arena, shows that the highlight does not simply swallow input.
        Driver.Drag(middle, middle + new Vector2(40, 0));
        Assert.Equal(0, changes);
        Driver.Drag(middle, new(700, 600));
        Assert.Equal(1, changes);
    }

    [Fact]
    public void ASkillThatWorksAsAnotherShowsWhatThatCostsNow()
    {
        BeginFight(new() { OwnTeam = [new(12, "MindNudge", "CinderSpit", "FalseCover")] });
        // Slot 2 works as the skill in slot 0. Raising the cost after the HUD was filled shows
        // that the button follows the present cost and not the one it was built with.
        Own.GetSkill(0)!.AddAbsoluteMpCostBonus(2);
        Assert.Equal($"{Own.GetSkill(0)!.ModifiableMpCost}", Get<SkillFace>("PlayerHUD/Skill2").Cost.Text);
    }

    [Fact]
    public void ANewMonsterBringsTheSkillsBack()
    {
        BeginFight(new() { OwnTeam = [new(1), new(7, "BrineShot")] });

        Hand.SendIn(1);
        // The new skills must show while the monster is still coming in, not only once it stands.
        PlayUntil(() => Own.CurrentStateTag == StateTags.SPAWN);

        Assert.Same(GameDataManager.Instance.GetIconForSkill(Own.GetSkill(0)!.SkillID), FirstSkill.Icon.Sprite);
        Assert.Contains("Jarrimp", Read("PlayerMonster"));
    }

    /// <summary>
    /// With one monster the bench has nobody to send in, so the hint stays away; with two there is
    /// one.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void TheBenchInvitesADragOnlyWhileSomebodyCanComeIn(int monsters, bool invites)
    {
        BeginFight(new() { OwnTeam = [.. Enumerable.Repeat(new StagedMonster(1), monsters)] });

        Driver.Tap("Buttons/Team");

        Assert.Equal(invites, Driver.Find("TeamList/Hint") != null);
    }

    [Fact]
    public void AToastTakesThePlaceOfTheBenchsHint()
    {
        BeginFight(new() { OwnTeam = [new(1), new(7)] });
        Driver.Tap("Buttons/Team");

        UISystem.ShowToast("busy");
        Driver.Wait(0.1);
        Assert.Null(Driver.Find("TeamList/Hint"));

        // The hint comes back only once the toast has gone, so the two are never up together.
        Driver.WaitUntil(() => Driver.Find("TeamList/Hint") != null, "the hint");
        Assert.Null(Driver.Find("Toast"));
    }

    [Fact]
    public void AMonsterInTheHandGoesWithTheHud()
    {
        BeginFight(new() { OwnTeam = [new(1), new(7)] });
        Driver.Tap("Buttons/Team");
        Driver.Press(Driver.GetMiddle(Driver.WaitFor("TeamElement_InBattle")));
        // Carried off its place, the element must still vanish when the time runs out and the
        // battle ends.
        Driver.MoveTo(new(700, 600));

        Staged.SetTimeLeft(0);
        PlayUntil(() => Battle.CurrentState == Battle.States.POSTBATTLE);
        Driver.Wait(0.4);

        Assert.Null(Driver.Find("TeamElement_InBattle"));
    }

    [Fact]
    public void AButtonWithoutListenersCastsNothingUntilTheHudIsShownAgain()
    {
        BeginFight(new());
        SetEnergy(5);
        var heard = 0;
        var button = Get<UISkillButton>("PlayerHUD/Skill0");
        button.OnUseSkill.Add(_ => heard++);

        // Removes the HUD's listener together with the one added above. Show wires up only the
        // HUD's again, so the second tap casts while the count stays 0 over both taps.
        button.CleanUpEventListeners();
        Driver.Tap("PlayerHUD/Skill0");
        Assert.Equal(StateTags.IDLE, Own.CurrentStateTag);

        Get<UIPlayerHUD>("PlayerHUD").Show();
        Driver.Tap("PlayerHUD/Skill0");
        Assert.NotEqual(StateTags.IDLE, Own.CurrentStateTag);
        Assert.Equal(0, heard);
    }

    [Fact]
    public void ConfusionFindsTheSkillButtons()
    {
        BeginFight(new());
        var home = FirstSkill.Object.AnchoredPosition;

        // The effect is given no buttons; it has to find them in the scene by itself.
        var confusion = Scenes.Add(new SceneObject { Components = [new ConfusionFX { panelPrefab = new(() => new UIObject()) }] });
        Driver.Wait(0.3);
        Assert.NotEqual(home, FirstSkill.Object.AnchoredPosition);

        confusion.Destroy();
        // No step lies between, so the buttons must be back at once when the effect is destroyed.
        Assert.Equal(home, FirstSkill.Object.AnchoredPosition);
    }

    [Fact]
    public void ConfusedButtonsStayWholeOnTheScreen()
    {
        BeginFight(new());
        Driver.Wait(1);
        var button = FirstSkill.Object;
        // An amplitude this far beyond the screen makes the effect push against the edges, where
        // its limit has to hold.
        Scenes.Add(new SceneObject
        {
            Components = [new ConfusionFX { panelPrefab = new(() => new UIObject()), amplitude = 9000, speed = 90000 }],
        });

        for (var frame = 0; frame < 100; frame++)
        {
            Step();
            var lowerLeft = button.ToScreenPoint(button.LocalRect.Min);
            // The lower left corner may go no further than the screen's width less the button's,
            // give or take one pixel: a button 100 wide on a screen of 1000 may start between -1
            // and 901.
            Assert.InRange(lowerLeft.X, -1, Screen.Width - button.Width + 1);
            Assert.InRange(lowerLeft.Y, -1, Screen.Height - button.Height + 1);
        }
    }

    /// <summary>
    /// The slot must be one that is refused now, or the tap would cast its skill. Exactly one toast
    /// may be up, so an earlier refusal has to be gone or replaced by then.
    /// </summary>
    private void AssertRefusal(int slot, string reasonKey)
    {
        Hand.TapSkill(slot);
        Assert.Equal(LocalizationManager.GetLocalizedValue(reasonKey), Assert.Single(Scenes.FindAll<ToastFace>()).Text);
    }
}
