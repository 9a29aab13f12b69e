/*
 * Plays the social server's clients over real sockets and checks what it answers, which events it
 * sends and when it hangs up. A test logs in players, sends requests through Ask, which gives back
 * the answer, and reads the events that the server pushes to the others from their sockets.
 * Matchmaking goes another way: tickets are created, polled and cancelled by posts from the
 * player's account, while the socket tells the server about presence and challenges. Friendship
 * comes before a challenge, and an accepted challenge before a search that two friends share, so
 * the helpers at the end build these states in that order. The servers are shared by the tests of
 * the class, except for the timeout test, which starts its own.
 */
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using MonsterFive.Engine;
using MonsterFive.LocalServers;
using static MonsterFive.PlayerRequestTypes;

namespace MonsterFive.Game.Tests;

public sealed class SocialServerTests(TestServers servers) : SocialServerTest(servers)
{
    /// <summary>
    /// The first two bytes give the length, low byte first, and the rest is the payload. 0600 thus
    /// announces the six bytes behind it, 0110 announces 4097, and 0300 leaves three bytes for an
    /// id that takes four. The last two rows have a correct frame length of ten, but the text
    /// inside them claims a length that the frame cannot hold.
    /// </summary>
    [Theory]
    [InlineData("0600 01000000 0D 00", "a request before the login")]
    [InlineData("0000", "an empty frame")]
    [InlineData("FFFF", "a negative length")]
    [InlineData("0110", "one byte more than allowed")]
    [InlineData("0300 010000", "a cut id")]
    [InlineData("0A00 01000000 DE FFFFFFFF07", "a text of two gigabytes")]
    [InlineData("0A00 01000000 DE FFFFFFFFFF", "a length that never ends")]
    public void ABrokenFrameCostsItsSenderTheConnection(string hex, string fault)
    {
        // Logged in before the bad frame is sent, so that its ping at the end shows that the
        // server still serves the connections it had.
        var bystander = LogIn();
        using var socket = SocialSocket.Connect(Port);
        // FromHexString takes hex digits alone, so the blanks that group the fields have to go
        // first.
        socket.SendBytes(Convert.FromHexString(hex.Replace(" ", "")));
        // Assert.True instead of Assert.Equal, because it takes a message and so names the fault
        // when a row fails. The reason has to be read before the check for the closed socket, as
        // it is the last thing the server sends.
        Assert.True(socket.ReadEvent<DisconnectionEvent>().reason == DisconnectReason.ProtocolViolation, fault);
        socket.AssertClosed();
        Assert.True(bystander.Ask(Ping).success);
    }

    /// <summary>
    /// Sends each request type but the login with hostile arguments on one connection. A frame that
    /// broke the connection would make the next Ask fail, so the loop also shows that the server
    /// survives them all.
    /// </summary>
    [Fact]
    public void EveryRequestWithAnyArgumentGetsAReadableAnswer()
    {
        var player = LogIn();
        // Compared again at the end: none of these requests may spend or grant currency, whatever
        // their answers say.
        var before = player.Account.GetRecord()["UserVirtualCurrency"]!.ToString();
        // Ten arguments, among them broken and deeply nested JSON. The 4000 brackets stay below
        // the largest frame, so that they reach the code behind the frame check. The player's own
        // id is there because nobody may befriend or challenge himself.
        string[] arguments =
        [
            "", "\0", "-1", "'; DROP TABLE players; --", "null", "[]", """{"UID":null}""", """{"UID":{}}""", new('[', 4000), player.Id,
        ];
        // These succeed with any argument. A new request type that ignores its argument has to be
        // added here, or the check below fails for it.
        PlayerRequestTypes[] withoutArgument =
            [Ping, EnterInMenu, EnterInBattle, GetShop, GetFriendList, RefreshPlayerData, RequestUtcTime];
        // Goes through the 256 values that one byte can hold, whether the enum names them or not.
        // Authenticate is left out because a second login on the same connection ends it.
        foreach (var type in Enumerable.Range(0, 256).Select(type => (PlayerRequestTypes)type).Where(type => type != Authenticate))
        {
            // The servers limit requests, so of the types that do not exist each gets one argument.
            foreach (var argument in Enum.IsDefined(type) ? arguments : arguments[..1])
            {
                var response = player.Ask(type, argument);
                // A request must succeed exactly when it is in the list above: a refusal of Ping
                // fails the test just as an accepted AddFriend does. Only ChangeDisplayName may go
                // either way, since some of the arguments can pass as names.
                var isExpected = type == ChangeDisplayName || response.success == withoutArgument.Contains(type);
                Assert.True(isExpected, $"{type} {argument}");
            }
        }
        Assert.Equal(before, player.Account.GetRecord()["UserVirtualCurrency"]!.ToString());
    }

