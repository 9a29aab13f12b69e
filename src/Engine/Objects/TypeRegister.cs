namespace MonsterFive.Engine;

/// <summary>
/// Components in the scene by the types and interfaces that somebody has asked for, oldest first.
/// A list is made at the first question and kept up from then on, so that a look-up walks no scene.
/// </summary>
internal static class TypeRegister
{
    private static readonly List<Component> Everything = [];
    private static readonly Dictionary<Type, List<Component>> Asked = [];
    private static readonly Dictionary<Type, List<List<Component>>> ListsByComponentType = [];

    public static void Enter(Component component)
    {
        Everything.Add(component);
        foreach (var list in ListsFor(component.GetType()))
            list.Add(component);
    }

    public static void Leave(Component component)
    {
        // From the back: what goes is mostly young.
        Everything.RemoveAt(Everything.LastIndexOf(component));
        foreach (var list in ListsFor(component.GetType()))
            list.RemoveAt(list.LastIndexOf(component));
    }

    public static List<Component> Of(Type type)
    {
        if (Asked.TryGetValue(type, out var list))
            return list;
        list = Everything.FindAll(type.IsInstanceOfType);
        Asked.Add(type, list);
        ListsByComponentType.Clear();
        return list;
    }

    private static List<List<Component>> ListsFor(Type componentType)
    {
        if (ListsByComponentType.TryGetValue(componentType, out var lists))
            return lists;
        lists = [.. Asked.Where(entry => entry.Key.IsAssignableFrom(componentType)).Select(entry => entry.Value)];
        ListsByComponentType.Add(componentType, lists);
        return lists;
    }
}
