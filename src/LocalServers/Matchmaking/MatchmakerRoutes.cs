using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace MonsterFive.LocalServers;

/// <summary>The matchmaker's HTTP interface. Refusals are answers too: an HTTP error would end the game's search in an error.</summary>
internal static class MatchmakerRoutes
{
    private const int Version = 1;

    public static void Map(IEndpointRouteBuilder routes) => routes.MapPost("/api/matchmaker/clientCheckVersion", context =>
        RequestBody.Answer(context.Response, 200, new ClientCheckVersionResponse { status = ClientCheckVersionStatus.OK, maxServerVersion = Version }));
}
