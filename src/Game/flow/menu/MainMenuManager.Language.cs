using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Tells the back end which language the player has chosen.</summary>
public partial class MainMenuManager
{
    /// <summary>A language chosen before the first login; empty for none.</summary>
    private string _pendingLanguageToSave = "";

    /// <summary>Ends when the back end has answered to the language that it was sent last.</summary>
    internal static Task LanguageSent { get; private set; } = Task.CompletedTask;

    /// <summary>The back end gets the code without its region: "pt" of "pt-BR".</summary>
    public static void SaveLanguage(string language)
    {
        Preferences.SetText(LocalizationManager.LanguagePreference, language);
        SendLanguage(language);
    }

    public void OnLanguageChanged(string language)
    {
        if (DataRetrieved)
            SaveLanguage(language);
        else
            _pendingLanguageToSave = language;
    }

    public void DeferredSaveLanguage()
    {
        if (_pendingLanguageToSave.Length > 0)
            SaveLanguage(_pendingLanguageToSave);
        _pendingLanguageToSave = "";
    }

    /// <summary>The back end writes the news in the profile's language, which a player who never chose one has not set.</summary>
    private static void SendLanguageInUse()
    {
        if (LocalizationManager.CurLanguage is { } language)
            SendLanguage(language.LanguageIsoCode.ToLowerInvariant());
    }

    private static void SendLanguage(string language)
    {
        var answered = new TaskCompletionSource();
        LanguageSent = answered.Task;
        OnlineServiceHelper.Instance.ClientUpdateProfileLanguage(language.Split('-')[0], (success, message) =>
        {
            if (success)
                Log.Info("[LocalizationManager] - ClientUpdateProfileLanguage success");
            else
                Log.Error("[LocalizationManager] - ClientUpdateProfileLanguage failed. " + message);
            answered.TrySetResult();
        });
    }
}