    /// <summary>
    /// A player id is no ticket, so that login is refused and its connection closed. The second
    /// half sends a valid ticket on a connection that is already logged in, which counts as a
    /// breach of the protocol.
    /// </summary>
    [Fact]
    public void ALoginNeedsATicketAndHappensOnce()
    {
        using var stranger = SocialSocket.Connect(Port);
        var player = LogIn();
        Assert.False(stranger.Ask(Authenticate, player.Id).success);
        stranger.AssertClosed();

        // The ticket comes from a fresh account, so that nothing is wrong with this request except
        // that it is the second login.
        player.Socket.SendRequest(Authenticate, LogIn().Account.Ticket!);
        Assert.Equal(DisconnectReason.ProtocolViolation, player.Socket.ReadEvent<DisconnectionEvent>().reason);
    }

    /// <summary>
    /// The newer connection wins. When the older one ends, it must not take the player off line,
    /// which is why bob is asked only after ada's first socket has closed.
    /// </summary>
    [Fact]
    public void ASecondLoginEndsTheFirstAndStaysOnLine()
    {
        var (ada, bob) = MakeFriends();
        using var second = SocialSocket.LogIn(Port, ada.Account.Ticket!);
        Assert.Equal(DisconnectReason.ConnectedFromAnotherDevice, ada.Socket.ReadEvent<DisconnectionEvent>().reason);
        ada.Socket.AssertClosed();
        Assert.Equal(PlayerPresenceState.Online, bob.GetFriends().Single().PresenceState);
    }

    /// <summary>
    /// Runs a server of its own on a fake clock, since the shared ones cannot have their time
    /// moved. A silence of 59 seconds is borne, one of 61 seconds is not.
    /// </summary>
    [Fact]
    public void ASilentConnectionIsClosed()
    {
        var time = new FakeTimeProvider();
        // Set before the store and the server are made, so that both start on the fake time.
        Clock.Provider = time;
        using var store = new Store(Path.Combine(Files.DataFolder, "players.db"));
        // Port 0 lets the system choose a free one, which the server then reports through its
        // Port.
        using var server = new MonsterFive.LocalServers.SocialServer(port: 0, store, speed: 1);
        // The shared servers do not know this store, so the account and its session are made in it
        // directly.
        var ticket = store.Run(transaction => Accounts.OpenSession(Accounts.Create(transaction, "Ada")));
        using var player = SocialSocket.LogIn(server.Port, ticket);

        time.Advance(TimeSpan.FromSeconds(59));
        // This request breaks the silence, so the 61 seconds below count from here.
        Assert.True(player.Ask(Ping).success);
        Assert.True(server.HasPlayers);
        time.Advance(TimeSpan.FromSeconds(61));
        Assert.Equal(DisconnectReason.TimeOut, player.ReadEvent<DisconnectionEvent>().reason);
        // The client can read the reason before the server has forgotten the player, hence the
        // wait.
        StepUntil(() => !server.HasPlayers);

        using var stranger = SocialSocket.Connect(server.Port);
        // A connection that has not logged in times out as well. The test cannot see when the
        // server takes it in, and a single jump of the clock might come before that, so the time
        // moves on by ten seconds per round until something arrives.
        StepUntil(() =>
        {
            time.Advance(TimeSpan.FromSeconds(10));
            return stranger.HasData;
        });
        Assert.Equal(DisconnectReason.TimeOut, stranger.ReadEvent<DisconnectionEvent>().reason);
    }

