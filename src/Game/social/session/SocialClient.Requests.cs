using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// What the game asks of the social server. A refusal is an answer with <c>success</c> false and leaves the model as it was;
/// without a session, or without an answer in time, the task fails with a <see cref="NotConnectedException"/>.
/// </summary>
public partial class SocialClient
{
    public async Task GetFriendListAsync()
    {
        var response = await Request(PlayerRequestTypes.GetFriendList);
        if (!response.success)
            return;
        // A friend without a name comes with null, and has an empty one here.
        var friends = Json.Read<List<Friend>>(response.CustomData, withNulls: false);
        if (friends == null || friends.Exists(friend => friend == null))
            throw new InvalidDataException("The friend list is not a list of friends.");
        player.SetFriends(friends);
    }

    public async Task<AddFriendResponse> SendFriendshipRequestAsync(string newFrienId, string displayName)
    {
        var response = (AddFriendResponse)await Request(PlayerRequestTypes.AddFriend, newFrienId);
        if (response.success)
            player.AddPendingOutFriend(new() { PlayerId = newFrienId, DisplayName = displayName });
        return response;
    }

    /// <summary>Ends a friendship, or declines or withdraws a request for one.</summary>
    public async Task<PlayerResponseBase> SendUnfriendRequestAsync(string friendId)
    {
        var response = await Request(PlayerRequestTypes.RemoveFriend, friendId);
        if (response.success)
            player.RemoveFriend(friendId);
        return response;
    }

    public async Task<AcceptFriendResponse> AcceptFriendRequestAsync(string friendId)
    {
        var response = (AcceptFriendResponse)await Request(PlayerRequestTypes.AcceptFriend, friendId);
        if (response.success)
            player.AcceptFriend(friendId);
        return response;
    }

    public async Task<PlayerResponseBase> SendChallengeRequestAsync(string friendId)
    {
        var response = (ChallengeResponse)await Request(PlayerRequestTypes.Challenge, friendId);
        if (response.success)
            player.OnInvitationSent(response.invitation);
        return response;
    }

    public Task<PlayerResponseBase> AcceptChallengeAsync(string invitationId) => Request(PlayerRequestTypes.AcceptChallenge, invitationId);

    public Task<PlayerResponseBase> DeclineChallengeAsync(string invitationId) =>
        EndChallenge(PlayerRequestTypes.DeclineChallenge, invitationId);

    public Task<PlayerResponseBase> CancelChallengeAsync(string invitationId) =>
        EndChallenge(PlayerRequestTypes.CancelChallenge, invitationId);

    public Task<PlayerResponseBase> NotifyInBattleAsync(string playerToBattle) => Request(PlayerRequestTypes.EnterInBattle, playerToBattle);

    public Task<PlayerResponseBase> NotifyInMenuAsync() => Request(PlayerRequestTypes.EnterInMenu);

    public Task<PlayerResponseBase> RefreshPlayerDataAsync() => Request(PlayerRequestTypes.RefreshPlayerData);

    /// <summary>Null when the server answers with another kind of record, like the next two.</summary>
    public async Task<ShopResponse?> RequestShopAsync() => await Request(PlayerRequestTypes.GetShop) as ShopResponse;

    /// <param name="serializedItemId">A JSON map with one of the <see cref="PurchaseKeys"/>.</param>
    /// <param name="onLate">Gets an answer that comes after the task has failed.</param>
    public async Task<PurchaseShopItemResponse?> PurchaseShopItemAsync(string serializedItemId, ResponseCallbackDelegate? onLate = null) =>
        await Request(PlayerRequestTypes.Purchase, serializedItemId, onLate) as PurchaseShopItemResponse;

    public async Task<ChangeNameResponse?> ChangeDisplayNameAsync(string newDisplayName) =>
        await Request(PlayerRequestTypes.ChangeDisplayName, newDisplayName) as ChangeNameResponse;

    public Task<PlayerResponseBase> ChangeAvatarAsync(string newAvatarId) => Request(PlayerRequestTypes.ChangeAvatar, newAvatarId);

    /// <summary>The answer's <c>CustomData</c> is a date for <see cref="SocialWire.ParseDate"/>.</summary>
    public Task<PlayerResponseBase> RequestUtcServerTime() => Request(PlayerRequestTypes.RequestUtcTime);

    private async Task<PlayerResponseBase> EndChallenge(PlayerRequestTypes type, string invitationId)
    {
        var response = await Request(type, invitationId);
        if (response.success)
            player.SetPresenceState(PlayerPresenceState.Online);
        return response;
    }

    private Task<PlayerResponseBase> Request(PlayerRequestTypes type, string argument = "", ResponseCallbackDelegate? onLate = null) =>
        SendRequestAsync(new() { type = type, CustomData = argument }, onLate);
}
