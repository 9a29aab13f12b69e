using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Drives the client's one search for an opponent: creates its ticket, polls it, and announces each new status.</summary>
public sealed class MatchMakerManager : SceneSingleton<MatchMakerManager>
{
    /// <summary>Seconds between two polls.</summary>
    private const float MinIntervalBetweenReq = 2;

    private IMatchmakingService? _matchmakingService;
    private PlayerMatchmakingStatus _currentMatchmakingStatus;
    private PlayerMatchmakingStatus _previousMatchmakingStatus;

    /// <summary>The battle server's address has been announced with the current status.</summary>
    private bool _isAddressAnnounced;
    private string _currentTicket = "";
    private bool _pendingSendingRequest;
    private bool _isCancelling;
    private float _reqTimer;

    /// <summary>Incremented when a search starts or is given up, so that late answers to an older one can be dropped.</summary>
    private int _searchNumber;

    /// <summary>
    /// True with the answer for each new status, and once more if the server's address comes after it; false when the ticket was refused
    /// or the service did not answer.
    /// </summary>
    public GameEvent<bool, ClientMatchmakeResponse?> OnMatchmakeStateChangeEvent { get; } = new();

    public GameEvent OnTicketCreationSuccess { get; } = new();

    /// <summary>A search for anybody has started.</summary>
    public GameEvent OnCompetitiveMatchmakeStarted { get; } = new();

    /// <summary>A search with a party pass has started.</summary>
    public GameEvent OnFriendlyMatchmakeStarted { get; } = new();

    public bool IsMatchmaking { get; private set; }

    /// <summary>Takes the service for this start-up, and forgets any search from before it.</summary>
    public void Initialize() => Initialize(MatchmakingServiceHelper.Instance);

    public void GetRegionalLatency() => _matchmakingService?.GetRegionalLatency();

    public void CheckClientVersion(Action<bool, ClientCheckVersionResponse> callback)
    {
        Log.Info("Client checking version with matchmaker. App version = " + Application.Version);
        if (GetService() is { } service)
            service.SendClientVersionCheckRequest(new() { clientVersion = Application.Version }, callback);
        else
            callback(false, default);
    }

    /// <summary>Asks whether the battle in a room still runs.</summary>
    public void ValidateServerUID(string roomUID, Action<bool, ClientValidateRoomResponse> callback)
    {
        Log.Info("Client validating server " + roomUID + " with matchmaker");
        if (GetService() is { } service)
            service.SendClientValidateRoomRequest(
                new() { roomUID = roomUID, authToken = GameManager.Instance.ClientSessionToken }, callback);
        else
            callback(false, default);
    }

    /// <param name="partyPass">Empty for a search for anybody; two friends give the same text.</param>
    public void StartMatchmaking(string authToken, GameMode gameMode, string partyPass, int partyMembersCount, bool ignoreBots)
    {
        if (IsMatchmaking || NetClient.IsConnected)
        {
            Log.Error(IsMatchmaking ? "Already matchmaking" : "Already connected");
            return;
        }
        if (GetService() is not { } service)
            return;
        ClearSearch();
        IsMatchmaking = true;
        _currentMatchmakingStatus = PlayerMatchmakingStatus.INITIALIZING;
        _previousMatchmakingStatus = PlayerMatchmakingStatus.NOT_INITIALIZED;
        var request = new ClientCreateTicketRequest
        {
            AuthToken = authToken,
            ClientVersion = Application.Version,
            GameMode = gameMode,
            PartyPass = partyPass,
            PartyMembersCount = partyMembersCount,
            IgnoreBots = ignoreBots,
        };
        var started = partyPass == "" ? OnCompetitiveMatchmakeStarted : OnFriendlyMatchmakeStarted;
        started.Raise();
        service.SendCreateTicketRequest(request, ForThisSearch<ClientCreateTicketResponse?>(OnTicketCreated));
    }

    /// <summary>The search ends only if the service agrees, which it does not once an opponent is found.</summary>
    public void CancelMatchMake(Action<bool, ClientCancelMatchmakeResponse?> callback)
    {
        if (GetService() is not { } service)
        {
            callback(false, null);
            return;
        }
        var search = _searchNumber;
        _isCancelling = true;
        service.SendCancelMatchmakeRequest(new() { Ticket = _currentTicket }, (success, response) =>
        {
            _isCancelling = false;
            if (success && response is { Cancelled: true } && search == _searchNumber)
            {
                ClearSearch();
                FriendsManager.Instance.NotifyInMenu().SendAndForget();
            }
            callback(success, response);
        });
    }

    internal void Initialize(IMatchmakingService? service)
    {
        _matchmakingService = service;
        ClearSearch();
    }

    protected override void InitializeSigleton()
    {
        Listen(GameManager.RestartGameEvent, ClearSearch);
        Listen(GameEvents.ClientShowsErrorPopup, ClearSearch);
    }

