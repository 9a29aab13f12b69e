namespace MonsterFive;

/// <summary>What the development back end offers to a player.</summary>
public static class ClientApi
{
    public static void LoginWithCustomID(TestBackend.LoginWithCustomIDRequest request, Action<PlayFabClient.LoginResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/LoginWithCustomID", request, resultCallback, errorCallback);

    public static void RegisterUser(TestBackend.RegisterUserRequest request, Action<PlayFabClient.RegisterResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/RegisterUser", request, resultCallback, errorCallback);

    public static void GetUserInventory(TestBackend.GetUserInventoryRequest request, Action<PlayFabClient.InventoryResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetUserInventory", request, resultCallback, errorCallback);

    public static void ExecuteCloudScript(TestBackend.ExecuteCloudScriptRequest request, Action<PlayFabClient.CloudScriptResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/ExecuteCloudScript", request, resultCallback, errorCallback);

    public static void UpdateUserData(TestBackend.UpdateUserDataRequest request, Action<TestBackend.UpdateUserDataResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/UpdateUserData", request, resultCallback, errorCallback);

    public static void GetCatalogItems(TestBackend.GetCatalogItemsRequest request, Action<PlayFabClient.CatalogResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetCatalogItems", request, resultCallback, errorCallback);

    public static void GetUserData(TestBackend.GetUserDataRequest request, Action<PlayFabClient.UserDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetUserData", request, resultCallback, errorCallback);

    public static void GetTitleData(TestBackend.GetTitleDataRequest request, Action<PlayFabClient.TitleDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetTitleData", request, resultCallback, errorCallback);

    public static void GetTitleInternalData(TestBackend.GetTitleDataRequest request, Action<PlayFabClient.TitleDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetTitleInternalData", request, resultCallback, errorCallback);
}
