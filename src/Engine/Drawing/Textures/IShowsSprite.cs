namespace MonsterFive.Engine;

/// <summary>Something that shows one sprite, on a canvas or in the world.</summary>
internal interface IShowsSprite
{
    Sprite? Sprite { get; set; }
}
