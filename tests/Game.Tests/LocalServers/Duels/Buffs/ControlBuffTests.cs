namespace MonsterFive.Game.Tests;

/// <summary>Buffs that forbid, stun or lift their monster.</summary>
public sealed class ControlBuffTests : BuffDuelTest
{
    /// <param name="allowed">For a melee hit, a shot, a poison and a heal.</param>
    [Theory]
    [InlineData("Sleep", "----", false, false)]
    [InlineData("Shockwave", "----", false, false)]
    [InlineData("Lullabee", "----", true, false)]
    [InlineData("ThunderboltStun", "----", true, false)]
    [InlineData("Shell", "----", true, true)]
    [InlineData("MovementStun", "++++", false, true)]
    [InlineData("Confusion", "++++", true, false)]
    [InlineData("LeechSeed", "++++", true, false)]
    [InlineData("Taunt", "+++-", true, false)]
    [InlineData("CuteFace", "--++", true, true)]
    [InlineData("Jump", "-+++", true, true)]
    public void TheButtonsShowWhatIsForbidden(string buff, string allowed, bool canMove, bool canChange)
    {
        Equip(Own, "Claws", "CinderSpit", "SlowSimmer", "WarmBroth");
        Own.GiveBuff(buff);
        var buttons = Own.Shown.Skills.Take(MonsterData.SkillSlots).Select(
            skill => skill.CanBeUsed() == SkillAvailability.PREVENTED_BY_BUFF ? '-' : '+');
        Assert.Equal(allowed, string.Concat(buttons));
        Assert.Equal(canMove, Own.Shown.CanMove());
        Assert.Equal(canChange, Own.Shown.OwnerPlayer!.CanChangeMonster(1) == ChangeAvailability.AVAILABLE);
    }

    [Theory]
    [InlineData("DrowsyDust", "SleepPowder", "Sleep")]
    [InlineData("Thunderhead", "ThunderboltPreStun", "ThunderboltStun")]
    [InlineData("Reverb", "AftershockDebuff", "AftershockStun")]
    public void ACountdownEndsInAStunThatBreaksOffACast(string skill, string countdown, string stun)
    {
        Equip(Enemy, "StarNeedle");
        Perform(Own, skill);
        PlayUntil(() => Enemy.Served.BuffDebuffs[0].LifeTimeRemaining < 1);
        Assert.Equal(0, Lost(Enemy));
        Begin(Enemy, "StarNeedle");
        PlayUntilEnded(Enemy, countdown);

        Assert.True(Has(Enemy, stun));
        Assert.True(Enemy.IsIdle);
        Assert.Equal(BuffRow(countdown).GetScaledCustomDataInt("damage", null), Lost(Enemy));
    }

