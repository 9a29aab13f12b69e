using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>The base of components that draw in the world. Below a canvas it is drawn with that canvas, in reference pixels.</summary>
public abstract class Renderer : Component, IColored, ICanvasDrawn
{
    private Material? _material;
    private MaterialValues? _overrides;

    /// <summary>Multiplies whatever it shows.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>At the same distance, higher ones lie on top.</summary>
    public int Order { get; set; }

    /// <summary>
    /// Things with transparent parts test the depth. Scenery behind everything else does without; it is drawn first, in the order
    /// of its tree. Solid things come next, and write it too, to hide what lies behind them.
    /// </summary>
    public DepthUse Depth { get; init; } = DepthUse.Test;

    /// <summary>Its own, made on first use.</summary>
    public Material Material
    {
        get => _material ??= CommonMaterial?.Clone() ?? new Material("Sprite");
        set => _material = value;
    }

    /// <summary>Values that override the material's.</summary>
    public MaterialValues Overrides
    {
        get => _overrides ??= new();
        set => _overrides = value;
    }

    /// <summary>In world space, even while it is hidden.</summary>
    public abstract Bounds Bounds { get; }

    private protected abstract Texture? Picture { get; }

    private protected Texture? MainTexture => _material?.GetTexture("_MainTex");

    /// <summary>What it is drawn with while it has no material of its own.</summary>
    private protected virtual Material? CommonMaterial => null;

    void ICanvasDrawn.Draw(DrawList list, float alpha) => Draw(list, Facing.Canvas, alpha);

    internal abstract void Draw(DrawList list, in Facing facing, float alpha);

    /// <summary>Finds the object whose distance counts, and by how much it counts as nearer. False if a canvas draws this.</summary>
    internal bool FindAnchor(out SceneObject anchor, out float lead)
    {
        anchor = Object;
        lead = 0;
        for (var above = Object; above != null; above = above.Parent)
        {
            if (above is UIObject)
                return false;
            for (var i = 0; i < above.Components.Count; i++)
            {
                if (above.Components[i] is SortingGroup group)
                {
                    anchor = above;
                    lead = group.Lead;
                }
            }
        }
        return true;
    }

    /// <summary>Reads its picture on another thread.</summary>
    internal Task Preload() => Picture?.Preload() ?? Task.CompletedTask;

    private protected void Draw(DrawList list, Mesh mesh, in Matrix4x4 place, float alpha) =>
        list.Draw(mesh, Picture, place, Color.WithAlpha(Color.A * alpha), _material ?? CommonMaterial, _overrides);
}
