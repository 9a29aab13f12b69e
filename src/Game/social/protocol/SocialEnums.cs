/*
 * Defines the byte codes that the social protocol's messages carry for their kind, request, event,
 * presence and refusal. Received bytes are cast straight to these enums with no range check, so a
 * switch over them must cope with values that have no name.
 */
namespace MonsterFive;

/// <summary>The first byte of every message from the social server.</summary>
public enum NetMessageTypes : byte
{
    PlayerResponse,
    InvitationReceived,
    ServerEvent,
}

public enum PlayerRequestTypes : byte
{
    Challenge = 1,
    AcceptChallenge = 2,
    DeclineChallenge = 3,
    CancelChallenge = 4,
    InviteToParty = 5,
    GetFriendList = 6,
    AddFriend = 7,
    RemoveFriend = 8,
    AcceptFriend = 9,
    EnterInBattle = 10,
    EnterInMenu = 11,
    RefreshPlayerData = 12,
    Ping = 13,
    GetShop = 14,
    Purchase = 15,
    ChangeDisplayName = 16,
    ChangeAvatar = 17,
    RequestUtcTime = 18,
    Authenticate = 222,
}

public enum ServerEventTypes : byte
{
    /// <summary>
    /// Unnumbered members count up from 0, so InvitationUpdated is 3. A member inserted above it
    /// would make ServerEventFactory build the wrong record.
    /// </summary>
    FriendshipRequestReceived,
    FriendshipRequestAccepted,
    FriendPresenceStateChanged,
    InvitationUpdated,
    Disconnect,
    FriendRemovedEvent,
}

public enum PlayerPresenceState : byte
{
    Offline,
    Online,
    InGame,
    OnlineInParty,
    InGameInParty,
}

public enum DisconnectReason : byte
{
    Unknown,
    ManualDisconnection,
    ConnectedFromAnotherDevice,
    ProtocolViolation,
    TimeOut,
}

public enum DisplayNameErrorCodes : byte
{
    Ok,
    NameNotAvailable,
    ProfaneDisplayName,
}
