/*
 * Checks two scrolling views that hold cells only for the rows near the view: a list with rows of
 * differing kinds, and a pooled grid. ShowList and ShowGrid build a view over numbered data; a
 * test then scrolls, jumps or reloads and compares the cells with the data. The list's cells keep
 * their data and count their fills, while the grid's data source writes the item number into the
 * cell's name, from which ItemsOf reads it back. Rows are 200 high with gaps of 20 and a padding
 * of 10, so a new row begins every 220.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public class RecyclingListTests : UITest
{
    private const RecyclingList.Direction Vertical = RecyclingList.Direction.Vertical;
    private const RecyclingList.Direction Horizontal = RecyclingList.Direction.Horizontal;

    private readonly MixedList _list = new() { contentPadding = 10 };

    private ScrollView Scroll => _list.Object.Get<ScrollView>()!;

    /// <summary>
    /// Inactive cells count too, so that the tests can limit how many are held in total.
    /// </summary>
    private List<Cell> Cells => _list.Object.GetAllInChildren<Cell>(includeInactive: true);

    [Theory]
    [InlineData(Vertical, false, 100, 22000, "10,790 980x200", "10,570 980x200")]
    [InlineData(Vertical, true, 100, 22000, "10,10 980x200", "10,230 980x200")]
    [InlineData(Horizontal, false, 100, 32000, "10,10 300x980", "330,10 300x980")]
    [InlineData(Horizontal, true, 100, 32000, "690,10 300x980", "370,10 300x980")]
    [InlineData(Vertical, true, 2, 1000, "10,10 980x200", "10,230 980x200")]
    [InlineData(Horizontal, true, 2, 1000, "690,10 300x980", "370,10 300x980")]
    public void RowsBeginAtTheHeadAfterWakeAndAfterAReset(
        RecyclingList.Direction direction, bool isReversed, int count, float length, string first, string second)
    {
        // Direction and order are set before ShowList, because the list lays out its rows when it
        // wakes.
        _list.scrollDirection = direction;
        _list.scrollReverse = isReversed;
        ShowList(count);
        for (var round = 0; round < 2; round++)
        {
            Step(20);
            // 100 rows of 200, 99 gaps of 20 and twice the padding make 22000. Two rows need only
            // 440, so the content keeps the view's 1000.
            Assert.Equal(length, Scroll.Content!.Size[direction == Vertical ? 1 : 0]);
            Assert.Equal([first, second], Cells.Take(2).Select(Describe));
            // Scrolling away first makes the next round prove that new data brings the list back
            // to its head.
            Scroll.NormalizedPosition = new(0.5f);
            Step();
            _list.CellData = Numbers(count);
        }
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(300, 6)]
    public void ScrollingThereAndBackShowsEveryRowWithAFewCells(float activePadding, int cellsAtStart)
    {
        _list.activePadding = activePadding;
        ShowList(100);
        // Row 4 begins at 10 + 4 × 220 = 890, within the view of 1000, and row 5 at 1110, outside
        // it. An active padding of 300 reaches to 1300 and takes in row 5 as well, hence 6 cells.
        Assert.Equal(cellsAtStart, Cells.Count);
        var seen = new SortedSet<object>();
        for (var step = 0; step <= 400; step++)
        {
            // Goes from 1 (top) to 0 and back. A step moves 21000 / 200 = 105, less than a row, so
            // no row can be skipped.
            Scroll.VerticalNormalizedPosition = Math.Abs(step - 200) / 200f;
            Step();
            seen.UnionWith(InView());
            Assert.InRange(InView().Count, 5, 6);
        }
        Assert.Equal(Numbers(100), seen);
        Assert.Equal(Numbers(5), InView());
        Assert.InRange(Cells.Count, cellsAtStart, cellsAtStart + 3);
    }

    [Theory]
    [InlineData(100_000, 70_000, 70_000)]
    [InlineData(100, 99, 95)]
    [InlineData(100, -1, 0)]
    [InlineData(3, 2, 0)]
    public void AJumpFillsOnlyTheRowsWhereItEnds(int count, int index, int firstInView)
    {
        ShowList(count);
        _list.SetPosition(index);
        // Index 99 cannot reach the top: the scroll ends at 22000 - 1000 = 21000, where row 95
        // (20910 to 21110) is the first still in view. Index -1 counts as 0, and three rows fit
        // without scrolling.
        Assert.Equal(firstInView, InView()[0]);
        // At most 5 fills at the start and 6 where the jump ends. Filling the rows passed on the
        // way would far exceed 11.
        Assert.InRange(Cells.Sum(cell => cell.Fills), 3, 11);
    }

    [Fact]
    public void AReloadKeepsTheViewAndBearsDataThatShrank()
    {
        ShowList(100);
        _list.SetPosition(50);
        _list.CellData.Reverse();
        // The data was changed in place, which the list learns only by this call. The view stays
        // at index 50, which now holds 99 - 50 = 49.
        _list.ReloadData(isReset: false);
        Assert.Equal(49, InView()[0]);

        _list.CellData.RemoveRange(2, 98);
        _list.ReloadData(isReset: false);
        Assert.Equal([99, 98], InView());
        // Assigning new data needs no reload. With no rows left, even the spare cells are gone
        // after a step.
        _list.CellData = [];
        Step();
        Assert.Empty(Cells);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void RowsOfMixedKindsFillTheViewThroughStepsJumpsAndReloads(bool isReversed)
    {
        // The fixed seed makes the same rounds come on every run, so a failure can be repeated.
        var random = new Random(1);
        _list.scrollReverse = isReversed;
        ShowList(0);
        for (var round = 0; round < 300; round++)
        {
            if (round % 10 == 0)
            {
                _list.CellData.Clear();
                // The row number makes each heading unique, so that IndexOf below finds the right
                // one.
                _list.CellData.AddRange(Numbers(random.Next(30, 80)).Select(row => random.Next(3) == 0 ? $"Heading {row}" : row));
                _list.ReloadData(isReset: false);
            }
            // Every third round jumps by up to the whole length; the others move by at most 0.05
            // of it.
            var way = (random.NextSingle() - 0.5f) * (round % 3 == 0 ? 2 : 0.1f);
            Scroll.VerticalNormalizedPosition = Math.Clamp(Scroll.VerticalNormalizedPosition + way, 0, 1);
            Step();

            var rows = InView();
            // InView reads from the top, but a reversed list begins at the bottom.
            if (isReversed)
                rows.Reverse();
            // The rows in view must be an unbroken run of the data, without a gap, double or swap.
            Assert.Equal(_list.CellData.GetRange(_list.CellData.IndexOf(rows[0]), rows.Count), rows);
            var rects = Cells.Where(cell => cell.Object.Active).Select(cell => cell.Object.GetWorldRect()).ToList();
            // The active cells must reach both edges of the view, give or take one gap, as an edge
            // may fall between two rows.
            Assert.InRange(rects.Min(rect => rect.Y), float.MinValue, _list.spacing + 1);
            Assert.InRange(rects.Max(rect => rect.Y + rect.Height), 1000 - _list.spacing - 1, float.MaxValue);
        }
        Assert.InRange(Cells.Count, 5, 25);
    }

    [Fact]
    public void RowsOfAnotherKindHaveTheirOwnCellsAndLength()
    {
        ShowList(100);
        _list.CellData[1] = "Heading";
        _list.ReloadData(isReset: false);
        Assert.Equal([0, "Heading", 2, 3, 4, 5], InView());
        // Below row 0 and a gap: 1000 - 10 - 200 - 20 - 50 = 720. The heading's own height of 50
        // also brings row 5 into view.
        Assert.Equal("10,720 980x50", Describe(Cells.Single(cell => cell.dataIndex == 1)));
        _list.SetPosition(40);
        // A heading's cell must not be used again for a plain row after the jump.
        Assert.All(Cells.Where(cell => cell.dataIndex >= 40), cell => Assert.Equal("Row", cell.Object.Name));
    }

    [Theory]
    [InlineData(23, 0.5f, 690, 0, 23, 20)]
    [InlineData(100, 1, 2780, 0, 32, 1890)]
    [InlineData(100, 0.5f, 2780, 36, 32, 900)]
    [InlineData(98, 0, 2780, 68, 30, 20)]
    public void APooledGridHoldsCellsAroundTheViewOnly(int count, float position, float length, int first, int cells, int paddingBelow)
    {
        var (scroll, source) = ShowGrid(count);
        scroll.VerticalNormalizedPosition = position;
        Step();
        var padding = scroll.Content!.Get<GridLayout>()!.Padding;
        // Padding stands in for the rows without cells, so the content keeps its full height. With
        // first = 36, nine rows of 110 lie above: 20 + 990 = 1010. Eight rows are held and eight
        // lie below: 20 + 880 = 900. In sum 1010 + 870 + 900 = 2780.
        Assert.Equal((length, 20 + first / 4 * 110, paddingBelow), (scroll.Content.Height, padding.Top, padding.Bottom));
        Assert.Equal(Enumerable.Range(first, cells), ItemsOf(scroll));
        Assert.Equal(0, source.Repurposed);
    }

    [Fact]
    public void APooledGridMovesWholeRowsFromEndToEnd()
    {
        var (scroll, source) = ShowGrid(100);
        // The count adds up over the steps. The first jump shares no row with the start and
        // repurposes nothing; then one row of 4 cells moves, then two rows: 4 + 8 = 12.
        foreach (var (position, first, repurposed) in new[] { (0.5f, 36, 0), (0.44f, 40, 4), (0.53f, 32, 12) })
        {
            scroll.VerticalNormalizedPosition = position;
            Step();
            Assert.Equal(Enumerable.Range(first, 32), ItemsOf(scroll));
            Assert.Equal(repurposed, source.Repurposed);
        }
    }

    [Fact]
    public void APooledGridRefillsItsCellsWhereTheyAreAndClearsThemAll()
    {
        var (scroll, _) = ShowGrid(100);
        var grid = scroll.Object.Get<PooledGridLayoutScript<PooledCell>>()!;
        scroll.VerticalNormalizedPosition = 0.5f;
        Step();
        // Spoils the names, so that only a new cellSetup for the cells can bring the numbers back.
        scroll.Object.GetAllInChildren<PooledCell>().ForEach(cell => cell.Rect.Name = "-1");

        grid.RefreshActiveCells();
        Assert.Equal(Enumerable.Range(36, 32), ItemsOf(scroll));

        grid.Clear();
        Step();
        // Looks for inactive cells too, since Clear must not just hide them.
        Assert.Empty(scroll.Object.GetAllInChildren<PooledCell>(includeInactive: true));
    }

    [Fact]
    public void APooledGridRefusesALayoutThatDoesNotFitItsAxis()
    {
        ShowGrid(10, GridConstraint.FixedRowCount);
        Assert.Contains("Vertical Pooled Grid Layout requires FixedColumnCount constraint on GridLayout", Assert.Single(Logged));
    }

    private static List<object> Numbers(int count) => [.. Enumerable.Range(0, count).Cast<object>()];

    private static string Describe(Cell cell)
    {
        var rect = cell.Object.GetWorldRect();
        // Measures y from the bottom, where the list's view begins, so no screen height is needed.
        return $"{rect.X:0},{rect.Y:0} {rect.Width:0}x{rect.Height:0}";
    }

    private static IEnumerable<int> ItemsOf(ScrollView scroll) =>
        scroll.Object.GetAllInChildren<PooledCell>().Select(cell => int.Parse(cell.Rect.Name));

    private static (ScrollView Scroll, Source Source) ShowGrid(int count, GridConstraint constraint = GridConstraint.FixedColumnCount)
    {
        var source = new Source(count);
        var view = Widgets.Scroller(Place.At(0, 0, 500, 300), out var content);
        content.Add(new GridLayout { Constraint = constraint, ConstraintCount = 4, Spacing = new(10), Padding = 20 });
        Show(view.With(new PooledGridLayoutScript<PooledCell>
        {
            CellTemplate = new(() => new UIObject().With(new PooledCell())),
            DataSource = source,
        }));
        // The grid has its cells only after this step.
        Step();
        return (view.Get<ScrollView>()!, source);
    }

    /// <summary>In a view of 1000 × 1000 at the screen's lower left.</summary>
    private void ShowList(int count)
    {
        _list.CellData = Numbers(count);
        // 80 from the top of a screen 1080 high leaves the lower edge of the view at 0.
        Show(Widgets.Scroller(Place.At(0, 80, 1000, 1000), out _).With(_list));
    }

    /// <summary>What a vertical list shows, from the top.</summary>
    private List<object> InView() =>
    [
        .. Cells.Where(cell => cell.Object.Active && !cell.Object.GetWorldRect().Intersect(_list.Object.GetWorldRect()).IsEmpty)
            .OrderByDescending(cell => cell.Object.Position.Y)
            .Select(cell => cell.Data),
    ];

    private sealed class MixedList : UIReusableList
    {
        private readonly Template _heading = new(() => new UIObject("Heading", Place.At(0, 0, 300, 50)).With(new Cell()));

        public MixedList() => cellTemplate = new(() => new UIObject("Row", Place.At(0, 0, 300, 200)).With(new Cell()));

        /// <summary>
        /// The kind follows from the data at the index: a string gets a heading, anything else a
        /// row. An index must therefore lie within CellData.
        /// </summary>
        protected override Template GetTemplate(int index) => CellData[index] is string ? _heading : cellTemplate;
    }

    private sealed class Cell : BaseCell
    {
        public object Data { get; private set; }

        public int Fills { get; private set; }

        public override void UpdateContent(object data)
        {
            Data = data;
            Fills++;
        }
    }

    private sealed class Source(int count) : IPooledGridLayoutDataSource<PooledCell>
    {
        public int Repurposed { get; private set; }

        public int numberOfCells() => count;

        /// <summary>
        /// Runs when a cell is given an item, so the name tells which item it shows now.
        /// </summary>
        public void cellSetup(int index, PooledCell cell) => cell.Rect.Name = $"{index}";

        public void cellWillBeRepurposed(PooledCell cell) => Repurposed++;
    }
}
