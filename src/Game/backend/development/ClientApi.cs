/*
 * Sends the player-side requests of the development back end, one method to a route. Each method
 * hands its route, request and callbacks to TestBackendHttp.MakeApiCall and returns without
 * waiting for the answer; the type that the result callback takes decides what the reply is read
 * into. TestBackendService builds the requests and turns the results into the game's own types.
 * Nothing here keeps state or checks an argument.
 */
using static MonsterFive.TestBackend;

namespace MonsterFive;

/// <summary>What the development back end offers to a player.</summary>
public static class ClientApi
{
    public static void LoginWithCustomID(LoginWithCustomIDRequest request, Action<LoginResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/LoginWithCustomID", request, resultCallback, errorCallback);

    public static void RegisterUser(RegisterUserRequest request, Action<RegisterUserResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/RegisterUser", request, resultCallback, errorCallback);

    /// <summary>
    /// The request names no player, so TestBackendService adds the id it was asked for when it
    /// converts the result.
    /// </summary>
    public static void GetUserInventory(GetUserInventoryRequest request,
        Action<TestBackend.GetUserInventoryResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetUserInventory", request, resultCallback, errorCallback);

    /// <summary>
    /// An error inside the script comes through resultCallback, in the Error of the response;
    /// errorCallback runs when the exchange gave no usable reply.
    /// </summary>
    public static void ExecuteCloudScript(ExecuteCloudScriptRequest request,
        Action<ExecuteCloudScriptResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/ExecuteCloudScript", request, resultCallback, errorCallback);

    public static void UpdateUserData(UpdateUserDataRequest request, Action<UpdateUserDataResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/UpdateUserData", request, resultCallback, errorCallback);

    public static void GetCatalogItems(
        GetCatalogItemsRequest request, Action<GetCatalogItemsResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetCatalogItems", request, resultCallback, errorCallback);

    public static void GetUserData(GetUserDataRequest request, Action<GetUserDataResult> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetUserData", request, resultCallback, errorCallback);

    public static void GetTitleData(GetTitleDataRequest request, Action<GetTitleDataResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetTitleData", request, resultCallback, errorCallback);

    public static void GetTitleInternalData(
        GetTitleDataRequest request, Action<GetTitleDataResponse> resultCallback, Action errorCallback) =>
        TestBackendHttp.MakeApiCall("/Client/GetTitleInternalData", request, resultCallback, errorCallback);
}
