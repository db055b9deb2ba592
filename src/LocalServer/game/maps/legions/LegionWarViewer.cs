namespace FleetClient.LocalServer;

/// <summary>A player who views a war, on the big map or inside a galaxy.</summary>
internal sealed class LegionWarViewer(MapViewer viewer)
{
    public MapViewer Viewer => viewer;

    /// <summary>Galaxy whose inner map is open; 0 for none.</summary>
    public int GalaxyId { get; set; }

    /// <summary>Whether the player sees the big map. Only there can the opening of areas be shown.</summary>
    public bool IsOnBigMap { get; set; }

    /// <summary>Whether the gate where fleets start has changed since the client was told.</summary>
    public bool HasNewGate { get; set; }

    /// <summary>Opened areas that the player hasn't been shown yet.</summary>
    public HashSet<int> NewAreas { get; } = [];
}
