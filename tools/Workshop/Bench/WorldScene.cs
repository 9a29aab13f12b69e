/*
 * Draws discs that move in space, once as scene objects through World.Draw and once as Raylib
 * billboards, for comparison. GetPlace gives the positions for both ways, so they show the same
 * motion. Build moves the objects and leaves the drawing to the engine, while DrawBare ignores the
 * objects and sorts indices itself. The pictures come from SpriteScene.DrawDiscs.
 */
using System.Numerics;
using MonsterFive.Engine;
using Raylib_cs;

namespace MonsterFive.Workshop;

/// <summary>The same discs as objects of a scene, each moving in space, sorted by distance and seen by a camera.</summary>
internal sealed class WorldScene : IDrawnScene, IDisposable
{
    private readonly SceneObject _root;
    private readonly SceneObject[] _discs;
    private readonly Texture2D[] _bareTextures;
    /// <summary>
    /// This array and the next are kept between frames, so DrawBare need not allocate them. It
    /// refills both each time, because sorting permutes them.
    /// </summary>
    private readonly int[] _order;
    private readonly float[] _distances;
    private readonly Camera _camera = new() { FieldOfView = 60 };

    public WorldScene(int count)
    {
        var pictures = SpriteScene.DrawDiscs();
        var sprites = pictures.Select((picture, i) => new Sprite($"Disc {i}", new($"Disc {i}", picture))).ToArray();
        _bareTextures = [.. pictures.Select(picture => BarePicture.Load(picture))];
        _discs = [.. Enumerable.Range(0, count).Select(MakeDisc)];
        _order = new int[count];
        _distances = new float[count];
        _root = new("World") { Children = [new SceneObject("Camera") { Components = [_camera] }, .. _discs] };
        Scenes.Add(_root);

        SceneObject MakeDisc(int i) => new() { Components = [new SpriteRenderer { Sprite = sprites[i % sprites.Length] }] };
    }

    public string Name => $"{_discs.Length} sprites in space";

    public void Build(DrawList list, float time)
    {
        for (var i = 0; i < _discs.Length; i++)
        {
            _discs[i].LocalPosition = GetPlace(i, time);
            _discs[i].LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, time + i);
        }
        list.Begin(View.Canvas);
        World.Draw(list, _camera);
    }

    /// <summary>Raylib looks along −z, and does not sort.</summary>
    public void DrawBare(float time)
    {
        for (var i = 0; i < _discs.Length; i++)
        {
            _order[i] = i;
            // Negated, so that the ascending sort puts the farthest first: distances 9 and 15
            // become -9 and -15, and the disc at 15 is drawn before the nearer one.
            _distances[i] = -GetPlace(i, time).Z;
        }
        Array.Sort(_distances, _order);
        var camera = new Camera3D(Vector3.Zero, -Vector3.UnitZ, Vector3.UnitY, _camera.FieldOfView, CameraProjection.Perspective);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(camera);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        // Discs are still tested against depth but do not write it, so the transparent corners of
        // one cannot hide another.
        Rlgl.DisableDepthMask();
        foreach (var i in _order)
        {
            var texture = _bareTextures[i % _bareTextures.Length];
            var size = new Vector2(texture.Width, texture.Height) / Sprite.PixelsPerUnit;
            // GetPlace counts distance along +z, so z is mirrored to lie before this camera. Half
            // the size as origin turns the disc about its middle.
            Raylib.DrawBillboardPro(camera, texture, new(0, 0, texture.Width, texture.Height), GetPlace(i, time) * new Vector3(1, 1, -1),
                Vector3.UnitY, size, size / 2, (time + i) * 180 / MathF.PI, Raylib_cs.Color.White);
        }
        // The batch has to be drawn before the depth mask comes back, or the waiting discs would
        // be drawn with depth writing on.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthMask();
        Raylib.EndBlendMode();
        Raylib.EndMode3D();
    }

    public void Dispose() => _root.Destroy();

    private static Vector3 GetPlace(int i, float time)
    {
        // Stays from 8 up to, but not including, 20. Disc 9 at time 2 gives 8 + (63 + 2 * 5) % 12
        // = 9.
        var distance = 8 + (i * 7 + time * (1 + i % 5)) % 12;
        // Scaling by distance keeps y within half the distance, inside the 0.577 that half of
        // Raylib's vertical 60 degrees allows.
        return new(MathF.Sin(i * 1.7f + time) * distance * 0.9f, MathF.Cos(i * 2.9f + time) * distance * 0.5f, distance);
    }
}
