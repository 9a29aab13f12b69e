namespace MonsterFive;

/// <summary>A cell of a <see cref="UIReusableList"/>.</summary>
public abstract class BaseCell : RecyclingCell
{
    /// <summary>Shows a row's data, in place of whatever it showed.</summary>
    public abstract void UpdateContent(object data);
}

/// <summary>A cell of a <see cref="BaseController{T}"/>.</summary>
public abstract class BaseCell<T> : RecyclingCell
{
    /// <summary>Shows an item, in place of whatever it showed.</summary>
    public abstract void UpdateContent(T item);
}
