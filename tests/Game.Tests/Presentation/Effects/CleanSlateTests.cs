using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

/// <summary>Random skills and changes on both sides. When all buffs are over, both monsters look, stand and count as at the start.</summary>
public class CleanSlateTests : EffectTest
{
    private const int Turns = 45;

    public static TheoryData<int> Seeds => [.. Enumerable.Range(0, 12)];

    private MonsterController[] Both => [Own, Enemy];

    private bool IsCalm => Both.All(monster => monster is { CurrentStateTag: StateTags.IDLE, BuffDebuffs.Count: 0 });

    [Theory]
    [MemberData(nameof(Seeds))]
    public void WhatSkillsDoToAMonstersLookIsUndone(int seed)
    {
        var random = new Random(seed);
        Begin(new() { OwnTeam = MakeTeam(random), EnemyTeam = MakeTeam(random) });
        for (var turn = 0; turn < Turns; turn++)
        {
            Staged.SetTimeLeft(170); // So the battle does not end.
            Act(random.Next(2) == 0 ? Staged.Own : Staged.Enemy, random.Next(9) == 0, random.Next(4));
            Step(random.Next(5, 90));
        }
        WaitForCalm(seconds: 45);
        // Some buffs last longer than a battle.
        foreach (var side in new[] { Staged.Own, Staged.Enemy })
            side.OnServer(monster => monster.BuffDebuffs.ForEach(buff => buff.Stop()));
        WaitForCalm(seconds: 20);
        Assert.True(IsCalm);
        Step(360);

        Assert.Equal(["", ""], Both.Select(DescribeChange));
        Assert.DoesNotContain(Scenes.FindAll<PoolReservation>(), item => item.Object.ActiveInHierarchy);
        var camera = Camera.Main!.Object.Position;
        BattleView.ReframeCamera();
        Step(240);
        Assert.InRange(Vector3.Distance(camera, Camera.Main.Object.Position), 0, 0.2f);
    }

    private static StagedMonster[] MakeTeam(Random random)
    {
        var skills = GameDataManager.Instance.SkillDefs.Values.ToLookup(skill => skill.isTurbo, skill => skill.name);
        string[] normal = [.. skills[false]];
        string[] turbos = [.. skills[true]];
        return [.. Enumerable.Range(0, 3).Select(_ =>
        {
            random.Shuffle(normal);
            return new StagedMonster(random.Next(1, 13), [.. normal[..3], turbos[random.Next(turbos.Length)]]) { Health = 3000 };
        })];
    }

    private static void Act(StagedSide side, bool changes, int slot)
    {
        if (changes && side.Monster!.OwnerPlayer!.CanChangeMonster(1) == ChangeAvailability.AVAILABLE)
            side.Change();
        string? usable = null;
        side.OnServer(monster =>
        {
            if (monster.GetSkill(slot) is not { SkillDef: { } def } skill)
                return;
            monster.SetMP(Math.Max((int)monster.CurMP, skill.ModifiableMpCost));
            usable = skill.CanBeUsed() == SkillAvailability.AVAILABLE ? def.name : null;
        });
        if (usable != null)
            side.Use(usable);
    }

    private void WaitForCalm(int seconds)
    {
        for (var frames = 60 * seconds; frames > 0 && !IsCalm; frames--)
            Step();
    }

    private string DescribeChange(MonsterController monster)
    {
        var view = ViewOf(monster);
        var renderer = view.GetSpriteTransform()!.Get<SpriteRenderer>()!;
        (string Name, bool Holds)[] checks =
        [
            ("drawing", GetShownDrawings(monster) == $"{monster.Data.monsterRaceID}_{(monster == Own ? "back" : "front")}"),
            ("size", view.GetScaleFactor() == 1),
            ("speed", view.GetAnimationSpeed() == 1 && AnimatorOf(monster).Speed == 1),
            ("clip", AnimatorOf(monster).GetState().Name == "Idle"),
            ("tint", !renderer.Overrides.Has("_Color") && renderer.Color == Color.White && renderer.Whiteness == 0),
            ("outline", renderer.Overrides.GetFloat("_OutlineBlend") == 0),
            ("effect", View.GetFXController(monster).FindRunning<BaseFX>() == null),
            ("place", Vector3.Distance(monster.GetEntityPosition(), monster.InitialPosition) < 0.2f),
        ];
        return string.Join(", ", checks.Where(check => !check.Holds).Select(check => check.Name));
    }
}
