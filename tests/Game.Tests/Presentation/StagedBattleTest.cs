using MonsterFive.Engine;
using MonsterFive.LocalServers;
using MonsterFive.TestKit;

namespace MonsterFive.Game.Tests.Presentation;

/// <summary>A real battle in a real arena, with the game's own content and without a window.</summary>
public abstract class StagedBattleTest : GameTest
{
    protected StagedBattleTest()
    {
        GameAreas.Register();
        GameTables.Load();
        GameDataManager.Instance.Initialize();
    }

    protected StagedBattle Staged { get; private set; }

    protected BattleView View { get; private set; }

    protected MonsterController Own => Staged.Own.Monster!;

    protected MonsterController Enemy => Staged.Enemy.Monster!;

    public override void Dispose()
    {
        Staged?.Object.Destroy();
        base.Dispose();
    }

    /// <summary>Steps until a condition is met, for at most twenty seconds of the battle.</summary>
    protected static void PlayUntil(Func<bool> condition)
    {
        for (var frames = 20 * 60; !condition(); frames--)
        {
            Assert.True(frames > 0, "It never came about");
            Step();
        }
    }

    /// <summary>The names of the clips that have been started and not yet been removed.</summary>
    protected static List<string> GetSounds() => [.. Scenes.FindAll<AudioSource>().Select(source => source.Clip?.Name).OfType<string>()];

    /// <summary>Starts a battle and steps until both monsters have their views.</summary>
    protected void Begin(StagedBattle battle)
    {
        Staged = battle;
        View = Scenes.Add(battle.Build()).GetInChildren<BattleView>()!;
        var spawned = 0;
        View.OnMonsterViewsSpawned += () =>
        {
            spawned++;
            Assert.NotNull(View.GetMonsterView(Own));
            Assert.NotNull(View.GetMonsterView(Enemy));
        };
        PlayUntil(() => spawned > 0);
        Step(2);
    }

    protected MonsterView2D_AutoRotation ViewOf(MonsterController monster) => (MonsterView2D_AutoRotation)View.GetMonsterView(monster)!;

    /// <summary>Like "7_front": the drawings that can be seen in a monster's slot.</summary>
    protected string GetShownDrawings(MonsterController monster) => string.Join(" ",
        from half in View.mPivots[monster.TeamNumber].GetAllInChildren<MonsterView2D>()
        where !half.IsHidden
        select half.Object.Name);

    protected Animator AnimatorOf(MonsterController monster) => ViewOf(monster).GetTransform()!.Get<Animator>()!;
}
