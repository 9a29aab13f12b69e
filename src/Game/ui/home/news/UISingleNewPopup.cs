using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Stand-in for one piece of news.</summary>
public sealed class UISingleNewPopup : UIComponent
{
    public RichText m_newTitleText = new();
    public RichText m_newBodyText = new();

    public static UIObject Build(out UISingleNewPopup item) => new UIObject(nameof(UISingleNewPopup), Place.Fill).Inactive().With(item = new());
}
