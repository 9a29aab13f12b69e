using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// The menu's gateway to the social server: it connects the session, closes it on errors, restarts and quit, and turns its
/// events into events for the screens. The friends themselves live in <see cref="SocialClient.player"/>.
/// A refused request is no error; without a session a request fails with a <see cref="NotConnectedException"/>.
/// </summary>
public sealed partial class FriendsManager : SceneSingleton<FriendsManager>
{
    /// <summary>The list or its counts may have changed.</summary>
    public GameEvent OnFriendListChangedEvent { get; } = new();

    /// <summary>Carries the friend's player id and new presence.</summary>
    public GameEvent<string, PlayerPresenceState> OnFriendStateChangedEvent { get; } = new();

    /// <summary>The server has answered <see cref="NotifyInMenu"/>.</summary>
    public GameEvent OnInMenuNotifiedEvent { get; } = new();

    private static SocialClientManager Social => SocialClientManager.Instance;

    private static SocialClient Client => Social.RequireClient();

    /// <summary>Logs in at the social server. True at once when a session runs or is starting.</summary>
    public async Task<bool> Connect()
    {
        if (Social.GetState() != SocialClient.States.Disconnected)
            return true;
        var isConnected = await Social.Connect(GameManager.Instance.UserData.PlayerId, GameManager.Instance.ClientSessionToken);
        SubscribeToEvents();
        return isConnected;
    }

    public void Disconnect() => Social.Disconnect();

    /// <summary>Fetches the list; <see cref="OnFriendListChangedEvent"/> follows.</summary>
    public void RequestFriends()
    {
        Fetch().SendAndForget();

        async Task Fetch()
        {
            await Client.GetFriendListAsync();
            OnFriendListChangedEvent.Raise();
        }
    }

    public async Task<AddFriendResponse.ErrorCodes> RequestAddfriend(string friendId, string friendName)
    {
        var response = await Client.SendFriendshipRequestAsync(friendId, friendName);
        OnFriendListChangedEvent.Raise();
        // A refusal that names no reason must not pass for a success.
        var isUnexplained = response is { success: false, ErrorCode: AddFriendResponse.ErrorCodes.Ok };
        return isUnexplained ? AddFriendResponse.ErrorCodes.Unknown : response.ErrorCode;
    }

    public async Task AcceptFriendshipRequest(string friendId)
    {
        await Client.AcceptFriendRequestAsync(friendId);
        OnFriendListChangedEvent.Raise();
    }

    public Task DeclineFriendshipRequest(string friendId) => RemoveFriend(friendId);

    public async Task RemoveFriend(string friendId)
    {
        await Client.SendUnfriendRequestAsync(friendId);
        OnFriendListChangedEvent.Raise();
    }

    public async Task<bool> NotifyInBattle(string playerToBattle) => (await Client.NotifyInBattleAsync(playerToBattle)).success;

    public async Task<bool> NotifyInMenu()
    {
        var response = await Client.NotifyInMenuAsync();
        OnInMenuNotifiedEvent.Raise();
        return response.success;
    }

    public async Task RefreshPlayerData() => await Client.RefreshPlayerDataAsync();

    /// <summary>0 before the first connection.</summary>
    public int GetPendingFriendsCount() => Social.Client?.player.PendingFriendRequestsCount ?? 0;

    protected override void OnWakeSingleton()
    {
        Listen(GameManager.RestartGameEvent, Disconnect);
        Social.OnDisconnectedFromServer += OnDisconnectedFromSocial;
        Listen(GameEvents.ConnectionQualityChanged, OnConnectionQualityChanged);
        Application.Quitting += OnQuitting;
    }

    protected override void OnDestroySingleton()
    {
        OnFriendListChangedEvent.RemoveAll();
        if (!SocialClientManager.IsDestroyed)
            Social.OnDisconnectedFromServer -= OnDisconnectedFromSocial;
        Application.Quitting -= OnQuitting;
    }

    private void SubscribeToEvents()
    {
        var client = Client;
        client.FriendPresenceStateChangedEvent += NotifyFriendStateChanged;
        client.FriendshipRequestReceivedEvent += NotifyFriendListChanged;
        client.FriendshipRequestAcceptedEvent += NotifyFriendListChanged;
        client.FriendRemovedEvent += NotifyFriendListChanged;
        client.ChallengeRequestReceivedEvent += OnInvitationReceived;
        client.ChallengeRequestAcceptedEvent += OnInvitationAccepted;
        client.ChallengeRequestDeclinedEvent += OnInvitationEnded;
        client.ChallengeRequestCancelledEvent += OnInvitationEnded;
    }

    private void UnsubscribeFromEvents()
    {
        var client = Client;
        client.FriendPresenceStateChangedEvent -= NotifyFriendStateChanged;
        client.FriendshipRequestReceivedEvent -= NotifyFriendListChanged;
        client.FriendshipRequestAcceptedEvent -= NotifyFriendListChanged;
        client.FriendRemovedEvent -= NotifyFriendListChanged;
        client.ChallengeRequestReceivedEvent -= OnInvitationReceived;
        client.ChallengeRequestAcceptedEvent -= OnInvitationAccepted;
        client.ChallengeRequestDeclinedEvent -= OnInvitationEnded;
        client.ChallengeRequestCancelledEvent -= OnInvitationEnded;
    }

    private void NotifyFriendStateChanged(string playerId, string displayName, PlayerPresenceState state) =>
        OnFriendStateChangedEvent.Raise(playerId, state);

    private void NotifyFriendListChanged(Friend friend) => OnFriendListChangedEvent.Raise();

    private void OnDisconnectedFromSocial(NetErrorCode code)
    {
        Log.Info("[FriendsManager] - Disconnected from social");
        UnsubscribeFromEvents();
        OnFriendListChangedEvent.Raise();
    }

    private void OnConnectionQualityChanged(ConnectionQuality quality, NetErrorCode code)
    {
        if (quality == ConnectionQuality.NO_CONNECTION)
            Disconnect();
    }

    private Task? OnQuitting()
    {
        Disconnect();
        return null;
    }
}
