using Microsoft.AspNetCore.Routing;

namespace FleetClient.LocalServer;

/// <summary>
/// Something that the local server offers over HTTP. A class that implements this is found by itself, so a new offer is
/// a new file in web/.
/// </summary>
public interface IWebFeature
{
    void Map(IEndpointRouteBuilder routes);
}