    /// <summary>
    /// The player sends pings without reading the answers, which pile up until the server gives up
    /// on the connection and a write fails.
    /// </summary>
    [Fact]
    public void WhoeverNeverReadsIsDroppedAndHoldsUpNobody()
    {
        var deaf = LogIn();
        var error = Assert.Throws<IOException>(() =>
        {
            // The bound only keeps the test finite: if no write fails, the loop ends, nothing is
            // thrown and Assert.Throws reports it.
            for (var i = 0; i < 50_000_000; i++)
                deaf.Socket.SendRequest(Ping);
        });
        // The inner exception shows that the connection itself failed.
        Assert.IsType<SocketException>(error.InnerException);
        Assert.True(LogIn().Ask(EnterInMenu).success);
    }

    /// <summary>
    /// Follows one friendship from the request to its removal. Until bob accepts, ada may neither
    /// ask again, nor accept in his place, nor challenge him.
    /// </summary>
    [Fact]
    public void AFriendshipNeedsBothAndTellsOfPresence()
    {
        var ada = LogIn();
        var bob = LogIn();
        Assert.True(ada.Ask(AddFriend, bob.Id).success);
        Assert.Equal(ada.Id, bob.Socket.ReadEvent<FriendshipRequestReceivedEvent>().friend.PlayerId);
        Assert.False(ada.Ask(AddFriend, bob.Id).success);
        Assert.False(ada.Ask(AcceptFriend, bob.Id).success);
        Assert.False(ada.Ask(Challenge, bob.Id).success);
        Assert.Equal(Friend.ConfirmationStatus.PendingIn, bob.GetFriends().Single().CurrentConfirmationStatus);
        // Nobody learns by a mere request when a stranger plays.
        Assert.Equal(PlayerPresenceState.Offline, bob.GetFriends().Single().PresenceState);
        // A new name is announced to ada, but while the friendship is unconfirmed the message must
        // still say that bob is off line and count no connected friend, although he is connected.
        bob.Ask(ChangeDisplayName, "Bob" + bob.Id[..8]);
        Assert.Equal((PlayerPresenceState.Offline, 0), ReadPresence(ada));

        Assert.True(bob.Ask(AcceptFriend, ada.Id).success);
        // Both sides learn of the acceptance, each by its own kind of event, and each now counts
        // one connected friend.
        Assert.Equal((PlayerPresenceState.Online, 1), ReadPresence(bob));
        Assert.Equal(1, ada.Socket.ReadEvent<FriendshipRequestAcceptedEvent>().ConnectedFriendsCount);
        // Up to nine entries are asked for and two come back, so the new friendship has reached
        // the leaderboard of the account too.
        var board = ada.Account.Call("/Client/GetFriendLeaderboard", new { StatisticName = "Fame", MaxResultsCount = 9 });
        Assert.Equal(2, board["Leaderboard"]!.Count());

        bob.Ask(EnterInBattle);
        Assert.Equal(PlayerPresenceState.InGame, ada.Socket.ReadEvent<PresenceStateChangedEvent>().PresenceState);
        // They are friends now, so what stops this challenge is that bob is in a battle.
        Assert.False(ada.Ask(Challenge, bob.Id).success);

        // One side is enough to end a friendship. The other is told, and its own list is empty
        // afterwards.
        Assert.True(bob.Ask(RemoveFriend, ada.Id).success);
        Assert.Equal(bob.Id, ada.Socket.ReadEvent<FriendRemovedEvent>().Friend.PlayerId);
        Assert.Empty(ada.GetFriends());
    }

