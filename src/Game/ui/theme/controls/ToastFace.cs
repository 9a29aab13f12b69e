using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A toast's text on a dark pill.</summary>
public sealed partial class ToastFace : UIComponent
{
    public const float Height = 68;

    private const float MinWidth = 360;
    private const float MaxWidth = 1500;
    private const float Margin = 48;

    private RichText _label;

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>Makes the pill as wide as its text, which gets smaller if there is no room for that.</summary>
    public void FitToText(float room = MaxWidth) =>
        Object.Width = Math.Clamp(_label.PreferredWidth + 2 * Margin, MinWidth, Math.Min(room, MaxWidth));
}
