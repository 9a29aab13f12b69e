namespace MonsterFive.Engine;

/// <summary>Something to see whose colour can be changed, on a canvas or in the world.</summary>
internal interface IColored
{
    Color Color { get; set; }
}
