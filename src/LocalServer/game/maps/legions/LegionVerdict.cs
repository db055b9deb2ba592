namespace FleetClient.LocalServer;

/// <summary>How a war has ended for the players.</summary>
internal enum LegionVerdict
{
    Defeat,
    Draw,
    Victory,
}
