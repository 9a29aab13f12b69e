using System.Runtime.InteropServices;

namespace MonsterFive.Engine;

/// <summary>A colour of four bytes with straight alpha, as vertices and pixels hold it.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Color32(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color32 White = new(255, 255, 255);

    public static Color32 operator *(Color32 a, Color32 b) => new(Times(a.R, b.R), Times(a.G, b.G), Times(a.B, b.B), Times(a.A, b.A));

    /// <summary>The product of two bytes that stand for 0 to 1.</summary>
    internal static byte Times(int a, int b) => (byte)((a * b + 127) / 255);
}
