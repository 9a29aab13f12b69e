using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Cells of one size, row by row from the upper left.</summary>
public class GridLayout : LayoutGroup
{
    private Vector2 _cellSize = new(100);
    private Vector2 _spacing;
    private GridConstraint _constraint;
    private int _constraintCount = 2;

    public Vector2 CellSize { get => _cellSize; set => Change(ref _cellSize, value); }

    public Vector2 Spacing { get => _spacing; set => Change(ref _spacing, value); }

    public GridConstraint Constraint { get => _constraint; set => Change(ref _constraint, value); }

    public int ConstraintCount { get => _constraintCount; set => Change(ref _constraintCount, Math.Max(1, value)); }

    private int Count => LaidOut.Count;

    protected override void MeasureWidth()
    {
        var (least, wanted) = _constraint switch
        {
            GridConstraint.FixedColumnCount => (_constraintCount, _constraintCount),
            GridConstraint.FixedRowCount => (RowsOf(_constraintCount), RowsOf(_constraintCount)),
            _ => (1, (int)Math.Ceiling(Math.Sqrt(Count))),
        };
        SetWanted(Axis.Horizontal, GetLength(Axis.Horizontal, least), GetLength(Axis.Horizontal, wanted));
    }

    protected override void MeasureHeight()
    {
        var height = GetLength(Axis.Vertical, RowsOf(GetColumns()));
        SetWanted(Axis.Vertical, height, height);
    }

    protected override void PlaceHorizontally() => Place(Axis.Horizontal);

    protected override void PlaceVertically() => Place(Axis.Vertical);

    private void Place(Axis axis)
    {
        var columns = GetColumns();
        var (cell, step) = (_cellSize[(int)axis], _cellSize[(int)axis] + _spacing[(int)axis]);
        var used = axis == Axis.Horizontal ? Math.Min(columns, Count) : RowsOf(columns);
        var start = GetStart(axis, used * step - _spacing[(int)axis]);
        for (var i = 0; i < Count; i++)
            PlaceChild(LaidOut[i], axis, start + step * (axis == Axis.Horizontal ? i % columns : i / columns), cell);
    }

    private int GetColumns() => _constraint switch
    {
        GridConstraint.FixedColumnCount => _constraintCount,
        GridConstraint.FixedRowCount => Math.Max(1, RowsOf(_constraintCount)),
        // A little more than the room counts as fitting, or rounding would break rows.
        _ => Math.Max(1, (int)((Room.X - Padding.Along(Axis.Horizontal) + _spacing.X + 0.001f) / Math.Max(1e-3f, _cellSize.X + _spacing.X))),
    };

    private int RowsOf(int columns) => (Count + columns - 1) / columns;

    private float GetLength(Axis axis, int cells) =>
        Padding.Along(axis) + Math.Max(0, cells * (_cellSize[(int)axis] + _spacing[(int)axis]) - _spacing[(int)axis]);
}