    /// <summary>
    /// The error code tells whose list is full: the asker's own gives PlayerMaxFriends, that of the
    /// player asked gives FriendMaxFriends.
    /// </summary>
    [Fact]
    public void AFullListTakesNobodyFromEitherSide()
    {
        var full = LogIn();
        var other = LogIn();
        // Forty bots go straight into the table, which spares forty logins and requests. The
        // number has to reach the server's limit; if that is raised, this must grow with it.
        Servers.Change(transaction =>
            transaction.Execute($"INSERT INTO friends SELECT {full.Id}, id, 0 FROM players WHERE is_bot LIMIT 40"));
        Assert.Equal(AddFriendResponse.ErrorCodes.PlayerMaxFriends, ((AddFriendResponse)full.Ask(AddFriend, other.Id)).ErrorCode);
        Assert.Equal(AddFriendResponse.ErrorCodes.FriendMaxFriends, ((AddFriendResponse)other.Ask(AddFriend, full.Id)).ErrorCode);
    }

    /// <summary>
    /// Open requests from strangers have a limit of their own, and accepting one makes room for
    /// another.
    /// </summary>
    [Fact]
    public void StrangersCannotFillAList()
    {
        var player = LogIn();
        // ToList matters: without it each later use of the sequence would log in twelve new
        // players.
        var strangers = Enumerable.Range(0, 12).Select(_ => LogIn()).ToList();
        var accepted = strangers.Count(stranger => stranger.Ask(AddFriend, player.Id).success);
        // The exact limit is left open; it is enough that some of the twelve get in and at least
        // one does not. They ask in order, so the first is among those accepted and the last among
        // those refused.
        Assert.InRange(accepted, 1, 11);

        Assert.True(player.Ask(AcceptFriend, strangers[0].Id).success);
        Assert.True(strangers[^1].Ask(AddFriend, player.Id).success);
    }

    /// <summary>
    /// The receiver may accept or decline and the sender may cancel. The flag says which side the
    /// request belongs to.
    /// </summary>
    [Theory]
    [InlineData(AcceptChallenge, false, Invitation.InvitationStates.Accepted)]
    [InlineData(DeclineChallenge, false, Invitation.InvitationStates.Declined)]
    [InlineData(CancelChallenge, true, Invitation.InvitationStates.Cancelled)]
    public void OnlyItsOwnSideEndsAChallenge(PlayerRequestTypes request, bool isSenders, Invitation.InvitationStates end)
    {
        var (sender, receiver) = MakeFriends();
        var id = OpenChallenge(sender, receiver);
        var actor = isSenders ? sender : receiver;
        var other = isSenders ? receiver : sender;
        // While the challenge is open, the receiver cannot send one back. Then a third player and
        // the wrong side try the request, and neither may change the state, or the right side
        // would fail below.
        Assert.False(receiver.Ask(Challenge, sender.Id).success);
        Assert.False(LogIn().Ask(request, id).success);
        Assert.False(other.Ask(request, id).success);

        Assert.True(actor.Ask(request, id).success);
        Assert.Equal(end, other.Socket.ReadEvent<InvitationUpdatedEvent>().invitation.State);
        // The challenge has ended, so the same request finds nothing to act on.
        Assert.False(actor.Ask(request, id).success);
    }

    /// <summary>The second challenge may leave the game before it hears that the first one was accepted.</summary>
    [Fact]
    public void NobodyChallengesWhileAnAcceptedChallengeLasts()
    {
        var (sender, receiver) = MakeFriends();
        var other = LogIn();
        // The sender needs a second friend, or the challenge below would be refused for lack of
        // friendship and prove nothing.
        sender.Ask(AddFriend, other.Id);
        other.Ask(AcceptFriend, sender.Id);
        receiver.Ask(AcceptChallenge, OpenChallenge(sender, receiver));
        Assert.False(sender.Ask(Challenge, other.Id).success);

        // Going back to the menu ends the accepted challenge. That the same challenge now succeeds
        // shows that only the first one stood in its way.
        sender.Ask(EnterInMenu);
        Assert.True(sender.Ask(Challenge, other.Id).success);
    }

