namespace MonsterFive;

/// <summary>Finds opponents. Every request calls back exactly once, on the main thread; false if the service did not answer.</summary>
public interface IMatchmakingService
{
    void Initialize();

    void SendClientVersionCheckRequest(ClientCheckVersionRequest request, Action<bool, ClientCheckVersionResponse> callback);

    void SendClientValidateRoomRequest(ClientValidateRoomRequest request, Action<bool, ClientValidateRoomResponse> callback);

    void SendCreateTicketRequest(ClientCreateTicketRequest request, Action<bool, ClientCreateTicketResponse?> callback);

    void SendMatchmakeRequest(ClientMatchmakeRequest request, Action<bool, ClientMatchmakeResponse?> callback);

    void SendCancelMatchmakeRequest(ClientCancelMatchmakeRequest request, Action<bool, ClientCancelMatchmakeResponse?> callback);

    /// <summary>Starts to measure or recall the latencies that every ticket carries, and returns at once.</summary>
    void GetRegionalLatency();
}
