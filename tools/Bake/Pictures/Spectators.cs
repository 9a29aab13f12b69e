using SkiaSharp;

namespace MonsterFive.Bake;

/// <summary>All races side by side, in the order of their ids: the picture from which an arena's crowd is drawn.</summary>
internal static class Spectators
{
    private const int CellSize = 128;

    /// <summary>Keeps neighbours apart where the picture is drawn small. The shader "Crowd" knows it too.</summary>
    private const int Margin = 8;

    /// <param name="sprites">The path of each race's front, with {0} for its id.</param>
    public static void Bake(string sprites, string path)
    {
        var count = Enumerable.Range(1, int.MaxValue).TakeWhile(race => File.Exists(string.Format(sprites, race))).Count();
        using var row = new SKBitmap(new SKImageInfo(count * CellSize, CellSize, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var surface = SKSurface.Create(new SKImageInfo(row.Width, row.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        for (var i = 0; i < count; i++)
        {
            using var sprite = SKImage.FromEncodedData(string.Format(sprites, i + 1));
            var cell = SKRect.Create(i * CellSize, 0, CellSize, CellSize);
            cell.Inflate(-Margin, -Margin);
            surface.Canvas.DrawImage(sprite, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        surface.ReadPixels(row.Info, row.GetPixels(), row.RowBytes, 0, 0);
        Png.Write(row, path);
    }
}
