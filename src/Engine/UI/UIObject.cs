using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// An object of the interface: a rectangle whose place follows its parent's. The topmost one follows the <see cref="Screen"/>.
/// Everything counts in reference pixels, y up.
/// </summary>
public partial class UIObject : SceneObject
{
    private Vector2 _anchorMin = new(0.5f);
    private Vector2 _anchorMax = new(0.5f);
    private Vector2 _pivot = new(0.5f);
    private Vector2 _sizeDelta = new(100);
    private Vector2 _anchoredPosition;
    private Rect _localRect;

    /// <summary>A rectangle of 100 × 100 in the parent's centre.</summary>
    public UIObject(string name = "Object") : base(name) => Settle();

    public UIObject(string name, Place place) : base(name) => Put(place);

    /// <summary>Shares of the parent's size between which it is spread.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Change(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => Change(ref _anchorMax, value); }

    /// <summary>The share of its own size about which it is placed, scaled and turned.</summary>
    public Vector2 Pivot { get => _pivot; set => Change(ref _pivot, value); }

    /// <summary>Its size minus the anchors' span.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Change(ref _sizeDelta, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get => _anchoredPosition; set => Change(ref _anchoredPosition, value); }

    /// <summary>From the lower left anchor to the lower left corner. Writing it leaves the upper right corner where it is.</summary>
    public Vector2 OffsetMin
    {
        get => _anchoredPosition - _sizeDelta * _pivot;
        set => SetOffsets(value, OffsetMax);
    }

    public Vector2 OffsetMax
    {
        get => _anchoredPosition + _sizeDelta * (Vector2.One - _pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Its real size; writing it keeps the anchors.</summary>
    public Vector2 Size { get => _localRect.Size; set => SizeDelta += value - Size; }

    public float Width { get => _localRect.Width; set => Size = new(value, Height); }

    public float Height { get => _localRect.Height; set => Size = new(Width, value); }

    /// <summary>Its rectangle around its pivot.</summary>
    public Rect LocalRect => _localRect;

    /// <summary>The part within its border, which is where its children lie.</summary>
    public Rect InnerRect => Rect.FromCorners(_localRect.Min + _borderMin, _localRect.Max - _borderMax);

    public void Put(Place place)
    {
        _anchorMin = place.AnchorMin;
        _anchorMax = place.AnchorMax;
        _pivot = place.Pivot;
        _sizeDelta = place.Size;
        _anchoredPosition = place.Position + (_pivot - place.Hold) * place.Size;
        Settle();
    }

    /// <summary>Its corners on the screen: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var rect = LocalRect;
        var matrix = WorldMatrix;
        corners[0] = Vector3.Transform(new Vector3(rect.Min, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(rect.X, rect.Max.Y, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(rect.Max, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(rect.Max.X, rect.Y, 0), matrix);
    }

    /// <summary>A point of the screen as seen from the pivot.</summary>
    public Vector2 ToLocalPoint(Vector2 screenPoint)
    {
        var matrix = WorldMatrix;
        // Hardly anything is turned, and this is asked for every object under the pointer.
        if (matrix is { M12: 0, M21: 0, M11: not 0, M22: not 0 })
            return new((screenPoint.X - matrix.M41) / matrix.M11, (screenPoint.Y - matrix.M42) / matrix.M22);
        var local = ToLocal(new Vector3(screenPoint, Position.Z));
        return new(local.X, local.Y);
    }

    /// <summary>A point seen from the pivot on the screen.</summary>
    public Vector2 ToScreenPoint(Vector2 localPoint)
    {
        var world = ToWorld(new Vector3(localPoint, 0));
        return new(world.X, world.Y);
    }

    public bool Contains(Vector2 screenPoint) =>
        WorldMatrix.GetDeterminant() != 0 && LocalRect.Contains(ToLocalPoint(screenPoint));

    protected override void OnMoved()
    {
        var parentRect = ParentRect;
        _anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - AnchorPoint(parentRect);
    }

    protected override void OnParentChanged() => Settle();

    /// <summary>Places it along one axis, by the distance from its parent's left or upper edge.</summary>
    internal void PlaceFromCorner(Axis axis, float position, float? size)
    {
        var a = (int)axis;
        _anchorMin = Vector2.UnitY;
        _anchorMax = Vector2.UnitY;
        if (size is { } wanted)
            _sizeDelta[a] = wanted;
        _anchoredPosition[a] = axis == Axis.Horizontal
            ? position + _sizeDelta.X * _pivot.X
            : -position - _sizeDelta.Y * (1 - _pivot.Y);
        Settle();
    }

    private Rect ParentRect => Parent is UIObject parent ? parent.InnerRect : Screen.Rect;

    private Vector2 AnchorPoint(Rect parentRect) => parentRect.At(_anchorMin + (_anchorMax - _anchorMin) * _pivot);

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value || IsDestroyed)
            return;
        field = value;
        Settle();
    }

    private void SetOffsets(Vector2 min, Vector2 max)
    {
        if (IsDestroyed)
            return;
        _sizeDelta = max - min;
        _anchoredPosition = min + _sizeDelta * _pivot;
        Settle();
    }

    /// <summary>Works out size and position, and what follows from them below.</summary>
    private void Settle()
    {
        var parentRect = ParentRect;
        var position = AnchorPoint(parentRect) + _anchoredPosition;
        if (position.X != LocalPosition.X || position.Y != LocalPosition.Y)
            PlaceAt(new Vector3(position, LocalPosition.Z));
        var size = parentRect.Size * (_anchorMax - _anchorMin) + _sizeDelta;
        var former = _localRect;
        _localRect = Rect.FromCorners(Vector2.Zero - size * _pivot, size - size * _pivot);
        if (_localRect != former)
            SettleChildren();
        if (size != former.Size)
        {
            if (HasLayoutGroup || Parent is UIObject { HasLayoutGroup: true })
                Layout.Mark(this);
            AnnounceSize();
        }
    }

    private void SettleChildren()
    {
        for (var i = 0; i < Children.Count; i++)
            (Children[i] as UIObject)?.Settle();
    }

    private void AnnounceSize()
    {
        for (var i = 0; i < Components.Count; i++)
            Components[i].AnnounceSize();
    }
}
