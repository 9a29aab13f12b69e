namespace MonsterFive.Engine;

/// <summary>A graphic or renderer whose colour can be changed, on a canvas or in the world.</summary>
internal interface IColored
{
    Color Color { get; set; }
}
