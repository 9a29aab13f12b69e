/*
 * Keeps a friendship as two mirrored rows in the friends table, and each change to one writes or
 * deletes both in a single statement. Request, Accept and Remove check an entry through Find,
 * write, and then tell the other side if it is connected. Presence is not stored: ReadFriend
 * merges it from OnlinePlayers at each read, so entries and counts reflect the moment of the call.
 * A bot's answer goes through scheduleBotAnswer and ends in the same Accept that a human's answer
 * uses.
 */
using Microsoft.Data.Sqlite;
using static MonsterFive.Friend;

namespace MonsterFive.LocalServers;

/// <summary>Friend lists and the events about them. The store keeps a row for each side; events leave once a change is saved.</summary>
internal sealed class Friendships(Store store, OnlinePlayers online, Action<Action> scheduleBotAnswer)
{
    /// <summary>Requests that may wait for one player's answer, so that strangers cannot fill the list.</summary>
    private const int MaxWaitingRequests = 10;

    /// <summary>
    /// ReadFriend takes these columns by position, so their order here and there must change
    /// together.
    /// </summary>
    public List<Friend> List(string player) => store.Run(transaction => transaction.Select($"""
        SELECT id, name, is_bot, status FROM friends JOIN players ON id = friend WHERE player = {player} ORDER BY friends.rowid
        """, ReadFriend));

    /// <summary>The other player's entry in this player's list.</summary>
    public Friend? Find(string player, string other) => List(player).Find(friend => friend.PlayerId == other);

    public Counts Count(string player)
    {
        // Requests show as offline in the list, so only confirmed friends can count as connected.
        // One friend on line, one off line and one incoming request give Connected 1 and Pending
        // 1.
        var friends = List(player);
        var connected = friends.Count(friend => friend.PresenceState != PlayerPresenceState.Offline);
        var pending = friends.Count(friend => friend.CurrentConfirmationStatus == ConfirmationStatus.PendingIn);
        return new((short)connected, (short)pending);
    }

    public bool IsBot(string player) =>
        store.Run(transaction => transaction.Value<bool>($"SELECT is_bot FROM players WHERE id = {player}"));

    public bool Request(string player, string other, AddFriendResponse response)
    {
        // The error code goes into the response in either case; the return value only repeats
        // whether it is Ok.
        response.ErrorCode = CheckRequest(player, other);
        if (response.ErrorCode != AddFriendResponse.ErrorCodes.Ok)
            return false;
        // The asker's row waits outwards and the other's inwards. Accept relies on this difference
        // to tell who may answer.
        store.Run(transaction => transaction.Execute($"""
            INSERT INTO friends VALUES
                ({player}, {other}, {(int)ConfirmationStatus.PendingOut}),
                ({other}, {player}, {(int)ConfirmationStatus.PendingIn})
            """));
        // The entry comes from the receiver's own list, so it names the asker and shows the
        // request as incoming. It cannot be null, since the row was just written.
        online.Find(other)?.Send(new FriendshipRequestReceivedEvent { friend = Find(other, player)! });
        // Must follow the insert, because the bot's Accept looks for the waiting row.
        AnswerIfBot(other, asker: player);
        return true;
    }

    public bool Accept(string player, string asker, AcceptFriendResponse response)
    {
        // Only the asked side has a PendingIn entry, so askers cannot accept their own requests. A
        // second answer, or one to a request withdrawn meanwhile, ends here without any change,
        // which makes it harmless to schedule a bot's answer twice.
        if (Find(player, asker) is not { CurrentConfirmationStatus: ConfirmationStatus.PendingIn })
            return false;
        store.Run(transaction => transaction.Execute($"""
            UPDATE friends SET status = {(int)ConfirmationStatus.Confirmed}
            WHERE (player, friend) IN (VALUES ({player}, {asker}), ({asker}, {player}))
            """));
        // Read again after the update: the entry found above would still say PendingIn and hide
        // the asker's presence.
        response.Friend = Find(player, asker)!;
        // The accepting player gets the asker's presence and new counts this way; the asker gets
        // both with the event below.
        SendPresence(player, asker);
        Notify(asker, new FriendshipRequestAcceptedEvent { Friend = Find(asker, player)! });
        return true;
    }

    /// <summary>Ends a friendship or a request, from either side.</summary>
    public bool Remove(string player, string other)
    {
        // Taken before the delete, since the event needs the entry and it cannot be read
        // afterwards. It is the other side's view, because that side is told.
        if (Find(other, player) is not { } entry)
            return false;
        store.Run(transaction => transaction.Execute($"""
            DELETE FROM friends WHERE (player, friend) IN (VALUES ({player}, {other}), ({other}, {player}))
            """));
        Notify(other, new FriendRemovedEvent { Friend = entry });
        return true;
    }

