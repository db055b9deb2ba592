namespace FleetClient.LocalServer;

/// <summary>Result of a legion war from the players' point of view.</summary>
internal enum LegionWarResult
{
    Defeat,
    Draw,
    Victory,
}
