using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>One piece of news, whole.</summary>
public sealed class UISingleNewPopup : UIWindowBase
{
    public RichText m_newTitleText;
    public RichText m_newBodyText;

    public static UIObject Build(out UISingleNewPopup popup)
    {
        popup = new UISingleNewPopup();
        return Widgets.Popup(popup, Caption.None, 1000, 680,
        [
            Widgets.Title(Caption.None, out popup.m_newTitleText),
            Widgets.Icon("news", Place.Top(0, 112, 130, 130)),
            Widgets.Text(Caption.None, Place.Top(0, 264, 860, 360), out popup.m_newBodyText, 34, align: Alignment.UpperLeft, wraps: true),
        ]);
    }
}
