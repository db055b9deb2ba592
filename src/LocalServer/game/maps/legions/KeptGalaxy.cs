namespace FleetClient.LocalServer;

/// <summary>A galaxy in the store. One of an earlier war counts no more.</summary>
internal sealed class KeptGalaxy
{
    public long War;
    public MapState Map = new();
}
