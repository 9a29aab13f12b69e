using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A panel without behaviour. No screen uses it.</summary>
public sealed class UISelectionPanel : UIComponent
{
    public void Initialize() { }
}
