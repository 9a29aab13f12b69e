/*
 * Lays out a popup with a title, an icon and a scrolling body. Title and body start without text
 * and are public for other code to fill, and each opening scrolls back to the top.
 */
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
            Widgets.List(Place.Top(0, 264, 860, 360), out _, spacing: 0, popup.BuildBody()),
        ]);
    }

    /// <summary>
    /// Without this, a text would open where the last one was left.
    /// </summary>
    protected override void OnOpened() => m_newBodyText.Object.GetInParents<ScrollView>()!.VerticalNormalizedPosition = 1;

    private UIObject BuildBody()
    {
        var body = Widgets.Text(Caption.None, Place.At(0, 0, 860, 100), out m_newBodyText, 34, align: Alignment.UpperLeft, wraps: true);
        // The letters keep their size of 34, and the fitter adapts the height to the wrapped text
        // instead.
        m_newBodyText.AutoSize = false;
        return body.With(new ContentFitter { Height = Fit.Preferred });
    }
}
