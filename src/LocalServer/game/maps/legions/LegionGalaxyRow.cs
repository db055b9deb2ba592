using System.Numerics;

namespace FleetClient.LocalServer;

/// <summary>A galaxy of either war, as the tables have it.</summary>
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

    /// <summary>Whether it is the capital of its area, where the fortress has a core.</summary>
    public bool IsCapital { get; set; }

    /// <summary>Row and column on the big map.</summary>
    public Vector2 Cell { get; set; }
}
