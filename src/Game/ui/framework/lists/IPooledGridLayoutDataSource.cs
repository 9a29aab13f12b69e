namespace MonsterFive;

/// <summary>Gives a <see cref="PooledGridLayoutScript{T}"/> its items.</summary>
public interface IPooledGridLayoutDataSource<in T>
{
    int numberOfCells();

    /// <summary>Shows an item in a cell.</summary>
    void cellSetup(int index, T cell);

    /// <summary>A cell of the grid is about to get another item.</summary>
    void cellWillBeRepurposed(T cell);
}
