namespace MonsterFive.Engine;

/// <summary>Makes its object as large as what it holds would like.</summary>
public class ContentFitter : UIComponent, ILayoutController
{
    private Fit _width;
    private Fit _height;

    public Fit Width
    {
        get => _width;
        set
        {
            _width = value;
            MarkLayout();
        }
    }

    public Fit Height
    {
        get => _height;
        set
        {
            _height = value;
            MarkLayout();
        }
    }

    // While measuring, so that a group above already finds the new size.
    void ILayoutController.Measure(Axis axis)
    {
        var fit = axis == Axis.Horizontal ? _width : _height;
        if (fit == Fit.None)
            return;
        var (minimum, preferred) = Layout.GetWanted(Object, axis);
        var size = Object.Size;
        size[(int)axis] = Math.Max(0, fit == Fit.Minimum ? minimum : preferred);
        Object.Size = size;
    }

    void ILayoutController.Place(Axis axis) { }

    protected override void OnEnable() => MarkLayout();
}
