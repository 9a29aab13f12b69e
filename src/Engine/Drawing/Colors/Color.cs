using System.Globalization;
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A colour with straight alpha, each part from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the sign.</summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        hex = hex.TrimStart('#');
        color = White;
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value))
            return false;
        if (hex.Length == 6)
            value = value << 8 | 0xFF;
        color = new Color32((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value);
        return true;
    }

    /// <summary>As <see cref="TryParse"/>, for colours that stand in the code.</summary>
    public static Color Hex(string hex) =>
        TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour");

    /// <summary>The colour as "#RRGGBBAA".</summary>
    public string ToHex() => $"#{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}{ToByte(A):X2}";

    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Rotates the hue as the "Hue" shader does: a third of a turn makes red green.</summary>
    public Color ShiftHue(float turns)
    {
        if (turns == 0)
            return this;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(Vector3.One), turns * MathF.Tau);
        var shifted = Vector3.Clamp(Vector3.Transform(new Vector3(R, G, B), turn), Vector3.Zero, Vector3.One);
        return new(shifted.X, shifted.Y, shifted.Z, A);
    }

    /// <summary>Desaturates the colour by a share and keeps its brightness.</summary>
    public Color ToGrey(float share = 1)
    {
        var grey = 0.299f * R + 0.587f * G + 0.114f * B;
        return Lerp(this, new(grey, grey, grey, A), share);
    }

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static implicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);

    public static implicit operator Color(Color32 color) => new(color.R / 255f, color.G / 255f, color.B / 255f, color.A / 255f);

    public static implicit operator Color32(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"RGBA({R:F3}, {G:F3}, {B:F3}, {A:F3})");

    private static byte ToByte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
