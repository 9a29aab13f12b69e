/*
 * Asks for a rating when the conditions in OpenIfDue hold, and notes that it has asked. The start
 * and the TryShowingRateUsPopup event each lead there with the prompt "Custom", and the attached
 * UIRateUsPopup_Native does the same with "Native". Rating opens the store page and closes the
 * popup; refusing only closes it.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Asks once for a rating, if the game has a store page.</summary>
public sealed class UIRateUsPopup : UIWindowBase
{
    public static UIObject Build()
    {
        var popup = new UIRateUsPopup();
        // The range yields -2 to 2, which puts five stars at offsets from -260 to 260 around the
        // middle.
        return Widgets.Popup(popup, "RATE_US_POPUP_TITLE", 900, 560,
        [
            .. Enumerable.Range(-2, 5).Select(i => Widgets.Icon("star", Place.Top(i * 130, 130, 120, 120))),
            Forms.Note("RATE_US_POPUP_MESSAGE", 276),
            Widgets.Button(
                    "RATE_US_POPUP_REFUSE_BUTTON_LABEL", Place.Top(-196, 404, 368, 104), popup.OnCloseButtonClicked, ButtonStyle.Calm)
                .Named("Refuse"),
            Widgets.Button("RATE_US_POPUP_RATE_BUTTON_LABEL", Place.Top(196, 404, 368, 104), popup.OnRateButtonClicked).Named("Rate"),
        ]).With(new UIRateUsPopup_Native(popup));
    }

    public void OnTryShowingRateUsPopup() => OpenIfDue("Custom");

    public void OnRateButtonClicked()
    {
        Application.OpenAddress(GameConfig.STORE_PAGE_ADDRESS);
        Close();
    }

    public void OnCloseButtonClicked() => Close();

    /// <param name="prompt">What the remote configuration must have chosen.</param>
    internal void OpenIfDue(string prompt)
    {
        var isOffline = GameConfig.ONLINE_SERVICE_NAME == GameConfig.FAKE_SERVICE_NAME;
        // With the fake service either prompt counts as chosen. Otherwise the names must match
        // regardless of case, and a missing configuration matches none.
        var isChosen = isOffline || prompt.Equals(GameConfig.SHOW_RATE_POPUP_CONFIG?.PopUpToShow, StringComparison.OrdinalIgnoreCase);
        if (GameConfig.STORE_PAGE_ADDRESS == "" || !isChosen || !RateUsManager.Instance.ShouldShowRateUsPopUp)
            return;
        Open();
        RateUsManager.Instance.HasShownRateUsPopup = true;
    }

    protected override void OnWake() => Listen(GameEvents.TryShowingRateUsPopup, OnTryShowingRateUsPopup);

    protected override void OnStart() => OnTryShowingRateUsPopup();
}
