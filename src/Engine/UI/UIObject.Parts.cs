namespace MonsterFive.Engine;

/// <summary>The components that every walk over the interface asks for, kept at hand.</summary>
public partial class UIObject
{
    internal ILayoutController[] LayoutControllers { get; private set; } = [];

    internal bool HasLayoutGroup
    {
        get
        {
            foreach (var controller in LayoutControllers)
            {
                if (controller is LayoutGroup { Enabled: true })
                    return true;
            }
            return false;
        }
    }

    internal bool IsLayoutMarked { get; set; }

    protected override void OnComponentsChanged()
    {
        // Groups first: what fits itself to its children comes after they were measured.
        LayoutControllers = [.. Components.OfType<LayoutGroup>(), .. Components.OfType<ContentFitter>()];
    }

    protected override void OnChildrenChanged()
    {
        if (HasLayoutGroup)
            Layout.Mark(this);
    }
}
