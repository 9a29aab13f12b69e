/*
 * Checks how the game's social client logs in, matches answers to requests, handles events and
 * ends its session, with the test itself playing the server. The constructor points the game's
 * configuration at a local listener; BeginLogin lets the client connect and reads its login, and
 * LogIn answers it as well. After that a test reads requests and sends answers through Server. The
 * client takes in what has arrived when a frame runs, so Pump runs frames without time until a
 * condition holds, while Step also moves the time for timeouts and pings. Changes in connection
 * quality are gathered in _reports.
 */
using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

/// <summary>The game's session against a server that the test controls.</summary>
public sealed class SocialSessionTests : GameTest
{
    private const string Token = "secret-ticket";

    /// <summary>
    /// Port 0 lets the system pick a free one, which the constructor reads back.
    /// </summary>
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// The configuration is static and outlasts the test, so its values are kept here for Dispose
    /// to put back.
    /// </summary>
    private readonly string _formerHost = GameConfig.SOCIAL_SERVER_IP;
    private readonly int _formerPort = GameConfig.SOCIAL_SERVER_PORT;
    private readonly float _formerTimeout = GameConfig.SOCIAL_CONN_TIMEOUT;
    private readonly List<(ConnectionQuality, NetErrorCode)> _reports = [];
    private SocialSocket? _server;

    public SocialSessionTests()
    {
        // Has to run before the port is read, since the real number is known only once the
        // listener has started.
        _listener.Start();
        // The blanks are deliberate: the client has to cope with an address that has some around
        // it.
        GameConfig.SOCIAL_SERVER_IP = " 127.0.0.1 ";
        GameConfig.SOCIAL_SERVER_PORT = ((IPEndPoint)_listener.LocalEndpoint).Port;
        // The tests below step 25 seconds to stay just within this limit and 27 to pass it, so
        // they change together.
        GameConfig.SOCIAL_CONN_TIMEOUT = 26;
        GameEvents.ConnectionQualityChanged.Add(Report);
    }

    private static SocialClientManager Manager => SocialClientManager.Instance;

    private static SocialClient Client => Manager.RequireClient();

    /// <summary>
    /// Null until BeginLogin has accepted the client's connection, so it may be used only after
    /// that.
    /// </summary>
    private SocialSocket Server => _server!;

