using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class FontTests : IDisposable
{
    private readonly string _path = Path.Combine(Path.GetTempPath(), $"font-{Guid.NewGuid():N}");

    public void Dispose()
    {
        File.Delete(_path + ".json");
        File.Delete(_path + ".png");
    }

    [Fact]
    public void LettersStandOnTheBaselineAndKern()
    {
        File.WriteAllBytes(_path + ".png", new Picture(100, 50).ToPng());
        File.WriteAllText(_path + ".json", """
            {"size":10,"padding":2,"ascent":8,"descent":-2,"lineGap":0,
            "glyphs":[[65,10,20,9,11,-2,-9,6,0,1],[86,0,0,5,5,0,-5,5,1,0],[65533,0,0,5,5,0,-5,4,0,0]],
            "kerning":[[-1,0],[0,-2]]}
            """);
        var font = Font.FromFile(_path);

        Assert.Equal((6 - 1 + 5 - 2 + 6) * 2, font.Measure("AVA", 20), 4);
        Assert.Equal(8, font.Measure("é", 20), 4);

        var mesh = new Mesh();
        font.AddText(mesh, "VA", new Vector2(100, 50), 20, Color32.White, outline: 1);
        var lowerLeft = mesh.Vertices[4];
        Assert.Equal(new Vector3(100 + (5 - 2 - 2) * 2, 50 - 2 * 2, 0), lowerLeft.Position);
        Assert.Equal(new Vector2(0.1f, 1 - 31 / 50f), lowerLeft.Uv);
        Assert.Equal(0.5f, lowerLeft.Uv2.X);
    }

    [Theory]
    [InlineData("{")]
    [InlineData("""{"size":48,"padding":10,"glyphs":[[65,1,2]],"kerning":[[0]]}""")]
    public void DamagedFontShowsBlocks(string file)
    {
        File.WriteAllText(_path + ".json", file);
        using var log = new LogRecorder();

        Assert.False(Font.FromFile(_path)['A'].IsBlank);

        Assert.Contains(_path, Assert.Single(log.Lines));
    }
}
