using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A ribbon along the path of its object.</summary>
public sealed class Trail : EffectRenderer, ISimulated
{
    /// <summary>Units a second. An object that moves faster was put elsewhere, and begins a new ribbon there.</summary>
    private const float MaxSpeed = 100;

    private readonly List<(Vector3 Place, float Time)> _points = [];
    private readonly Mesh _mesh = new();
    private Vector3 _formerPlace;
    private float _time;

    /// <summary>Seconds until a place is forgotten.</summary>
    public float Lifetime { get; set; } = 0.5f;

    public float Width { get; set; } = 0.5f;

    /// <summary>The ribbon ends there, however fast its object flies.</summary>
    public float MaxLength { get; init; } = float.PositiveInfinity;

    /// <summary>A factor, from the object at 0 to the ribbon's end at 1.</summary>
    public Curve WidthOverLength { get; init; } = Curve.Linear((0, 1), (1, 0));

    public Gradient? ColorOverLength { get; init; }

    /// <summary>The least distance between two points of the ribbon.</summary>
    public float Step { get; init; } = 0.1f;

    /// <summary>How fast its own time passes; at 0 it stands still.</summary>
    public float TimeScale { get; set; } = 1;

    public override Bounds Bounds
    {
        get
        {
            var min = Object.Position;
            var max = Object.Position;
            foreach (var (place, _) in _points)
            {
                min = Vector3.Min(min, place);
                max = Vector3.Max(max, place);
            }
            return Bounds.FromCorners(min, max);
        }
    }

    /// <summary>Clears the ribbon.</summary>
    public void Reset() => _points.Clear();

    void ISimulated.Simulate(float seconds)
    {
        var place = Object.Position;
        if (Vector3.Distance(_formerPlace, place) > MaxSpeed * seconds)
            Reset();
        _formerPlace = place;
        if (TimeScale == 0)
            return;
        _time += seconds * TimeScale;
        if (_points.Count == 0 || Vector3.Distance(_points[^1].Place, place) >= Step)
            _points.Add((place, _time));
        var gone = 0;
        while (gone < _points.Count && _points[gone].Time < _time - Lifetime)
            gone++;
        _points.RemoveRange(0, gone);
    }

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        _mesh.Clear();
        var head = Object.Position;
        var scale = Object.WorldScale.X;
        AddPair(head, _points.Count > 0 ? head - _points[^1].Place : default, 0, scale, facing);
        var distance = 0f;
        for (var i = _points.Count - 1; i >= 0 && distance < MaxLength; i--)
        {
            var (place, time) = _points[i];
            var before = i > 0 ? _points[i - 1].Place : place;
            var after = i < _points.Count - 1 ? _points[i + 1].Place : head;
            distance += Vector3.Distance(place, i < _points.Count - 1 ? after : head);
            var length = Math.Max((_time - time) / Lifetime, distance / MaxLength);
            AddPair(place, after - before, Math.Min(length, 1), scale, facing);
        }
        Draw(list, _mesh, Matrix4x4.Identity, alpha);
    }

    protected override void OnEnable() => Reset();

    /// <summary>Two points across the path. The picture's right edge lies at the object.</summary>
    private void AddPair(Vector3 place, Vector3 direction, float length, float scale, in Facing facing)
    {
        var across = MathX.Normalize(Vector3.Cross(facing.Forward, direction)) * (Width * scale * WidthOverLength.Evaluate(length) / 2);
        Color32 color = ColorOverLength?.Evaluate(length) ?? Color.White;
        var last = _mesh.Add(new(place - across, color, new(1 - length, 0)));
        _mesh.Add(new(place + across, color, new(1 - length, 1)));
        if (last < 2)
            return;
        _mesh.AddTriangle(last - 2, last - 1, last + 1);
        _mesh.AddTriangle(last + 1, last, last - 2);
    }
}
