using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Base of a component that decides whether elements in use may be selected.</summary>
public abstract class ISelectionReferee : UIComponent
{
    public abstract bool CanSelectActiveElements();
}
