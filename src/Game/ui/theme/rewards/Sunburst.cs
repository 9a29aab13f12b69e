using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The light behind a reward: a glow from gold to night, with rays. It fills a disc around its object's middle.</summary>
public sealed class Sunburst(float reach) : Graphic
{
    private const int Rays = 16;
    private const int Sectors = 4 * Rays;

    private static readonly Color RayColor = Color.Hex("FFF3C018");

    /// <summary>Rings of colour, by their share of the reach. The last one only carries the night to the screen's corners.</summary>
    private static readonly (float Share, Color Color)[] Rings =
    [
        (0, Color.Hex("FFD36B")), (0.18f, Color.Hex("F08A4A")), (0.45f, Color.Hex("8A3F8E")),
        (0.8f, Color.Hex("4B3A94")), (1, Color.Hex("2F2866")), (1.4f, Color.Hex("2F2866")),
    ];

    /// <summary>One that turns slowly, in its parent's middle.</summary>
    /// <param name="reach">Pixels from the middle at which the glow has faded.</param>
    public static UIObject Build(float reach) => new("Sunburst", Place.Centre(2 * reach, 2 * reach))
    {
        Components = [new Sunburst(reach) { TakesHits = false }, new LoadingEffect { rotSpeed = -5 }],
    };

    protected override void Fill(Mesh mesh)
    {
        for (var ring = 1; ring < Rings.Length; ring++)
        {
            for (var sector = 0; sector < Sectors; sector++)
                AddPatch(mesh, sector, sector + 1, Rings[ring - 1], Rings[ring]);
        }
        for (var sector = 0; sector < Sectors; sector += Sectors / Rays)
            AddPatch(mesh, sector, sector + 2, (0, RayColor), (Rings[^1].Share, RayColor));
    }

    private void AddPatch(Mesh mesh, int from, int to, (float Share, Color Color) inner, (float Share, Color Color) outer) =>
        mesh.AddQuad(GetCorner(from, inner), GetCorner(from, outer), GetCorner(to, outer), GetCorner(to, inner));

    private Vertex GetCorner(int sector, (float Share, Color Color) ring)
    {
        var (sin, cos) = MathF.SinCos(sector * MathF.Tau / Sectors);
        return new(new Vector2(cos, sin) * ring.Share * reach, ring.Color * Color, Vector2.Zero);
    }
}
