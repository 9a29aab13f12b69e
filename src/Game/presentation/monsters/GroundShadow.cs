using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The soft spot below whatever stands on the floor.</summary>
public static class GroundShadow
{
    /// <param name="width">Of the drawing that throws it.</param>
    public static SceneObject Build(float width, float alpha = 1)
    {
        var sprite = new Sprite("shadow", Assets.Get<Texture>("Art/Effects/shadow")!);
        var scale = 0.8f * width / sprite.LocalRect.Width;
        return new("Shadow")
        {
            LocalRotation = MathX.AngleAxis(90, Vector3.UnitX),
            LocalScale = new(scale, scale / 2, 1),
            Components = [new SpriteRenderer { Sprite = sprite, Color = Color.White.WithAlpha(alpha), Order = -1 }],
        };
    }
}
