using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Finds a player by name and sends a friend request.</summary>
public sealed partial class UIAddFriendPopUp : UIWindowBase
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
    private int _searchNumber;
    private OnlinePlayerInfo? _found;

    /// <summary>
    /// Only the last search counts. The popup may close meanwhile: a click on its cross also ends the input, which starts a search.
    /// </summary>
    public void FindPlayer(string playerName)
    {
        var isSendingRequest = !MayClose;
        if (string.IsNullOrWhiteSpace(playerName) || isSendingRequest)
            return;
        ClearResult();
        _loadingEffect.Active = true;
        Object.Delay(Motions.WaitingDelay, HideHint);
        _searchedName = playerName.Trim();
        var visit = Visit;
        var search = ++_searchNumber;
        OnlineServiceHelper.Instance.ClientGetUserAccountInfo(_searchedName, (success, info) =>
        {
            if (visit == Visit && search == _searchNumber)
                OnPlayerFound(success, info);
        });
    }

    public void OnPlayerFound(bool success, OnlinePlayerInfo? info)
    {
        if (IsDestroyed)
            return;
        _loadingEffect.Active = false;
        HideHint();
        if (!success || info == null || info.PlayerId == GameManager.Instance.UserData.PlayerId)
        {
            ShowError("Player_not_found");
            // A typing error can only be found in a name that is still there, and is mended at once.
            if (_nameField.Text == "")
            {
                _nameField.Text = _searchedName;
                _nameField.Focus();
                _nameField.Select(_searchedName.Length, _searchedName.Length);
            }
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
        SetBusy(true, _addFriendButton);
        try
        {
            var request = FriendsManager.Instance.RequestAddfriend(_found.PlayerId, name);
            if (!await request.WasAnswered())
                return;
            UISystem.ShowToast(Describe(await request, name));
            CloseIfOpen();
        }
        finally
        {
            SetBusy(false, _addFriendButton);
        }
    }

    protected override void OnWake() => _nameField.EndEdit.Add(OnEndEdit);

    protected override void OnOpened()
    {
        ClearResult();
        _loadingEffect.Active = false;
        this.WaitForOneFrame(_nameField.Focus);
    }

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

    /// <summary>The field also loses the focus when the popup has closed.</summary>
    private void OnEndEdit(string playerName)
    {
        if (IsOpen)
            FindPlayer(playerName);
    }

    private void HideHint() => _hint.Active = false;

    private void ShowError(string key)
    {
        _errorText.Text = LocalizationManager.GetLocalizedValue(key);
        _errorIcon.Active = true;
    }
}
