/*
 * Joins up to FrameCount frames into one picture on a white ground. Join takes the cell size from
 * the first frame, so the array must not be empty and no frame may be larger; missing frames leave
 * white cells.
 */
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

/// <summary>A contact sheet: small frames of a motion in one picture, row by row from the upper left.</summary>
internal static class ContactStrip
{
    public const int FrameCount = Columns * Rows;

    private const int Columns = 4;
    private const int Rows = 4;
    private const int Gap = 4;

    public static Picture Shrink(Picture frame) => frame.Halve().Halve();

    public static Picture Join(Picture[] frames)
    {
        var cellWidth = frames[0].Width + Gap;
        var cellHeight = frames[0].Height + Gap;
        var strip = new Picture(Columns * cellWidth - Gap, Rows * cellHeight - Gap);
        Array.Fill(strip.Pixels, byte.MaxValue);
        foreach (var (index, frame) in frames.Index())
        {
            var left = index % Columns * cellWidth;
            // Rows are stored from the bottom up: index 5 is in column 1 of the second row from
            // the top, so its bottom is 2 * cellHeight.
            var bottom = (Rows - 1 - index / Columns) * cellHeight;
            for (var y = 0; y < frame.Height; y++)
            {
                for (var x = 0; x < frame.Width; x++)
                    strip[left + x, bottom + y] = frame[x, y];
            }
        }
        return strip;
    }
}