    /// <summary>
    /// The session is destroyed first, while its configuration and the listener still exist. The
    /// reference time goes back to the plain clock, because a login may have moved it, by three
    /// hours in the first test.
    /// </summary>
    public override void Dispose()
    {
        Manager.Object.Destroy();
        GameEvents.ConnectionQualityChanged.Remove(Report);
        GameConfig.SOCIAL_SERVER_IP = _formerHost;
        GameConfig.SOCIAL_SERVER_PORT = _formerPort;
        GameConfig.SOCIAL_CONN_TIMEOUT = _formerTimeout;
        DateTimeHelper.SetReferenceTime(Clock.UtcNow);
        _server?.Dispose();
        _listener.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Two calls of Connect during one login share it: a single request goes out, with id 1, and
    /// its answer completes both.
    /// </summary>
    [Fact]
    public void TheLoginSetsTheClockOnceAndKeepsItsTokenOutOfTheLog()
    {
        var first = BeginLogin(out var login);
        var second = Manager.Connect("me", Token);
        // The connection exists, but the login is unanswered, so a request has to fail at once and
        // not wait.
        Assert.IsType<NotConnectedException>(Client.NotifyInMenuAsync().Exception!.InnerException);

        Server.Answer(login, new AuthenticateResponse { ServerTime = Clock.UtcNow.AddHours(3), PendingFriendRequestsCount = 2 });
        Pump(() => first.IsCompleted);
        Assert.True(Finish(first) && Finish(second));
        Assert.Equal((1u, Token, 2), (login.id, login.CustomData, Client.player.PendingFriendRequestsCount));

        // A further Connect finds the session open and must leave the clock alone. A clock that
        // lost these four seconds would be off by about 0.0011 hours, which four decimals still
        // show.
        Step(1, 4);
        Assert.True(Finish(Manager.Connect("me", Token)));
        Assert.Equal(3, (DateTimeHelper.UtcNow - Clock.UtcNow).TotalHours, precision: 4);
        Assert.DoesNotContain(Logged, line => line.Contains(Token));
    }

    /// <summary>
    /// The host has three addresses and the listener sits on the last, so the client must go on
    /// after the first two fail. No frame runs during the wait, so connecting may not depend on
    /// one.
    /// </summary>
    [Fact]
    public void TheServerMayListenOnAnyAddressOfItsHost()
    {
        var lookUp = HostNames.LookUp;
        HostNames.LookUp = _ => [IPAddress.IPv6Loopback, IPAddress.Parse("127.0.0.2"), IPAddress.Loopback];
        GameConfig.SOCIAL_SERVER_IP = "several";
        Manager.Connect("me", Token);
        Assert.True(SpinWait.SpinUntil(_listener.Pending, BusyMachine.Timeout));
        HostNames.LookUp = lookUp;
    }

    /// <summary>
    /// Each way of failing must end the same: the state is Disconnected, Connect gives false, and
    /// exactly one report comes.
    /// </summary>
    [Theory]
    [InlineData("silent")]
    [InlineData("refusing")]
    [InlineData("closing")]
    [InlineData("babbling")]
    public void ALoginThatFailsEnds(string server)
    {
        var connecting = BeginLogin(out var login);
        if (server == "refusing")
            Server.Answer(login, success: false);
        if (server == "closing")
            Server.Dispose();
        // The first two bytes are the length of a frame, here a negative one, so the client has to
        // give up on the stream.
        if (server == "babbling")
            Server.SendBytes([0xFF, 0xFF, 1, 2, 3]);
        // These two leave the connection open, so it takes the passing of the 26 seconds to end
        // them. The other two must end without any time passing.
        if (server is "silent" or "refusing")
            Step(1, 27);

        Pump(() => Manager.GetState() == SocialClient.States.Disconnected);
        Assert.False(Finish(connecting));
        Assert.Equal([(ConnectionQuality.NO_CONNECTION, NetErrorCode.UNKNOWN)], _reports);
    }

    /// <summary>
    /// Three requests meet three fates: no answer, an answer that cannot be read, and a good one.
    /// Only the unanswered one is still open when the session ends, and it must fail then and not
    /// hang.
    /// </summary>
    [Fact]
    public void AnswersFindTheirRequestsAndTheRestFailsWithTheSession()
    {
        LogIn();
        var lost = Client.RequestShopAsync();
        var unreadable = Client.RequestShopAsync();
        var answered = Client.ChangeAvatarAsync("1");
        // Read and thrown away: this is the request that gets no answer. The reads below then
        // yield the second and the third.
        Server.ReadRequest();
        // The base record alone, without the shop that must follow it.
        Server.Answer(Server.ReadRequest(), new PlayerResponseBase { type = PlayerRequestTypes.GetShop });
        Server.Answer(Server.ReadRequest());
        Pump(() => answered.IsCompleted);
        // Answers are handled in order, so once the third is done the unreadable second must have
        // failed already, without harm to the session.
        Assert.IsType<NotConnectedException>(unreadable.Exception!.InnerException);
        Assert.False(lost.IsCompleted);

        // The reason reaches the game as MULTILOGIN, so that the player can be told of the other
        // device.
        Server.Send(new DisconnectionEvent { reason = DisconnectReason.ConnectedFromAnotherDevice }.Serialize);
        Pump(() => lost.IsCompleted);
        Assert.IsType<NotConnectedException>(lost.Exception!.InnerException);
        Assert.Equal([(ConnectionQuality.NO_CONNECTION, NetErrorCode.MULTILOGIN)], _reports);
    }

    [Fact]
    public void ARequestThatIsNeverAnsweredFailsAndTheSessionGoesOn()
    {
        LogIn();
        var unanswered = Client.ChangeAvatarAsync("1");
        var request = Server.ReadRequest();
        // 25 seconds lie within the limit of 26, so the request still waits. The two seconds below
        // take it to 27.
        Step(1, 25);
        Assert.False(unanswered.IsCompleted);

        Step(1, 2);
        Assert.IsType<NotConnectedException>(unanswered.Exception?.InnerException);

        var next = Client.ChangeAvatarAsync("2");
        // The late answer belongs to the request that has failed. If the client gave it to the
        // open one, next would finish without success.
        Server.Answer(request, success: false);
        // Pings may have been sent in the time that passed, so the request is looked up by its
        // type.
        Server.Answer(ReadRequest(PlayerRequestTypes.ChangeAvatar));
        Pump(() => next.IsCompleted);
        Assert.True(Finish(next).success);
        Assert.Empty(_reports);
    }

    /// <summary>
    /// The client gives up on a purchase after the timeout, but the server may still have carried
    /// it out. Its late answer has to be booked all the same, or the player's currency would no
    /// longer agree with the server's.
    /// </summary>
    [Fact]
    public void APurchaseThatIsGrantedAfterItsRefusalIsNotLost()
    {
        LogIn();
        var shop = ShopController.Build();
        Scenes.Add(shop);
        var user = GameManager.Instance.UserData;
        user.tutorialProgress = UserData.TutorialFinished;
        user.Gems = 100;
        var controller = shop.Get<ShopController>()!;
        var buying = controller.BuyItemAsync([], null);
        var request = Server.ReadRequest();
        Step(1, 27);
        Assert.False(Finish(buying).Success);

        // What the next purchase brings still flies from its own card.
        var cards = new List<SceneObject?>();
        controller.PurchaseAppliedEvent.Add((_, card) => cards.Add(card));
        var next = controller.BuyItemAsync([], shop);
        // The first purchase cost 80, so the 100 gems become 20 although its call has already
        // reported failure.
        Server.Answer(request, new PurchaseShopItemResponse { purchaseResultData = new() { currencySpent = new() { ["GS"] = 80 } } });
        Pump(() => user.Gems == 20);
        Server.Answer(ReadRequest(PlayerRequestTypes.Purchase), new PurchaseShopItemResponse());
        Pump(() => next.IsCompleted);
        // The late purchase was started without a card and so comes with null. The shop given to
        // the second purchase must not be used for the first.
        Assert.Equal([null, shop], cards);
    }

    /// <summary>The server may be late to replace what has ended, and may never remove an old offer.</summary>
    [Fact]
    public void ASectionThatEndsIsSoonAskedForAgainAlthoughAnOldOfferIsStillListed()
    {
        LogIn();
        DateTimeHelper.SetReferenceTime(Clock.UtcNow);
        GameManager.Instance.UserData.tutorialProgress = UserData.TutorialFinished;
        Scenes.Add(ShopController.Build());
        // The offer ended a day ago and stays in each answer, so it alone could make the client
        // ask again and again. The section ends 6.5 seconds from now, between the step to six
        // seconds and the step to eleven.
        var offer = new Offer { EndDate = Clock.UtcNow.AddDays(-1) };
        var section = new Container { EndDate = Clock.UtcNow.AddSeconds(6.5) };
        ShopEvents.ElementExpiredEvent.Raise();
        Answer();
        Step(1, 5);
        Answer();
        // The next pause is longer, but the section ends in it.
        Step(1, 1);
        ShopEvents.ElementExpiredEvent.Raise();
        Answer();

        Step(1, 5);
        // One request after the first event, one after five seconds, one after the second event at
        // six seconds, and one after the section has ended. A fifth would mean that the old offer
        // keeps the client asking.
        Assert.Equal(4, Count("starting to request shop"));

        void Answer()
        {
            // Waits until the client has logged one more shop, since time must not move on before
            // it has taken in the dates of this answer.
            var received = Count("shop received");
            Server.Answer(ReadRequest(PlayerRequestTypes.GetShop), new ShopResponse { Shop = new() { Children = [offer, section] } });
            Pump(() => Count("shop received") > received);
        }

        int Count(string line) => Logged.Count(logged => logged.Contains(line));
    }

    /// <summary>
    /// A close that the game asks for still fails the requests that wait, but it must not be
    /// reported as a lost connection.
    /// </summary>
    [Fact]
    public void OurOwnCloseIsNoError()
    {
        LogIn();
        var waiting = Client.NotifyInMenuAsync();
        Manager.Disconnect();
        Step();
        Assert.Equal(SocialClient.States.Disconnected, Manager.GetState());
        Assert.IsType<NotConnectedException>(waiting.Exception?.InnerException);
        Assert.Empty(_reports);
    }

    [Fact]
    public void AnAnswerThatWaitsAtOurOwnCloseIsDropped()
    {
        LogIn();
        // Sent with a callback, which closes the session while the first answer is being handled.
        // The second answer is then already waiting and must not complete its request any more.
        Client.SendRequest(new() { type = PlayerRequestTypes.EnterInMenu }, _ => Manager.Disconnect());
        var waiting = Client.RefreshPlayerDataAsync();
        Server.Answer(Server.ReadRequest());
        Server.Answer(Server.ReadRequest());
        // Both should wait in the queue of one frame; on a busy machine the second comes too late, with the same outcome.
        Thread.Sleep(50);

        Pump(() => waiting.IsCompleted);

        Assert.IsType<NotConnectedException>(waiting.Exception?.InnerException);
    }

    /// <summary>
    /// The acceptance can arrive in the same frame as the answer that brings the challenge. If the
    /// challenge were stored only later, the event would speak of an unknown one and nobody would
    /// hear of it.
    /// </summary>
    [Fact]
    public void AChallengeIsStoredBeforeTheAcceptanceRightBehindIt()
    {
        LogIn();
        var invitation = new Invitation("me", "bot", Invitation.Type.ChallengeRequest);
        var accepted = new List<string>();
        Client.ChallengeRequestAcceptedEvent += update => accepted.Add(update.Id);
        var sending = Client.SendChallengeRequestAsync("bot");
        // Its answer is sent last, so when it completes, the two messages before it have been
        // handled.
        var fence = Client.RefreshPlayerDataAsync();

        Server.Answer(Server.ReadRequest(), new ChallengeResponse { invitation = invitation });
        // The same object is used twice, so this has to stay below the first answer, which must
        // carry the challenge as still open.
        invitation.State = Invitation.InvitationStates.Accepted;
        Server.Send(new InvitationUpdatedEvent { invitation = invitation }.Serialize);
        Server.Answer(Server.ReadRequest());
        // Both should wait in the queue of one frame; on a busy machine they come in two, which must work as well.
        Thread.Sleep(50);
        Pump(() => fence.IsCompleted);
        Assert.True(Finish(sending).success);
        Assert.Equal([invitation.Id], accepted);
    }

    /// <summary>
    /// The event carries no name here. The new state has to be taken over without wiping the name
    /// that the list already holds.
    /// </summary>
    [Fact]
    public void AFriendsPresenceWithoutANameLeavesTheKnownOne()
    {
        LogIn();
        var friend = new Friend { PlayerId = "a", DisplayName = "Ada" };
        Client.player.SetFriends([friend]);

        Server.Send(new PresenceStateChangedEvent { PlayerId = "a", PresenceState = PlayerPresenceState.InGame }.Serialize);
        Pump(() => friend.PresenceState == PlayerPresenceState.InGame);

        Assert.Equal("Ada", friend.DisplayName);
    }

    /// <summary>A friend who challenges and withdraws without pause.</summary>
    [Fact]
    public void ACrowdOfEventsDoesNotHoldUpTheFrame()
    {
        const int count = 2000;
        LogIn();
        var handled = 0;
        Client.FriendPresenceStateChangedEvent += (_, _, _) => handled++;
        for (var i = 0; i < count; i++)
            Server.Send(new PresenceStateChangedEvent { PlayerId = "a", DisplayName = "Ada" }.Serialize);
        // All should wait in the queue of one frame; on a busy machine fewer do, which proves less.
        Thread.Sleep(200);

        var most = 0;
        var before = 0;
        // The condition runs once after each frame, so the difference from the last count is what
        // that single frame handled.
        Pump(() =>
        {
            most = Math.Max(most, handled - before);
            before = handled;
            return handled == count;
        });

        // At no more than 100 events a frame, the 2000 need at least twenty frames, and the game
        // goes on drawing between them.
        Assert.InRange(most, 1, 100);
    }

    /// <summary>
    /// After ten quiet seconds comes a ping. Five seconds without an answer make the connection
    /// unreliable, an answer makes it good again, and more than 26 seconds without one end it.
    /// </summary>
    [Fact]
    public void UnansweredPingsMakeTheConnectionUnreliableAndThenEndIt()
    {
        LogIn();
        Step(1, 10);
        var ping = Server.ReadRequest();
        // Pings are numbered on their own: the first has id 1, which the login had too.
        Assert.Equal((1u, PlayerRequestTypes.Ping), (ping.id, ping.type));
        Step(1, 5);
        Pump(() => _reports.Count == 1);

        Server.Answer(ping);
        Pump(() => _reports.Count == 2);
        Assert.Equal(2u, Server.ReadRequest().id);
        // The ping was answered five seconds of game time after it was sent, and Pump adds none.
        Assert.Equal(5, Manager.RTT, precision: 2);

        // 25 seconds after the second ping the connection is reported as unreliable but still
        // stands. Two more pass the limit and end it, which also sets the round trip time back to
        // zero.
        Step(1, 25);
        Pump(() => _reports.Count == 3);
        Assert.Equal(SocialClient.States.Connected, Manager.GetState());
        Step(1, 2);
        Pump(() => _reports.Count == 4);
        Assert.Equal(0, Manager.RTT);
        Assert.Equal(
            [ConnectionQuality.UNRELIABLE, ConnectionQuality.GOOD, ConnectionQuality.UNRELIABLE, ConnectionQuality.NO_CONNECTION],
            _reports.Select(report => report.Item1));
    }

    /// <summary>
    /// Sends 3001 frames of random content and then fetches a friend list, which works only if the
    /// client is still logged in and still finds where each frame begins.
    /// </summary>
    [Fact]
    public void FramesOfAnyLengthAndContentLeaveTheSessionAlive()
    {
        LogIn();
        // The fixed seed gives the same frames on each run, so a failure can be repeated.
        var random = new Random(5);
        // Lengths from 0 to 59, fifty times over, and then 32767, the most that a signed length of
        // two bytes can say.
        foreach (var length in Enumerable.Range(0, 3000).Select(number => number % 60).Append(short.MaxValue))
        {
            // Small bytes make short texts, so that the readers reach the later fields.
            var payload = Enumerable.Range(0, length).Select(_ => (byte)random.Next(random.Next(4) == 0 ? 256 : 17)).ToArray();
            if (length > 0)
                payload[0] = (byte)random.Next(3);
            // A frame that happens to be a real disconnection would end the session rightly, so it
            // is left out.
            if (payload is not [(byte)NetMessageTypes.ServerEvent, (byte)ServerEventTypes.Disconnect, ..])
                Server.SendBytes(PacketProtocol.WrapMessage(payload));
        }

        var fetching = Client.GetFriendListAsync();
        // The lower-case playerid is deliberate: the reader must match names of fields whatever
        // their case.
        var list = Compression.Zip("""[{"playerid":"a","DisplayName":"Ada","PresenceState":1,"CurrentConfirmationStatus":1}]""");
        Server.Answer(Server.ReadRequest(), new PlayerResponseBase { type = PlayerRequestTypes.GetFriendList, BinData = list });
        Pump(() => fetching.IsCompleted);
        Assert.Equal(("Ada", 1), (Client.player.GetFriend("a")!.DisplayName, Client.player.PendingFriendRequestsCount));
        Assert.Empty(_reports);
    }

    /// <summary>
    /// A missing name and a null one both have to become an empty text, so that code which shows or
    /// compares names needs no check for null.
    /// </summary>
    [Theory]
    [InlineData("""[{"PlayerId":"a"}]""")]
    [InlineData("""[{"PlayerId":"a","DisplayName":null}]""")]
    public void AFriendWithoutANameHasAnEmptyOne(string friends)
    {
        LogIn();
        var fetching = Client.GetFriendListAsync();
        Server.Answer(Server.ReadRequest(),
            new PlayerResponseBase { type = PlayerRequestTypes.GetFriendList, BinData = Compression.Zip(friends) });
        Pump(() => fetching.IsCompleted);

        Assert.Equal("", Client.player.GetFriend("a")!.DisplayName);
    }

    /// <summary>Runs frames in which no time passes.</summary>
    private static void Pump(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        // The frame has no length, so waiting for the socket on a slow machine cannot set off a
        // timeout or a ping.
        Step(1, 0);
        return condition();
    }, BusyMachine.Timeout));

    /// <summary>
    /// Connect comes before AcceptSocket, which blocks until a client is there. The login is handed
    /// out unanswered, so that the caller decides how it ends.
    /// </summary>
    private Task<bool> BeginLogin(out PlayerRequestBase login)
    {
        Step();
        var connecting = Manager.Connect("me", Token);
        _server = new(_listener.AcceptSocket());
        login = _server.ReadRequest();
        return connecting;
    }

    /// <summary>
    /// Answers the login with success and returns only once the client has noticed, so that
    /// requests can be sent right away.
    /// </summary>
    private void LogIn()
    {
        var connecting = BeginLogin(out var login);
        Server.Answer(login);
        Pump(() => connecting.IsCompleted);
    }

    /// <summary>The next request of this type; pings before it stay unanswered.</summary>
    private PlayerRequestBase ReadRequest(PlayerRequestTypes type)
    {
        while (true)
        {
            // What is skipped is gone for good, so a request that a test wants to answer later has
            // to be read before this is called for another type.
            if (Server.ReadRequest() is var request && request.type == type)
                return request;
        }
    }

    /// <summary>
    /// Keeps the reports in the order in which they came, which the tests compare as a whole. It is
    /// a method and not a lambda so that Dispose can remove the same handler.
    /// </summary>
    private void Report(ConnectionQuality quality, NetErrorCode code) => _reports.Add((quality, code));
}
