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

    /// <summary>Only the last search counts. What the popup shows stays until the answer has come, or until the waiting shows.</summary>
    public void FindPlayer(string playerName)
    {
        var name = playerName.Trim();
        var isSendingRequest = !MayClose;
        // A click on the search button also ends the typing, which has begun this search.
        var isSearching = _loadingEffect.Active && name == _searchedName;
        if (name == "" || isSendingRequest || isSearching)
            return;
        _found = null;
        _searchedName = name;
        // Without the blanks around it, so that the field is emptied with the answer.
        _nameField.Text = name;
        _loadingEffect.Active = true;
        var visit = Visit;
        var search = ++_searchNumber;
        this.WaitFor(Motions.WaitingDelay, () =>
        {
            if (IsCurrent() && _loadingEffect.Active)
                ClearResult();
        });
        OnlineServiceHelper.Instance.ClientGetUserAccountInfo(name, (success, info) =>
        {
            if (IsCurrent())
                OnPlayerFound(success, info);
        });

        bool IsCurrent() => visit == Visit && search == _searchNumber;
    }

    public void OnPlayerFound(bool success, OnlinePlayerInfo? info)
    {
        if (IsDestroyed)
            return;
        _loadingEffect.Active = false;
        ClearResult();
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
        _hint.Active = true;
        _nameField.Text = "";
        _nameField.Focus();
    }

    private static string Describe(AddFriendResponse.ErrorCodes code, string name) => code switch
    {
        AddFriendResponse.ErrorCodes.Ok => LocalizationManager.GetLocalizedValue("friendship_req_sent"),
        AddFriendResponse.ErrorCodes.PlayerMaxFriends => LocalizationManager.GetLocalizedValue("friendship_req_send_error_max_friends"),
        AddFriendResponse.ErrorCodes.FriendMaxFriends =>
            string.Format(LocalizationManager.GetLocalizedValue("friendship_req_send_error_friend_max_friends"), RichText.Literal(name)),
        _ => LocalizationManager.GetLocalizedValue("friendship_req_send_error"),
    };

    /// <summary>Another name that is being typed stays.</summary>
    private void ClearResult()
    {
        _found = null;
        if (_nameField.Text == _searchedName)
            _nameField.Text = "";
        _resultPlayerText.Text = "";
        _errorText.Text = "";
        _hint.Active = false;
        _correctIcon.Active = false;
        _errorIcon.Active = false;
        _addFriendButton.Interactable = false;
    }

    private void OnEndEdit(string playerName)
    {
        // The player adds whom the popup shows, whatever has been typed since.
        var isAdding = _found != null && Pointer.WasPressed && Pointer.IsOver(_addFriendButton.Object);
        if (!IsBeingLeft && !isAdding)
            FindPlayer(playerName);
    }

    private void ShowError(string key)
    {
        _errorText.Text = LocalizationManager.GetLocalizedValue(key);
        _errorIcon.Active = true;
    }
}
