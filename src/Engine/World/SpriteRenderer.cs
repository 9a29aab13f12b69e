using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a sprite, held at its pivot; 100 of its pixels are a unit.</summary>
public sealed class SpriteRenderer : Renderer
{
    private readonly Mesh _mesh = new();

    public Sprite? Sprite
    {
        get;
        set
        {
            field = value;
            _mesh.Clear();
        }
    }

    /// <summary>0 to 1: how far it has turned white, for a flash.</summary>
    public float Whiteness
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _mesh.Clear();
        }
    }

    /// <summary>Share of its size by which it reaches beyond each edge, for materials that draw around the picture.</summary>
    public float Margin { get; init; }

    public override Bounds Bounds => Sprite == null ? new(Object.Position, Vector3.Zero) : Sprite.Bounds.Transform(Object.WorldMatrix);

    private protected override Texture? Picture => Sprite?.Texture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (Sprite == null)
            return;
        if (_mesh.VertexCount == 0)
            Fill(Sprite);
        Draw(list, _mesh, Object.WorldMatrix, alpha);
    }

    private void Fill(Sprite sprite)
    {
        _mesh.AddQuad(Widen(sprite.LocalRect), Widen(sprite.Uv), Color32.White);
        foreach (ref var vertex in _mesh.Vertices)
            vertex.Uv2 = new(0, Whiteness);
    }

    private Rect Widen(Rect rect) => Rect.FromCorners(rect.At(new Vector2(-Margin)), rect.At(new Vector2(1 + Margin)));
}
