/*
 * Checks pictures in memory, through PNG and through a texture made from a file. The pixels
 * compared are 8-bit colours, so the expected values include the rounding.
 */
using System.Numerics;

namespace MonsterFive.Engine.Tests;

public class PictureTests
{
    [Fact]
    public void PngKeepsPlaceAndColourWhereAlphaIsZero()
    {
        var picture = new Picture(3, 2) { [0, 0] = new(10, 20, 30, 0), [2, 1] = new(200, 100, 50, 128) };

        var read = Picture.Decode(picture.ToPng())!;

        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(picture.Pixels, read.Pixels);
    }

    [Fact]
    public void StraightAlphaComesBackAfterMultiplying()
    {
        var picture = new Picture(1, 1) { [0, 0] = new(200, 100, 50, 128) };

        picture.Premultiply();
        Assert.Equal(new Color32(100, 50, 25, 128), picture[0, 0]);
        picture.Unpremultiply();

        // Red comes back one lower: 200 * 128 / 255 rounds to 100, and 100 * 255 / 128 rounds to
        // 199.
        Assert.Equal(new Color32(199, 100, 50, 128), picture[0, 0]);
    }

    [Theory]
    [InlineData(0, 64)]
    [InlineData(20, 64)]
    [InlineData(60, 5)]
    public void DamagedFileShowsAStandInAndNamesItselfOnce(int bytesLeft, int size)
    {
        var path = Path.Combine(Path.GetTempPath(), $"broken-{Guid.NewGuid():N}.png");
        File.WriteAllBytes(path, new Picture(5, 5).ToPng()[..bytesLeft]);
        var lines = new LogRecorder();
        using (lines)
        {
            var texture = Texture.FromFile(path);
            Assert.Equal(size, texture.Width);
            Assert.Equal(1, texture.AlphaAt(new Vector2(0.5f)));
            Assert.Equal(255, texture.GetPicture()[0, 0].A);
        }
        File.Delete(path);

        // The texture was asked for its size, alpha and pixels, yet only one line may be logged.
        Assert.Contains(Path.GetFileNameWithoutExtension(path), Assert.Single(lines.Lines));
    }
}
