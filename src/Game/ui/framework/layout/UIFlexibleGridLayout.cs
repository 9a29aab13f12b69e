using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A grid that can fit its cells to its rectangle. The cells of an incomplete last row share the whole width.</summary>
public sealed class UIFlexibleGridLayout : LayoutGroup
{
    public FitType fitType;
    public int rows;
    public int columns;
    public Vector2 cellSize;
    public Vector2 spacing;
    public bool fitX;
    public bool fitY;

    /// <summary>How the numbers of rows and columns are found.</summary>
    public enum FitType
    {
        /// <summary>A square.</summary>
        Uniform = 0,

        /// <summary>The columns of a square, and the rows that it takes.</summary>
        Width = 1,

        /// <summary>The rows of a square, and the columns that it takes.</summary>
        Height = 2,
        FixedRows = 3,
        FixedColumns = 4,
    }

    protected override void MeasureWidth()
    {
        if (LaidOut.Count == 0)
            return;
        ChooseShape(Object.Children.Count);
        if (fitX)
            cellSize.X = Divide(Axis.Horizontal, columns);
        if (fitY)
            cellSize.Y = Divide(Axis.Vertical, rows);
        var lastRowCount = (LaidOut.Count - 1) % columns + 1;
        var lastRowWidth = fitX ? Divide(Axis.Horizontal, lastRowCount) : cellSize.X;
        for (var i = 0; i < LaidOut.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var width = row == rows - 1 ? lastRowWidth : cellSize.X;
            PlaceChild(LaidOut[i], Axis.Horizontal, Padding.Left + column * (width + spacing.X), width);
            PlaceChild(LaidOut[i], Axis.Vertical, Padding.Top + row * (cellSize.Y + spacing.Y), cellSize.Y);
        }
    }

    private void ChooseShape(int count)
    {
        if (fitType is FitType.Uniform or FitType.Width or FitType.Height)
        {
            rows = (int)Math.Ceiling(Math.Sqrt(count));
            columns = count == 2 ? 1 : rows;
        }
        if (fitType is FitType.Height or FitType.FixedRows)
            columns = (count + rows - 1) / rows;
        if (fitType is FitType.Width or FitType.FixedColumns)
            rows = (count + columns - 1) / columns;
    }

    /// <summary>The length of one cell when this number of cells fills an axis.</summary>
    private float Divide(Axis axis, int cells) => (InnerSize[(int)axis] - spacing[(int)axis] * (cells - 1) - Padding.Along(axis)) / cells;
}
