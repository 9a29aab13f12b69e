/*
 * Builds the popup's object tree and sizes it to its text. Build is the function registered for
 * the popup's template, and it fills the fields that Show later writes to and switches. Show calls
 * FitToMessage once the new message is set.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class MessagePopup
{
    private const float Width = 900;
    private const float MinHeight = 400;
    private const float MaxHeight = 960;

    /// <summary>Title, buttons and the margins of the message.</summary>
    private const float FrameHeight = 310;

    internal static UIObject Build()
    {
        // Created before the tree, because the out arguments and the buttons' callbacks refer to
        // it.
        var popup = new MessagePopup();
        return Widgets.Popup(popup, Caption.None, Width, MinHeight,
        [
            Widgets.Title(Caption.None, out popup._title).Named("Title"),
            Widgets.Text(Caption.None, Place.Inset(60, 112, 60, 156), out popup._message, 32, Theme.Dim, Alignment.Middle, wraps: true)
                .Named("Message"),
            popup._okButton = Widgets.Button("UISystem_ok", Place.Bottom(0, 44), popup.Close).Named("OkButton"),
            popup._answerButtons = new UIObject("Buttons", Place.Fill)
            {
                Children =
                [
                    Widgets.Button("No", Place.Bottom(-170, 44), () => popup.Answer(false), ButtonStyle.Calm).Named("LeftButton"),
                    Widgets.Button("Yes", Place.Bottom(170, 44), () => popup.Answer(true), ButtonStyle.Yes).Named("RightButton"),
                ],
            },
        ]);
    }

    /// <summary>
    /// Reads the preferred height, so the message must be set first. A text 200 high gives 200 +
    /// 310 = 510; one of 50 is held at 400, one of 700 at 960.
    /// </summary>
    private void FitToMessage()
    {
        var paper = (UIObject)_message.Object.Parent!;
        paper.Height = Math.Clamp(_message.PreferredHeight + FrameHeight, MinHeight, MaxHeight);
    }
}
