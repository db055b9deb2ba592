using PB;

namespace FleetClient.LocalServer;

/// <summary>How far a player has come in the campaign. Kept with the account.</summary>
internal sealed class ReprisalProgress
{
    /// <summary>The galaxies that he has reached.</summary>
    public List<ReprisalNodeInfo> Nodes = [];

    /// <summary>The beaten bosses, by their galaxies.</summary>
    public List<int> Bosses = [];

    /// <summary>Where his ship stands.</summary>
    public int LastGalaxyId;

    public List<WoundedBoss> Wounded = [];

    public ReprisalNodeInfo? Find(int galaxyId) => Nodes.Find(node => node.id == galaxyId);

    /// <summary>Reaches a galaxy. Null when it was known before.</summary>
    public ReprisalNodeInfo? Reach(int galaxyId)
    {
        if (Find(galaxyId) is not null)
        {
            return null;
        }

        Nodes.Add(new ReprisalNodeInfo { id = galaxyId });
        return Nodes[^1];
    }

    /// <summary>A boss that has withstood a fight.</summary>
    internal sealed class WoundedBoss
    {
        public int GalaxyId;

        /// <summary>What each of its ships has left.</summary>
        public List<int> Points = [];
    }
}
