using static MonsterFive.TestBackend;

namespace MonsterFive;

/// <summary>What the development back end offers to other servers.</summary>
public static class ServerApi
{
    public static void GetUserInventory(ServerGetUserInventoryRequest request,
        Action<TestBackend.GetUserInventoryResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/GetUserInventory", request, resultCallback, errorCallback);

    public static void GetUserData(ServerGetUserDataRequest request, Action<GetUserDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/GetUserData", request, resultCallback, errorCallback);

    public static void AuthenticateSessionTicket(AuthenticateSessionTicketRequest request,
        Action<AuthenticateSessionTicketResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/AuthenticateSessionTicket", request, resultCallback, errorCallback);

    /// <summary>The development back end has no route for this: nothing is sent, and neither callback runs.</summary>
    public static void UpdatePlayerStatistics(UpdatePlayerStatisticsRequest request,
        Action<UpdatePlayerStatisticsResult> resultCallback, Action errorCallback)
    {
    }
}
