/*
 * Leads the player to registration and claims the reward afterwards. A tap opens the account
 * popup; the registration event starts the claim, during which the shop takes no input, and
 * OnClaimAnswered ends it. The pending player data events are processed once the reward is granted
 * and the popup is closed, two things that can happen in either order. The flags _bought and
 * _popUpClosed record them, and neither is reset.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The card that promises gems for an account, and claims them once the player has registered.</summary>
public sealed class UIRegistrationOffer : ShopCard
{
    private Button _button;
    private RichText _text;
    private UIUserAccountPopup? _userAccountPopup;
    private UIShopScreen_new _shopScreen;
    private bool _bought;
    private bool _popUpClosed;

    public static UIObject Build()
    {
        var card = new UIRegistrationOffer();
        return Widgets.Shape(Boxes.Dark, Place.At(0, 0, 480, 288),
            Widgets.Icon("gems", Place.At(60, 18, 120, 120)),
            Widgets.Heading(
                Caption.Plain($"+{MainMenuManager.RegisterGems}"), Place.At(196, 18, 260, 120), 72, Color.White, outlined: true),
            Widgets.Text("UIRegistrationOffer_reason", Place.Top(0, 142, 424, 40), 28, Theme.Soft, Alignment.Middle),
            Widgets.Value(Place.Top(0, 192, 424, 74), out card._text, 44),
            Widgets.Button("UIRegistrationOffer_signUp", Place.Top(0, 192, 424, 74), out card._button, ButtonStyle.Yes, size: 36,
                click: card.OpenRegistration).Named("SignUp")).With(card).Named("RegistrationOffer");
    }

    public void OnPlayerRegistered()
    {
        // Stays busy until OnClaimAnswered, which releases the shop whatever the answer.
        SetBusy(true);
        MainMenuManager.Instance.ClaimRegisterReward(Object, OnClaimAnswered);
    }

    public void OnPopupClose()
    {
        _popUpClosed = true;
        TryToSpawnParticles();
    }

    public void TryToSpawnParticles()
    {
        // Called after each of the two events; the first call finds one flag unset and does
        // nothing, the second goes through.
        if (_bought && _popUpClosed)
            Scenes.Find<UIClientOffline>()?.ProcessPendingPlayerDataEvents();
    }

    public void SetAsBought()
    {
        _bought = true;
        _button.Object.Active = false;
        _text.Text = LocalizationManager.GetLocalizedValue("Claimed");
    }

    protected internal override void OnTapped() => OpenRegistration();

    protected override void OnWake()
    {
        // Adds the drag handling of ShopCard, without which a drag on this card would not reach
        // the page.
        base.OnWake();
        _shopScreen = Scenes.Find<UIShopScreen_new>()!;
        _userAccountPopup = Scenes.Find<UIUserAccountPopup>();
        Listen(_userAccountPopup?.OnClose, OnPopupClose);
        Listen(MainMenuManager.OnPlayerRegisteredEvent, OnPlayerRegistered);
    }

    private void OpenRegistration()
    {
        // After the claim a tap has no effect.
        if (!_bought)
            _userAccountPopup?.OpenRegisterWindow();
    }

    private void OnClaimAnswered(bool isGranted)
    {
        // Comes before the answer is examined, so a refusal also gives the shop back its input.
        SetBusy(false);
        if (!isGranted)
        {
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("purchase_error"));
            // _bought stays false, so the card can still open the registration.
            return;
        }
        // Must precede TryToSpawnParticles, which tests the flag set here.
        SetAsBought();
        TryToSpawnParticles();
    }

    private void SetBusy(bool isBusy)
    {
        _button.Face.IsBusy = isBusy;
        if (isBusy)
            _shopScreen.DisableUserInput();
        else
            _shopScreen.EnableUserInput();
    }
}
