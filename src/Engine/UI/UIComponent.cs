namespace MonsterFive.Engine;

/// <summary>A component that sits on an object of the interface.</summary>
public abstract class UIComponent : Component
{
    public new UIObject Object => (UIObject)base.Object;
}