    /// <summary>
    /// The party pass is the sender's id, which others can know, so the pass alone must not decide
    /// who is paired. The stranger searches first and would be the obvious match if it did.
    /// </summary>
    [Fact]
    public void AStrangerWithThePartyPassCannotTakeAFriendsPlace()
    {
        var (sender, receiver) = MakeFriends();
        receiver.Ask(AcceptChallenge, OpenChallenge(sender, receiver));
        var stranger = LogIn();
        var strangersTicket = StartSearch(stranger, partyPass: sender.Id);
        var sendersTicket = StartSearch(sender, partyPass: sender.Id);
        Assert.Null(PollOpponent(sender, sendersTicket));
        // The sender is told whom the search waits for, and the stranger's search has not changed
        // that.
        Assert.Equal(receiver.Id, Poll(sender, sendersTicket).AwaitedFriend?.PlayerId);
        Assert.Null(PollOpponent(stranger, strangersTicket));

        var receiversTicket = StartSearch(receiver, partyPass: sender.Id);
        Assert.Equal(sender.Id, PollOpponent(receiver, receiversTicket));
    }

    /// <summary>
    /// Without an accepted challenge, equal passes do not pair two players. Each has polled once in
    /// StartSearch and polls again here, so neither is merely too early.
    /// </summary>
    [Fact]
    public void StrangersWithTheSamePartyPassDoNotMeet()
    {
        var first = LogIn();
        var second = LogIn();
        var firstTicket = StartSearch(first, partyPass: first.Id);
        var secondTicket = StartSearch(second, partyPass: first.Id);
        Assert.Null(PollOpponent(first, firstTicket));
        Assert.Null(PollOpponent(second, secondTicket));
    }

    /// <summary>
    /// The second ticket replaces the first, but the accepted challenge has to outlast the change.
    /// Otherwise the sender would lose the friend, or be open to the stranger who uses the same
    /// pass.
    /// </summary>
    [Fact]
    public void WhoSearchesTwiceAfterAChallengeStillMeetsTheFriendOnly()
    {
        var (sender, receiver) = MakeFriends();
        receiver.Ask(AcceptChallenge, OpenChallenge(sender, receiver));
        StartSearch(sender, partyPass: sender.Id);
        var sendersTicket = StartSearch(sender, partyPass: sender.Id);
        var stranger = LogIn();
        StartSearch(stranger, partyPass: sender.Id);
        Assert.Null(PollOpponent(sender, sendersTicket));

        StartSearch(receiver, partyPass: sender.Id);
        Assert.Equal(receiver.Id, PollOpponent(sender, sendersTicket));
    }

    /// <summary>
    /// However the friend gives up the search, the sender's next polls must report it instead of
    /// waiting on.
    /// </summary>
    [Theory]
    [InlineData("cancels")]
    [InlineData("returns to the menu")]
    [InlineData("closes the game")]
    public void ASearchEndsWhenTheFriendLeavesIt(string friend)
    {
        var (sender, receiver) = MakeFriends();
        receiver.Ask(AcceptChallenge, OpenChallenge(sender, receiver));
        var sendersTicket = StartSearch(sender, partyPass: sender.Id);
        // Taken while the friend has no ticket yet, so the later error cannot be the plain state
        // of waiting for him.
        var before = Poll(sender, sendersTicket);

        // Without a poll, which would pair the two searches.
        var receiversTicket = CreateTicket(receiver, partyPass: sender.Id);
        if (friend == "cancels")
            receiver.Account.Post("/api/MatchMaker/clientCancelMatchmake", Json.Write(new { Ticket = receiversTicket }));
        else if (friend == "returns to the menu")
            receiver.Ask(EnterInMenu);
        else
            receiver.Socket.Dispose();

        Assert.Equal(PlayerMatchmakingStatus.WAITING_FOR_PARTY, before.Status);
        // The server may notice a closed socket only after a while, so the poll is repeated until
        // the error shows.
        StepUntil(() => Poll(sender, sendersTicket).ErrorMessage == "friend_left_mm_state");
    }

