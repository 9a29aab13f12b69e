using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A sentence in a bubble that fits it. The object itself is the point that the bubble's tip points at.</summary>
public sealed partial class TooltipFace : UIComponent
{
    private static readonly Vector2 Margins = new(52, 42);

    private UIObject _bubble;
    private RichText _label;

    /// <summary>Longer texts wrap.</summary>
    public float LargestWidth { get; set; } = 480;

    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            _bubble.Width = Math.Min(MathF.Ceiling(_label.PreferredWidth) + Margins.X + 1, LargestWidth);
            _bubble.Height = _label.PreferredHeight + Margins.Y + 1;
        }
    }
}
