using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Finds a player by name and sends a friend request.</summary>
public sealed partial class UIAddFriendPopUp : UIComponent
{
    private InputField _nameField;
    private RichText _errorText;
    private RichText _resultPlayerText;
    private UIObject _hint;
    private UIObject _loadingEffect;
    private UIObject _correctIcon;
    private UIObject _errorIcon;
    private Button _addFriendButton;
    private string _searchedName = "";
    private OnlinePlayerInfo? _found;

    private UIPopupClose Closing => Object.Get<UIPopupClose>()!;

    public void FindPlayer(string playerName)
    {
        if (string.IsNullOrWhiteSpace(playerName) || _loadingEffect.Active)
            return;

        ClearResult();
        SetBusy(true);
        _searchedName = playerName.Trim();
        OnlineServiceHelper.Instance.ClientGetUserAccountInfo(_searchedName, OnPlayerFound);
    }

    public void OnPlayerFound(bool success, OnlinePlayerInfo? info)
    {
        if (IsDestroyed)
            return;

        SetBusy(false);
        if (!success || info == null || info.PlayerId == GameManager.Instance.UserData.PlayerId)
        {
            ShowError("Player_not_found");
            // A typing error can only be found in a name that is still there.
            _nameField.Text = _searchedName;
            return;
        }

        if (SocialClientManager.Instance.Client?.player.GetFriend(info.PlayerId) is { } friend)
        {
            ShowError(friend.CurrentConfirmationStatus == Friend.ConfirmationStatus.Confirmed ? "Player_already_friend" : "Player_pending");
            return;
        }

        _found = info;
        _resultPlayerText.Text = RichText.Literal(info.DisplayName ?? "");
        _correctIcon.Active = true;
        _addFriendButton.Interactable = true;
    }

    public async Task AddFriend()
    {
        if (_found == null)
            return;

        var name = _found.DisplayName ?? "";
        _addFriendButton.Interactable = false;
        _correctIcon.Active = false;
        SetBusy(true);
        try
        {
            var request = FriendsManager.Instance.RequestAddfriend(_found.PlayerId, name);
            if (!await request.WasAnswered())
                return;

            UISystem.ShowToast(Describe(await request, name));
            Closing.Close();
        }
        finally
        {
            SetBusy(false);
            _addFriendButton.Interactable = true;
        }
    }

    protected override void OnEnable()
    {
        ClearResult();
        SetBusy(false);
        _nameField.EndEdit.Add(FindPlayer);
        this.WaitForOneFrame(_nameField.Focus);
    }

    protected override void OnDisable() => _nameField.EndEdit.Remove(FindPlayer);

    private static string Describe(AddFriendResponse.ErrorCodes code, string name) => code switch
    {
        AddFriendResponse.ErrorCodes.Ok => LocalizationManager.GetLocalizedValue("friendship_req_sent"),
        AddFriendResponse.ErrorCodes.PlayerMaxFriends => LocalizationManager.GetLocalizedValue("friendship_req_send_error_max_friends"),
        AddFriendResponse.ErrorCodes.FriendMaxFriends =>
            string.Format(LocalizationManager.GetLocalizedValue("friendship_req_send_error_friend_max_friends"), RichText.Literal(name)),
        _ => LocalizationManager.GetLocalizedValue("friendship_req_send_error"),
    };

    private void ClearResult()
    {
        _found = null;
        _nameField.Text = "";
        _resultPlayerText.Text = "";
        _errorText.Text = "";
        _hint.Active = true;
        _correctIcon.Active = false;
        _errorIcon.Active = false;
        _addFriendButton.Interactable = false;
    }

    private void SetBusy(bool isBusy)
    {
        _loadingEffect.Active = isBusy;
        _hint.Active &= !isBusy;
        Closing.Enabled = !isBusy;
    }

    private void ShowError(string key)
    {
        _errorText.Text = LocalizationManager.GetLocalizedValue(key);
        _errorIcon.Active = true;
    }
}
