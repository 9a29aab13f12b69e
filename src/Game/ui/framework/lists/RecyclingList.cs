using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// A list of any length that has cells only for the rows in view: a cell that has left the view is bound to the next row that enters it.
/// It sits beside a scroll view whose content has its pivot at the upper left, as <see cref="Widgets.Scroller"/> makes it.
/// Distances count along the list from its head, where row 0 lies.
/// </summary>
public abstract class RecyclingList : UIComponent
{
    public Direction scrollDirection;

    /// <summary>Row 0 lies at the bottom or at the right.</summary>
    public bool scrollReverse;
    public float spacing = 20;
    public Padding contentPadding;

    /// <summary>Rows within this distance beyond each end of the view have cells too.</summary>
    public float activePadding;

    /// <summary>The cells of consecutive rows, head first. They cover the active region, and may reach beyond it.</summary>
    private readonly List<RecyclingCell> _cells = [];

    /// <summary>Hidden until a row of their kind needs one.</summary>
    private readonly List<RecyclingCell> _spareCells = [];
    private readonly Dictionary<Template, Vector2> _templateSizes = [];
    private ScrollView? _scrollView;
    private bool _dirtyAwake;
    private float _lastScrolled;

    /// <summary>The position of each row, and behind them that of one more.</summary>
    private double[] _heads = [0];

    public enum Direction
    {
        Vertical = 0,
        Horizontal = 1,
    }

    protected abstract int RowCount { get; }

    private bool IsVertical => scrollDirection == Direction.Vertical;

    private int AxisIndex => IsVertical ? 1 : 0;

    private UIObject Content => _scrollView!.Content!;

    /// <summary>Rows that were added since the last reload have no place yet.</summary>
    private int PlacedCount => Math.Min(RowCount, _heads.Length - 1);

    private float ViewLength => Object.Size[AxisIndex];

    private float ContentLength => Content.Size[AxisIndex];

    private int HeadPadding => (IsVertical, scrollReverse) switch
    {
        (true, false) => contentPadding.Top,
        (true, true) => contentPadding.Bottom,
        (false, false) => contentPadding.Left,
        (false, true) => contentPadding.Right,
    };

    private int FirstRow => _cells[0].dataIndex;

    private int LastRow => _cells[^1].dataIndex;

    /// <summary>The active region is the view with its <see cref="activePadding"/>.</summary>
    private float ActiveHeadEdge => Scrolled - activePadding;

    private float ActiveTailEdge => Scrolled + ViewLength + activePadding;

    private double CellsHeadEdge => _heads[FirstRow];

    private double CellsTailEdge => GetTail(LastRow);

    private bool NeedsCellAtHead => FirstRow > 0 && CellsHeadEdge - spacing > ActiveHeadEdge;

    private bool NeedsCellAtTail => LastRow + 1 < PlacedCount && CellsTailEdge + spacing <= ActiveTailEdge;

    /// <summary>How far the view is from the head.</summary>
    private float Scrolled
    {
        get
        {
            var fromPivot = IsVertical ? Content.AnchoredPosition.Y : -Content.AnchoredPosition.X;
            return scrollReverse ? ContentLength - fromPivot : fromPivot;
        }
        set
        {
            var fromPivot = scrollReverse ? ContentLength - value : value;
            Content.AnchoredPosition = IsVertical ? new(0, fromPivot) : new(-fromPivot, 0);
        }
    }

    /// <summary>Shows the data as it is now. Before the list wakes, this waits for that.</summary>
    /// <param name="isReset">Destroys the cells and goes back to the head; otherwise the view stays and the cells are filled again.</param>
    public void ReloadData(bool isReset)
    {
        if (_scrollView == null)
        {
            _dirtyAwake = true;
            return;
        }
        MeasureRows();
        FitContent();
        if (isReset)
        {
            DestroyCells();
            JumpTo(0);
        }
        else
        {
            UpdateCells();
            OnScrolled(_scrollView.NormalizedPosition);
        }
    }