    /// <summary>
    /// A search must not outlive the connection of its player, or others would be paired with
    /// somebody who is gone.
    /// </summary>
    [Fact]
    public void WhoHasClosedTheGameIsNotFound()
    {
        var (gone, other) = MakeFriends();
        StartSearch(gone, partyPass: "");
        gone.Socket.Dispose();
        // The server needs a moment to notice.
        Assert.Equal(PlayerPresenceState.Offline, other.Socket.ReadEvent<PresenceStateChangedEvent>().PresenceState);
        var ticket = StartSearch(other, partyPass: "");
        string? opponent = null;
        // An opponent may take several polls to appear. Whoever it is, it must not be the player
        // who left.
        StepUntil(() => (opponent = PollOpponent(other, ticket)) != null);
        Assert.NotEqual(gone.Id, opponent);
    }

    /// <summary>
    /// An open challenge ends as declined when its receiver enters a battle, removes the friend or
    /// closes the game. Null stands for the last, which is no request.
    /// </summary>
    [Theory]
    [InlineData(EnterInBattle)]
    [InlineData(RemoveFriend)]
    [InlineData(null)]
    public void NobodyWaitsForAFriendWhoHasLeft(PlayerRequestTypes? request)
    {
        var (sender, receiver) = MakeFriends();
        OpenChallenge(sender, receiver);
        if (request is { } type)
            receiver.Ask(type, sender.Id);
        else
            receiver.Socket.Dispose();
        Assert.Equal(Invitation.InvitationStates.Declined, sender.Socket.ReadEvent<InvitationUpdatedEvent>().invitation.State);
    }

    /// <summary>
    /// Two characters are too few and 26 too many. Three zero-width spaces would be long enough,
    /// but nobody could see them. Polish letters pass and Cyrillic ones do not, and Scunthorpe must
    /// get past the check for bad words.
    /// </summary>
    [Theory]
    [InlineData("Scunthorpe Zoë", DisplayNameErrorCodes.Ok)]
    [InlineData("ab", DisplayNameErrorCodes.NameNotAvailable)]
    [InlineData("twenty-six letters is long", DisplayNameErrorCodes.NameNotAvailable)]
    [InlineData("two\nlines", DisplayNameErrorCodes.NameNotAvailable)]
    [InlineData("\u200B\u200B\u200B", DisplayNameErrorCodes.NameNotAvailable)]
    [InlineData("Иван", DisplayNameErrorCodes.NameNotAvailable)]
    [InlineData("Łukasz Żółć", DisplayNameErrorCodes.Ok)]
    [InlineData("BigShit99", DisplayNameErrorCodes.ProfaneDisplayName)]
    public void ANameIsCheckedAndBelongsToOnePlayer(string name, DisplayNameErrorCodes code)
    {
        var player = LogIn();
        var response = (ChangeNameResponse)player.Ask(ChangeDisplayName, name);
        var isAccepted = code == DisplayNameErrorCodes.Ok;
        Assert.Equal((code, isAccepted), (response.ErrorCode, response.success));
        Assert.Equal(isAccepted, (string?)player.Account.GetRecord()["AccountInfo"]!["TitleInfo"]!["DisplayName"] == name);
        // For an accepted name this is the same one in capitals, which must count as taken.
        // BigShit99 turns into SHIT99, which is refused without its first word and in capitals
        // too.
        Assert.False(LogIn().Ask(ChangeDisplayName, name.ToUpperInvariant().Replace("BIG", "")).success);
    }

