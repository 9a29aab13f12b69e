/*
 * Keeps the sliders in step with the stored volumes and the two buttons with the language and the
 * login. OnWake loads each slider from its preference and then passes its changes to the
 * AudioManager. Open refreshes both captions, and the account button is also refreshed when a
 * player registers.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The volumes, and the ways to the language and the account.</summary>
public sealed partial class UIOptionsPopup(UIWindowBase accountPopup) : UIWindowBase
{
    /// <summary>
    /// Preferences and the AudioManager count in whole steps up to this value, the sliders in
    /// shares of 1. It is also the volume where no preference is stored.
    /// </summary>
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

    public static void OnGeneralVolumeValueChanged(float value) => SetVolume(AudioManager.AudioChannel.Master, value);

    public static void OnEffectsVolumeValueChanged(float value) => SetVolume(AudioManager.AudioChannel.Sound, value);

    public static void OnMusicVolumeValueChanged(float value) => SetVolume(AudioManager.AudioChannel.Music, value);

    public override void Open()
    {
        // Both captions are written before the window opens, so it doesn't appear with outdated
        // ones.
        UpdateAccountButtonState();
        _languageButton.Face.Label!.Text = LocalizationManager.CurLanguage?.LanguageDisplayName ?? "";
        base.Open();
    }

    public void AccountButtonOnClick() => accountPopup.Open();

    public void UpdateAccountButtonState()
    {
        var isAnonymous = GameManager.Instance.UserData.isAnonymousLogin;
        _accountButton.Face.Style = isAnonymous ? ButtonStyle.Danger : ButtonStyle.Yes;
        var caption = isAnonymous ? "AccountBtn_Disconnected" : "AccountBtn_Connected";
        _accountButton.Face.Label!.Text = LocalizationManager.GetLocalizedValue(caption);
    }

    protected override void OnWake()
    {
        Bind(_generalSlider, "MasterVolume", OnGeneralVolumeValueChanged);
        Bind(_effectsSlider, "SoundVolume", OnEffectsVolumeValueChanged);
        Bind(_musicSlider, "MusicVolume", OnMusicVolumeValueChanged);
        // A registration may come while the popup is open, when Open does not run again.
        Listen(MainMenuManager.OnPlayerRegisteredEvent, UpdateAccountButtonState);
    }

    /// <summary>
    /// The cast cuts the fraction off: a share of 0.756 becomes 75.
    /// </summary>
    private static void SetVolume(AudioManager.AudioChannel channel, float share) =>
        AudioManager.Instance.SetVolume(channel, (int)(share * FullVolume));

    private static void Bind(Slider slider, string preference, Action<float> onChanged)
    {
        // Set before the handler is added, so that loading a volume doesn't send it out as a
        // change. A stored 70 gives 0.7.
        slider.Value = Preferences.GetInt(preference, FullVolume) / (float)FullVolume;
        slider.ValueChanged.Add(onChanged);
    }
}
