using System.Numerics;
using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>A vertex of a box. It carries the whole style, so that boxes of different styles share a draw call.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct BoxVertex
{
    public Vector2 Position;

    /// <summary>From the box's centre, y down.</summary>
    public Vector2 Local;

    public Vector2 Half;
    public float GradientEnd;
    public float Drop;
    public Corners Radius;

    /// <summary>Below 0: dashed.</summary>
    public float Border;
    public float Shine;
    public float Lip;
    public float Opacity;
    public Color32 BorderColor;
    public Color32 Top;
    public Color32 Bottom;
    public Color32 ShineColor;
    public Color32 LipColor;
    public Color32 DropColor;
}
