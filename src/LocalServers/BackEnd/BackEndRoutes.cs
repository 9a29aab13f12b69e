/*
 * Maps the back end's HTTP routes to their handlers and turns each result or exception into a JSON
 * answer. Map creates the handler objects once, and requests share them; what belongs to one
 * request travels in a new Call. Answer reads the ticket and request id from the headers, lets the
 * workers run the handler, and wraps its data in the success envelope. Exceptions choose the
 * status: refusals give 400 or 401, bad arguments 400, and everything else 503.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The hosted back end's HTTP interface.</summary>
internal sealed class BackEndRoutes(Store store, TitleData titleData, string startProgress, HttpWorkers workers)
{
    /// <summary>Tells the game to try again.</summary>
    private const int Unavailable = 1123;

    public void Map(IEndpointRouteBuilder routes)
    {
        var account = new AccountCalls(startProgress);
        var title = new TitleCalls(titleData);
        var player = new PlayerCalls(titleData);
        // These calls hash no password. A handler that does so belongs below, where its route is
        // mapped with hashesPassword, which reaches the workers as isSlow.
        var calls = new Dictionary<string, Func<Call, object>>
        {
            ["/Client/LoginWithAndroidDeviceID"] = account.LoginWithDevice,
            ["/Client/LinkAndroidDeviceID"] = account.LinkDevice,
            ["/Client/UnlinkAndroidDeviceID"] = account.UnlinkDevice,
            ["/Client/LinkGoogleAccount"] = account.LinkPlatform,
            ["/Client/SendAccountRecoveryEmail"] = account.SendRecovery,
            ["/Client/GetAccountInfo"] = account.Find,
            ["/Profile/SetProfileLanguage"] = account.SetLanguage,
            ["/Client/GetPlayerCombinedInfo"] = player.GetCombinedInfo,
            ["/Client/GetUserInventory"] = player.GetInventory,
            ["/Client/GetUserData"] = player.GetData,
            ["/Client/UpdateUserData"] = player.UpdateData,
            ["/Client/GetPlayerStatistics"] = player.GetStatistics,
            ["/Client/WritePlayerEvent"] = player.WriteEvent,
            ["/Client/ExecuteCloudScript"] = player.ExecuteScript,
            ["/Client/GetTitleData"] = title.GetData,
            ["/Client/GetCatalogItems"] = title.GetCatalogue,
            ["/Client/GetTitleNews"] = title.GetNews,
            ["/Client/GetLeaderboard"] = Leaderboards.GetPage,
            ["/Client/GetLeaderboardAroundPlayer"] = Leaderboards.GetAroundPlayer,
            ["/Client/GetFriendLeaderboard"] = Leaderboards.GetFriends,
        };
        foreach (var (route, call) in calls)
            routes.MapPost(route, context => Answer(context, call));
        routes.MapPost("/Client/LoginWithEmailAddress", context => Answer(context, account.LoginWithEmail, hashesPassword: true));
        routes.MapPost("/Client/AddUsernamePassword", context => Answer(context, account.AddPassword, hashesPassword: true));
    }

    private async Task Answer(HttpContext context, Func<Call, object> call, bool hashesPassword = false)
    {
        var request = context.Request;
        var isProfile = request.Path.StartsWithSegments("/Profile");
        try
        {
            // Profile routes carry the ticket in another header. A missing header gives null,
            // which the logins ignore and AsPlayer refuses.
            var ticket = (string?)request.Headers[isProfile ? "X-EntityToken" : "X-Authorization"];
            // Without an id from the game, each attempt gets a new one, so a repeated script
            // cannot be recognised and runs again.
            var requestId = (string?)request.Headers[PlayFabClient.RequestIdHeader] ?? Guid.NewGuid().ToString();
            var data = await workers.Run(request, arguments => call(new(store, arguments, ticket, requestId)), isSlow: hashesPassword);
            await RequestBody.Answer(context.Response, 200, new { code = 200, status = nameof(HttpStatusCode.OK), data });
        }
        catch (CallRefusedException refusal)
        {
            // Only a missing or unknown ticket gives 401; the game can tell the other refusals
            // apart by errorCode.
            var status = refusal.Error == CallRefusedException.NotAuthenticated ? HttpStatusCode.Unauthorized : HttpStatusCode.BadRequest;
            // The enumeration has no name for NotAuthenticated, so for that error the text is its
            // number in digits.
            await Refuse(status, (int)refusal.Error, refusal.Error.ToString(), refusal.Message);
        }
        catch (BadArgumentException fault)
        {
            Log.Warning("[BackEnd] {0} was refused: {1}", request.Path, fault.Message);
            const OnlineServiceErrorCode error = OnlineServiceErrorCode.InvalidParams;
            await Refuse(HttpStatusCode.BadRequest, (int)error, error.ToString(), fault.Message);
        }
        catch (Exception exception)
        {
            // Whatever was not thrown as a refusal or a bad argument ends here. The details go to
            // the log, and the game gets only a general message.
            Log.Exception(exception);
            await Refuse(HttpStatusCode.ServiceUnavailable, Unavailable, nameof(Unavailable), "The call failed and changed nothing");
        }

        // Sends the same code as HTTP status and in the body, in the envelope that successes use,
        // with the error's members in place of data.
        Task Refuse(HttpStatusCode status, int errorCode, string error, string errorMessage)
        {
            var code = (int)status;
            return RequestBody.Answer(context.Response, code, new { code, status = status.ToString(), error, errorCode, errorMessage });
        }
    }
}
