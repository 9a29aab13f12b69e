namespace MonsterFive.Engine;

/// <summary>Look-ups from an object. Lists are copies, so objects may change while one is iterated.</summary>
public partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public List<T> GetAll<T>() where T : class => [.. _components.OfType<T>()];

    /// <summary>Searches this object first, then its parents.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var place = this; place != null; place = place.Parent)
        {
            if (place.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Whether it is the other object or one of its descendants.</summary>
    public bool IsWithin(SceneObject other)
    {
        for (var place = this; place != null; place = place.Parent)
        {
            if (place == other)
                return true;
        }
        return false;
    }

    /// <summary>Searches this object first, then its descendants, depth first.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } here)
            return here;
        foreach (var child in _children)
        {
            if (child.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>A child by its name, or by names with slashes between; inactive ones too.</summary>
    public SceneObject? Find(string path) => Find(path, includeInactive: true);

    internal SceneObject? Find(ReadOnlySpan<char> path, bool includeInactive)
    {
        var place = this;
        foreach (var name in path.Split('/'))
        {
            place = place.FindChild(path[name], includeInactive);
            if (place == null)
                return null;
        }
        return place;
    }

    private SceneObject? FindChild(ReadOnlySpan<char> name, bool includeInactive)
    {
        foreach (var child in _children)
        {
            if ((includeInactive || child.ActiveInHierarchy) && name.SequenceEqual(child.Name))
                return child;
        }
        return null;
    }

    private void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (var component in _components)
        {
            if (component is T match)
                found.Add(match);
        }
        foreach (var child in _children)
            child.Collect(found, includeInactive);
    }
}
