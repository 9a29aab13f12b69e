namespace MonsterFive.Engine;

/// <summary>A component that sits on an object of the interface.</summary>
public abstract class UIComponent : Component
{
    public new UIObject Object => (UIObject)base.Object;

    /// <summary>Its preferred size or place has changed. The layout above it is rebuilt before the frame is drawn.</summary>
    public void MarkLayout()
    {
        if (base.Object != null)
            Layout.Mark(Object);
    }

    /// <summary>Writes a field that the layout depends on.</summary>
    protected void ChangeLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkLayout();
    }
}
