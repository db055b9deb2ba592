/*
 * Maps a GET route that finds a replay in the ReplayShelf by the number in its URL.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.DependencyInjection;

namespace FleetClient.LocalServer;

/// <summary>Recorded battles by their number, such as "/replay/1.log".</summary>
internal sealed class Replays : IWebFeature
{
    public void Map(IEndpointRouteBuilder routes)
    {
        // Resolved once while mapping, so all requests use this instance.
        var shelf = routes.ServiceProvider.GetRequiredService<ReplayShelf>();
        routes.MapGet("/replay/{id:long}.log", context =>
        {
            // The route constraint lets only a long through, so parsing succeeds.
            var id = long.Parse((string)context.GetRouteValue("id")!, CultureInfo.InvariantCulture);
            var file = shelf.Find(id);
            context.Response.StatusCode = file is null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
            context.Response.ContentLength = file?.Length ?? 0;
            // A null file converts to empty memory, which matches the length of 0 sent with a 404.
            return context.Response.Body.WriteAsync(file).AsTask();
        });
    }
}
