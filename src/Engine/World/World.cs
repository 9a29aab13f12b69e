using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>
/// Draws what cameras see: scenery, then solid things, then the rest from far to near. What a canvas holds is left to that canvas.
/// </summary>
public static class World
{
    private const int IndexBits = 20;
    private const int MaxOrder = 2047;

    private static readonly DrawList PreviewList = new();
    private static readonly Mesh Ground = new();
    private static readonly List<Renderer> Seen = [];

    /// <summary>A sort key for each renderer: kind and distance, order, and its index in <see cref="Seen"/>.</summary>
    private static Buffer<ulong> _keys = new(256);

    static World() => Ground.AddQuad(Screen.Rect, Rect.Unit, Color32.White);

    public static void Draw(DrawList list, Camera camera)
    {
        Collect(camera);
        _keys.Span.Sort();
        list.SetView(camera.Matrix);
        var facing = new Facing(camera.Object.Right, camera.Object.Up, camera.Object.Forward);
        foreach (var key in _keys.Span)
        {
            var renderer = Seen[(int)(key & (1 << IndexBits) - 1)];
            list.Depth = renderer.Depth;
            try
            {
                renderer.Draw(list, facing, 1);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, renderer);
            }
        }
        list.Depth = DepthUse.None;
        _keys.Count = 0;
        Seen.Clear();
    }

    /// <summary>Draws all previews into their targets.</summary>
    internal static void DrawPreviews()
    {
        foreach (var component in TypeRegistry.Of(typeof(Camera)))
        {
            if (component is not Camera { IsActiveAndEnabled: true, Target: { } target } camera)
                continue;
            if (camera.Filter is null)
            {
                DrawInto(target, camera);
                continue;
            }
            var seen = DrawUnfiltered(camera, target.Texture.Width, target.Texture.Height);
            PreviewList.Begin(View.Canvas);
            PreviewList.Draw(Ground, seen, Matrix4x4.Identity, Color32.White, camera.Filter);
            target.Draw(PreviewList, Color.Clear);
        }
    }

    /// <summary>Draws what fills the screen, and leaves the list ready for the canvases.</summary>
    internal static void Draw(DrawList list)
    {
        if (Camera.Main is not { } camera)
            return;
        if (camera.Filter != null)
        {
            var area = Window.PictureArea;
            var seen = DrawUnfiltered(camera, Math.Max(1, (int)area.Width), Math.Max(1, (int)area.Height));
            list.Draw(Ground, seen, Matrix4x4.Identity, Color32.White, camera.Filter);
            return;
        }
        list.Draw(Ground, null, Matrix4x4.Identity, camera.ClearColor);
        Draw(list, camera);
        list.SetView(View.Canvas);
    }

    private static void DrawInto(RenderTarget target, Camera camera)
    {
        PreviewList.Begin(camera.Matrix);
        Draw(PreviewList, camera);
        target.Draw(PreviewList, camera.ClearColor);
    }

    private static Texture DrawUnfiltered(Camera camera, int width, int height)
    {
        var target = camera.GetUnfiltered(width, height);
        DrawInto(target, camera);
        return target.Texture;
    }

    private static void Collect(Camera camera)
    {
        var eye = camera.Object.Position;
        var forward = camera.Object.Forward;
        foreach (var component in TypeRegistry.Of(typeof(Renderer)))
        {
            var renderer = (Renderer)component;
            if (!renderer.IsActiveAndEnabled || !camera.Sees(renderer.Object.Layer) || !renderer.FindAnchor(out var anchor, out var lead))
                continue;
            _keys.Add(GetKey(renderer, Vector3.Dot(anchor.Position - eye, forward) - lead) | (uint)Seen.Count);
            Seen.Add(renderer);
        }
    }

    private static ulong GetKey(Renderer renderer, float distance)
    {
        var place = renderer.Depth switch
        {
            DepthUse.None => 0u,
            DepthUse.TestAndWrite => 1u,
            // The bits of positive floats sort like their values; the farthest come first.
            _ => uint.MaxValue - BitConverter.SingleToUInt32Bits(Math.Max(distance, 0)),
        };
        var order = (uint)(Math.Clamp(renderer.Order, -MaxOrder, MaxOrder) + MaxOrder);
        return (ulong)place << 32 | order << IndexBits;
    }
}
