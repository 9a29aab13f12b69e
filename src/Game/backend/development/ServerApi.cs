namespace MonsterFive;

/// <summary>What the development back end offers to other servers.</summary>
public static class ServerApi
{
    public static void GetUserInventory(TestBackend.ServerGetUserInventoryRequest request, Action<PlayFabClient.InventoryResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/GetUserInventory", request, resultCallback, errorCallback);

    public static void GetUserData(TestBackend.ServerGetUserDataRequest request, Action<PlayFabClient.UserDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/GetUserData", request, resultCallback, errorCallback);

    public static void AuthenticateSessionTicket(TestBackend.AuthenticateSessionTicketRequest request, Action<PlayFabClient.SessionTicketResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Server/AuthenticateSessionTicket", request, resultCallback, errorCallback);

    /// <summary>The development back end has no route for this: nothing is sent, and neither callback runs.</summary>
    public static void UpdatePlayerStatistics(TestBackend.UpdatePlayerStatisticsRequest request,
        Action<TestBackend.UpdatePlayerStatisticsResult> resultCallback, Action errorCallback)
    {
    }
}
