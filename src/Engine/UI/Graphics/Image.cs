using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a sprite; without one a plain rectangle of its colour.</summary>
public partial class Image : Graphic, ILayoutElement, IHitFilter
{
    public Sprite? Sprite { get; set => ChangeShape(ref field, value); }

    /// <summary>Shows in place of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite { get; set => ChangeShape(ref field, value); }

    public Sprite? ActiveSprite => OverrideSprite ?? Sprite;

    public ImageType Type { get; set => ChangeShape(ref field, value); }

    /// <summary>Simple and filled pictures keep their proportions.</summary>
    public bool PreserveAspect { get; set => Change(ref field, value); }

    /// <summary>If false, only the borders of a sliced or tiled picture show.</summary>
    public bool FillCentre { get; set => Change(ref field, value); } = true;

    /// <summary>Setting another one sets the origin to 0.</summary>
    public FillMethod FillMethod
    {
        get;
        set
        {
            if (Change(ref field, value))
                FillOrigin = 0;
        }
    } = FillMethod.Radial360;

    /// <summary>0 to 1.</summary>
    public float FillAmount { get; set => Change(ref field, Math.Clamp(value, 0, 1)); } = 1;

    public bool FillClockwise { get; set => Change(ref field, value); } = true;

    /// <summary>Where the fill begins, as <see cref="Engine.FillMethod"/> counts. One that the method does not have is 0.</summary>
    public int FillOrigin
    {
        get;
        set
        {
            var origins = FillMethod is FillMethod.Horizontal or FillMethod.Vertical ? 2 : 4;
            Change(ref field, value >= 0 && value < origins ? value : 0);
        }
    }

    /// <summary>Borders, tiles and the natural size grow with it.</summary>
    public float PixelScale { get; set => ChangeShape(ref field, value); } = 1;

    /// <summary>Below this alpha the picture lets the pointer through. 0: nowhere.</summary>
    public float AlphaHitTestMinimumThreshold { get; set; }

    public override Texture? MainTexture => ActiveSprite?.Texture;

    public bool HasBorder => ActiveSprite is { Border.IsNone: false };

    public Vector2 MinimumSize => Vector2.Zero;

    public Vector2 PreferredSize => ActiveSprite switch
    {
        null => new(-1),
        { } sprite when Type is ImageType.Sliced or ImageType.Tiled =>
            new Vector2(sprite.Border.Left + sprite.Border.Right, sprite.Border.Bottom + sprite.Border.Top) * PixelScale,
        { } sprite => sprite.Size * PixelScale,
    };

    public void SetNativeSize()
    {
        if (ActiveSprite is not { } sprite)
            return;
        Object.AnchorMax = Object.AnchorMin;
        Object.SizeDelta = sprite.Size * PixelScale;
    }

    bool IHitFilter.IsHit(Vector2 screenPoint)
    {
        if (AlphaHitTestMinimumThreshold <= 0 || ActiveSprite is not { } sprite)
            return true;
        if (AlphaHitTestMinimumThreshold > 1)
            return false;
        var rect = Object.LocalRect;
        var point = ToSprite(Object.ToLocalPoint(screenPoint) - rect.Min, rect.Size, sprite);
        var texture = sprite.Texture;
        return texture.AlphaAt((sprite.Rect.Min + point) / new Vector2(texture.Width, texture.Height)) >= AlphaHitTestMinimumThreshold;
    }

    protected override void Fill(Mesh mesh)
    {
        var rect = Object.LocalRect;
        if (ActiveSprite is not { } sprite)
            mesh.AddQuad(rect, Rect.Unit, Color);
        else if (Type == ImageType.Sliced && HasBorder)
            FillSliced(mesh, rect, sprite);
        else if (Type == ImageType.Tiled)
            FillTiled(mesh, rect, sprite);
        else if (Type == ImageType.Filled)
            RadialFill.Fill(mesh, GetDrawnRect(rect, sprite), sprite.Uv, Color, FillMethod, FillAmount, FillClockwise, FillOrigin);
        else
            mesh.AddQuad(Type == ImageType.Simple ? GetDrawnRect(rect, sprite) : rect, sprite.Uv, Color);
    }

    private Rect GetDrawnRect(Rect rect, Sprite sprite)
    {
        if (!PreserveAspect || rect.IsEmpty)
            return rect;
        var size = sprite.Size * Math.Min(rect.Width / sprite.Size.X, rect.Height / sprite.Size.Y);
        var corner = rect.Min + (rect.Size - size) * Object.Pivot;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    private void ChangeShape<T>(ref T field, T value)
    {
        if (Change(ref field, value))
            MarkLayout();
    }
}
