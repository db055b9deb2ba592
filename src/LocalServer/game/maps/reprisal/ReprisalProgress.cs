using PB;

namespace FleetClient.LocalServer;

/// <summary>A player's progress in the Reprisal campaign, saved with the account.</summary>
internal sealed class ReprisalProgress
{
    /// <summary>Galaxies that the player has reached.</summary>
    public List<ReprisalNodeInfo> Nodes = [];

    /// <summary>Galaxies whose boss is beaten.</summary>
    public List<int> Bosses = [];

    /// <summary>Galaxy where the player's ship is.</summary>
    public int LastGalaxyId;

    public List<WoundedBoss> Wounded = [];

    public ReprisalNodeInfo? Find(int galaxyId) => Nodes.Find(node => node.id == galaxyId);

    /// <summary>Marks a galaxy as reached. Returns null if it already was.</summary>
    public ReprisalNodeInfo? MarkReached(int galaxyId)
    {
        if (Find(galaxyId) is not null)
        {
            return null;
        }

        Nodes.Add(new ReprisalNodeInfo { id = galaxyId });
        return Nodes[^1];
    }

    /// <summary>A boss that survived a fight.</summary>
    internal sealed class WoundedBoss
    {
        public int GalaxyId;

        /// <summary>Remaining hit points of each ship.</summary>
        public List<int> Points = [];
    }
}
