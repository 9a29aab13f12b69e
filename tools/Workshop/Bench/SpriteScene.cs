/*
 * Draws many turning discs, once through the engine's DrawList and once with bare Raylib, for
 * comparison. The constructor loads the same pictures for both ways. Build and DrawBare hold no
 * state between frames: place and angle follow from a sprite's index and the time alone, so equal
 * times give equal pictures. DrawDiscs also supplies WorldScene.
 */
using System.Numerics;
using MonsterFive.Engine;
using Raylib_cs;
using Mesh = MonsterFive.Engine.Mesh;

namespace MonsterFive.Workshop;

/// <summary>Rotating discs of many colours that fly around.</summary>
internal sealed class SpriteScene : IDrawnScene
{
    private const int PictureCount = 16;
    private const int Side = 64;

    private readonly int _count;
    private readonly Texture[] _textures = new Texture[PictureCount];
    private readonly Texture2D[] _bareTextures = new Texture2D[PictureCount];
    private readonly Mesh _mesh = new();

    public SpriteScene(int count)
    {
        _count = count;
        // Centred on the origin, so that the rotation in Build turns a disc about its middle. All
        // sprites share this mesh.
        _mesh.AddQuad(new(-Side / 2f, -Side / 2f, Side, Side), Rect.Unit, Color32.White);
        var pictures = DrawDiscs();
        for (var i = 0; i < PictureCount; i++)
        {
            _textures[i] = new($"Disc {i}", pictures[i]);
            _bareTextures[i] = BarePicture.Load(pictures[i]);
        }
    }

    public string Name => $"{_count} moving sprites";

    public void Build(DrawList list, float time)
    {
        list.Begin(View.Canvas);
        for (var i = 0; i < _count; i++)
        {
            var place = Matrix4x4.CreateRotationZ(time + i);
            // Set after the rotation, so the place itself is not rotated.
            place.Translation = new(GetPlace(i, time), 0);
            list.Draw(_mesh, _textures[i % PictureCount], place, Color32.White);
        }
    }

    public void DrawBare(float time)
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        for (var i = 0; i < _count; i++)
        {
            var place = GetPlace(i, time);
            // Raylib counts y downwards and angles in degrees, hence the flipped y, the negated
            // angle and the factor 180 / π. The origin of half a side puts the disc's middle on
            // its place.
            Raylib.DrawTexturePro(_bareTextures[i % PictureCount], new(0, 0, Side, Side), new(place.X, Screen.Height - place.Y, Side, Side),
                new(Side / 2f), -(time + i) * 180 / MathF.PI, Raylib_cs.Color.White);
        }
        Raylib.EndBlendMode();
        Rlgl.DrawRenderBatchActive();
    }

    /// <summary>
    /// Wraps at the screen's edges. On a screen of 1920 by 1080, sprite 100 at time 2 is at x =
    /// (3700 + 2 * 80) % 1920 = 20 and y = (9100 + 2 * 50) % 1080 = 560.
    /// </summary>
    private static Vector2 GetPlace(int i, float time) =>
        new((i * 37 + time * (40 + i % 60)) % Screen.Width, (i * 91 + time * (20 + i % 70)) % Screen.Height);

    /// <summary>
    /// With 16 pictures i * 15 ends at 225. From 19 pictures on, the casts to byte would wrap.
    /// </summary>
    public static Picture[] DrawDiscs() =>
        [.. Enumerable.Range(0, PictureCount).Select(i => DrawDisc(new((byte)(i * 15), (byte)(255 - i * 15), 200)))];

    private static Picture DrawDisc(Color32 color)
    {
        var picture = new Picture(Side, Side);
        for (var y = 0; y < Side; y++)
        {
            for (var x = 0; x < Side; x++)
            {
                // The distance from the pixel's middle to the rim gives a soft edge one pixel
                // wide: pixel (0, 32) gets about 0.496 and so an alpha of 126, the corners are
                // clamped to 0.
                var edge = Side / 2f - Vector2.Distance(new(x + 0.5f, y + 0.5f), new(Side / 2f));
                picture[x, y] = color with { A = (byte)(Math.Clamp(edge, 0, 1) * 255) };
            }
        }
        return picture;
    }
}
