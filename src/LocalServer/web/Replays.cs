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
        var shelf = routes.ServiceProvider.GetRequiredService<ReplayShelf>();
        routes.MapGet("/replay/{id:long}.log", (long id) =>
            shelf.Find(id) is { } file ? Results.Bytes(file) : Results.NotFound());
    }
}
