using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A price that is struck out.</summary>
public static class FormerPriceFace
{
    /// <summary>Degrees. A level line would make every 0 and 9 look like an 8.</summary>
    private const float LineAngle = 30;

    private static readonly BoxStyle Line = new() { Fill = Theme.Danger, Radius = Corners.Round };

    public static UIObject Build(Place place, out RichText label, float size)
    {
        var line = Widgets.Shape(Line, Place.Centre(size * 1.8f, size / 9));
        line.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(LineAngle));
        return new("FormerPrice", place) { Active = false, Children = [Widgets.Value(Place.Fill, out label, size), line] };
    }
}
