/*
 * Turns its object about the Z axis step by step; clearing the flag leaves it at the angle
 * reached.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Rotates its object while something loads.</summary>
public class LoadingEffect : UIComponent
{
    public bool loading = true;

    /// <summary>Degrees a second.</summary>
    public float rotSpeed = 300;

    protected override void OnStep()
    {
        // At 300 degrees a second, a frame of 0.02 seconds adds 6 degrees.
        if (loading)
            Object.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(rotSpeed * Clock.FrameTime));
    }
}
