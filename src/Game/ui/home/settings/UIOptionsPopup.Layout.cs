/*
 * Lays out three labelled volume sliders, the buttons for language and account, and the version
 * line. Build stores the controls in fields, which OnWake binds and Open updates in the other half
 * of the class. The language popup is wired straight to its button, while the account popup goes
 * through the constructor.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIOptionsPopup
{
    public static UIObject Build(UIWindowBase languagePopup, UIWindowBase accountPopup, out UIOptionsPopup popup)
    {
        // Has to exist before the widgets, since they write to its fields and take its method as a
        // click handler.
        popup = new UIOptionsPopup(accountPopup);
        // The language and account buttons have no caption here, because Open writes both to match
        // the current state.
        return Widgets.Popup(popup, "UIOptionsPopup_title", 900, 760,
        [
            Widgets.Heading("UIOptionsPopup_general", Place.At(56, 130, 340, 72)),
            Widgets.Slider(Place.At(421, 148, 390, 36), out popup._generalSlider).Named("General"),
            Widgets.Heading("UIOptionsPopup_effects", Place.At(56, 220, 340, 72)),
            Widgets.Slider(Place.At(421, 238, 390, 36), out popup._effectsSlider).Named("Effects"),
            Widgets.Heading("UIOptionsPopup_music", Place.At(56, 310, 340, 72)),
            Widgets.Slider(Place.At(421, 328, 390, 36), out popup._musicSlider).Named("Music"),
            Widgets.Heading("UIOptionsPopup_language", Place.At(56, 420, 340, 92)),
            Widgets.Button(
                    Caption.None, Place.At(420, 420, 420, 92), out popup._languageButton, ButtonStyle.Calm, click: languagePopup.Open)
                .Named("Language"),
            Widgets.Heading("UIOptionsPopup_account", Place.At(56, 540, 340, 92)),
            Widgets.Button(Caption.None, Place.At(420, 540, 420, 92), out popup._accountButton, click: popup.AccountButtonOnClick)
                .Named("Account"),
            Widgets.Text(Caption.None, Place.Top(0, 672, 780, 44), 24, Theme.Dim, Alignment.Middle)
                .With(new UIVersionText(), new HitArea(), new UIOpenDevConsole()).Named("Version"),
        ]);
    }
}
