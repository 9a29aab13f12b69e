using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The local monster's energy, as a number and as marks.</summary>
public sealed class UIEneryBar : UIComponent
{
    private EnergyFace _face;
    private RichText _valueText;
    private MonsterController? _target;
    private int? _pointsShown;

    public static UIObject Build(Place place, out UIEneryBar bar)
    {
        var (width, height) = place.GetFixedSize();
        bar = new UIEneryBar();
        return new("EnergyBar", place)
        {
            Components = [bar],
            Children =
            [
                Widgets.Icon("energy", Place.At(0, 0, height, height)),
                Widgets.Value(Place.At(68, 4, 70, 56), out bar._valueText, 52),
                EnergyFace.Build(Place.At(158, 8, width - 158, 46), out bar._face),
            ],
        };
    }

    public void Init(MonsterController target)
    {
        _target = target;
        _face.Points = (int)MathF.Round(target.maxMP);
    }

    public void Show() => _face.ShowsMarks = true;

    /// <summary>Hides the marks; fill and number go on.</summary>
    public void Hide() => _face.ShowsMarks = false;

    protected override void OnStep()
    {
        if (_target == null)
            return;
        _face.Value = _target.CurMP;
        var points = (int)_face.Value;
        if (points == _pointsShown)
            return;
        _pointsShown = points;

        // Unlike an interpolated text, this makes no new string for a small number.
        _valueText.Text = points.ToString();
    }
}
