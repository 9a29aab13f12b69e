using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A grid of square cells, which fills its rectangle with a fixed number of columns or rows.</summary>
public sealed class DynamicGridLayout : GridLayout
{
    /// <summary>Makes the rectangle as long as this number of cells, without rounding, spacing or padding.</summary>
    public void ResizePanel(int itemCount)
    {
        var length = CellSize * itemCount / ConstraintCount;
        if (Constraint == GridConstraint.FixedRowCount)
            Object.SizeDelta = Object.SizeDelta with { X = length.X };
        else if (Constraint == GridConstraint.FixedColumnCount)
            Object.SizeDelta = Object.SizeDelta with { Y = length.Y };
    }

    protected override void OnWake() => FitCells();

    protected override void OnSizeChanged()
    {
        FitCells();
        base.OnSizeChanged();
    }

    private void FitCells()
    {
        var length = Constraint switch
        {
            GridConstraint.FixedColumnCount => Object.Width,
            GridConstraint.FixedRowCount => Object.Height,
            _ => 0,
        };
        CellSize = new(length / ConstraintCount);
    }
}
