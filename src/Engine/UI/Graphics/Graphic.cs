using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// The base of components that draw in their object's rectangle. The mesh is kept until it is marked or the size changes.
/// </summary>
public abstract class Graphic : UIComponent, IColored, ICanvasDrawn
{
    private readonly Mesh _mesh = new();
    private bool _isMarked = true;
    private Rect _filledRect;
    private Material? _hueMaterial;

    public Color Color { get; set => Change(ref field, value); } = Color.White;

    public virtual Material? Material { get; set; }

    /// <summary>If false, the pointer passes through it.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>Null for plain colour.</summary>
    public virtual Texture? MainTexture => null;

    /// <summary>0 for full colour, 1 for grey.</summary>
    internal float Greyness { get; set => Change(ref field, value); }

    /// <summary>Turns of the colour wheel.</summary>
    internal float HueShift
    {
        get;
        set
        {
            if (!Change(ref field, value))
                return;
            _hueMaterial ??= new("Hue");
            _hueMaterial.Set("_Hue", value);
        }
    }

    /// <summary>What shifts the hue of a picture; null while there is no shift.</summary>
    private protected Material? HueMaterial => HueShift == 0 ? null : _hueMaterial;

    /// <summary>Multiplies whatever it shows.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Rebuilds the mesh before it is next drawn.</summary>
    public void MarkVertices() => _isMarked = true;

    /// <summary>The mesh as it is drawn, in the object's own space.</summary>
    internal Mesh GetMesh()
    {
        if (!_isMarked && _filledRect == Object.LocalRect)
            return _mesh;
        _isMarked = false;
        _filledRect = Object.LocalRect;
        _mesh.Clear();
        Fill(_mesh);
        if (Greyness > 0)
            ApplyGreyness(_mesh);
        for (var i = 0; i < Object.Components.Count; i++)
        {
            if (Object.Components[i] is IMeshEffect effect && Object.Components[i].Enabled)
                effect.Rewrite(_mesh);
        }
        return _mesh;
    }

    void ICanvasDrawn.Draw(DrawList list, float alpha) => Draw(list, alpha);

    internal virtual void Draw(DrawList list, float alpha) =>
        list.Draw(GetMesh(), MainTexture, Object.WorldMatrix, Tint.WithAlpha(Tint.A * alpha), Material ?? HueMaterial);

    protected abstract void Fill(Mesh mesh);

    /// <summary>Writes a field that the mesh depends on.</summary>
    /// <returns>Whether it has another value now.</returns>
    protected bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        MarkVertices();
        return true;
    }

    /// <summary>Pictures lose their colour in the shader, by the second texture coordinate.</summary>
    private protected virtual void ApplyGreyness(Mesh mesh)
    {
        foreach (ref var vertex in mesh.Vertices)
            vertex.Uv2 = new Vector2(Greyness, 0);
    }

    protected override void OnEnable() => MarkLayout();

    protected override void OnDisable() => MarkLayout();
}
