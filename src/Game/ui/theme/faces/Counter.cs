/*
 * Draws a whole number and lets it run to each new value. The Value setter starts a tween that
 * calls Show with the numbers between, and Show records what was drawn last, so that a change in
 * the middle of a run goes on from the number in sight.
 */
using System.Globalization;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A number that counts up or down to its value, while its icon swells.</summary>
public sealed class Counter(RichText label, UIObject icon) : UIComponent
{
    private const float CountTime = 0.6f;
    private const float SwellTime = 0.3f;
    private const float SwellScale = 1.15f;

    private static readonly NumberFormatInfo Format = new() { NumberGroupSeparator = " " };

    private float _shown;

    public RichText Label => label;

    public int Value
    {
        get;
        set
        {
            var from = _shown;
            field = value;
            // An inactive counter jumps to its value. An equal value is drawn as well, so that a
            // first 0 gets its text.
            if (!IsActiveAndEnabled || from == value)
            {
                Show(value);
                return;
            }
            Object.Tween(CountTime, share => Show(from + (value - from) * share), Ease.OutCubic, "count");
            if (value > from)
                icon.Tween(SwellTime / 2, share => icon.LocalScale = new(1 + (SwellScale - 1) * share), Ease.InOutSine, "swell").PingPong(2);
        }
    }

    private void Show(float number)
    {
        _shown = number;
        // Rounded and grouped in threes with spaces: 12345.6 becomes "12 346".
        label.Text = ((int)MathF.Round(number)).ToString("#,0", Format);
    }
}
