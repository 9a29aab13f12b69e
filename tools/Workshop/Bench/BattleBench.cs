/*
 * Times single frames of a battle scene without menus or a server. AddMonster builds two monsters
 * that face each other, and MeasureFrames puts them into a registered scene. Each run then resets
 * both, starts a move and a cast, adds a shot from Shoot and times 60 frames one by one. The
 * figures are the median time and the allocated bytes of those frames.
 */
using System.Numerics;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Workshop;

/// <summary>A client's frames with only a battle: one monster runs, the other casts and has a shot in the air, both under buffs.</summary>
public sealed class BattleBench : IBench
{
    private const int WarmUpRuns = 1;
    private const int Runs = 40;

    /// <summary>The least number of frames that a run to the other side lasts.</summary>
    private const int FramesOfRun = 60;

    public string Name => "battle";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ScratchFolder();
        GameTables.Load();
        // This returns a finished array, so measuring is over before the scratch folder is
        // disposed.
        return MeasureFrames();
    }

    private static Figure[] MeasureFrames()
    {
        var battle = new Battle();
        var runner = AddMonster(battle, 0);
        var caster = AddMonster(battle, 1);
        // The scene holds the very objects created above, so the state changes in the loop below
        // act on what Frame.Step updates.
        Scenes.Register("Battle", () =>
        [
            new("Battle") { Components = [battle] },
            new("Runner") { Components = [runner] },
            new("Caster") { Components = [caster] },
        ]);
        Scenes.Load("Battle");

        var timing = new Timing();
        for (var run = 0; run < WarmUpRuns + Runs; run++)
        {
            // Dropping the first timing keeps the warm-up out: 40 runs of 60 frames leave 2400
            // timed frames.
            if (run == WarmUpRuns)
                timing = new();
            // Both go back to idle for an untimed second, so that each run enters its move and its
            // cast afresh.
            runner.OnStateChangedInternal(StateTags.IDLE, -1);
            caster.OnStateChangedInternal(StateTags.IDLE, -1);
            Frame.Step(1);
            runner.OnStateChangedInternal(StateTags.MOVE, 0);
            caster.OnStateChangedInternal(StateTags.CAST, 0);
            // The last run's shot may still be flying; without this, shots would pile up and later
            // runs would do more work.
            battle.Projectiles.Clear();
            battle.Projectiles.Add(Shoot(caster, runner));
            for (var frame = 0; frame < FramesOfRun; frame++)
            {
                timing.Start();
                Frame.Step(FramePace.FrameTime);
                timing.Stop();
            }
        }
        return
        [
            new("battle step of a client", timing.Median, "ms", 0.2),
            new("battle step of a client: allocated", timing.BytesPerRun, "bytes", 0),
        ];
    }

    private static MonsterController AddMonster(Battle battle, int team)
    {
        var data = GameDataManager.Instance.CreateMonster("1", 5)!;
        // The team number doubles as the unique ID, so the two monsters get "0" and "1".
        data.monsterUID = $"{team}";
        UserData.AssignDefaults(data);
        data.MonsterSkinDataActive = data.SelectedSkinData;
        data.SetSkill(0, GameDataManager.Instance.SkillDefs.Values.First(skill => skill.movementType == MovementType.Melee).id);

        var home = new Vector3(0, 0, team == 0 ? -7 : 7);
        var monster = new MonsterController
        {
            CurrentBattle = battle,
            TeamNumber = team,
            InitialPosition = home,
            DynamicEntity = new BoxEntity(),
            OriginEntity = new SphereEntity { Position = home, Radius = 1 },
        };
        monster.SetMonsterData(data);
        (battle.Players ??= []).Add(new() { Monster = monster, TeamNumber = team });
        var buffs = GameDataManager.Instance.BuffDefs.Values;
        // The filter goes by script, so several definitions with the same script would each add a
        // buff. The monster is passed for both parties, which lets the runner be built before the
        // caster exists.
        foreach (var def in buffs.Where(def => def.controllerScript is "Tailwind" or "Armor" or "PoisonousPoison"))
        {
            var buff = BuffDebuffFactory.Create(def.controllerScript)!;
            buff.Initialize(monster, monster, def, 0);
            buff.OnCreate();
            monster.BuffDebuffs.Add(buff);
        }
        return monster;
    }

    /// <summary>
    /// The skill controller is made only for this shot and is not the one in the caster's slot 0,
    /// which holds a melee skill. The fixed entity ID is enough because the list was just cleared.
    /// </summary>
    private static Projectile Shoot(MonsterController caster, MonsterController target)
    {
        var skill = new SkillControllerBase();
        var shot = GameDataManager.Instance.SkillDefs.Values.First(def => def.movementType == MovementType.Projectile);
        skill.Initialize(caster, 0, shot, isAux: false);
        return Projectile.Create(skill, target, entityId: 1);
    }
}
