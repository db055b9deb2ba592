using FleetClient.LocalServer;

namespace FleetClient.Tests.Server;

/// <summary>The missions of the star map, from content/lobby.</summary>
internal static class MissionTable
{
    /// <summary>Ids of all missions, in the order in which players win them.</summary>
    public static IEnumerable<int> Ids => ServerContent.Read<List<Row>>("Missions").Select(static row => row.missionId);

    private sealed record Row(int missionId);
}
