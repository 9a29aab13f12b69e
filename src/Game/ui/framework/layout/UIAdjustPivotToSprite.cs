using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Gives its object the pivot of the sprite that its image shows.</summary>
public sealed class UIAdjustPivotToSprite : UIComponent
{
    private Image _image;

    protected override void OnWake() => _image = Object.Get<Image>()!;

    protected override void OnStep()
    {
        if (_image.Sprite is { } sprite)
            Object.Pivot = sprite.Pivot * sprite.Size / new Vector2(sprite.Texture.Width, sprite.Texture.Height);
    }
}
