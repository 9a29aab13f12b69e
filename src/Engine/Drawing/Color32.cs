using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>A colour of four bytes with straight alpha, as vertices and pixels hold it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);
}