    public void SetPresence(string player, PlayerPresenceState presence)
    {
        // False for a player without a connection as well as for an unchanged presence, so neither
        // sends anything.
        if (online.SetPresence(player, presence))
            AnnouncePresence(player);
    }

    /// <summary>Tells everybody on the player's list its current name and presence.</summary>
    public void AnnouncePresence(string player)
    {
        // The list includes open requests too; their receivers are sent Offline, whatever the real
        // presence.
        foreach (var friend in List(player))
            SendPresence(friend.PlayerId, player);
    }

    /// <summary>Servers that ended just after a request to a bot have left it unanswered.</summary>
    public void ResumeBotAnswers(string player)
    {
        // Requests to humans pass this filter too, and AnswerIfBot ignores them.
        foreach (var friend in List(player).Where(friend => friend.CurrentConfirmationStatus == ConfirmationStatus.PendingOut))
            AnswerIfBot(friend.PlayerId, asker: player);
    }

    /// <summary>Only friends see whether a player is on line: a request is no right to know it.</summary>
    private Friend ReadFriend(SqliteDataReader row)
    {
        var id = row.GetString(0);
        // Bots count as on line without a connection. Even so, a bot that has not answered yet
        // reads as Offline, because the status below decides whether presence shows.
        var presence = row.GetBoolean(2) ? PlayerPresenceState.Online : online.GetPresence(id);
        var status = (ConfirmationStatus)row.GetInt32(3);
        return new()
        {
            PlayerId = id,
            DisplayName = row.GetString(1),
            PresenceState = status == ConfirmationStatus.Confirmed ? presence : PlayerPresenceState.Offline,
            CurrentConfirmationStatus = status,
        };
    }

    private void SendPresence(string receiver, string player)
    {
        // The connection is checked first, so a receiver who is off line costs no query.
        if (online.Find(receiver) is not { } connection || Find(receiver, player) is not { } friend)
            return;
        var counts = Count(receiver);
        connection.Send(new PresenceStateChangedEvent
        {
            PlayerId = friend.PlayerId,
            DisplayName = friend.DisplayName,
            PresenceState = friend.PresenceState,
            ConnectedFriendsCount = counts.Connected,
            PendingFriendRequestsCount = counts.Pending,
        });
    }

    private void AnswerIfBot(string player, string asker)
    {
        // Nobody waits for the response of a bot's Accept, so an empty one is passed and dropped;
        // the asker learns of it by event.
        if (IsBot(player))
            scheduleBotAnswer(() => Accept(player, asker, new()));
    }

    private AddFriendResponse.ErrorCodes CheckRequest(string player, string other)
    {
        var exists = store.Run(transaction => transaction.Value<bool>($"SELECT EXISTS (SELECT 1 FROM players WHERE id = {other})"));
        // An entry in any state refuses, which prevents duplicate rows. If the other has already
        // asked, the player has to accept that request instead.
        if (!exists || other == player || Find(player, other) != null)
            return AddFriendResponse.ErrorCodes.Unknown;
        // Open requests take up places as well, on both sides, so Accept needs no limit check of
        // its own.
        if (List(player).Count >= SocialClient.MaxFriends)
            return AddFriendResponse.ErrorCodes.PlayerMaxFriends;
        var others = List(other);
        var waiting = others.Count(friend => friend.CurrentConfirmationStatus == ConfirmationStatus.PendingIn);
        // With nine requests waiting a tenth is let in; the next gets the same code as for a full
        // list.
        if (others.Count >= SocialClient.MaxFriends || waiting >= MaxWaitingRequests)
            return AddFriendResponse.ErrorCodes.FriendMaxFriends;
        return AddFriendResponse.ErrorCodes.Ok;
    }

    private void Notify(string player, FriendshipChangedEvent change)
    {
        if (online.Find(player) is not { } connection)
            return;
        // Counted here and not by the caller, so call this only after the change is saved, or the
        // event carries the old numbers.
        var counts = Count(player);
        change.ConnectedFriendsCount = counts.Connected;
        change.PendingFriendRequestsCount = counts.Pending;
        connection.Send(change);
    }

    /// <summary>A player's friends who are on line, and the requests that wait for the player's answer.</summary>
    public readonly record struct Counts(short Connected, short Pending);
}
