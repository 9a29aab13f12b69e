using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Lets the graphic on its object hop, by the "Jump" shader: the red byte of each vertex sets the height, its second texture
/// coordinates the object's position, so that neighbours hop one after the other.
/// </summary>
public sealed class UIJumpAnimation : UIComponent, IMeshEffect
{
    private static readonly Material Jump = new("Jump");

    private Graphic? _graphic;
    private Vector3 _prevPos;

    public byte EffectFactor
    {
        get;
        set
        {
            if (field != value)
                _graphic?.MarkVertices();
            field = value;
        }
    }

    public void Rewrite(Mesh mesh)
    {
        var position = Vector2.Zero;
        if (FindOutermostCanvas() is { } canvas)
            position = canvas.Object.ToLocalPoint(Object.GetScreenPosition());
        else
            Log.Error("[UIJumpAnimation] - canvas is null");
        foreach (ref var vertex in mesh.Vertices)
        {
            vertex.Color = vertex.Color with { R = EffectFactor };
            vertex.Uv2 = position;
        }
    }

    protected override void OnWake() => _graphic = Object.Get<Graphic>();

    protected override void OnEnable() => SetMaterial(Jump);

    protected override void OnDisable() => SetMaterial(null);

    protected override void OnStep()
    {
        if (Object.Position == _prevPos || !Object.IsShown)
            return;
        _prevPos = Object.Position;
        _graphic?.MarkVertices();
    }

    private void SetMaterial(Material? material)
    {
        _graphic?.Material = material;
        _graphic?.MarkVertices();
    }

    private Canvas? FindOutermostCanvas()
    {
        Canvas? canvas = null;
        for (SceneObject? item = Object; item != null; item = item.Parent)
            canvas = item.Get<Canvas>() ?? canvas;
        return canvas;
    }
}