    protected override void OnStep()
    {
        _reqTimer = Math.Max(0, _reqTimer - Clock.FrameTime);
        if (_pendingSendingRequest && IsMatchmaking)
            TrySendMatchmakeRequest();
    }

    protected override void OnDestroySingleton()
    {
        OnMatchmakeStateChangeEvent.RemoveAll();
        ClearSearch();
    }

    private static void ReportLostMatchmaker() =>
        GameEvents.AlertAndRestart(NetErrorCode.MATCHMAKER_ERROR);

    /// <summary>As an exception, so that it passes every log filter and reaches the problem reports.</summary>
    private static void LogRequestError(string? message) => Log.Exception(new IOException("Matchmaker request error: " + message));

    private IMatchmakingService? GetService()
    {
        if (_matchmakingService == null)
            Log.Error("matchmakingService not initialized yet");
        return _matchmakingService;
    }

    private void ClearSearch()
    {
        _searchNumber++;
        _currentTicket = "";
        _pendingSendingRequest = false;
        _isCancelling = false;
        IsMatchmaking = false;
    }

    private Action<bool, T> ForThisSearch<T>(Action<bool, T> handler)
    {
        var search = _searchNumber;
        return (success, response) =>
        {
            if (search == _searchNumber)
                handler(success, response);
        };
    }

    private void OnTicketCreated(bool success, ClientCreateTicketResponse? response)
    {
        if (success && response is { Ticket.Length: > 0, ErrorMessage: null or "" })
        {
            _currentTicket = response.Ticket;
            TrySendMatchmakeRequest();
            OnTicketCreationSuccess.Raise();
            return;
        }
        IsMatchmaking = false;
        if (success)
        {
            Log.Error("[Matchmaker] Error creating ticket: " + response?.ErrorMessage);
            if (response?.ErrorMessage == ClientCreateTicketResponse.SessionEnded)
                GameEvents.SessionEnded.Raise(GameManager.Instance.ClientSessionToken);
        }
        else
        {
            Log.Error("[Matchmaker] SendCreateTicketRequest MM server didn't respond");
            ReportLostMatchmaker();
        }
        OnMatchmakeStateChangeEvent.Raise(false, null);
    }

    /// <summary>Polls now if the last poll is long enough ago, else as soon as it is.</summary>
    private void TrySendMatchmakeRequest()
    {
        _pendingSendingRequest = _reqTimer > 0;
        if (_pendingSendingRequest)
            return;
        _reqTimer = MinIntervalBetweenReq;
        Log.Info("[Matchmaker] Sending matchmake request");
        _matchmakingService!.SendMatchmakeRequest(
            new() { Ticket = _currentTicket }, ForThisSearch<ClientMatchmakeResponse?>(OnResponseReceived));
    }

    private void OnResponseReceived(bool success, ClientMatchmakeResponse? response)
    {
        // The poll may have reached the service just after the cancel, whose answer is still to come.
        if (_isCancelling && response is { Status: PlayerMatchmakingStatus.INAVLID_TICKET })
        {
            TrySendMatchmakeRequest();
            return;
        }
        if (success && response != null)
        {
            ApplyStatus(response);
            return;
        }
        Log.Error("[Matchmaker] Matchmaking server didn't respond");
        LogRequestError("matchmaker server did not reply");
        IsMatchmaking = false;
        ReportLostMatchmaker();
        OnMatchmakeStateChangeEvent.Raise(false, response);
    }

    private void ApplyStatus(ClientMatchmakeResponse response)
    {
        if (!string.IsNullOrEmpty(response.InfoMessage))
            Log.Info("[Matchmaker] Info message: " + response.InfoMessage);
        Log.Info("[Matchmaker] m_currentMatchmakingStatus: {0}, response.Status: {1}", _currentMatchmakingStatus, response.Status);
        var hasChanged = response.Status != _previousMatchmakingStatus;
        var hasAddress = !string.IsNullOrEmpty(response.ServerAddress);
        var wasAddressAnnounced = _isAddressAnnounced && !hasChanged;
        _isAddressAnnounced = wasAddressAnnounced || hasAddress;
        _currentMatchmakingStatus = response.Status;
        _previousMatchmakingStatus = response.Status;
        switch (response.Status)
        {
            case PlayerMatchmakingStatus.ERROR or PlayerMatchmakingStatus.INAVLID_TICKET:
                if (response.ErrorMessage != ClientMatchmakeResponse.FriendLeft)
                {
                    Log.Error("[Matchmaker] ERROR: " + response.ErrorMessage);
                    LogRequestError(response.ErrorMessage);
                }
                IsMatchmaking = false;
                _currentTicket = "";
                break;
            case PlayerMatchmakingStatus.IN_GAME:
                IsMatchmaking = false;
                break;
            default:
                TrySendMatchmakeRequest();
                break;
        }
        if (hasChanged || (hasAddress && !wasAddressAnnounced))
            OnMatchmakeStateChangeEvent.Raise(true, response);
        if (response.Status == PlayerMatchmakingStatus.ERROR)
            ReportLostMatchmaker();
    }
}
