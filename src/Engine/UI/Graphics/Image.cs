using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a sprite; without one a plain rectangle of its colour.</summary>
public partial class Image : Graphic, ILayoutElement, IHitFilter
{
    private Sprite? _sprite;
    private Sprite? _overrideSprite;
    private ImageType _type;
    private bool _preserveAspect;
    private bool _fillCentre = true;
    private FillMethod _fillMethod = FillMethod.Radial360;
    private float _fillAmount = 1;
    private bool _fillClockwise = true;
    private int _fillOrigin;
    private float _pixelScale = 1;

    public Sprite? Sprite { get => _sprite; set => ChangeShape(ref _sprite, value); }

    /// <summary>Shows in place of <see cref="Sprite"/> while it is set.</summary>
    public Sprite? OverrideSprite { get => _overrideSprite; set => ChangeShape(ref _overrideSprite, value); }

    public Sprite? ActiveSprite => _overrideSprite ?? _sprite;

    public ImageType Type { get => _type; set => ChangeShape(ref _type, value); }

    /// <summary>Simple and filled pictures keep their proportions.</summary>
    public bool PreserveAspect { get => _preserveAspect; set => Change(ref _preserveAspect, value); }

    /// <summary>Off: only the borders of a sliced or tiled picture show.</summary>
    public bool FillCentre { get => _fillCentre; set => Change(ref _fillCentre, value); }

    /// <summary>Setting another one sets the origin to 0.</summary>
    public FillMethod FillMethod
    {
        get => _fillMethod;
        set
        {
            if (_fillMethod == value)
                return;
            _fillOrigin = 0;
            Change(ref _fillMethod, value);
        }
    }

    /// <summary>0 to 1.</summary>
    public float FillAmount { get => _fillAmount; set => Change(ref _fillAmount, Math.Clamp(value, 0, 1)); }

    public bool FillClockwise { get => _fillClockwise; set => Change(ref _fillClockwise, value); }

    /// <summary>Where the fill begins, as <see cref="Engine.FillMethod"/> counts.</summary>
    public int FillOrigin { get => _fillOrigin; set => Change(ref _fillOrigin, value); }

    /// <summary>Borders, tiles and the natural size grow with it.</summary>
    public float PixelScale { get => _pixelScale; set => ChangeShape(ref _pixelScale, value); }

    /// <summary>Below this alpha the picture lets the pointer through. 0: nowhere.</summary>
    public float AlphaHitTestMinimumThreshold { get; set; }

    public override Texture? MainTexture => ActiveSprite?.Texture;

    public bool HasBorder => ActiveSprite is { Border.IsNone: false };

    public Vector2 MinimumSize => Vector2.Zero;

    public Vector2 PreferredSize => ActiveSprite switch
    {
        null => new(-1),
        { } sprite when _type is ImageType.Sliced or ImageType.Tiled =>
            new Vector2(sprite.Border.Left + sprite.Border.Right, sprite.Border.Bottom + sprite.Border.Top) * _pixelScale,
        { } sprite => sprite.Size * _pixelScale,
    };

    public void SetNativeSize()
    {
        if (ActiveSprite is not { } sprite)
            return;
        Object.AnchorMax = Object.AnchorMin;
        Object.SizeDelta = sprite.Size * _pixelScale;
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
        else if (_type == ImageType.Sliced && HasBorder)
            FillSliced(mesh, rect, sprite);
        else if (_type == ImageType.Tiled)
            FillTiled(mesh, rect, sprite);
        else if (_type == ImageType.Filled)
            RadialFill.Fill(mesh, GetDrawnRect(rect, sprite), sprite.Uv, Color, _fillMethod, _fillAmount, _fillClockwise, _fillOrigin);
        else
            mesh.AddQuad(_type == ImageType.Simple ? GetDrawnRect(rect, sprite) : rect, sprite.Uv, Color);
    }

    private Rect GetDrawnRect(Rect rect, Sprite sprite)
    {
        if (!_preserveAspect || rect.IsEmpty)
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

    private bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        MarkVertices();
        return true;
    }
}