    /// <summary>Scrolls a row to the view's head, as far as the list allows. An index that is no row counts as the first.</summary>
    public void SetPosition(int index)
    {
        if (_scrollView != null)
            JumpTo(index > 0 && index < PlacedCount ? (float)_heads[index] - spacing : HeadPadding);
    }

    /// <summary>Gives a cell to every row that has come into view.</summary>
    /// <param name="position">Too coarse for a long list, so the content's own place counts instead.</param>
    public void OnScrolled(Vector2 position)
    {
        RetireCellsWithoutRow();
        ReuseCells(Scrolled - _lastScrolled);
        FillCells();
        _lastScrolled = Scrolled;
    }

    /// <summary>The template of a row's cell. Its root carries the cell.</summary>
    protected abstract Template GetTemplate(int index);

    /// <summary>A row's length along the list, asked at each reload: that of its template, unless overridden.</summary>
    protected virtual float GetCellSize(int index)
    {
        var template = GetTemplate(index);
        if (!_templateSizes.TryGetValue(template, out var size))
        {
            size = ((UIObject)template.Make()).Size;
            _templateSizes.Add(template, size);
        }
        return size[AxisIndex];
    }

    private protected abstract void UpdateContent(RecyclingCell cell, int index);

    protected override void OnWake()
    {
        _scrollView = Object.Get<ScrollView>()!;
        _scrollView.Vertical = IsVertical;
        _scrollView.Horizontal = !IsVertical;
        var headEdge = IsVertical == scrollReverse ? 0 : 1;
        Content.AnchorMin = IsVertical ? new(0, headEdge) : new(headEdge, 0);
        Content.AnchorMax = IsVertical ? new(1, headEdge) : new(headEdge, 1);
        Content.SizeDelta = Vector2.Zero;
        Content.AnchoredPosition = Vector2.Zero;
        _scrollView.ValueChanged.Add(OnScrolled);
        if (_dirtyAwake)
            ReloadData(isReset: false);
    }

    private void MeasureRows()
    {
        _heads = new double[RowCount + 1];
        _heads[0] = HeadPadding;
        // Rows without a length would all be visible at once.
        for (var i = 0; i < RowCount; i++)
            _heads[i + 1] = _heads[i] + Math.Max(1, GetCellSize(i) + spacing);
    }

    private void FitContent()
    {
        var rowsLength = RowCount == 0 ? 0 : (float)(_heads[^1] - _heads[0]) - spacing;
        var padding = contentPadding.Along(IsVertical ? Axis.Vertical : Axis.Horizontal);
        var scrolled = Scrolled;
        var size = Content.SizeDelta;
        size[AxisIndex] = Math.Max(rowsLength + padding, ViewLength);
        Content.SizeDelta = size;
        Scrolled = Math.Min(scrolled, ContentLength - ViewLength);
    }

    private void JumpTo(float distance)
    {
        // Setting its position stops its inertia.
        _scrollView!.NormalizedPosition = Content.AnchorMin;
        Scrolled = Math.Clamp(distance, 0, Math.Max(0, ContentLength - ViewLength));
        _scrollView.ValueChanged.Raise(_scrollView.NormalizedPosition);
    }

    /// <summary>Where a row ends.</summary>
    private double GetTail(int row) => _heads[row + 1] - spacing;

