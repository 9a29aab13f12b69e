namespace MonsterFive;

/// <summary>A row of a design table that is found by a number.</summary>
public interface IGameDef
{
    int ID { get; }
}
