using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The volumes, and the ways to the language and the account.</summary>
public sealed partial class UIOptionsPopup(UIWindowBase accountPopup) : UIWindowBase
{
    private const int FullVolume = 100;

    private Slider _generalSlider;
    private Slider _effectsSlider;
    private Slider _musicSlider;
    private Button _accountButton;
    private Button _languageButton;

    public static void LinkAccount(string serverAuthCode) => OnlineServiceHelper.Instance.LinkGooglePlayAccount(serverAuthCode, success =>
    {
        if (success)
            Log.Info("Success linking Google account");
        else
            Log.Error("Error linking Google account");
    });

    public override void Open()
    {
        UpdateAccountButtonState();
        _languageButton.Face.Label!.Text = LocalizationManager.CurLanguage?.LanguageDisplayName ?? "";
        base.Open();
    }

    public void AccountButtonOnClick() => accountPopup.Open();

    public void UpdateAccountButtonState()
    {
        var isAnonymous = GameManager.Instance.UserData.isAnonymousLogin;
        _accountButton.Face.Style = isAnonymous ? ButtonStyle.Danger : ButtonStyle.Yes;
        _accountButton.Face.Label!.Text = LocalizationManager.GetLocalizedValue(isAnonymous ? "AccountBtn_Disconnected" : "AccountBtn_Connected");
    }

    protected override void OnWake()
    {
        Bind(_generalSlider, "MasterVolume", AudioManager.AudioChannel.Master);
        Bind(_effectsSlider, "SoundVolume", AudioManager.AudioChannel.Sound);
        Bind(_musicSlider, "MusicVolume", AudioManager.AudioChannel.Music);
        MainMenuManager.OnPlayerRegisteredEvent.Add(UpdateAccountButtonState);
    }

    protected override void OnDestroy()
    {
        MainMenuManager.OnPlayerRegisteredEvent.Remove(UpdateAccountButtonState);
        base.OnDestroy();
    }

    private static void Bind(Slider slider, string preference, AudioManager.AudioChannel channel)
    {
        slider.Value = Preferences.GetInt(preference, FullVolume) / (float)FullVolume;
        slider.ValueChanged.Add(value => AudioManager.Instance.SetVolume(channel, (int)(value * FullVolume)));
    }
}