    /// <summary>
    /// Blanks at the ends are cut before the name is stored and compared, so a second player cannot
    /// take it by adding one.
    /// </summary>
    [Fact]
    public void TwoNamesThatDifferByBlanksAroundThemAreOne()
    {
        var player = LogIn();
        // Random, because the players of earlier tests keep their names on the shared servers.
        var name = "N" + Guid.NewGuid().ToString("N")[..8];
        Assert.True(player.Ask(ChangeDisplayName, $" {name}  ").success);
        Assert.Equal(name, (string?)player.Account.GetRecord()["AccountInfo"]!["TitleInfo"]!["DisplayName"]);
        Assert.False(LogIn().Ask(ChangeDisplayName, name + " ").success);
    }

    /// <summary>
    /// A refused avatar must leave the stored one alone: after 999 the record still holds 2.
    /// </summary>
    [Fact]
    public void AnAvatarMustExist()
    {
        var player = LogIn();
        Assert.True(player.Ask(ChangeAvatar, "2").success);
        Assert.False(player.Ask(ChangeAvatar, "999").success);
        Assert.Equal("2", (string?)player.Account.GetRecord()["UserData"]!["TrainerSkinId"]!["Value"]);
    }

    /// <summary>Polls once, since a search is paired only after it has been told to wait.</summary>
    private static string StartSearch(SocialPlayer player, string partyPass)
    {
        var ticket = CreateTicket(player, partyPass);
        PollOpponent(player, ticket);
        return ticket;
    }

    /// <summary>
    /// The ticket of the account proves who is searching; the one returned stands for this search
    /// alone and is what the polls need.
    /// </summary>
    private static string CreateTicket(SocialPlayer player, string partyPass)
    {
        var request = new { AuthToken = player.Account.Ticket, PartyPass = partyPass };
        return (string)player.Account.Post("/api/MatchMaker/clientCreateTicket", Json.Write(request)).Body["Ticket"]!;
    }

    /// <summary>
    /// A poll is more than a look: it can pair the search, so when and how often a test calls it
    /// matters.
    /// </summary>
    private static ClientMatchmakeResponse Poll(SocialPlayer player, string ticket)
    {
        var answer = player.Account.Post("/api/MatchMaker/clientMatchmake", Json.Write(new { Ticket = ticket })).Body;
        return Json.Read<ClientMatchmakeResponse>(answer)!;
    }

    /// <summary>
    /// Null as long as nobody is found. Single throws if there should ever be more than one
    /// opponent.
    /// </summary>
    private static string? PollOpponent(SocialPlayer player, string ticket) => Poll(player, ticket).EnemiesPlayerData?.Single().PlayerId;

    /// <summary>A friend's, with the number of friends who are on line by now.</summary>
    private static (PlayerPresenceState Friend, int Connected) ReadPresence(SocialPlayer player)
    {
        var change = player.Socket.ReadEvent<PresenceStateChangedEvent>();
        return (change.PresenceState, change.ConnectedFriendsCount);
    }

    /// <summary>
    /// Reads the receiver's event as well, so that the next InvitationUpdatedEvent read from that
    /// socket is about a later change and not about the opening.
    /// </summary>
    private static string OpenChallenge(SocialPlayer sender, SocialPlayer receiver)
    {
        var id = ((ChallengeResponse)sender.Ask(Challenge, receiver.Id)).invitation.Id;
        Assert.Equal(id, receiver.Socket.ReadEvent<InvitationUpdatedEvent>().invitation.Id);
        return id;
    }

    /// <summary>
    /// Reads the presence event that the second player gets on accepting. Left unread, it would be
    /// taken for the next change, for example where a test waits for the first player to go off
    /// line.
    /// </summary>
    private (SocialPlayer, SocialPlayer) MakeFriends()
    {
        var first = LogIn();
        var second = LogIn();
        first.Ask(AddFriend, second.Id);
        second.Ask(AcceptFriend, first.Id);
        Assert.Equal(PlayerPresenceState.Online, ReadPresence(second).Friend);
        return (first, second);
    }
}
