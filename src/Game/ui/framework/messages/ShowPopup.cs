using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Shows the message popup with two texts of the language files; bind <see cref="Show"/> to a button.</summary>
public sealed class ShowPopup : UIComponent
{
    public string localizedStringTitleKey = "";
    public string localizedStringMessageKey = "";
    public UISystem.TextAlignment textAlignment = UISystem.TextAlignment.Center;

    public void Show()
    {
        var title = LocalizationManager.GetLocalizedValue(localizedStringTitleKey);
        var message = LocalizationManager.GetLocalizedValue(localizedStringMessageKey);
        UISystem.ShowPopup(title, message, textAlignment);
    }
}
