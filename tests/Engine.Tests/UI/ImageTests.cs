/*
 * Checks the meshes that Image builds for its types and fill methods, and which points of it the
 * pointer hits. No scene is needed: Fill puts an image on an object of 200 by 100 and returns its
 * mesh. Quads, Area and Bounds boil that mesh down to a text, a sum or a rectangle that a test can
 * compare. Vertices are counted from the centre of the image.
 */
using System.Globalization;
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class ImageTests
{
    private static readonly Texture Texture = new("t", new Picture(100, 100));
    private static readonly Sprite Plain = new("plain", Texture);
    /// <summary>
    /// The border is left 10, bottom 20, right 30 and top 40, as the sliced cases below show.
    /// </summary>
    private static readonly Sprite Framed = new("framed", Texture, border: new(10, 20, 30, 40));

    /// <summary>
    /// Corners are given in units of the 200 by 100 image. The 100 by 100 sprite with its aspect
    /// preserved is 100 wide and centred, from 50 to 150. At a scale of 2 the borders of 40 and 80
    /// are multiplied by 100 / 120 to 33.3 and 66.7; the middle row has no height left and makes no
    /// quads. Tiles of 75 are cut at the far edges, to 50 in width and 25 in height. A vertical
    /// fill with origin 3 grows from the bottom, as with origin 0.
    /// </summary>
    public static TheoryData<Image, string> Images => new()
    {
        { new() { Sprite = Plain }, "0,0 200,100" },
        { new() { Sprite = Plain, PreserveAspect = true }, "50,0 150,100" },
        { new() { Sprite = Framed, Type = ImageType.Sliced, FillCentre = false },
            "0,0 10,20 | 0,20 10,60 | 0,60 10,100 | 10,0 170,20 | 10,60 170,100 | 170,0 200,20 | 170,20 200,60 | 170,60 200,100" },
        // Borders of 120 in a height of 100 shrink alike.
        { new() { Sprite = Framed, Type = ImageType.Sliced, PixelScale = 2 },
            "0,0 20,33.3 | 0,33.3 20,100 | 20,0 140,33.3 | 20,33.3 140,100 | 140,0 200,33.3 | 140,33.3 200,100" },
        { new() { Sprite = Plain, Type = ImageType.Tiled, PixelScale = 0.75f },
            "0,0 75,75 | 75,0 150,75 | 150,0 200,75 | 0,75 75,100 | 75,75 150,100 | 150,75 200,100" },
        { Filled(FillMethod.Horizontal, 0.25f), "0,0 50,100" },
        { Filled(FillMethod.Horizontal, 0.25f, 1), "150,0 200,100" },
        { Filled(FillMethod.Vertical, 0.25f, 1), "0,75 200,100" },
        { Filled(FillMethod.Vertical, 0), "" },
        { Filled(FillMethod.Radial360, 1), "0,0 200,100" },
        { Filled(FillMethod.Radial360, 0.0005f), "" },
        // The lower left quarter; a round fill begins at the centre.
        { Filled(FillMethod.Radial360, 0.25f), "100,50 0,0" },
        { Filled(FillMethod.Vertical, 0.25f, 3), "0,0 200,25" },
        { new() { Sprite = Plain, Type = ImageType.Sliced, PreserveAspect = true }, "0,0 200,100" },
        // Borders that leave no room between them are drawn all the same.
        { new() { Sprite = Framed, Type = ImageType.Tiled, PixelScale = 5 },
            "0,0 50,33.3 | 50,33.3 200,100 | 0,33.3 50,100 | 50,0 200,33.3" },
    };

    [Theory]
    [MemberData(nameof(Images))]
    public void AnImageCoversWhatItsTypeSays(Image image, string expected) => Assert.Equal(expected, Quads(image));

    [Theory]
    [InlineData(FillMethod.Radial90, 0, true)]
    [InlineData(FillMethod.Radial90, 1, false)]
    [InlineData(FillMethod.Radial90, 2, true)]
    [InlineData(FillMethod.Radial90, 3, false)]
    [InlineData(FillMethod.Radial180, 0, true)]
    [InlineData(FillMethod.Radial180, 1, false)]
    [InlineData(FillMethod.Radial180, 2, false)]
    [InlineData(FillMethod.Radial180, 3, true)]
    [InlineData(FillMethod.Radial360, 0, true)]
    [InlineData(FillMethod.Radial360, 1, true)]
    [InlineData(FillMethod.Radial360, 2, false)]
    [InlineData(FillMethod.Radial360, 3, false)]
    public void ARoundFillGrowsFromItsOriginWithoutGapsOrOverlap(FillMethod method, int origin, bool isClockwise)
    {
        var before = 0f;
        for (var amount = 0.05f; amount < 1; amount += 0.05f)
        {
            var area = Area(Filled(method, amount, origin, isClockwise));
            // A larger amount must add at least one square unit and never exceed the image.
            Assert.InRange(area, before + 1, 200 * 100);
            before = area;
        }
        // Area adds triangles without a sign, so overlap would raise the sum above half of 20,000
        // and gaps would lower it.
        if (method != FillMethod.Radial90)
            Assert.Equal(10000, Area(Filled(method, 0.5f, origin, isClockwise)), 1f);
    }

    [Theory]
    [InlineData(0, true, -1, 0)]
    [InlineData(0, false, 1, 0)]
    [InlineData(2, true, 1, 0)]
    [InlineData(1, true, 0, -1)]
    [InlineData(3, true, 0, 1)]
    public void AClockTurnsFromItsOriginInItsDirection(int origin, bool isClockwise, int x, int y)
    {
        // Half a turn covers half of the image, so the centre of its bounds is 50 off sideways or
        // 25 up or down. From the bottom (origin 0) clockwise leads to the left half, hence -1, 0.
        var half = Bounds(Filled(FillMethod.Radial360, 0.5f, origin, isClockwise));
        Assert.Equal((50f * x, 25f * y), (MathF.Round(half.Centre.X, 3), MathF.Round(half.Centre.Y, 3)));
    }

    [Theory]
    [InlineData(200, 100)]
    [InlineData(100_000, 1)]
    public void TooManyTilesGrowUntilAMeshHoldsThem(float width, float height)
    {
        using var log = new LogRecorder();
        // The part inside the borders is 60 by 40 pixels, 1.2 by 0.8 units at this scale. An area
        // of 200 by 100 holds over 20,000 of these, which at four vertices each is more than
        // 65,000.
        var image = new Image { Sprite = Framed, Type = ImageType.Tiled, PixelScale = 0.02f };
        new UIObject("Wall", Place.Centre(width, height)).Add(image);
        Assert.InRange(image.GetMesh().VertexCount, 1, 65_000);
        image.PixelScale = 0.01f;
        // The lower bound makes sure that tiles grow only as far as needed and do not collapse
        // into a few.
        Assert.InRange(image.GetMesh().VertexCount, 40_000, 65_000);
        Assert.Contains(log.Lines, line => line.Contains("Too many sprite tiles on Image \"Wall\""));
    }

    [Fact]
    public void TransparentPixelsLetThePointerThrough()
    {
        var picture = new Picture(100, 100);
        for (var y = 0; y < 100; y++)
            for (var x = 10; x < 100; x++)
                picture[x, y] = Color32.White;
        var image = new Image
        {
            Sprite = new("half", new("half", picture), border: new(20, 20, 20, 20)),
            AlphaHitTestMinimumThreshold = 0.5f,
        };
        Fill(image);
        // Stretched to double width, pixel 10 begins at x = 20.
        Assert.Equal(20, FirstHit(image));
        image.Type = ImageType.Sliced;
        // Sliced, the left border of 20 pixels keeps its size, so pixel 10 is at x = 10.
        Assert.Equal(10, FirstHit(image));

        static int FirstHit(IHitFilter image) => Enumerable.Range(0, 200).First(x => image.IsHit(new(x + 0.5f, 50)));
    }

    private static Image Filled(FillMethod method, float amount, int origin = 0, bool isClockwise = true) => new()
    {
        Sprite = Plain, Type = ImageType.Filled, FillMethod = method, FillAmount = amount, FillOrigin = origin, FillClockwise = isClockwise,
    };

    private static Mesh Fill(Image image)
    {
        // An image that already has an object keeps it, so its size is set just once.
        if (image.Object is null)
            new UIObject("Image", new(default, default, default, default, new(200, 100))).Add(image);
        return image.GetMesh();
    }

    /// <summary>Lower left and upper right corner of every quad, from the image's own.</summary>
    private static string Quads(Image image)
    {
        var mesh = Fill(image);
        var quads = new List<string>();
        // Four vertices make a quad, and the first and third are opposite corners. For a round
        // fill the first is the centre of the image, which is why that case reads "100,50 0,0".
        for (var i = 0; i < mesh.VertexCount; i += 4)
            quads.Add($"{Describe(mesh.Vertices[i])} {Describe(mesh.Vertices[i + 2])}");
        return string.Join(" | ", quads);
    }

    /// <summary>
    /// Shifts the corner by half the size, so that the lower left is 0,0. The invariant culture
    /// keeps the decimal point that the expected texts use.
    /// </summary>
    private static string Describe(Vertex corner) =>
        string.Create(CultureInfo.InvariantCulture, $"{corner.Position.X + 100:0.#},{corner.Position.Y + 50:0.#}");

    private static float Area(Image image)
    {
        var mesh = Fill(image);
        var area = 0f;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]].Position;
            // The length of the cross product is twice the area of the triangle, whichever way it
            // turns.
            area += Vector3.Cross(mesh.Vertices[mesh.Triangles[i + 1]].Position - a, mesh.Vertices[mesh.Triangles[i + 2]].Position - a)
                .Length() / 2;
        }
        return area;
    }

    private static Rect Bounds(Image image)
    {
        // Starts with the extremes reversed, so that the first vertex replaces both.
        var min = new Vector2(float.MaxValue);
        var max = new Vector2(float.MinValue);
        foreach (var vertex in Fill(image).Vertices)
        {
            min = Vector2.Min(min, new(vertex.Position.X, vertex.Position.Y));
            max = Vector2.Max(max, new(vertex.Position.X, vertex.Position.Y));
        }
        return Rect.FromCorners(min, max);
    }
}
