/*
 * Drives the matchmaking manager with a scripted service in place of a network. Search starts a
 * search whose ticket is granted at once, the manager's polls wait in a queue, and Answer
 * completes the oldest of them with a chosen status. Step lets time pass until the next poll is
 * due. The constructor gives the script to the manager and records the announced statuses, which
 * the tests compare together with the waiting polls and IsMatchmaking.
 */
using static MonsterFive.PlayerMatchmakingStatus;

namespace MonsterFive.Game.Tests;

public class MatchMakerManagerTests : GameTest
{
    private readonly ScriptedService _service = new();
    private readonly MatchMakerManager _manager;
    /// <summary>
    /// A null entry is an announcement that carried no status, as after a refused ticket.
    /// </summary>
    private readonly List<PlayerMatchmakingStatus?> _announced = [];

    public MatchMakerManagerTests()
    {
        _manager = MatchMakerManager.Instance;
        _manager.Initialize(_service);
        _manager.OnMatchmakeStateChangeEvent.Add((_, response) => _announced.Add(response?.Status));
    }

    [Fact]
    public void ItPollsEveryTwoSecondsAndAnnouncesEachStatusOnce()
    {
        Search("ticket");
        foreach (var status in new[] { WAITING_FOR_MATCH, WAITING_FOR_MATCH, MATCHED, MATCHED })
        {
            Answer(status);
            // Seven steps of 0.25 make 1.75 seconds, too early for a poll. The eighth reaches 2.0
            // and must bring the one that the next Answer takes.
            Step(7, 0.25);
            Assert.Empty(_service.Polls);
            Step(1, 0.25);
        }
        Answer(IN_GAME);
        // Five seconds would be enough for two more polls, so an empty queue shows that IN_GAME
        // has ended the polling.
        Step(50, 0.1);

        Assert.Equal([WAITING_FOR_MATCH, MATCHED, IN_GAME], _announced);
        Assert.Empty(_service.Polls);
        Assert.False(_manager.IsMatchmaking);
    }

    [Fact]
    public void AMatchIsAnnouncedAgainOnceItsServerHasAnAddress()
    {
        var addresses = new List<string?>();
        _manager.OnMatchmakeStateChangeEvent.Add((_, response) => addresses.Add(response!.ServerAddress));
        Search("ticket");
        // Two of the six answers are announced: the first match, still without an address, and the
        // first that names a host. An empty address counts as none, and neither a repeated host
        // nor its later absence is news.
        foreach (var address in new[] { null, "", "host", "host", null, "host" })
        {
            Answer(MATCHED, address: address);
            Step(21, 0.1);
        }

        Assert.Equal([null, "host"], addresses);
    }

    /// <summary>
    /// Both statuses end the search, but only ERROR is recorded as a network error. An invalid
    /// ticket leaves the last error at OK.
    /// </summary>
    [Theory]
    [InlineData(ERROR, GameStatusCode.NETWORK_ERROR)]
    [InlineData(INAVLID_TICKET, GameStatusCode.OK)]
    public void AFailedSearchEndsAndKeepsItsTicketOutOfTheLog(PlayerMatchmakingStatus status, GameStatusCode recorded)
    {
        var machine = GameManager.Instance.ClientManager;
        Search("secret");

        Answer(status);

        Assert.Equal([status], _announced);
        Assert.False(_manager.IsMatchmaking);
        Assert.Equal(recorded, machine.GetLastError());
        Assert.DoesNotContain(Logged, line => line.Contains("secret"));
    }

