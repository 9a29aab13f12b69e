using System.Net;
using System.Net.Sockets;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Serves friends, presence, challenges, profiles and the shop over TCP. One lock orders all requests and their events.</summary>
internal sealed class SocialServer : IDisposable
{
    /// <summary>Seconds until a bot accepts a friendship or a challenge.</summary>
    private const double BotAnswerTime = 2;

    private static readonly TimeSpan AcceptRetryPause = TimeSpan.FromMilliseconds(100);

    private readonly Lock _lock = new();
    private readonly RequestQueue _requests = new(workers: 1);
    private readonly SemaphoreSlim _freeConnections = new(ConnectionLimit.PerPort);
    private readonly CancellationTokenSource _stopping = new();
    private readonly TcpListener _listener;
    private readonly Store _store;
    private readonly double _speed;
    private readonly OnlinePlayers _online = new();
    private readonly Friendships _friendships;
    private readonly Challenges _challenges;

    /// <param name="speed">How many times faster than real bots answer and games ask.</param>
    public SocialServer(int port, Store store, double speed)
    {
        _store = store;
        _speed = speed;
        _friendships = new(store, _online, ScheduleBotAnswer);
        _challenges = new(store, _online, _friendships, ScheduleBotAnswer);
        _listener = new(IPAddress.Loopback, port);
        _listener.Start();
        AcceptConnections().Forget();
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;

    public bool HasPlayers
    {
        get
        {
            lock (_lock)
                return _online.Count > 0;
        }
    }

    /// <summary>Called with the id of each player whose session has ended.</summary>
    public Action<string>? LoggedOut { get; set; }

    /// <summary>The challenge that lets the player search for a friend; none if there never was one. It may be over.</summary>
    public AcceptedChallenge? FindAcceptedChallenge(string playerId)
    {
        lock (_lock)
            return _challenges.FindAccepted(playerId);
    }

    public void Dispose()
    {
        lock (_lock)
            _stopping.Cancel();
        _listener.Dispose();
    }

    private async Task AcceptConnections()
    {
        while (!_stopping.IsCancellationRequested)
        {
            try
            {
                var socket = await _listener.AcceptSocketAsync().ConfigureAwait(false);
                Task.Run(() => Serve(new(socket, _speed, Handle))).Forget();
                // Further callers wait unaccepted while too many connections are open.
                await _freeConnections.WaitAsync(_stopping.Token).ConfigureAwait(false);
            }
            catch (Exception exception) when (exception is SocketException or InvalidOperationException)
            {
                // The caller hung up before it was accepted, this server was closed, or the system has no socket left for now.
                await Task.Delay(AcceptRetryPause).ConfigureAwait(false);
            }
        }
    }

    private async Task Serve(SocialConnection connection)
    {
        try
        {
            await connection.ReadRequests(_stopping.Token);
            RunLocked(() => LogOut(connection));
            await connection.Finish();
        }
        finally
        {
            connection.Dispose();
            _freeConnections.Release();
        }
    }

    private async Task Handle(SocialConnection connection, PlayerRequestBase request, CancellationToken cancellation)
    {
        var isLogin = request.type == PlayerRequestTypes.Authenticate;
        var isLoggedIn = connection.PlayerId != null;
        if (isLogin == isLoggedIn)
            throw new ProtocolViolationException("The login must be the first request, and only the first");
        var response = PlayerResponseBase.Create(request.type);
        response.id = request.id;
        if (request.type == PlayerRequestTypes.Ping)
        {
            // A ping waits for nobody: a slow disk or a crowd must not look like a lost connection.
            response.success = true;
            connection.Send(response);
            return;
        }
        var isAccepted = await _requests.Run(() => Answer(connection, request.CustomData, response), cancellation);
        if (isLogin && !isAccepted)
            connection.Close();
    }

    /// <summary>False for a refusal.</summary>
    private bool Answer(SocialConnection connection, string argument, PlayerResponseBase response)
    {
        // The answer is queued under the lock, so that no later event overtakes it.
        lock (_lock)
        {
            RunLocked(() => response.success = !connection.IsClosing && CarryOut(connection, argument, response));
            connection.Send(response);
            return response.success;
        }
    }

    /// <summary>Fills in the response's own fields. False for a refusal.</summary>
    private bool CarryOut(SocialConnection connection, string argument, PlayerResponseBase response)
    {
        if (connection.PlayerId is not { } player)
            return LogIn(connection, argument, (AuthenticateResponse)response);
        return response.type switch
        {
            PlayerRequestTypes.EnterInMenu => ReportPresence(player, PlayerPresenceState.Online),
            PlayerRequestTypes.EnterInBattle => ReportPresence(player, PlayerPresenceState.InGame),
            PlayerRequestTypes.RequestUtcTime => TellTime(response),
            // All servers share the store, so there is nothing to refresh.
            PlayerRequestTypes.RefreshPlayerData => true,
            PlayerRequestTypes.ChangeDisplayName => ChangeName(player, argument, (ChangeNameResponse)response),
            PlayerRequestTypes.ChangeAvatar => WithRecord(player, record => Profiles.ChangeAvatar(record, argument)),
            PlayerRequestTypes.GetShop => TellShop(player, (ShopResponse)response),
            PlayerRequestTypes.Purchase => Purchase(player, argument, (PurchaseShopItemResponse)response),
            PlayerRequestTypes.GetFriendList => TellFriends(player, response),
            PlayerRequestTypes.AddFriend => _friendships.Request(player, argument, (AddFriendResponse)response),
            PlayerRequestTypes.AcceptFriend => _friendships.Accept(player, argument, (AcceptFriendResponse)response),
            PlayerRequestTypes.RemoveFriend => RemoveFriend(player, argument),
            PlayerRequestTypes.Challenge => _challenges.Open(player, argument, (ChallengeResponse)response),
            PlayerRequestTypes.AcceptChallenge => _challenges.Accept(player, argument),
            PlayerRequestTypes.DeclineChallenge => _challenges.Decline(player, argument),
            PlayerRequestTypes.CancelChallenge => _challenges.Cancel(player, argument),
            _ => false,
        };
    }

    private bool LogIn(SocialConnection connection, string ticket, AuthenticateResponse response)
    {
        if (_store.Run(transaction => Accounts.FindByTicket(transaction, ticket)?.Id) is not { } player)
        {
            Log.Warning("[Social] a login was refused");
            return false;
        }
        _online.Find(player)?.Close(DisconnectReason.ConnectedFromAnotherDevice);
        connection.PlayerId = player;
        _online.Add(player, connection);
        ReportPresence(player, PlayerPresenceState.Online);
        _friendships.ResumeBotAnswers(player);

        var counts = _friendships.Count(player);
        response.ConnectedFriendsCount = counts.Connected;
        response.PendingFriendRequestsCount = counts.Pending;
        return true;
    }

    private void LogOut(SocialConnection connection)
    {
        // A newer login of the same player may have taken its place.
        if (connection.PlayerId is not { } player || _online.Find(player) != connection)
            return;
        _online.Remove(player);
        _challenges.Leave(player);
        _challenges.EndAccepted(player);
        _friendships.AnnouncePresence(player);
        LoggedOut?.Invoke(player);
    }

    /// <summary>A game that reports where it is shows no challenge any more and searches for no friend.</summary>
    private bool ReportPresence(string player, PlayerPresenceState presence)
    {
        _challenges.Leave(player);
        _challenges.EndAccepted(player);
        _friendships.SetPresence(player, presence);
        return true;
    }

    private bool RemoveFriend(string player, string friend)
    {
        _challenges.Leave(player, onlyWith: friend);
        return _friendships.Remove(player, friend);
    }

    private bool ChangeName(string player, string name, ChangeNameResponse response)
    {
        response.ErrorCode = WithRecord(player, record => Profiles.ChangeName(record, name));
        if (response.ErrorCode != DisplayNameErrorCodes.Ok)
            return false;
        _friendships.AnnouncePresence(player);
        return true;
    }

    private bool Purchase(string player, string request, PurchaseShopItemResponse response)
    {
        if (WithRecord(player, record => ShopSales.Sell(record, request)) is not { } result)
            return false;
        response.purchaseResultData = result;
        return true;
    }

    private bool TellShop(string player, ShopResponse response)
    {
        response.Shop = WithRecord(player, ShopStock.Describe);
        return true;
    }

    private bool TellFriends(string player, PlayerResponseBase response)
    {
        response.BinData = Compression.Zip(Json.Write(_friendships.List(player)));
        return true;
    }

    private static bool TellTime(PlayerResponseBase response)
    {
        response.CustomData = SocialWire.FormatDate(Clock.UtcNow);
        return true;
    }

    private T WithRecord<T>(string player, Func<PlayerRecord, T> work) => _store.Run(transaction => work(new(transaction, player)));

    private void ScheduleBotAnswer(Action answer)
    {
        AnswerLater().Forget();

        async Task AnswerLater()
        {
            await Task.Delay(TimeSpan.FromSeconds(BotAnswerTime / _speed), Clock.Provider);
            RunLocked(answer);
        }
    }

    /// <summary>An error costs this piece of work only. Nothing runs after the end, when the store may be closed.</summary>
    private void RunLocked(Action work)
    {
        lock (_lock)
        {
            try
            {
                if (!_stopping.IsCancellationRequested)
                    work();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
