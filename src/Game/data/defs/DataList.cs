using System.Collections;

namespace MonsterFive;

/// <summary>A list of definitions that are found by id.</summary>
public class DataList<T>(List<T> list) : IEnumerable<T> where T : class, IGameDef
{
    public DataList() : this([])
    {
    }

    public int Count => list.Count;

    /// <summary>The first record with this id; none for a negative id.</summary>
    public T? this[int key] => key < 0 ? null : list.Find(record => record.ID == key);

    public List<T> AsList() => list;

    public IEnumerator<T> GetEnumerator() => list.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
