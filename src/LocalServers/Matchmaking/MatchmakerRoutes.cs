/*
 * Binds the matchmaker's calls to POST routes. Map pairs each route with a function from the
 * request's arguments to an answer object. Answer has the workers run that function, then writes
 * the object as JSON with status 200. Exceptions from reading the request or from the call end in
 * Answer too, so the functions in Map need no handling of their own.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>The matchmaker's HTTP interface. Refusals are answers too: an HTTP error would end the game's search in an error.</summary>
internal sealed class MatchmakerRoutes(Matchmaker matchmaker, HttpWorkers workers)
{
    private const int Version = 1;

    public void Map(IEndpointRouteBuilder routes)
    {
        MapPost("/api/matchmaker/clientCheckVersion", _ =>
            new ClientCheckVersionResponse { status = ClientCheckVersionStatus.OK, maxServerVersion = Version });
        MapPost("/api/matchmaker/clientValidateRoom", request =>
            new ClientValidateRoomResponse { valid = matchmaker.TryHoldRoom(request.Text("authToken"), request.Text("roomUID")) });
        // A ticket request without a PartyPass passes an empty string on, so Start never gets null
        // for it.
        MapPost("/api/MatchMaker/clientCreateTicket", request =>
            matchmaker.Start(request.Text("AuthToken"), request.TextOrNone("PartyPass") ?? "", request.Flag("IgnoreBots")));
        MapPost("/api/MatchMaker/clientMatchmake", request => matchmaker.Ask(request.Text("Ticket")));
        MapPost("/api/MatchMaker/clientCancelMatchmake", request =>
            new ClientCancelMatchmakeResponse { Cancelled = matchmaker.Cancel(request.Text("Ticket")) });

        void MapPost(string route, Func<Arguments, object> call) => routes.MapPost(route, context => Answer(context, call));
    }

    private async Task Answer(HttpContext context, Func<Arguments, object> call)
    {
        object answer;
        try
        {
            // Awaited inside the try, so that whatever the call throws on a worker surfaces here
            // and becomes a refusal.
            answer = await workers.Run(context.Request, call);
        }
        catch (BadArgumentException fault)
        {
            Log.Warning("[Matchmaker] {0} was refused: {1}", context.Request.Path, fault.Message);
            answer = Refusal(fault.Message);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
            // The game gets only this fixed text; the exception's details stay in the log.
            answer = Refusal("The matchmaker failed");
        }
        // Outside the try: once writing has begun, a failure could not be answered with a refusal.
        await RequestBody.Answer(context.Response, 200, answer);
    }

    /// <summary>The same refusal for every route: the game reads the members that it lacks as false.</summary>
    private static object Refusal(string message) =>
        new { Ticket = "", Status = PlayerMatchmakingStatus.INAVLID_TICKET, ErrorMessage = message };
}
