using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Shows a sprite, held at its pivot; 100 of its pixels are a unit.</summary>
public sealed class SpriteRenderer : Renderer, IShowsSprite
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

    /// <summary>Share of its size by which it reaches beyond each edge, for materials that draw around the picture.</summary>
    public float Margin { get; init; }

    public override Bounds Bounds => Sprite == null ? new(Object.Position, Vector3.Zero) : Sprite.Bounds.Transform(Object.WorldMatrix);

    private protected override Texture? Picture => Sprite?.Texture;

    internal override void Draw(DrawList list, in Facing facing, float alpha)
    {
        if (Sprite == null)
            return;
        if (_mesh.VertexCount == 0)
            _mesh.AddQuad(Widen(Sprite.LocalRect), Widen(Sprite.Uv), Color32.White);
        Draw(list, _mesh, Object.WorldMatrix, alpha);
    }

    private Rect Widen(Rect rect) => Rect.FromCorners(rect.At(new Vector2(-Margin)), rect.At(new Vector2(1 + Margin)));
}
