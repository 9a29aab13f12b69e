/*
 * Keeps the friend lists, the main tab's signs and the loading overlay in step with the social
 * session. OnWake subscribes to the connection, the language and FriendsManager. The list is
 * requested once, when the page is open and connected; a change of the list then runs through
 * Populate and ShowFriends to FillList, which reuses rows. A presence event normally touches a
 * single row. Challenge events only set _showGlowEffect, from which OnStep decides whether the
 * sign is visible.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>The friends page: the friends with their presence, the requests that wait, and the signs on its main tab.</summary>
public sealed partial class UIFriendScreen : UICanvasBehaviour
{
    private Template _friendPanelTemplate;
    private Template _pendingFriendPanelTemplate;
    private UIObject _friendListContentRoot;
    private UIObject _pendingFriendListContentRoot;
    private ListStatusFace _friendsStatus;
    private ListStatusFace _requestsStatus;
    private UIObject _loadingOverlay;
    private UIObject _ranking;
    private UIDeleteFriendPopup _deleteConfirmationPopup;
    private UIAddFriendPopUp _addFriendPopup;
    private UIInviteToBattlePopup _inviteToBattlePopup;
    private UIObject _glowEffect;
    private UIObject _notificationCounter;
    private RichText _notificationCounterText;
    private MainTabFace _mainTab;
    private UITabbedMenu _tabbedMenu;
    private bool _showGlowEffect;
    /// <summary>
    /// Set with the first request and not reset on a disconnect, so after reconnecting this class
    /// does not ask again.
    /// </summary>
    private bool _friendsRequested;

    /// <summary>After every rebuild of the lists.</summary>
    public GameEvent OnPopulate { get; } = new();

    private static IPlayer? SocialPlayer => SocialClientManager.Instance.Client?.player;

    private bool IsCurrentTab => _tabbedMenu.currentTab == UIClientOffline.FriendsTab;

    /// <summary>
    /// The ranking is shown even without a connection. The friends are requested only if connected
    /// and not yet asked for; if the connection comes later, OnConnectedToSocial calls this again.
    /// The overlay then stays until ShowFriends removes it.
    /// </summary>
    public override void OnCanvasEnabled()
    {
        _ranking.Active = true;
        if (_friendsRequested || SocialClientManager.Instance.GetState() != SocialClient.States.Connected)
            return;
        _loadingOverlay.Active = true;
        _friendsRequested = true;
        FriendsManager.Instance.RequestFriends();
    }

    public void OnConnectedToSocial()
    {
        // This has to come before OnCanvasEnabled, which may put the overlay back for the first
        // request.
        _loadingOverlay.Active = false;
        RefreshConnectedfriends();
        if (IsCurrentTab)
            OnCanvasEnabled();
    }

    public void OnDisconnectedFromSocial(NetErrorCode errorCode)
    {
        _loadingOverlay.Active = true;
        _showGlowEffect = false;
    }

    public void OnChallengeRequestReceived(Invitation invitation) => _showGlowEffect = true;

    public void OnChallengeDeclined() => _showGlowEffect = false;

    public void OnBattleProposalDeclined() => _showGlowEffect = false;

    public void OnChallengeAccepted() => _showGlowEffect = false;

    /// <summary>A challenge that was left for a search ends without another event.</summary>
    public void OnInMenuNotified() => _showGlowEffect = false;

    public void AddFriendButtonOnClick() => _addFriendPopup.Open();

    public void Populate() => ShowFriends(SocialPlayer?.GetFriends() ?? []);

    public void ShowFriends(List<Friend> friends)
    {
        // Only incoming requests go to the second list. With 3 confirmed friends, 1 outgoing and 2
        // incoming requests, the lists get 4 and 2 rows. A lookup gives an empty sequence for a
        // missing key, so either group may be absent.
        var isRequest = friends.ToLookup(friend => friend.CurrentConfirmationStatus == Friend.ConfirmationStatus.PendingIn);
        FillList(_friendListContentRoot, _friendPanelTemplate, _friendsStatus, [.. isRequest[false]]);
        FillList(_pendingFriendListContentRoot, _pendingFriendPanelTemplate, _requestsStatus, [.. isRequest[true]]);
        RefreshConnectedfriends();
        _loadingOverlay.Active = false;
        // Raised last, so that listeners such as the request counter run when the lists are
        // complete.
        OnPopulate.Raise();
    }

    public void UpdateFriendState(string friendId, PlayerPresenceState state)
    {
        RefreshConnectedfriends();
        // A friend without a row has joined since the last fill, so the lists are rebuilt. The row
        // is looked up again afterwards and may still be missing, for instance when the player is
        // an incoming request and belongs to the other list.
        if (FindRow(_friendListContentRoot, friendId) == null)
            Populate();
        if (SocialPlayer?.GetFriend(friendId) is { } friend)
            FindRow(_friendListContentRoot, friendId)?.Get<UIFriendPanel>()!.UpdateStatus(friend);
    }

    /// <summary>
    /// Needs no rows, so it can run before any list has been filled. With 0 friends online the note
    /// is empty, and with 0 requests the badge is hidden. Without a player the online count is
    /// taken as 0.
    /// </summary>
    public void RefreshConnectedfriends()
    {
        int online = SocialPlayer?.ConnectedFriendsCount ?? 0;
        var pending = FriendsManager.Instance.GetPendingFriendsCount();
        var onlineText = LocalizationManager.GetLocalizedValue("UIFriendScreen_online");
        _mainTab.Note = online == 0 ? "" : string.Format(onlineText, online);
        _notificationCounter.Active = pending != 0;
        _notificationCounterText.Text = pending == 0 ? "" : $"{pending}";
    }

    protected override void OnWake()
    {
        // The handlers added with += have to be removed by hand in OnDestroy; a new one needs its
        // counterpart there.
        SocialClientManager.Instance.OnConnectedToServer += OnConnectedToSocial;
        SocialClientManager.Instance.OnDisconnectedFromServer += OnDisconnectedFromSocial;
        LocalizationManager.OnLanguageChanged += OnLanguageChanged;
        var friends = FriendsManager.Instance;
        Listen(friends.OnFriendListChangedEvent, Populate);
        Listen(friends.OnFriendStateChangedEvent, UpdateFriendState);
        Listen(friends.OnBattleProposalReceivedEvent, OnChallengeRequestReceived);
        Listen(friends.OnBattleProposalAcceptedEvent, OnChallengeAccepted);
        Listen(friends.OnBattleProposalDeclinedEvent, OnChallengeDeclined);
        Listen(friends.OnBattleProposalCancelledEvent, OnBattleProposalDeclined);
        Listen(friends.OnInMenuNotifiedEvent, OnInMenuNotified);
        _loadingOverlay.Active = true;
    }

    // After a battle the session is still there, and no connection is announced.
    protected override void OnStart() => RefreshConnectedfriends();

    /// <summary>
    /// Worked out at each step, so a change of tab needs no event: the sign hides while this page
    /// is open and returns on leaving it if the challenge still stands.
    /// </summary>
    protected override void OnStep() => _glowEffect.Active = _showGlowEffect && !IsCurrentTab;

    protected override void OnDestroy()
    {
        // This comes before the early return, because the language event does not depend on the
        // social manager, which may already be gone.
        LocalizationManager.OnLanguageChanged -= OnLanguageChanged;
        if (SocialClientManager.IsDestroyed)
            return;
        SocialClientManager.Instance.OnConnectedToServer -= OnConnectedToSocial;
        SocialClientManager.Instance.OnDisconnectedFromServer -= OnDisconnectedFromSocial;
    }

    /// <summary>
    /// Finds hidden rows too, which is what lets FillList reuse them.
    /// </summary>
    private static SceneObject? FindRow(UIObject list, string playerId) => list.Children.FirstOrDefault(row => row.Name == playerId);

    /// <summary>
    /// The rows hold texts already translated, so they have to be filled again.
    /// </summary>
    private void OnLanguageChanged(string language) => Populate();

    /// <summary>Rows are named after their player's id; those of players who left are hidden and kept.</summary>
    private void FillList(UIObject list, Template template, ListStatusFace status, List<Friend> friends)
    {
        // Also brings back the hidden row of a player who is in the list again.
        foreach (var row in list.Children)
            row.Active = friends.Exists(friend => friend.PlayerId == row.Name);

        foreach (var friend in friends)
        {
            // Going from friends A, B to B, C hides A, reuses the row of B and creates one for C.
            // The name must be set on a new row, or the next fill would not find it and would
            // create a second.
            var row = FindRow(list, friend.PlayerId) ?? template.Instantiate(list);
            row.Name = friend.PlayerId;
            // Initialize may move the row to the top. The loop runs over the friends and not over
            // the children, so this does not disturb it.
            row.Get<UIFriendPanel>()!.Initialize(friend, _deleteConfirmationPopup, _inviteToBattlePopup);
        }

        status.Shown = friends.Count == 0 ? ListStatusFace.Status.Empty : ListStatusFace.Status.Filled;
    }
}
