using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class ArenaTests : GameTest
{
    public static TheoryData<string> Scene => [.. ArenaTheme.All.Select(theme => theme.Id)];

    [Theory]
    [MemberData(nameof(Scene))]
    public void BothTeamsSeeTheirMonsterOnTheLeftAndTheOtherBehindIt(string scene)
    {
        Scenes.Add(Arena.BuildStage(ArenaTheme.All.Single(theme => theme.Id == scene)));
        Step();
        for (var team = 0; team < 2; team++)
        {
            Scenes.FindByName($"Camera {team}")!.Get<VirtualCamera>()!.Priority = 100 + team;
            Step();
            var own = Find(team);
            var other = Find(1 - team);
            Assert.InRange(own.X, 400, 900);
            Assert.InRange(other.X, 900, 1200);
            Assert.True(other.Z > own.Z && other.Y > own.Y);
        }
        Assert.Empty(Logged);

        static System.Numerics.Vector3 Find(int team) =>
            Camera.Main!.ToScreenPoint(Scenes.FindByName($"Slot {team}/CameraPivot")!.Position);
    }

    [Fact]
    public void MonsterViewsShowTheirDrawingAtItsSizeAndFaceTheCamera()
    {
        MonsterAssets.Register();
        Scenes.Add(new SceneObject { LocalRotation = MathX.AngleAxis(30, new(0, 1, 0)), Components = [new Camera()] });
        var view = Assets.Get<Template>("Monsters/1_front")!.Instantiate();
        Step();
        var sprite = view.Find("Sprite")!;
        Assert.InRange(sprite.Get<SpriteRenderer>()!.Bounds.Size.Y, 2.4f, 2.7f);
        Assert.True((sprite.Forward - Camera.Main!.Object.Forward).Length() < 0.05f);
        Assert.Empty(Logged);
    }
}
