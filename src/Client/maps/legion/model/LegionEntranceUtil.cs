using System.Numerics;

namespace FleetClient;

/// <summary>
/// Converts cells of the legions' big map to world positions. Rows count towards the viewer, columns to the right. Call
/// <see cref="InitLegionMapData"/> before anything is placed on the map.
/// </summary>
public static class LegionEntranceUtil
{
    public static int LegionMapCellX { get; set; }

    public static int LegionMapCellZ { get; set; }

    public static float LegionMapHalfWidth { get; set; }

    public static float LegionMapHalfHeight { get; set; }

    /// <summary>World height of galaxies.</summary>
    public static float LegionMapCellYOffset { get; set; }

    /// <summary>World height of areas.</summary>
    public static float LegionMapBlockYOffset { get; set; }

    /// <summary>Scale of markers and line widths. Smaller on the denser GVG map, where the camera is nearer.</summary>
    public static float MarkerScale { get; private set; } = 1f;

    /// <summary>Sets the measures for a war type. An unknown type changes nothing.</summary>
    public static void InitLegionMapData(EDungeonType type)
    {
        switch (type)
        {
            case EDungeonType.LegionGve:
                Set(cellSize: 13, halfWidth: 520f, halfHeight: 325f, markerScale: 1f);
                break;
            case EDungeonType.LegionGvg:
                Set(cellSize: 2, halfWidth: 110f, halfHeight: 100f, markerScale: 0.35f);
                break;
            default:
                Logger.LogErrorUnlimited($"#client # 程序请检查 当前军团外层地图类型 =【{type}】未处理！！！");
                break;
        }

        (LegionMapCellYOffset, LegionMapBlockYOffset) = (0f, 0f);
    }

    /// <summary>World position of a galaxy.</summary>
    public static Vector3 GetMapWorlVector3ByIndex(int row, int col) => CellToWorld(row, col, LegionMapCellYOffset);

    /// <summary>World x and z of a corner of an area's outline.</summary>
    public static Vector2 GetMapBlockWorldVector2ByIndex(int row, int col)
    {
        var position = CellToWorld(row, col, 0f);
        return new Vector2(position.X, position.Z);
    }

    /// <summary>World position of an area's name.</summary>
    public static Vector3 GetMapBlockWorldVector3ByIndex(int row, int col) => CellToWorld(row, col, LegionMapBlockYOffset);

    private static Vector3 CellToWorld(int row, int col, float height) =>
        new(col * LegionMapCellX - LegionMapHalfWidth, height, LegionMapHalfHeight - row * LegionMapCellZ);

    private static void Set(int cellSize, float halfWidth, float halfHeight, float markerScale)
    {
        MarkerScale = markerScale;
        (LegionMapCellX, LegionMapCellZ) = (cellSize, cellSize);
        (LegionMapHalfWidth, LegionMapHalfHeight) = (halfWidth, halfHeight);
    }
}
