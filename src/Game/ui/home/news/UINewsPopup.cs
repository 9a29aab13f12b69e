using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for the list of news.</summary>
public sealed class UINewsPopup : UIComponent
{
    public static UIObject Build(out UINewsPopup item) => new UIObject(nameof(UINewsPopup), Place.Fill).Inactive().With(item = new());

    public void RetrieveNews() { }
}
