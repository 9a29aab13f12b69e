/*
 * Tests the path from a virtual camera to the picture on the screen. The scene holds a camera with
 * a CameraRig; AddView adds virtual cameras, and during Step the rig moves the real camera to the
 * one with the highest priority. Changes to a view therefore show in _camera only after a Step.
 * Projection is tested by itself, without a view.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests.World;

public class CameraTests : SceneTest
{
    /// <summary>
    /// At 90 degrees the view is as far to the upper edge as it is deep, which keeps the projection
    /// easy to work out by hand.
    /// </summary>
    private readonly Camera _camera = new() { FieldOfView = 90 };

    public CameraTests() => Scenes.Add(new SceneObject("Camera") { Components = [_camera, new CameraRig()] });

    /// <summary>
    /// The screen is 1920 by 1080. At distance 5 half its height, 540 pixels, covers 5 units, so x
    /// = 5 lands at 960 + 540 = 1500. A point behind the camera gets a negative distance.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5, 960, 540, 5)]
    [InlineData(0, 5, 5, 960, 1080, 5)]
    [InlineData(5, 0, 5, 1500, 540, 5)]
    [InlineData(0, 0, -5, 960, 540, -5)]
    public void PointsOfTheWorldHaveAPlaceOnTheScreen(float x, float y, float z, float screenX, float screenY, float distance)
    {
        var point = _camera.ToScreenPoint(new(x, y, z));
        Assert.True(Vector3.Distance(new(screenX, screenY, distance), point) < 0.01f, $"{point}");
    }

    [Fact]
    public void HighestPriorityPlacesTheCameraUntilTheRigIsOff()
    {
        var low = AddView(new(1, 0, 0), 1);
        var high = AddView(new(2, 0, 0), 2);
        Step();
        Assert.Equal(2, _camera.Object.Position.X);
        high.Priority = 0;
        Step();
        Assert.Equal(1, _camera.Object.Position.X);
        // Without the rig the camera stays where it was last put, at 1, although the view has gone
        // to 7.
        _camera.Object.Get<CameraRig>()!.Enabled = false;
        low.Object.Position = new(7, 0, 0);
        Step();
        Assert.Equal(1, _camera.Object.Position.X);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(4)]
    [InlineData(20)]
    public void WholeGroupFitsInAndItsCentreStaysInTheMiddle(float radius)
    {
        var near = Scenes.Add(new SceneObject { Position = new(0, 1, -7) });
        var far = Scenes.Add(new SceneObject { Position = new(0, 1, 7) });
        var group = new TargetGroup(new TargetMember(near) { Radius = radius }, new TargetMember(far) { Radius = radius });
        Scenes.Add(new SceneObject { Components = [group] });
        AddView(Vector3.Zero, 1, new VirtualCamera { Follow = near, Offset = new(3, 2, -8), LookAt = group });

        Step();

        // (0, 1, 0) is halfway between the two members.
        Assert.True(Vector2.Distance(Screen.Size / 2, Flat(_camera.ToScreenPoint(new(0, 1, 0)))) < 0.1f);
        foreach (var member in group.Members)
        {
            // Left, right, top and bottom of a ball as the camera sees it, hence the camera's own
            // axes and not those of the world.
            foreach (var side in new[] { _camera.Object.Right, _camera.Object.Up, -_camera.Object.Right, -_camera.Object.Up })
                Assert.True(Screen.Rect.Contains(Flat(_camera.ToScreenPoint(member.Target.Position + side * radius))));
        }

        static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
    }

    [Fact]
    public void AGroupForgetsWhatIsGone()
    {
        var gone = Scenes.Add(new SceneObject { Position = new(0, 0, -7) });
        var left = Scenes.Add(new SceneObject { Position = new(0, 0, 7) });
        var group = new TargetGroup(new TargetMember(gone), new TargetMember(left));
        // No frame passes before the check: the centre moves at once from the middle, 0, to the
        // member that is left, at z = 7.
        gone.Destroy();
        Assert.Equal(left.Position, group.Centre);
    }

    [Fact]
    public void NoiseFollowsTheStrongestRequestOfEachFrame()
    {
        var noise = AddView(Vector3.Zero, 1).Object.Add(new CameraNoise());
        Step();
        // The strongest request stands between two weaker ones, so neither the first nor the last
        // could win by its place. Its frequency comes along with it.
        noise.Shake(amplitude: 0.2f, frequency: 9);
        noise.Shake(amplitude: 1, frequency: 3);
        noise.Shake(amplitude: 0, frequency: 1);
        Step();
        Assert.Equal((1, 3), (noise.Amplitude, noise.Frequency));
        Assert.NotEqual(Vector3.Zero, _camera.Object.Position);
        // A request holds for one frame. With none in this one the camera returns exactly to the
        // view's place at zero.
        Step();
        Assert.Equal((Vector3.Zero, Quaternion.Identity), (_camera.Object.Position, _camera.Object.Rotation));
    }

    /// <summary>
    /// Overwrites the priority of a view that is passed in, and places its object, not the view
    /// itself.
    /// </summary>
    private static VirtualCamera AddView(Vector3 place, int priority, VirtualCamera? view = null)
    {
        view ??= new();
        view.Priority = priority;
        Scenes.Add(new SceneObject { Position = place, Components = [view] });
        return view;
    }
}
