namespace FleetClient.LocalServer;

/// <summary>A player who follows a war, on the big map or inside a galaxy.</summary>
internal sealed class LegionWatcher(MapViewer viewer)
{
    public MapViewer Viewer => viewer;

    /// <summary>The galaxy whose inner map he has open; 0 for none.</summary>
    public int GalaxyId { get; set; }

    /// <summary>Whether he has the big map before him, which alone can show that areas open.</summary>
    public bool IsOnBigMap { get; set; }

    /// <summary>Whether fleets come out elsewhere since he was told of the gate.</summary>
    public bool IsGateNews { get; set; }

    /// <summary>Areas that have opened and that he hasn't seen open yet.</summary>
    public HashSet<int> NewAreas { get; } = [];
}
