using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class FXControllerTests : EffectTest
{
    public FXControllerTests() => Begin(new()
    {
        OwnTeam = [new(1, "Claws", "SecondHelping", "WarmBroth"), new(4)],
        EnemyTeam = [new(7, "MindNudge", "Sidestep")],
    });

    [Fact]
    public void MeleeSkillPlaysItsListsStateByState()
    {
        UseRecord("Claws", new MeleeSkillFXData
        {
            castEnterRefs = [Probe("castEnter"), new(null)],
            castUpdateRefs = [Probe("cast")],
            castExitRefs = [Probe("castExit")],
            moveEnterRefs = [Probe("moveEnter")],
            moveUpdateRefs = [Probe("move")],
            moveExitRefs = [Probe("moveExit")],
            attackEnterRefs = [Probe("attackEnter")],
            attackUpdateRefs = [Probe("attack")],
            onSuccessfulSkillExecutedRefs = [Probe("hit")],
            onFailedSkillExecutedRefs = [Probe("miss")],
            attackExitRefs = [Probe("attackExit")],
        });
        Staged.Own.Use("Claws");
        PlayUntil(() => Events.Contains("attackExit start"));
        Assert.Equal(
        [
            "castEnter start", "cast start", "cast stop", "castExit start", "moveEnter start", "move start", "move stop", "moveExit start",
            "attackEnter start", "attack start", "hit start", "attack stop", "hit stop", "attackExit start",
        ], Events);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void DodgeShowsTheFailureAndSoundsAtTheDodger()
    {
        UseRecord("MindNudge", new SkillFXData { onFailedSkillExecutedRefs = [Probe("miss")], failedExecutionSfxRef = FXSounds.Miss });
        var dodged = MonsterController.DamageEventData.DamageFlags.Dodged | MonsterController.DamageEventData.DamageFlags.FromSkill;
        Staged.Enemy.Use("MindNudge");
        PlayUntil(() => Enemy.CurrentStateTag == StateTags.CAST);
        Enemy.TriggerSkillExecuted(Enemy.CurrentSkill!.SkillDef!, success: false, []);
        Own.TriggerDamageEvent(new() { damageFlags = dodged, skillOrBuffId = 12 });
        Step(2);
        Assert.Equal(["miss start"], Events);
        Assert.True(Controller.mAudioSource.IsPlaying);
        Assert.False(View.GetFXController(Enemy).mAudioSource.IsPlaying);
    }

    [Fact]
    public void InterruptionStopsAllOfTheSkillAndNothingOfBuffs()
    {
        UseRecord("WarmBroth", new SkillFXData { castEnterRefs = [Probe("castEnter", duration: 9)] });
        Controller.ManualInstantiateBaseFX(Probe("buff"), EffectorType.BUFF, 5, false);
        Staged.Enemy.Use("MindNudge");
        Step(40);
        Staged.Own.Use("WarmBroth");
        PlayUntil(() => Events.Contains("castEnter stop"));
        Assert.NotEqual(StateTags.IDLE, Enemy.CurrentStateTag);
        Assert.DoesNotContain("buff stop", Events);
    }

    [Fact]
    public void BuffShowsFromArrivalToEndWhateverTheCaseOfItsName()
    {
        View.BuffFXDataList.Insert(0, new()
        {
            Name = GameDataManager.Instance.BuffDefs.Values.Single(buff => buff.name == "WarmGlow").fxName.ToUpperInvariant(),
            activeEnterRefs = [Probe("enter", duration: 0.1f)],
            activeUpdateRefs = [Probe("aura")],
            activeStepRefs = [Probe("tick", duration: 0.1f)],
            activeRefreshRefs = [Probe("refresh", duration: 0.1f)],
            activeExitRefs = [Probe("exit", duration: 0.1f)],
            onCustomEventProduced = [new() { name = "Pop", baseFXRef = Probe("pop", duration: 0.1f) }],
        });
        Staged.Own.Use("SecondHelping");
        PlayUntil(() => Events.Contains("tick stop"));
        Assert.Equal(["enter start", "aura start"], Events.Take(2));
        Assert.Contains("aura step", Events);

        Own.BuffDebuffs.Single().Restart();
        Step();
        Controller.Buff_PlayCustomFX("Pop", 0, null);
        Assert.Equal(["aura restart", "refresh start", "pop start"], Events.TakeLast(3));

        PlayUntil(() => Events.Contains("exit stop"));
        Controller.Buff_PlayCustomFX("Pop", 0, null);
        Assert.Single(Events, "aura stop");
        Assert.Single(Events, "pop start");
    }

    [Fact]
    public void OnlyTheShownHalfOfTheOwnMonsterStartsCustomEffects()
    {
        UseRecord("Claws", new SkillFXData { onCustomEventProduced = [new() { name = "Roar", baseFXRef = Probe("roar") }] });
        Staged.Own.Use("Claws");
        PlayUntil(() => Own.CurrentStateTag == StateTags.CAST);
        var halves = View.mPivots.SelectMany(pivot => pivot.GetAllInChildren<MonsterView2D>(includeInactive: true)).ToList();
        Assert.Equal(4, halves.Count);
        foreach (var half in halves)
            AnimationEvents.OnAnimationEventProduced.Raise(half, "Roar");
        Assert.Equal(["roar start"], Events);
    }

    [Fact]
    public void UnknownEffectsAndSoundsCostALineEachAndTheRestPlays()
    {
        UseRecord("Claws", new SkillFXData
        {
            castEnterRefs = [new("FX/Nowhere"), new(Plain().Address), Probe("cast")],
            castEnterSfxRef = new("SFX/nothing"),
        });
        Staged.Own.Use("Claws");
        PlayUntil(() => Events.Contains("cast start"));
        Assert.Empty(Showing(Plain()));
        Assert.Contains(Complaints, line => line.Contains("carries no effect"));
        Assert.Contains(Complaints, line => line.Contains("PlayOneShotSFX_Async: Failed"));
    }

    [Fact]
    public void ObjectTakenHiddenIsNotHandedOutAgainUntilItWasShownOrReturned()
    {
        var first = Controller.GetPooledPrefab(Plain(), autoEnable: false)!;
        var second = Controller.GetPooledPrefab(Plain(), autoEnable: false)!;
        Assert.NotSame(first, second);

        FXController.ReturnToPool(second);
        Assert.Same(second, Controller.GetPooledPrefab(Plain(), autoEnable: true));
        first.Active = true;
        first.Active = false;
        Assert.Same(first, Controller.GetPooledPrefab(Plain(), autoEnable: true));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ObjectsOfABuffAreMadeAheadOnlyForTheRecordOfItsExactName(bool isExact)
    {
        var made = 0;
        var name = BuffControllerBase.FindDef("Scorch")!.fxName;
        View.BuffFXDataList.Insert(0, new()
        {
            Name = isExact ? name : name.ToUpperInvariant(),
            activeEnterRefs = [FX.Define($"Counted{isExact}", () =>
            {
                made++;
                return new BaseFX();
            })],
        });
        Controller.PreInstantiateVFX();
        Assert.Equal(isExact, made > 0);
    }

    [Fact]
    public void SoundsOfObjectsMadeHiddenObeyTheSoundVolume()
    {
        var template = Visuals.Define("Loud", () => new() { Children = [new() { Components = [new AudioSource()] }] });
        var source = Controller.GetPooledPrefab(template, autoEnable: false)!.GetInChildren<AudioSource>(includeInactive: true)!;
        Assert.Same(AudioManager.Instance.soundGroup, source.Group);
    }

    [Fact]
    public void AuraOutlivesTheViewThatItHungOnAndFollowsTheNext()
    {
        Play(new SpawnSimplePrefabFX { prefabRef = Plain(), attachToMonsterTransform = true });
        var aura = Assert.Single(Showing(Plain()));
        Staged.Own.Change();
        PlayUntil(() => GetShownDrawings(Own) == "4_back" && Own.CurrentStateTag == StateTags.IDLE);
        Assert.True(aura.ActiveInHierarchy);
        Assert.Equal(ViewOf(Own).GetWorldSpaceCenter().Y, aura.Position.Y, tolerance: 0.05f);
    }

    [Fact]
    public void AuraThatBeginsWhileTheViewIsBeingReplacedShowsOnTheNewOne()
    {
        Own.Data.monsterRaceID = "4";
        View.SpawnVisualsForMonsterAsync(Own, startHidden: false).Forget();
        Play(new SpawnSimplePrefabFX { prefabRef = Plain(), attachToMonsterTransform = true });
        PlayUntil(() => GetShownDrawings(Own) == "4_back");
        Step();
        var aura = Assert.Single(Showing(Plain()));
        Assert.Equal(ViewOf(Own).GetWorldSpaceCenter().Y, aura.Position.Y, tolerance: 0.05f);
    }

    [Fact]
    public void ObjectThatHungOnAGrownMonsterHasItsOwnSizeInItsNextUse()
    {
        ViewOf(Own).ScaleAbsolute(2);
        Play(new SpawnSimplePrefabFX { prefabRef = Plain(), attachToMonsterTransform = true }).OnStop();
        Controller.ReparentFX(ViewOf(Own).GetTransform()!);
        Assert.Equal(1, Controller.GetPooledPrefab(Plain(), autoEnable: true)!.LocalScale.X);
    }

    [Fact]
    public async Task AwaitedRequestsGiveAStartedEffectOrFail()
    {
        var effect = await Controller.InstantiateBaseFX_Async(Probe("awaited"), effectorID: 9, responsibleOfSelfdestruction: false, null);
        Assert.Equal(["awaited start"], Events);
        Assert.Equal(9, effect.EffectorId);
        Assert.Same(View.FXHolder, (await Controller.GetPooledPrefabAsync(Plain(), autoEnable: true, View.FXHolder)).Parent);

        await Assert.ThrowsAsync<InvalidOperationException>(() => Controller.GetPooledPrefabAsync(new("FX/Nowhere"), autoEnable: true));
        await Assert.ThrowsAsync<InvalidOperationException>(() => Controller.InstantiateBaseFX_Async(new(Plain().Address), 9, false, null));
    }

    [Theory]
    [InlineData(StateTags.CAST, "castEnter start")]
    [InlineData(StateTags.ATTACK, "attackExit start")]
    [InlineData(StateTags.MOVE, "")]
    public void CopiedSkillShowsTheBeginningOfItsCastOrTheEndOfItsAttack(StateTags state, string expected)
    {
        UseRecord("MindNudge", new MeleeSkillFXData
        {
            castEnterRefs = [Probe("castEnter")],
            moveEnterRefs = [Probe("moveEnter")],
            attackEnterRefs = [Probe("attackEnter")],
            attackExitRefs = [Probe("attackExit")],
        });
        Controller.PlaySkillFX(Enemy.GetSkill(0)!, responsibleForSelfDestruction: true, state);
        Assert.Equal(expected, string.Join(", ", Events));
    }

    [Fact]
    public void StoppingEverythingAlsoStopsBuffsAndWhatEndsByItself()
    {
        Controller.ManualInstantiateBaseFX(Probe("buff"), EffectorType.BUFF, 5, false);
        Controller.ManualInstantiateBaseFX(Probe("skill", duration: 9), EffectorType.SKILL, 6, true);
        Controller.StopActiveSkillFX();
        Assert.Equal(["buff start", "skill start", "skill stop", "buff stop"], Events);
    }

    [Fact]
    public void PauseAndResumeReachTheEffect()
    {
        var effect = Controller.InstantiateBaseFX(Probe("aura"), 5, false, null)!;
        effect.OnPause();
        effect.OnResume();
        Assert.Equal(["aura start", "aura pause", "aura resume"], Events);
    }
}
