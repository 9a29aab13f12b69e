namespace MonsterFive.Engine;

/// <summary>Sizes its object to fit its content.</summary>
public class ContentFitter : UIComponent, ILayoutController
{
    public Fit Width { get; set => ChangeLayout(ref field, value); }

    public Fit Height { get; set => ChangeLayout(ref field, value); }

    // While measuring, so that a group above already finds the new size.
    void ILayoutController.Measure(Axis axis)
    {
        var fit = axis == Axis.Horizontal ? Width : Height;
        if (fit == Fit.None)
            return;
        var (minimum, preferred) = Layout.GetPreferred(Object, axis);
        var size = Object.Size;
        size[(int)axis] = Math.Max(0, fit == Fit.Minimum ? minimum : preferred);
        Object.Size = size;
    }

    void ILayoutController.Place(Axis axis) { }

    protected override void OnEnable() => MarkLayout();
}
