/*
 * Answers matchmaking calls from fixed values, without a network and without reading the requests.
 * No ticket is remembered, so SendMatchmakeRequest reports a match for whatever ticket it is
 * given. The callbacks run before the Send methods return, so a caller must have its own state
 * ready before it calls.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>A matchmaker that needs no server: every search ends at once with the battle server of this machine.</summary>
public sealed class FacadeMatchmakingService : IMatchmakingService
{
    public void Initialize() => Log.Info("[FacadeMatchmakingService] Initialized");

    public void SendClientVersionCheckRequest(ClientCheckVersionRequest request, Action<bool, ClientCheckVersionResponse> callback) =>
        callback(true, new() { status = ClientCheckVersionStatus.OK });

    /// <summary>
    /// Reports that no earlier battle is still running, whichever room is asked about.
    /// </summary>
    public void SendClientValidateRoomRequest(ClientValidateRoomRequest request, Action<bool, ClientValidateRoomResponse> callback) =>
        callback(true, new() { valid = false });

    public void SendCreateTicketRequest(ClientCreateTicketRequest request, Action<bool, ClientCreateTicketResponse?> callback) =>
        callback(true, new() { Ticket = "FAKE_TICKET_" + Random.Shared.Next() });

    /// <summary>
    /// The ticket in the reply is newly made and does not repeat the one in the request. The
    /// enemies' data stays null.
    /// </summary>
    public void SendMatchmakeRequest(ClientMatchmakeRequest request, Action<bool, ClientMatchmakeResponse?> callback) =>
        callback(true, new()
        {
            Status = PlayerMatchmakingStatus.MATCHED,
            ServerAddress = "127.0.0.1",
            ServerPort = 7777,
            RoomUID = "fakeUID",
            Ticket = "FAKE_TICKET" + Random.Shared.Next(),
        });

    public void SendCancelMatchmakeRequest(ClientCancelMatchmakeRequest request, Action<bool, ClientCancelMatchmakeResponse?> callback) =>
        callback(true, new() { Cancelled = true });

    /// <summary>
    /// Does nothing, since the ticket request here never reads latencies.
    /// </summary>
    public void GetRegionalLatency()
    {
    }
}
