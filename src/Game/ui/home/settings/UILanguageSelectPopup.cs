/*
 * Puts a scrolling list into a popup and fills it on waking, with one entry for each language. The
 * entries handle the taps themselves.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lists the game's languages.</summary>
public sealed class UILanguageSelectPopup : UIWindowBase
{
    private readonly UIReusableList _listView = new()
    {
        cellTemplate = new Template(UILanguageButtonEntry.Build),
        spacing = 0,
        contentPadding = 12,
    };

    public static UIObject Build(out UILanguageSelectPopup popup) => Widgets.Popup(popup = new(), "UIOptionsPopup_language", 680, 440,
    [
        Widgets.Scroller(Place.Top(0, 124, 544, 272), out _).With(popup._listView),
    ]);

    /// <summary>
    /// Sorted by the shown name in the current culture's order; missing definitions give an empty
    /// list.
    /// </summary>
    protected override void OnWake() =>
        _listView.CellData = [.. (LocalizationManager.LanguageDefs ?? []).OrderBy(language => language.LanguageDisplayName)];
}
