using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Small pictures of a monster's closed eyes, which cover the open ones in one of its drawings.</summary>
/// <param name="Place">The lower left corner and the size, as shares of the drawing.</param>
internal sealed record ClosedEyes(Texture Picture, Texture Mask, Vector4 Place)
{
    /// <summary>Null if the drawing shows no eyes.</summary>
    public static ClosedEyes? Of(Texture drawing)
    {
        var address = $"Art/Monsters/{drawing.Name}_closed";
        return Assets.Has<Texture>(address)
            ? new(Assets.Get<Texture>(address)!, Assets.Get<Texture>(address + "_mask")!, new(Assets.Get<float[]>(address)))
            : null;
    }

    /// <param name="eyes">Null opens them.</param>
    public static void Show(ClosedEyes? eyes, Material material)
    {
        material.Set("_closedEyesPlace", eyes?.Place ?? Vector4.Zero);
        material.Set("_closedEyesTexture", eyes?.Picture);
        material.Set("_closedEyesMaskTexture", eyes?.Mask);
    }
}