    [Fact]
    public void AFriendWhoLeavesEndsTheSearchWithoutAnError()
    {
        Search("ticket");

        // The status is that of an invalid ticket, so only the message tells that a friend has
        // left.
        Answer(INAVLID_TICKET, ClientMatchmakeResponse.FriendLeft);

        Assert.Equal([INAVLID_TICKET], _announced);
        Assert.False(_manager.IsMatchmaking);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ARefusedTicketIsNoLostConnection()
    {
        var machine = GameManager.Instance.ClientManager;

        Search("");

        // No poll has been answered by now, so the announcement has no status to carry.
        Assert.Equal([null], _announced);
        Assert.False(_manager.IsMatchmaking);
        Assert.Equal(GameStatusCode.OK, machine.GetLastError());
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("restart")]
    [InlineData("alert")]
    public void ALateAnswerToAnOlderSearchIsDropped(string end)
    {
        Search("old");
        if (end == "cancel")
            _manager.CancelMatchMake((_, _) => { });
        else if (end == "restart")
            GameManager.RestartGameEvent.Raise();
        else
            GameEvents.ClientShowsErrorPopup.Raise();
        Search("new");

        // The queue gives out its oldest entry, so this answers the poll of the old search. It
        // must neither announce a match nor make the old search poll again, which leaves the new
        // ticket's poll alone in the queue.
        Answer(MATCHED);
        Step(21, 0.1);

        Assert.Empty(_announced);
        Assert.Equal("new", Assert.Single(_service.Polls).Ticket);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APollThatCrossesACancelFailsTheSearchOnlyIfTheCancelIsRefused(bool isCancelled)
    {
        Search("ticket");
        _service.HoldsCancels = true;
        _manager.CancelMatchMake((_, _) => { });

        // The ticket is reported invalid while the cancel is undecided. That may be the cancel's
        // own doing, so nothing is announced yet.
        Answer(INAVLID_TICKET);
        Assert.Empty(_announced);
        Assert.Empty(Errors);

        // If the cancel is granted, the search ends silently. If it is refused, polling goes on,
        // and the next invalid ticket is announced as a failure.
        _service.HeldCancel!(true, new() { Cancelled = isCancelled });
        Step(21, 0.1);
        if (!isCancelled)
            Answer(INAVLID_TICKET);

        Assert.Equal(isCancelled ? [] : [INAVLID_TICKET], _announced);
        Assert.Empty(_service.Polls);
        Assert.False(_manager.IsMatchmaking);
    }

    private void Search(string ticket)
    {
        _service.NextTicket = ticket;
        // The service answers the ticket request inside this call, so the first poll is already
        // queued when it returns.
        _manager.StartMatchmaking("session", GameMode.OneVSOne, "", 0, false);
    }

    private void Answer(PlayerMatchmakingStatus status, string? error = null, string? address = null)
    {
        // Throws if no poll is waiting, so each Answer also proves that the manager has asked.
        var (ticket, callback) = _service.Polls.Dequeue();
        callback(true, new() { Status = status, Ticket = ticket, ErrorMessage = error, ServerAddress = address });
    }

    /// <summary>Leaves polls to the test, and cancels if told so. Everything else succeeds at once.</summary>
    private sealed class ScriptedService : IMatchmakingService
    {
        public string NextTicket { get; set; } = "";

        public Queue<(string Ticket, Action<bool, ClientMatchmakeResponse?> Callback)> Polls { get; } = new();

        public bool HoldsCancels { get; set; }

        public Action<bool, ClientCancelMatchmakeResponse?>? HeldCancel { get; private set; }

        public void Initialize() { }

        public void GetRegionalLatency() { }

        public void SendClientVersionCheckRequest(ClientCheckVersionRequest request, Action<bool, ClientCheckVersionResponse> callback) =>
            throw new NotSupportedException();

        public void SendClientValidateRoomRequest(ClientValidateRoomRequest request, Action<bool, ClientValidateRoomResponse> callback) =>
            throw new NotSupportedException();

        public void SendCreateTicketRequest(ClientCreateTicketRequest request, Action<bool, ClientCreateTicketResponse?> callback) =>
            callback(true, new() { Ticket = NextTicket });

        public void SendMatchmakeRequest(ClientMatchmakeRequest request, Action<bool, ClientMatchmakeResponse?> callback) =>
            Polls.Enqueue((request.Ticket, callback));

        public void SendCancelMatchmakeRequest(ClientCancelMatchmakeRequest request, Action<bool, ClientCancelMatchmakeResponse?> callback)
        {
            // A held callback lets a test put a poll's answer between the cancel request and its
            // outcome.
            if (HoldsCancels)
                HeldCancel = callback;
            else
                callback(true, new() { Cancelled = true });
        }
    }
}