    [Theory]
    [InlineData("Sleep")]
    [InlineData("Lullabee")]
    public void ASkillWakesASleeper(string buff)
    {
        Begin(Own, "CinderSpit");
        Play(1);
        Enemy.GiveBuff(buff);
        PlayUntilIdle();
        Assert.False(Has(Enemy, buff));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALullabyTakesOnlyAnIdleMonster(bool isCasting)
    {
        var (dodged, results) = NoteOutcome();
        if (isCasting)
            Begin(Enemy, "StarNeedle");
        Begin(Own, "CradleHum");
        PlayUntil(() => Own.IsIdle);
        Assert.Equal(!isCasting, Has(Enemy, "Lullabee"));
        Assert.Equal(isCasting, dodged.Count == 1);
        Assert.Equal([!isCasting], results);
    }

    [Fact]
    public void ACuteFaceSpoilsAChargedBlast()
    {
        Perform(Enemy, "EnergyBlast");
        Assert.True(Has(Enemy, "EnergyBlastCharge"));
        Perform(Own, "PuppyEyes");
        Assert.Equal(["CuteFace"], Enemy.Shown.BuffDebuffs.Select(buff => buff.Def.name));
        PlayUntilEnded(Enemy, "CuteFace");
        Assert.Equal("EnergyBlast", Enemy.Shown.Skills[0].SkillDef!.name);
    }

    [Theory]
    [InlineData("Drowse", "Drowse")]
    [InlineData("Sleep", "Lullabee")]
    [InlineData("Confusion", "MovementStun")]
    [InlineData("CuteFace", "Taunt")]
    public void ARestraintIsNeitherRenewedNorFollowedAtOnce(string first, string second)
    {
        Enemy.GiveBuff(first);
        Play(BuffRow(first).lifeTimeInSecs / 2);
        Enemy.GiveBuff(second);
        Play(BuffRow(first).lifeTimeInSecs / 2 + 0.2f);
        Enemy.GiveBuff(second);
        Assert.Equal(["WideAwake"], Enemy.Shown.BuffDebuffs.Select(buff => buff.Def.name));

        PlayUntilEnded(Enemy, "WideAwake");
        Enemy.GiveBuff(second);
        Assert.True(Has(Enemy, second));
    }

    [Theory]
    [InlineData("PuppyEyes", "CuteFace", false, false)]
    [InlineData("PuppyEyes", "CuteFace", true, true)]
    [InlineData("Heckle", "Taunt", false, true)]
    [InlineData("SilkThread", "MovementStun", false, true)]
    [InlineData("DrowsyDust", "Sleep", false, true)]
    public void ARestraintInVainIsShownAsDodged(string skill, string restraint, bool interruptsCast, bool success)
    {
        if (interruptsCast)
            Begin(Enemy, "StarNeedle");
        Enemy.GiveBuff("WideAwake");
        var (dodged, results) = NoteOutcome();
        Perform(Own, skill);
        PlayUntil(() => dodged.Count > 0);
        Assert.Equal([BuffRow(restraint).ID], dodged);
        Assert.Equal([success], results);
    }

    [Fact]
    public void ALullabyWakesASleeper()
    {
        Perform(Own, "CradleHum");
        Assert.True(Has(Enemy, "Lullabee"));
        Perform(Own, "CradleHum");
        Assert.Equal(["WideAwake"], Enemy.Shown.BuffDebuffs.Select(buff => buff.Def.name));
    }

    [Fact]
    public void ACastEndsTheAuraOfPeace()
    {
        Perform(Own, "NightLight");
        Assert.True(Has(Own, "AuraOfPeace"));
        Begin(Own, "CinderSpit");
        Play(0.1f);
        Assert.Empty(Own.Shown.BuffDebuffs);
    }

    [Theory]
    [InlineData("Claws", true)]
    [InlineData("CinderSpit", false)]
    public void OnlyAnElectrifiedBlowStuns(string skill, bool stuns)
    {
        Own.GiveBuff("ElectrifyBuff");
        Perform(Own, skill);
        Assert.Equal(stuns, Has(Enemy, "ElectrifyStun"));
    }

    [Fact]
    public void TiedFeetCannotRun()
    {
        Own.GiveBuff("MovementStun");
        Assert.Equal(0, Deal("Claws"));
        Play(2);
    }

    [Fact]
    public void AMonsterStunnedOnItsWayStandsWhereTheServerHasIt()
    {
        Begin(Own, "Claws");
        PlayUntil(() => Own.Served.CurrentStateTag == StateTags.MOVE);
        Play(0.55f);
        Own.GiveBuff("Sleep");
        OnServer(Own.Fighter.Interrupt);
        Play(2);
        Assert.Equal(Own.Fighter.Body.Position.Z, Own.Shown.GetEntityPosition().Z, 0.1f);
    }

    [Theory]
    [InlineData("Claws", false)]
    [InlineData("CinderSpit", false)]
    [InlineData("MindNudge", true)]
    public void AJumpEvadesBlowsAndShots(string skill, bool hits)
    {
        Begin(Own, skill);
        Play(1.1f);
        Enemy.GiveBuff("Jump");
        PlayUntilIdle();
        Assert.Equal(hits, Lost(Enemy) > 0);
    }

    [Fact]
    public void AJumperHitsWithAShotAndLandsWhereItStarted()
    {
        var home = Own.Fighter.Body.Position;
        Perform(Own, "HighKite");
        Assert.Equal(SkillAvailability.PREVENTED_BY_BUFF, Own.Shown.Skills[0].CanBeUsed());
        Assert.Equal(DamageOf("CinderSpit"), Deal("CinderSpit"));
        Play(2);
        Assert.Equal(home.Y, Own.Shown.GetEntityPosition().Y, 0.05f);
        Assert.DoesNotContain(Logged, line => line.Contains("Correcting"));
    }

    [Fact]
    public void AMonsterThatIsKnockedOutInMidAirFallsDown()
    {
        Own.GiveBuff("Jump");
        Play(BuffRow("Jump").lifeTimeInSecs / 2);
        Own.Kill();
        Play(0.1f);
        Assert.True(Own.Shown.GetEntityPosition().Y > 2);
        Play(0.9f);
        Assert.Equal(Own.Served.InitialPosition, Own.Fighter.Body.Position);
        Assert.Equal(Own.Served.InitialPosition, Own.Shown.GetEntityPosition());
    }

    [Theory]
    [InlineData("HighKite", "Jump")]
    [InlineData("RootCellar", "DigJump")]
    public void ALeapGoesOnAfterARejoin(string skill, string buff)
    {
        Begin(Own, skill);
        PlayUntil(() => Has(Own, buff));
        Play(BuffRow(buff).lifeTimeInSecs / 3);
        Rejoin();
        Play(0.1f);
        Assert.True(Own.Fighter.Body.Position.Y > 2);
        Assert.Equal(Own.Fighter.Body.Position.Y, Own.Shown.GetEntityPosition().Y, 0.5f);
        PlayUntilEnded(Own, buff);
    }

    [Fact]
    public void ALeapOutOfTheGroundEndsWithAHastyBlow()
    {
        Equip(Own, "RootCellar");
        Own.GiveBuff("Updraft");
        Perform(Own, "RootCellar");
        Assert.False(Has(Own, "DigJump"));
        Play(1);
        Assert.DoesNotContain(Logged, line => line.Contains("Correcting"));
    }

    /// <param name="share">Of the leap, until the client joins again.</param>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.8f)]
    public void ALeapEndsOnTheFloorAfterARejoin(float share)
    {
        Begin(Own, "RootCellar");
        PlayUntil(() => Has(Own, "DigJump"));
        Play(BuffRow("DigJump").lifeTimeInSecs * share);
        Rejoin();
        PlayUntilEnded(Own, "DigJump");
        Assert.Equal(Own.Shown.InitialPosition.Y, Own.Shown.GetEntityPosition().Y, 0.1f);
    }

    [Fact]
    public void AfterShockDescribesItsTwoBuffs()
    {
        Assert.True(Ask<bool>(LocalizationManager.LoadLocalizationAssets));
        BuffRow("AftershockDebuff").lifeTimeInSecs = 3.9f;
        BuffRow("AftershockDebuff").custom["damage"] = 41;
        BuffRow("AftershockStun").lifeTimeInSecs = 1;
        Assert.Matches(@"\b3 .* 41 .* 1 ", new AfterShock().GetDescription(Row("Reverb"), []));
    }

    /// <summary>What the game hears from now on: the ids of what the enemy has dodged, and whether the own skills have succeeded.</summary>
    private (List<int> Dodged, List<bool> Results) NoteOutcome()
    {
        var dodged = new List<int>();
        var results = new List<bool>();
        Enemy.Shown.EventDamageReceived += data =>
        {
            if (data.HasFlag(MonsterController.DamageEventData.DamageFlags.Dodged))
                dodged.Add(data.skillOrBuffId);
        };
        Own.Shown.SkillExecutedEvent += (_, success, _) => results.Add(success);
        return (dodged, results);
    }
}