    /// <summary>The first row that reaches into the active region.</summary>
    private int GetFirstActiveRow()
    {
        var found = _heads.AsSpan(0, PlacedCount).BinarySearch((double)ActiveHeadEdge + spacing);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    /// <summary>Moves cells that have left the active region to the end at which they are needed.</summary>
    /// <param name="delta">How far the view has moved towards the tail.</param>
    private void ReuseCells(float delta)
    {
        if (_cells.Count == 0)
            return;
        var hasLeftAllCells = ActiveHeadEdge > CellsTailEdge + spacing || ActiveTailEdge < CellsHeadEdge - spacing;
        if (hasLeftAllCells)
        {
            // Cell by cell, a jump would bind every row on its way.
            MoveCellsTo(Math.Min(GetFirstActiveRow(), PlacedCount - _cells.Count));
        }
        else if (delta > 0)
        {
            while (NeedsCellAtTail && GetTail(FirstRow) <= ActiveHeadEdge)
                MoveCellFirstToLast();
        }
        else
        {
            while (NeedsCellAtHead && _heads[LastRow] > ActiveTailEdge)
                MoveCellLastToFirst();
        }
    }

    private void MoveCellFirstToLast()
    {
        var cell = UpdateCell(_cells[0], LastRow + 1);
        _cells.RemoveAt(0);
        _cells.Add(cell);
    }

    private void MoveCellLastToFirst()
    {
        var cell = UpdateCell(_cells[^1], FirstRow - 1);
        _cells.RemoveAt(_cells.Count - 1);
        _cells.Insert(0, cell);
    }

    private void MoveCellsTo(int firstRow)
    {
        for (var i = 0; i < _cells.Count; i++)
            _cells[i] = UpdateCell(_cells[i], firstRow + i);
    }

    /// <summary>Adds cells at both ends until they cover the active region.</summary>
    private void FillCells()
    {
        if (PlacedCount == 0)
            return;
        if (_cells.Count == 0)
            _cells.Add(CreateCell(GetFirstActiveRow()));
        while (NeedsCellAtHead)
            _cells.Insert(0, CreateCell(FirstRow - 1));
        while (NeedsCellAtTail)
            _cells.Add(CreateCell(LastRow + 1));
    }

    /// <summary>Fills every cell again with its own row.</summary>
    private void UpdateCells()
    {
        RetireCellsWithoutRow();
        if (_cells.Count > 0)
            MoveCellsTo(FirstRow);
    }

    /// <returns>The cell that shows the row now: another one if the row is of another kind.</returns>
    private RecyclingCell UpdateCell(RecyclingCell cell, int index)
    {
        if (cell.Template != GetTemplate(index))
        {
            Retire(cell);
            return CreateCell(index);
        }
        cell.dataIndex = index;
        PlaceCell(cell, (float)_heads[index], (float)(GetTail(index) - _heads[index]));
        UpdateContent(cell, index);
        cell.Object.Active = true;
        return cell;
    }

    /// <summary>A cell that shows the row: a spare one, or else a new one.</summary>
    private RecyclingCell CreateCell(int index)
    {
        var template = GetTemplate(index);
        var cell = TakeSpareCell(template) ?? template.Instantiate(Content).Get<RecyclingCell>()!;
        cell.Template = template;
        return UpdateCell(cell, index);
    }

    private RecyclingCell? TakeSpareCell(Template template)
    {
        foreach (var cell in _spareCells)
        {
            if (cell.Template != template)
                continue;
            _spareCells.Remove(cell);
            return cell;
        }
        return null;
    }

    private void RetireCellsWithoutRow()
    {
        while (_cells.Count > 0 && LastRow >= PlacedCount)
        {
            Retire(_cells[^1]);
            _cells.RemoveAt(_cells.Count - 1);
        }
    }

    private void Retire(RecyclingCell cell)
    {
        cell.dataIndex = RecyclingCell.NoRow;
        cell.Object.Active = false;
        _spareCells.Add(cell);
    }

    private void DestroyCells()
    {
        foreach (var cell in _cells.Concat(_spareCells))
            cell.Object.Destroy();
        _cells.Clear();
        _spareCells.Clear();
    }

    private void PlaceCell(RecyclingCell cell, float head, float length)
    {
        cell.SetAnchors(Content.AnchorMin, Content.AnchorMax);
        if (IsVertical)
        {
            cell.Height = length;
            cell.Top = scrollReverse ? head + length : -head;
            cell.SetOffsetHorizontal(contentPadding.Left, contentPadding.Right);
        }
        else
        {
            cell.Width = length;
            cell.Left = scrollReverse ? -head - length : head;
            cell.SetOffsetVertical(contentPadding.Top, contentPadding.Bottom);
        }
    }
}
