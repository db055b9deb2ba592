using System.Numerics;

namespace FleetClient.LocalServer;

/// <summary>Table row of a galaxy, for both kinds of war.</summary>
internal sealed class LegionGalaxyRow
{
    public int gveGalaxyId { get; set; }
    public int gvgGalaxyId { get; set; }
    public int areaId { get; set; }
    public int galaxyLevel { get; set; }
    public int[] connectGalaxyList { get; set; } = [];
    public int[][] entrancePosition { get; set; } = [];
    public int[] templateIdList { get; set; } = [];
    public int templateId { get; set; }

    public int Id => gveGalaxyId + gvgGalaxyId;

    public int Template => templateId != 0 ? templateId : templateIdList[0];

    /// <summary>Whether this is the capital of its area. The fortress of a capital has a core.</summary>
    public bool IsCapital { get; set; }

    /// <summary>Row and column on the big map.</summary>
    public Vector2 Cell { get; set; }
}
