using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>Something to see in the world. Below a canvas it is drawn with that canvas, in reference pixels.</summary>
public abstract class Renderer : Component, IColored, ICanvasDrawn
{
    private Material? _material;
    private MaterialValues? _overrides;

    /// <summary>Multiplies whatever it shows.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Of those at one distance, higher ones lie on top.</summary>
    public int Order { get; set; }

    /// <summary>Has no transparent parts: it is drawn before all that has, and hides what lies behind it.</summary>
    public bool IsOpaque { get; init; }

    /// <summary>Its own, made when first asked for.</summary>
    public Material Material
    {
        get => _material ??= CommonMaterial?.Clone() ?? new Material("Sprite");
        set => _material = value;
    }

    /// <summary>Values that win over the material's. One that is removed gives the material's back.</summary>
    public MaterialValues Overrides
    {
        get => _overrides ??= new();
        set => _overrides = value;
    }

    /// <summary>The box in the world that it fills, also while it is hidden.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>What it is drawn with until it has a material of its own.</summary>
    private protected virtual Material? CommonMaterial => null;

    void ICanvasDrawn.Draw(DrawList list, float alpha) => Draw(list, Facing.Canvas, alpha);

    internal abstract void Draw(DrawList list, in Facing facing, float alpha);

    /// <summary>The object whose distance counts for it; none if a canvas draws it.</summary>
    internal SceneObject? FindAnchor()
    {
        var anchor = Object;
        for (var above = Object; above != null; above = above.Parent)
        {
            if (above is UIObject)
                return null;
            if (HasGroup(above))
                anchor = above;
        }
        return anchor;
    }

    private protected void Draw(DrawList list, Mesh mesh, Texture? texture, in Matrix4x4 place, float alpha) =>
        list.Draw(mesh, texture, place, Color.WithAlpha(Color.A * alpha), _material ?? CommonMaterial, _overrides);

    private static bool HasGroup(SceneObject item)
    {
        for (var i = 0; i < item.Components.Count; i++)
        {
            if (item.Components[i] is SortingGroup)
                return true;
        }
        return false;
    }
}
