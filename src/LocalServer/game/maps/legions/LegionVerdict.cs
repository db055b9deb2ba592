namespace FleetClient.LocalServer;

/// <summary>Result of a war for the players.</summary>
internal enum LegionVerdict
{
    Defeat,
    Draw,
    Victory,
}
