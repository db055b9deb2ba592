namespace FleetClient.LocalServer;

/// <summary>Saved state of a galaxy in a legion war. Ignored if it is from an earlier war.</summary>
internal sealed class KeptGalaxy
{
    public long War;
    public MapState Map = new();
}
