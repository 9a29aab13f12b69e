/*
 * Shows one language as a button and changes the game to it once the player agrees. UpdateContent
 * stores the definition and labels the button, and OnClick builds its question from that
 * definition.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A language to choose. The game restarts in it, so that every text changes at once.</summary>
public sealed class UILanguageButtonEntry : BaseCell
{
    private LocalizedLanguageDef _data;
    private Button _button;

    public static UIObject Build()
    {
        var entry = new UILanguageButtonEntry();
        return new UIObject("Language", Place.At(0, 0, 520, 120))
        {
            Components = [entry],
            Children =
            [
                Widgets.Button(Caption.None, Place.Top(0, 4, 500, 100), out entry._button, ButtonStyle.Choice, click: entry.OnClick),
            ],
        };
    }

    public override void UpdateContent(object data)
    {
        if (data is not LocalizedLanguageDef language)
            return;
        _data = language;
        _button.Object.Name = language.LanguageIsoCode;
        _button.Face.Label!.Text = language.LanguageDisplayName;
        // The current language can't be chosen, as that would restart the game for nothing.
        _button.Interactable = language.LanguageIsoCode != LocalizationManager.CurLanguage?.LanguageIsoCode;
    }

    public void OnClick()
    {
        // A local copy, because the row may receive other data while the question is open. The
        // answer must apply to the language that was asked about.
        var language = _data;
        var question = string.Format(LocalizationManager.GetLocalizedValue("ChangeLanguageMsg"), language.LanguageDisplayName);
        UISystem.ShowPopup(LocalizationManager.GetLocalizedValue("ChangeLanguageTitle"), question, isConfirmed =>
        {
            if (!isConfirmed)
                return;
            // The language has to be set before the restart, so that the game comes up in it.
            LocalizationManager.SetLanguage(language.LanguageIsoCode);
            GameManager.Instance.ClientManager.RestartGame();
        });
    }
}
