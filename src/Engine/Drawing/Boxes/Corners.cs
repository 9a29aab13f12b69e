namespace MonsterFive.Engine;

/// <summary>Radii of a rounded shape. One number serves all four.</summary>
public readonly record struct Corners(float UpperLeft, float UpperRight, float LowerRight, float LowerLeft)
{
    /// <summary>Larger than any shape, so that its ends become semicircles.</summary>
    public const float Round = 9999;

    public float Max => Math.Max(Math.Max(UpperLeft, UpperRight), Math.Max(LowerLeft, LowerRight));

    public static implicit operator Corners(float radius) => new(radius, radius, radius, radius);

    /// <summary>Shrinks all radii alike until two neighbours fit their side.</summary>
    public Corners Fit(float width, float height)
    {
        var share = Math.Min(
            Math.Min(width / Math.Max(UpperLeft + UpperRight, width), width / Math.Max(LowerLeft + LowerRight, width)),
            Math.Min(height / Math.Max(UpperLeft + LowerLeft, height), height / Math.Max(UpperRight + LowerRight, height)));
        return share >= 1 ? this : new(UpperLeft * share, UpperRight * share, LowerRight * share, LowerLeft * share);
    }
}
