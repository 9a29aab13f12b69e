/*
 * Scrolls through any number of items with a few pooled cells, by working out which rows lie
 * around the view and binding cells to them through the data source. OnWake checks the grid's
 * setup and subscribes to the scroll view; until then ReloadData does nothing. A reload replaces
 * the pool, sizes the content for all items and asks for UpdateGrid a frame later, which then also
 * runs at each scroll event. UpdateGrid either rebuilds the active cells or moves some from one
 * end to the other, then pads the layout for the rows left out.
 */
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A grid of any length, beside a scroll view whose content has a <see cref="GridLayout"/> with a fixed number of cells across. Only
/// the rows around the view hold cells; the layout's padding stands for all others.
/// </summary>
public class PooledGridLayoutScript<T> : UIComponent where T : PooledCell
{
    /// <summary>Children of the content whose name ends in this are not removed when the grid wakes.</summary>
    private const string KeptSuffix = "_DontClear";

    /// <summary>
    /// Consecutive items in order; the first shows item _lastRowsCulledAbove * CellsPerRow.
    /// </summary>
    private readonly List<T> _activeCells = [];
    private ComponentPool<T>? _cellPool;
    private Padding _initialPadding;
    private bool _isSetUp;
    private int _lastRowsCulledAbove = -1;

    public required Template CellTemplate { get; init; }

    /// <summary>Rows that hold cells beyond those in view.</summary>
    public int BufferRowsNum { get; init; } = 5;

    /// <summary>
    /// Made anew at each reload. It is no upper limit, as the pool makes more cells when it runs
    /// empty.
    /// </summary>
    public int PoolInitialCapacity { get; init; } = 10;

    public IPooledGridLayoutDataSource<T>? DataSource
    {
        get;
        set
        {
            field = value;
            ReloadData();
        }
    }

    public int TotalCellsCount => DataSource?.numberOfCells() ?? 0;

    private ScrollView ScrollView => field ??= Object.Get<ScrollView>()!;

    private UIObject Content => ScrollView.Content!;

    private GridLayout Grid => field ??= Content.Get<GridLayout>()!;

    /// <summary>
    /// A scroll view with neither direction set counts as horizontal.
    /// </summary>
    private bool IsVertical => ScrollView is { Vertical: true, Horizontal: true }
        ? throw new InvalidOperationException("Pooled Grid Layout needs scroll rect to be either vertical or horizontal (not both).")
        : ScrollView.Vertical;

    private int AxisIndex => IsVertical ? 1 : 0;

    /// <summary>
    /// A row runs across the scroll direction, so in a horizontal grid it is a column on the
    /// screen.
    /// </summary>
    private int CellsPerRow => Grid.ConstraintCount;

    /// <summary>
    /// Rounds up for an incomplete last row: 50 items at 4 per row give (50 + 3) / 4 = 13.
    /// </summary>
    private int RowCount => (TotalCellsCount + CellsPerRow - 1) / CellsPerRow;

    /// <summary>From one row to the next.</summary>
    private float RowStep => Grid.CellSize[AxisIndex] + Grid.Spacing[AxisIndex];

    /// <summary>Rebuilds the grid; the cells show a frame later. Before the grid wakes, this waits for that.</summary>
    public void ReloadData()
    {
        if (!_isSetUp)
            return;
        Clear();
        _cellPool = new ComponentPool<T>(CellTemplate, Content, PoolInitialCapacity);
        UpdateContentSize();
        UpdateGridNextFrame();
    }

    public void Clear()
    {
        // The cells must go back first: Return puts them under the pool's root, which Dispose
        // destroys with them.
        ReturnActiveCells();
        _cellPool?.Dispose();
        _cellPool = null;
        ResetPosition();
    }

    /// <summary>Goes to the normalised position 0: the left end, or the lower one.</summary>
    public void ResetPosition()
    {
        if (IsVertical)
            ScrollView.VerticalNormalizedPosition = 0;
        else
            ScrollView.HorizontalNormalizedPosition = 0;
    }

    public void UpdateGridNextFrame() => this.WaitForOneFrame(UpdateGrid);

    public void OnScrollMoved(Vector2 position) => UpdateGrid();

