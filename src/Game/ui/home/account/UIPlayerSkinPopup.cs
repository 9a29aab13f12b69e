/*
 * Lets the player browse trainers and sends the chosen one to the server. Browsing writes each
 * trainer into the player's data as a preview, while _confirmedId keeps the one to return to.
 * OnOpened takes that id from the data and OnClosed puts it back, so a choice lasts only if
 * RequestChangeAvatarAsync has updated _confirmedId first.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lets the player choose their trainer.</summary>
public sealed partial class UIPlayerSkinPopup : UIWindowBase
{
    private Image _trainerImage;
    private RichText _titleLabel;
    private Button _okButton;

    /// <summary>The trainer that the server knows. It comes back when the popup is closed without confirming.</summary>
    private int _confirmedId;
    private UserData _user;

    public GameEvent OnPlayerSkinChangedEvent { get; } = new();

    /// <summary>The player's trainer. While the popup is open, the player's data hold the one that it shows.</summary>
    internal int ChosenId => IsOpen ? _confirmedId : GameManager.Instance.UserData.trainerSkinID;

    public void OnNextTrainerButtonClick() => Browse(1);

    public void OnPreviousTrainerButtonClick() => Browse(-1);

    public void OnNextButtonClick() => RequestChangeAvatarAsync().Forget();

    public async Task RequestChangeAvatarAsync()
    {
        // Both are kept from before the wait, during which the player may browse on, or close the
        // popup and open it again.
        var id = _user.trainerSkinID;
        var visit = Visit;
        _okButton.Face.IsBusy = true;
        var isChanged = await ProfileChange.Send(async client => await client.ChangeAvatarAsync($"{id}"));
        if (Scenes.Find<UIClientOffline>() is not { } home)
            return;
        if (visit == Visit)
            _okButton.Face.IsBusy = false;
        if (!isChanged)
        {
            Log.Error("Error setting trainerSkinID in the tutorial");
            UISystem.ShowToast(LocalizationManager.GetLocalizedValue("ProfileChange_failed"));
            return;
        }
        // Must come before Close, since OnClosed copies this id into the player's data.
        _confirmedId = id;
        // If the popup was reopened during the request, the preview belongs to the new visit and
        // is left alone. If it was merely closed, Show is needed: with trainer 2 confirmed and 5
        // sent, OnClosed has put 2 back, and Show writes 5.
        var isChoosingAgain = IsOpen && visit != Visit;
        if (!isChoosingAgain)
            Show(id);
        home.m_trainerImage.Sprite = GameDataManager.Instance.GetSpriteForTrainer(id);
        OnPlayerSkinChangedEvent.Raise();
        if (visit == Visit)
            Close();
    }

    protected override void OnOpened()
    {
        _okButton.Face.IsBusy = false;
        _user = GameManager.Instance.UserData;
        _confirmedId = _user.trainerSkinID;
        // A negative id is previewed as trainer 0, but _confirmedId keeps the negative value,
        // which returns on closing without a confirmed change.
        Show(Math.Max(_confirmedId, 0));
        var question = LocalizationManager.GetLocalizedValue("HowDoYouLookLike");
        _titleLabel.Text = $"{question} <color=yellow>{RichText.Literal(_user.DisplayName ?? "")}</color>?";
    }

    protected override void OnClosed() => _user.trainerSkinID = _confirmedId;

    private void Browse(int step)
    {
        var count = GameDataManager.Instance.GetTrainersCount();
        // Adding the count keeps the remainder from going negative. With 5 trainers, a step back
        // from 0 gives (0 - 1 + 5) % 5 = 4, and a step on from 4 gives 10 % 5 = 0.
        Show((_user.trainerSkinID + step + count) % count);
    }

    private void Show(int id)
    {
        _user.trainerSkinID = id;
        _trainerImage.Sprite = GameDataManager.Instance.GetSpriteForTrainer(id);
    }
}
