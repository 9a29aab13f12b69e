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

    /// <summary>Rows so far beyond each end of the view have cells too.</summary>
    public float activePadding;

    private readonly List<RecyclingCell> _cells = [];
    private readonly Dictionary<Template, Vector2> _templateSizes = [];
    private ScrollView? _scrollView;
    private bool _dirtyAwake;

    /// <summary>Where each row begins, and then where one more would.</summary>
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
            _cells.ForEach(cell => cell.Object.Destroy());
            _cells.Clear();
            JumpTo(0);
        }
        else
        {
            _cells.ForEach(Refill);
            FillView();
        }
    }

    /// <summary>Scrolls a row to the view's head, as far as the list allows. An index that is no row counts as the first.</summary>
    public void SetPosition(int index)
    {
        if (_scrollView != null)
            JumpTo(index > 0 && index < PlacedCount ? (float)_heads[index] - spacing : HeadPadding);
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
        _scrollView.ValueChanged.Add(_ => FillView());
        if (_dirtyAwake)
            ReloadData(isReset: false);
    }

    private void MeasureRows()
    {
        _heads = new double[RowCount + 1];
        _heads[0] = HeadPadding;
        // Rows without a length would all be in view at once.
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
        // Setting its position ends a throw.
        _scrollView!.NormalizedPosition = Content.AnchorMin;
        Scrolled = Math.Clamp(distance, 0, Math.Max(0, ContentLength - ViewLength));
        _scrollView.ValueChanged.Raise(_scrollView.NormalizedPosition);
    }

    private void FillView()
    {
        if (PlacedCount == 0)
            return;
        var first = GetRowAt(Scrolled - activePadding + spacing);
        var last = GetRowAt(Scrolled + ViewLength + activePadding);
        for (var row = first; row <= last; row++)
        {
            if (!HasCell(row))
                Bind(FindSpareCell(GetTemplate(row), first, last) ?? CreateCell(GetTemplate(row)), row);
        }
    }

    /// <summary>The last row that begins at or before a distance; the first if there is none.</summary>
    private int GetRowAt(double distance)
    {
        var found = _heads.AsSpan(0, PlacedCount).BinarySearch(distance);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    private bool HasCell(int row)
    {
        foreach (var cell in _cells)
        {
            if (cell.dataIndex == row)
                return true;
        }
        return false;
    }

    /// <summary>A hidden cell of a template, or else the one farthest outside the rows in view.</summary>
    private RecyclingCell? FindSpareCell(Template template, int first, int last)
    {
        RecyclingCell? spare = null;
        var farthest = 0;
        foreach (var cell in _cells)
        {
            if (cell.Template != template)
                continue;
            if (cell.dataIndex == RecyclingCell.NoRow)
                return cell;
            var distance = Math.Max(first - cell.dataIndex, cell.dataIndex - last);
            if (distance <= farthest)
                continue;
            spare = cell;
            farthest = distance;
        }
        return spare;
    }

    private RecyclingCell CreateCell(Template template)
    {
        var cell = template.Instantiate(Content).Get<RecyclingCell>()!;
        cell.Template = template;
        _cells.Add(cell);
        return cell;
    }

    /// <summary>A cell whose row is gone, or is of another kind now, is hidden until it is needed.</summary>
    private void Refill(RecyclingCell cell)
    {
        var hasRow = cell.dataIndex >= 0 && cell.dataIndex < PlacedCount;
        if (hasRow && cell.Template == GetTemplate(cell.dataIndex))
        {
            Bind(cell, cell.dataIndex);
            return;
        }
        cell.dataIndex = RecyclingCell.NoRow;
        cell.Object.Active = false;
    }

    private void Bind(RecyclingCell cell, int row)
    {
        cell.dataIndex = row;
        PlaceCell(cell, (float)_heads[row], (float)(_heads[row + 1] - _heads[row]) - spacing);
        UpdateContent(cell, row);
        cell.Object.Active = true;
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
