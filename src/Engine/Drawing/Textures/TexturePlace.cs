using System.Numerics;

namespace MonsterFive.Engine;

/// <summary>A picture's region on its texture page: texture coordinates times scale plus offset.</summary>
internal readonly record struct TexturePlace(TexturePage Page, Vector2 Scale, Vector2 Offset)
{
    public static TexturePlace Whole(TexturePage page) => new(page, Vector2.One, Vector2.Zero);
}
