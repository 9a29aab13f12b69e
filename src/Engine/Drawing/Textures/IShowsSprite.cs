namespace MonsterFive.Engine;

/// <summary>A graphic or renderer that shows one sprite, on a canvas or in the world.</summary>
internal interface IShowsSprite
{
    Sprite? Sprite { get; set; }
}
