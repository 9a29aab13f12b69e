/*
 * Renders SVG text into a new RGBA bitmap, which the caller must dispose; fractions of a pixel in
 * its size are cut off.
 */
using SkiaSharp;
using Svg.Skia;

namespace MonsterFive.Bake;

internal static class Drawing
{
    /// <summary>Draws an SVG at its own width and height. Straight alpha, 8 bits a channel.</summary>
    public static SKBitmap Render(string svg)
    {
        using var drawing = new SKSvg();
        var picture = drawing.FromSvg(svg) ?? throw new InvalidDataException("no drawing");
        var size = picture.CullRect;
        // Skia draws with premultiplied alpha, so ReadPixels below does the conversion to straight
        // alpha.
        using var surface = SKSurface.Create(new SKImageInfo((int)size.Width, (int)size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawPicture(picture);
        var bitmap = new SKBitmap(new SKImageInfo((int)size.Width, (int)size.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        surface.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        return bitmap;
    }
}
