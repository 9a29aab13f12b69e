/*
 * Places children in equal cells, by rows or by columns. The measuring methods report the padded
 * length of the cells on each axis, and Place derives rows and columns anew from the constraint
 * and the number of children. A flexible grid takes its column count from the current inner width,
 * so the width has to be settled before the height is measured or cells are placed.
 */
using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Cells of one size, from the upper left.</summary>
public class GridLayout : LayoutGroup
{
    public Vector2 CellSize { get; set => ChangeLayout(ref field, value); } = new(100);

    public Vector2 Spacing { get; set => ChangeLayout(ref field, value); }

    public GridConstraint Constraint { get; set => ChangeLayout(ref field, value); }

    /// <summary>
    /// At least 1, since RowsOf divides by it.
    /// </summary>
    public int ConstraintCount { get; set => ChangeLayout(ref field, Math.Max(1, value)); } = 2;

    /// <summary>Fills column by column instead of row by row.</summary>
    public bool FillsColumns { get; set => ChangeLayout(ref field, value); }

    private int Count => LaidOut.Count;

    protected override void MeasureWidth()
    {
        // A flexible grid gets by with one column and prefers as many columns as rows: 10 children
        // want 4, the root 3.16 rounded up.
        var (least, wanted) = Constraint switch
        {
            GridConstraint.FixedColumnCount => (ConstraintCount, ConstraintCount),
            GridConstraint.FixedRowCount => (RowsOf(ConstraintCount), RowsOf(ConstraintCount)),
            _ => (1, (int)Math.Ceiling(Math.Sqrt(Count))),
        };
        SetPreferred(Axis.Horizontal, GetLength(Axis.Horizontal, least), GetLength(Axis.Horizontal, wanted));
    }

    protected override void MeasureHeight()
    {
        var height = GetLength(Axis.Vertical, GetRows());
        SetPreferred(Axis.Vertical, height, height);
    }

    protected override void PlaceHorizontally() => Place(Axis.Horizontal);

    protected override void PlaceVertically() => Place(Axis.Vertical);

    private void Place(Axis axis)
    {
        var columns = GetColumns();
        var rows = GetRows();
        var cell = CellSize[(int)axis];
        var step = CellSize[(int)axis] + Spacing[(int)axis];
        // Columns beyond the number of children are left out, so that alignment moves only the
        // cells in use: 2 children in 5 columns count as 2.
        var used = axis == Axis.Horizontal ? Math.Min(columns, Count) : rows;
        var start = GetStart(axis, used * step - Spacing[(int)axis]);
        // Along the filling direction the index wraps, across it full runs are counted: in rows of
        // 3, child 5 lands in column 2 and row 1, all counted from 0.
        var (isAlong, length) = FillsColumns ? (axis == Axis.Vertical, rows) : (axis == Axis.Horizontal, columns);
        for (var i = 0; i < Count; i++)
            PlaceChild(LaidOut[i], axis, start + step * (isAlong ? i % length : i / length), cell);
    }

    /// <summary>
    /// Without children RowsOf gives 0, and GetRows divides by this result, hence the minimum of 1.
    /// </summary>
    private int GetColumns() => Constraint switch
    {
        GridConstraint.FixedColumnCount => ConstraintCount,
        GridConstraint.FixedRowCount => Math.Max(1, RowsOf(ConstraintCount)),
        _ => GetFittingColumns(),
    };

    /// <summary>With fixed rows, each column is full before the next one begins.</summary>
    private int GetRows() =>
        FillsColumns && Constraint == GridConstraint.FixedRowCount ? Math.Min(ConstraintCount, Count) : RowsOf(GetColumns());

    private int GetFittingColumns()
    {
        // With some tolerance, or rounding would wrap rows too early.
        var width = InnerSize.X - Padding.Along(Axis.Horizontal) + Spacing.X + 0.001f;
        // The last column needs no gap, so one spacing was added to the width: 320 with cells of
        // 100 and a spacing of 10 gives 330 / 110 = 3 columns.
        return Math.Max(1, (int)(width / Math.Max(1e-3f, CellSize.X + Spacing.X)));
    }

    /// <summary>
    /// Rounds up: 7 children in 3 columns give 9 / 3 = 3 rows, and no children give 0.
    /// </summary>
    private int RowsOf(int columns) => (Count + columns - 1) / columns;

    private float GetLength(Axis axis, int cells) =>
        Padding.Along(axis) + Math.Max(0, cells * (CellSize[(int)axis] + Spacing[(int)axis]) - Spacing[(int)axis]);
}
