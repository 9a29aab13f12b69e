using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Walks its object along a chain of waypoints, in curves.</summary>
public class WaypointFollower : Component
{
    /// <summary>Units a second.</summary>
    public float speed = 5;
    public float turnSpeed = 1;
    public float stopDst = 0.5f;
    public Waypoint? startPoint;
    public Waypoint? curPoint;
    public Vector3 startPos;

    /// <summary>Only informs others: it walks either way.</summary>
    public bool playing;

    private bool _hasApproached;

    public void Play() => playing = true;

    public void Stop()
    {
        playing = false;
        _hasApproached = false;
        Object.Position = startPos;
    }

    protected override void OnStart()
    {
        curPoint = startPoint;
        startPos = Object.Position;
    }

    protected override void OnStep()
    {
        if (curPoint.IsNullOrDestroyed())
            return;
        var way = curPoint.Object.Position - Object.Position;
        if (way != Vector3.Zero)
        {
            var wanted = MathX.LookRotation(way, Vector3.UnitY);
            Object.Rotation = Quaternion.Slerp(Object.Rotation, wanted, Math.Clamp(Clock.FrameTime * turnSpeed, 0, 1));
        }
        Object.Position += Object.Forward * speed * Clock.FrameTime;

        // A waypoint inside the turning circle never comes within reach, so passing it counts too.
        var distance = way.Length();
        var newDistance = (curPoint.Object.Position - Object.Position).Length();
        var isPassed = _hasApproached && newDistance > distance;
        _hasApproached |= newDistance < distance;
        if (distance > stopDst && !isPassed)
            return;
        curPoint = curPoint.next;
        _hasApproached = false;
    }
}
