using System.Numerics;

namespace FleetClient;

public static class ReprisalMapUtil
{
    /// <summary>World position of a cell. Rows count towards the viewer, columns to the right, both from 1.</summary>
    public static Vector3 GetMapWorlVector3ByIndex(int row, int col) => new(
        col * ReprisalDefine.ReprisalMapCellX - ReprisalDefine.ReprisalMapHalfWidth,
        ReprisalDefine.ReprisalMapCellYOffset,
        ReprisalDefine.ReprisalMapHalfHeight - row * ReprisalDefine.ReprisalMapCellZ);
}
