using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using PB;

namespace FleetClient.LocalServer;

/// <summary>Recorded battles by their number, such as "/replay/1.log".</summary>
internal sealed class Replays : IWebFeature
{
    public void Map(IEndpointRouteBuilder routes) => routes.MapGet(
        "/replay/{id:long}.log", (long id) => Results.Bytes(ProtobufNetUtil.Serialize(Record(id))));

    /// <summary>A battle in which nobody has moved yet.</summary>
    private static LogData Record(long id) => new()
    {
        logId = id,
        roleId = 1,
        enterData = new S2CFightEnter { battleId = 1 },
        frame = { new LogFrame() },
    };
}