    /// <summary>Gives cells to the rows around the view.</summary>
    public void UpdateGrid()
    {
        if (_cellPool == null || TotalCellsCount == 0)
            return;
        var rows = RowCount;
        var visibleRows = (int)MathF.Ceiling((ScrollView.Viewport ?? Object).Size[AxisIndex] / RowStep);
        var renderedRows = Math.Min(visibleRows + BufferRowsNum, rows);
        var position = IsVertical ? 1 - ScrollView.VerticalNormalizedPosition : ScrollView.HorizontalNormalizedPosition;
        // With 13 rows, 3 in view and position 0.5, the first visible row is 5. Half the buffer, 5
        // / 2 = 2, goes before it, so 3 rows are above, 8 are rendered and 2 are below. The clamp
        // keeps the window within the list at both ends.
        var firstVisibleRow = (int)MathF.Floor(Math.Clamp(position, 0, 1) * (rows - visibleRows));
        var rowsAbove = Math.Clamp(firstVisibleRow - BufferRowsNum / 2, 0, rows - renderedRows);
        var required = Math.Min(renderedRows * CellsPerRow, TotalCellsCount - rowsAbove * CellsPerRow);

        // A window that takes in an incomplete last row needs fewer cells, so entering or leaving
        // it rebuilds. RepurposeRows can thus count in full rows.
        if (required != _activeCells.Count || Math.Abs(rowsAbove - _lastRowsCulledAbove) > BufferRowsNum)
            Rebuild(rowsAbove * CellsPerRow, required);
        else
            RepurposeRows(rowsAbove, renderedRows);
        SetFillerPadding(rowsAbove, rows - renderedRows - rowsAbove);
        _lastRowsCulledAbove = rowsAbove;
    }

    /// <summary>Fills the cells again where they are.</summary>
    public void RefreshActiveCells()
    {
        for (var i = 0; i < _activeCells.Count; i++)
            DataSource!.cellSetup(_lastRowsCulledAbove * CellsPerRow + i, _activeCells[i]);
    }

    protected override void OnWake()
    {
        // Runs before the first reload, which puts the pool's root under the same content.
        foreach (var child in Content.Children.Where(child => !child.Name.EndsWith(KeptSuffix, StringComparison.Ordinal)).ToList())
            child.Destroy();
        var direction = IsVertical ? "Vertical" : "Horizontal";
        var constraint = IsVertical ? GridConstraint.FixedColumnCount : GridConstraint.FixedRowCount;
        if (Grid.Constraint != constraint)
            throw new InvalidOperationException(
                $"{direction} Pooled Grid Layout requires {constraint} constraint on {Grid.GetType().Name}");
        Grid.FillsColumns = !IsVertical;
        // Kept because SetFillerPadding overwrites the grid's padding; adding to this value each
        // time stops the fillers from piling up.
        _initialPadding = Grid.Padding;
        ScrollView.ValueChanged.Add(OnScrollMoved);
        _isSetUp = true;
        // Catches up on a data source that was set before the grid woke.
        if (DataSource != null)
            ReloadData();
    }

    protected override void OnDestroy() => _cellPool?.Dispose();

    private void UpdateContentSize()
    {
        var padding = _initialPadding.Along(IsVertical ? Axis.Vertical : Axis.Horizontal);
        var size = Content.SizeDelta;
        // The last row has no spacing after it, so one is taken off.
        size[AxisIndex] = padding + RowCount * RowStep - Grid.Spacing[AxisIndex];
        Content.SizeDelta = size;
    }

    private void Rebuild(int firstIndex, int count)
    {
        ReturnActiveCells();
        for (var index = firstIndex; index < firstIndex + count; index++)
        {
            var cell = _cellPool!.GetNext();
            cell.Object.SiblingIndex = index;
            _activeCells.Add(cell);
            DataSource!.cellSetup(index, cell);
        }
    }

    private void RepurposeRows(int rowsAbove, int renderedRows)
    {
        var formerStart = _lastRowsCulledAbove * CellsPerRow;
        var start = rowsAbove * CellsPerRow;
        var length = renderedRows * CellsPerRow;
        // From 3 to 4 rows above, with 8 rendered rows of 4, items 44 to 47 take over the cells of
        // items 12 to 15. Scrolling back counts down from 15 to 12, so that each insertion at the
        // front keeps the order. With no change neither loop runs.
        for (var index = formerStart + length; index < start + length; index++)
            Repurpose(index, from: 0, to: _activeCells.Count - 1);
        for (var index = formerStart - 1; index >= start; index--)
            Repurpose(index, from: _activeCells.Count - 1, to: 0);
    }

    /// <summary>Moves a cell from one end of the active ones to the other, and gives it an item.</summary>
    private void Repurpose(int index, int from, int to)
    {
        var cell = _activeCells[from];
        DataSource!.cellWillBeRepurposed(cell);
        cell.Object.SiblingIndex = _activeCells[to].Object.SiblingIndex;
        _activeCells.RemoveAt(from);
        // The index still fits after the removal: of 32 cells, taking out the first leaves 31, and
        // inserting at 31 appends.
        _activeCells.Insert(to, cell);
        DataSource.cellSetup(index, cell);
    }

    private void SetFillerPadding(int rowsAbove, int rowsBelow)
    {
        // Padding holds whole numbers, so a fraction of the rows' length is cut off.
        var above = (int)(rowsAbove * RowStep);
        var below = (int)(rowsBelow * RowStep);
        Grid.Padding = IsVertical
            ? _initialPadding with { Top = _initialPadding.Top + above, Bottom = _initialPadding.Bottom + below }
            : _initialPadding with { Left = _initialPadding.Left + above, Right = _initialPadding.Right + below };
    }

    private void ReturnActiveCells()
    {
        foreach (var cell in _activeCells)
            _cellPool!.Return(cell);
        _activeCells.Clear();
    }
}
