/*
 * Lays out children along the axis given as line, with the same code for rows and columns. On
 * either axis, Measure combines the sizes from GetSizes and stores the totals through
 * SetPreferred. Place reads them back as MinimumSize and PreferredSize, so it must follow Measure
 * for that axis. PlaceAlong shares out the length, while PlaceAcross fits each child separately.
 */
namespace MonsterFive.Engine;

/// <summary>Places children one after the other.</summary>
public abstract class LineLayout(Axis line) : LayoutGroup
{

    public float Spacing { get; set => ChangeLayout(ref field, value); }

    public ChildSize ChildWidth { get; set => ChangeLayout(ref field, value); }

    public ChildSize ChildHeight { get; set => ChangeLayout(ref field, value); }

    protected override void MeasureWidth() => Measure(Axis.Horizontal);

    protected override void PlaceHorizontally() => Place(Axis.Horizontal);

    protected override void MeasureHeight() => Measure(Axis.Vertical);

    protected override void PlaceVertically() => Place(Axis.Vertical);

    /// <summary>
    /// Three children at a spacing of 10 give 20; with no children the Max keeps it at 0 rather
    /// than minus one spacing.
    /// </summary>
    private float Gaps => Spacing * Math.Max(0, LaidOut.Count - 1);

    /// <summary>
    /// Sizes add up along the line, but across it the largest decides. At spacing 10, children of
    /// 40 to 100 and 60 to 80 give 110 to 190 along and 60 to 100 across, before padding.
    /// </summary>
    private void Measure(Axis axis)
    {
        var (minimum, preferred) = axis == line ? (Gaps, Gaps) : (0, 0);
        for (var i = 0; i < LaidOut.Count; i++)
        {
            var (least, wanted) = GetSizes(LaidOut[i], axis);
            (minimum, preferred) = axis == line
                ? (minimum + least, preferred + wanted)
                : (Math.Max(minimum, least), Math.Max(preferred, wanted));
        }
        SetPreferred(axis, minimum + Padding.Along(axis), preferred + Padding.Along(axis));
    }

    private void Place(Axis axis)
    {
        var available = InnerSize[(int)axis] - Padding.Along(axis);
        if (axis == line)
            PlaceAlong(axis, available);
        else
            PlaceAcross(axis, available);
    }

    private void PlaceAlong(Axis axis, float available)
    {
        var minimum = MinimumSize[(int)axis] - Padding.Along(axis);
        var preferred = PreferredSize[(int)axis] - Padding.Along(axis);
        // Between minimum and preferred length all children shrink alike.
        var share = MathX.InverseLerp(minimum, preferred, available);
        // Room beyond the preferred length is split evenly: 300 available for 200 preferred gives
        // two children 50 more each.
        var extra = SizeOf(axis) == ChildSize.Fill ? Math.Max(0, available - preferred) / Math.Max(1, LaidOut.Count) : 0;
        // Clamp throws if minimum exceeds preferred; GetSizes prevents that, as its first value is
        // at most its second.
        var position = GetStart(axis, extra > 0 ? available : Math.Clamp(available, minimum, preferred));
        for (var i = 0; i < LaidOut.Count; i++)
        {
            var child = LaidOut[i];
            var (least, wanted) = GetSizes(child, axis);
            var size = preferred > minimum ? MathX.Lerp(least, wanted, share) + extra : wanted + extra;
            PlaceSized(child, axis, position, size);
            position += size + Spacing;
        }
    }

    private void PlaceAcross(Axis axis, float available)
    {
        for (var i = 0; i < LaidOut.Count; i++)
        {
            var (least, wanted) = GetSizes(LaidOut[i], axis);
            // With least 50, wanted 200 and 120 available, Preferred gives 120; with 30 available
            // it gives 50 and overflows.
            var size = SizeOf(axis) switch
            {
                ChildSize.Own => wanted,
                ChildSize.Preferred => Math.Max(least, Math.Min(wanted, available)),
                _ => Math.Max(least, available),
            };
            PlaceSized(LaidOut[i], axis, GetStart(axis, size), size);
        }
    }

    private ChildSize SizeOf(Axis axis) => axis == Axis.Horizontal ? ChildWidth : ChildHeight;

    private void PlaceSized(UIObject child, Axis axis, float position, float size)
    {
        if (SizeOf(axis) == ChildSize.Own)
            PlaceChild(child, axis, position);
        else
            PlaceChild(child, axis, position, size);
    }

    /// <summary>
    /// Without an opinion, a child under Fill starts at 0 and lives off the spare room; under
    /// Preferred it keeps its present size. A minimum of -1 becomes 0, or it would shorten the
    /// total.
    /// </summary>
    private (float Minimum, float Preferred) GetSizes(UIObject child, Axis axis)
    {
        var size = child.Size[(int)axis];
        if (SizeOf(axis) == ChildSize.Own)
            return (size, size);
        var (minimum, preferred) = Layout.GetPreferred(child, axis);
        if (preferred >= 0)
            return (Math.Max(0, minimum), preferred);
        return SizeOf(axis) == ChildSize.Fill ? (0, 0) : (size, size);
    }
}
