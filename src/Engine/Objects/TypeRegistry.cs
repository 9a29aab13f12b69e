namespace MonsterFive.Engine;

/// <summary>
/// Components in the scene by the types and interfaces that somebody has asked for, oldest first.
/// A list is made by the first look-up and maintained from then on, so that no look-up searches the whole scene.
/// </summary>
internal static class TypeRegistry
{
    private static readonly List<Component> Everything = [];
    private static readonly Dictionary<Type, List<Component>> Asked = [];
    private static readonly Dictionary<Type, List<List<Component>>> ListsByComponentType = [];
    private static bool _hasGaps;

    public static void Enter(Component component)
    {
        Everything.Add(component);
        foreach (var list in ListsFor(component.GetType()))
            list.Add(component);
    }

    /// <summary>The component is destroyed. Iterations skip it until its gaps are removed.</summary>
    public static void Leave() => _hasGaps = true;

    public static Members Of(Type type)
    {
        if (Asked.TryGetValue(type, out var list))
            return new(list);
        list = Everything.FindAll(type.IsInstanceOfType);
        Asked.Add(type, list);
        ListsByComponentType.Clear();
        return new(list);
    }

    /// <summary>Removes the gaps that components have left. Only between frames.</summary>
    public static void Compact()
    {
        if (!_hasGaps)
            return;
        _hasGaps = false;
        Everything.RemoveAll(static component => component.IsDestroyed);
        foreach (var list in Asked.Values)
            list.RemoveAll(static component => component.IsDestroyed);
    }

    private static List<List<Component>> ListsFor(Type componentType)
    {
        if (ListsByComponentType.TryGetValue(componentType, out var lists))
            return lists;
        lists = [.. Asked.Where(entry => entry.Key.IsAssignableFrom(componentType)).Select(entry => entry.Value)];
        ListsByComponentType.Add(componentType, lists);
        return lists;
    }

    /// <summary>A list to iterate while components come and go.</summary>
    public readonly struct Members(List<Component> list)
    {
        public Enumerator GetEnumerator() => new(list);
    }

    public struct Enumerator(List<Component> list)
    {
        private int _next;

        public Component Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (_next < list.Count)
            {
                Current = list[_next++];
                if (!Current.IsDestroyed)
                    return true;
            }
            return false;
        }
    }
}
