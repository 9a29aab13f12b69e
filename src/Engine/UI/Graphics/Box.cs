/*
 * Draws a rounded box straight from its style, with no mesh of its own. Fill serves only to work
 * out _drawn, the style with the recolouring applied, and Draw passes that to the draw list. The
 * border width also goes to the object, where it insets the inner area.
 */
namespace MonsterFive.Engine;

/// <summary>The rounded shape of panels, buttons and bars. The object's children lie inside its border.</summary>
public class Box : Graphic
{
    private BoxStyle _style = new();
    private BoxStyle? _drawn;

    public Box() { }

    public Box(BoxStyle style) => _style = style;

    public BoxStyle Style
    {
        get => _style;
        set
        {
            _style = value;
            MarkVertices();
            // A box can get its style before it belongs to an object; there is no border to set
            // then.
            if (base.Object != null)
                SetBorder();
        }
    }

    internal float InnerRadius => Math.Max(0, _style.Radius.Max - _style.Border);

    internal void SetBorder()
    {
        var side = _style.OpenSide;
        var width = _style.Border;
        Object.SetBorder(new(side == BoxSide.Left ? 0 : width, side == BoxSide.Bottom ? 0 : width),
            new(side == BoxSide.Right ? 0 : width, side == BoxSide.Top ? 0 : width));
    }

    internal override void Draw(DrawList list, float alpha)
    {
        // Called for its side effect: when marked or resized it runs Fill, which sets _drawn.
        GetMesh();
        list.DrawBox(Object.LocalRect, _drawn!, Object.WorldMatrix, alpha);
    }

    /// <summary>A box is drawn from its style alone.</summary>
    protected override void Fill(Mesh mesh)
    {
        var isUnchanged = Color == Color.White && Tint == Color.White && Greyness == 0 && HueShift == 0;
        _drawn = isUnchanged ? _style : GetRecoloured();
    }

    private BoxStyle GetRecoloured() => _style with
    {
        BorderColor = GetDrawn(_style.BorderColor),
        Top = GetDrawn(_style.Top),
        Bottom = GetDrawn(_style.Bottom),
        ShineColor = GetDrawn(_style.ShineColor),
        LipColor = GetDrawn(_style.LipColor),
        DropColor = GetDrawn(_style.DropColor),
    };

    /// <summary>
    /// Greyness comes before Tint, so a tint still colours a box that has been made grey.
    /// </summary>
    private Color GetDrawn(Color color) => (color * Color).ShiftHue(HueShift).ToGrey(Greyness) * Tint;
}
