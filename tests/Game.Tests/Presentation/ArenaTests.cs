/*
 * Builds the stage of each arena theme and measures what its cameras and spectators amount to, in
 * screen points or in the space of one team's side. A team's view is chosen by raising the
 * priority of its virtual camera and stepping a frame, after which Camera.Main is used for
 * projection. Spectators are read straight from the vertices of the crowd meshes. Two further
 * tests need no stage: one follows a walker's turn through its material, the other checks how a
 * monster view is sized and oriented.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests.Presentation;

public class ArenaTests : GameTest
{
    /// <summary>
    /// Supplies one case per theme, so a theme added to ArenaTheme.All is covered without further
    /// code.
    /// </summary>
    public static TheoryData<string> Scene => [.. ArenaTheme.All.Select(theme => theme.Id)];

    [Theory]
    [MemberData(nameof(Scene))]
    public void BothTeamsSeeTheirMonsterOnTheLeftAndTheOtherBehindIt(string scene)
    {
        Scenes.Add(Arena.BuildStage(ArenaTheme.All.Single(theme => theme.Id == scene)));
        Step();
        for (var team = 0; team < 2; team++)
        {
            // Camera 0 keeps its 100 from the first round, so camera 1 needs 101 to take over in
            // the second.
            Scenes.FindByName($"Camera {team}")!.Get<VirtualCamera>()!.Priority = 100 + team;
            Step();
            var own = Find(team);
            var other = Find(1 - team);
            Assert.InRange(own.X, 400, 900);
            Assert.InRange(other.X, 900, 1200);
            // A greater Z on the screen point means further from the camera, so the opponent has
            // to be both deeper in the picture and offset in height.
            Assert.True(other.Z > own.Z && other.Y > own.Y);
        }
        Assert.Empty(Logged);

        static Vector3 Find(int team) =>
            Camera.Main!.ToScreenPoint(Scenes.FindByName($"Slot {team}/CameraPivot")!.Position);
    }

    [Theory]
    [MemberData(nameof(Scene))]
    public void SpectatorsFaceTheirTeamFromBesideTheFightAndStayOnTheGround(string scene)
    {
        Scenes.Add(Arena.BuildStage(ArenaTheme.All.Single(theme => theme.Id == scene)));
        // Long enough for whoever walks to come round, at the longest frames that there are.
        for (var frame = 0; frame < 120; frame++)
        {
            Step(1, Clock.MaxFrameTime);
            for (var team = 0; team < 2; team++)
                AssertPlaces(Scenes.FindByName($"Stage/{scene}/Props {team}")!);
        }
        Assert.Empty(Logged);

        static void AssertPlaces(SceneObject side)
        {
            var crowds = side.GetAllInChildren<CrowdGenerator>();
            // Without a minimum, a stage with no spectators would pass the loop below unchecked.
            Assert.True(crowds.Sum(crowd => crowd.n) >= 5);
            foreach (var crowd in crowds)
            {
                foreach (var corner in crowd.Object.Get<MeshRenderer>()!.Mesh!.Vertices)
                {
                    // From the crowd's space to the world and on into that of the side, so that
                    // the same limits hold for both teams although they face different ways.
                    var place = side.ToLocal(Vector3.Transform(corner.Position, crowd.Object.WorldMatrix));
                    // The strip from -5 to 3.5 has to stay free in each of the 120 frames,
                    // including for those who walk.
                    Assert.True(place.X is < -5 or > 3.5f, $"One stands at {place}, behind the fight");
                    Assert.InRange(place.Y, -1e-3f, 1e-3f);
                    Assert.InRange(place.Z, 18, 23);
                    // The second texture coordinates carry the direction a spectator faces, as X
                    // and Z. It must be opposite to the side's own forward direction.
                    Assert.InRange(Vector2.Distance(corner.Uv2, -new Vector2(side.Forward.X, side.Forward.Z)), 0, 1e-3f);
                }
            }
        }
    }

    [Theory]
    [MemberData(nameof(Scene))]
    public void SpectatorsAreSeenBesideEachOtherAndDifferFromTheirNeighbours(string scene)
    {
        Scenes.Add(Arena.BuildStage(ArenaTheme.All.Single(theme => theme.Id == scene)));
        for (var team = 0; team < 2; team++)
        {
            Scenes.FindByName($"Camera {team}")!.Get<VirtualCamera>()!.Priority = 100 + team;
            Step();
            var crowds = Scenes.FindByName($"Stage/{scene}/Props {team}")!.Children.Where(child => child.Name == "Crowd");
            var all = crowds.SelectMany(FindMembers).OrderBy(member => member.X).ToList();
            // The first entry holds all spectators of the side together, the others one depth row
            // each. GroupBy keeps the order by X, so neighbours in a list are neighbours on
            // screen.
            IEnumerable<(float X, float Row, float Race)>[] rows = [all, .. all.GroupBy(member => member.Row)];
            // Pairs each member with the next: four members give three pairs, a single one gives
            // none.
            foreach (var (left, right) in rows.SelectMany(row => row.Zip(row.Skip(1))))
            {
                Assert.True(right.X - left.X > 8, $"{left} and {right} stand behind each other");
                Assert.NotEqual(left.Race, right.Race);
            }
        }

        static IEnumerable<(float X, float Row, float Race)> FindMembers(SceneObject crowd)
        {
            var renderer = crowd.Get<MeshRenderer>()!;
            var races = renderer.Material!.GetVector("_Chosen");
            // Each member has four vertices in sequence, and the first gives its place. Integer
            // division turns the red value into an index from 0 to 3 into the chosen races; 130,
            // for example, gives 2.
            return renderer.Mesh!.Vertices.ToArray().Chunk(4).Select(corners => (
                Camera.Main!.ToScreenPoint(Vector3.Transform(corners[0].Position, crowd.WorldMatrix)).X,
                crowd.LocalPosition.Z,
                races[corners[0].Color.R / 64]));
        }
    }

    [Fact]
    public void WhoTurnsRoundIsNeverSeenEdgeOn()
    {
        var drawing = new Material("Crowd");
        var walker = Scenes.Add(new SceneObject { Components = [new WalkerTurn(drawing)] });
        foreach (var side in new[] { -1, 1 })
        {
            // A quarter turn to either side. The second round starts where the first ended, so it
            // has to cross from -1 to 1.
            walker.LocalRotation = MathX.AngleAxis(-90 * side, Vector3.UnitY);
            for (var frame = 0; frame < 20; frame++)
            {
                Step(1, 0.04);
                // The width may shrink to 0.4 but no further, so the change of sign has to skip
                // the values around zero, where the drawing would be a mere line.
                Assert.InRange(MathF.Abs(drawing.GetFloat("_Turn")), 0.4f, 1);
            }
            Assert.Equal(side, drawing.GetFloat("_Turn"));
        }
    }

    [Fact]
    public void MonsterViewsShowTheirDrawingAtItsSizeAndFaceTheCamera()
    {
        MonsterAssets.Register();
        // The camera is turned by 30 degrees so that a view with a fixed orientation would fail.
        Scenes.Add(new SceneObject { LocalRotation = MathX.AngleAxis(30, new(0, 1, 0)), Components = [new Camera()] });
        var view = Assets.Get<Template>("Monsters/1_front")!.Instantiate();
        Step();
        var sprite = view.Find("Sprite")!;
        Assert.InRange(sprite.Get<SpriteRenderer>()!.Bounds.Size.Y, 2.4f, 2.7f);
        // Both directions have length 1, so a difference of 0.05 allows for about three degrees.
        Assert.True((sprite.Forward - Camera.Main!.Object.Forward).Length() < 0.05f);
        Assert.Empty(Logged);
    }
}
