using System.Numerics;

namespace FleetClient;

/// <summary>
/// Where the cells of the legions' big map lie in the world. Rows count towards the viewer, columns to the right. The kind
/// of map is set before anything is placed on it.
/// </summary>
public static class LegionEntranceUtil
{
    public static int LegionMapCellX { get; set; }

    public static int LegionMapCellZ { get; set; }

    public static float LegionMapHalfWidth { get; set; }

    public static float LegionMapHalfHeight { get; set; }

    /// <summary>How high galaxies stand.</summary>
    public static float LegionMapCellYOffset { get; set; }

    /// <summary>How high areas lie.</summary>
    public static float LegionMapBlockYOffset { get; set; }

    /// <summary>How large marks and how thick lines are. What lies closer together is looked at from nearer.</summary>
    public static float MarkScale { get; private set; } = 1f;

    /// <summary>An unknown kind leaves everything where it was.</summary>
    public static void InitLegionMapData(EDungeonType type)
    {
        switch (type)
        {
            case EDungeonType.LegionGve:
                Set(cell: 13, halfWidth: 520f, halfHeight: 325f, markScale: 1f);
                break;
            case EDungeonType.LegionGvg:
                Set(cell: 2, halfWidth: 110f, halfHeight: 100f, markScale: 0.35f);
                break;
            default:
                Logger.LogErrorUnlimited($"#client # 程序请检查 当前军团外层地图类型 =【{type}】未处理！！！");
                break;
        }

        (LegionMapCellYOffset, LegionMapBlockYOffset) = (0f, 0f);
    }

    /// <summary>The place of a galaxy.</summary>
    public static Vector3 GetMapWorlVector3ByIndex(int row, int col) => Place(row, col, LegionMapCellYOffset);

    /// <summary>x and z of a point of an area's outline.</summary>
    public static Vector2 GetMapBlockWorldVector2ByIndex(int row, int col)
    {
        var place = Place(row, col, 0f);
        return new Vector2(place.X, place.Z);
    }

    /// <summary>The place of an area's name.</summary>
    public static Vector3 GetMapBlockWorldVector3ByIndex(int row, int col) => Place(row, col, LegionMapBlockYOffset);

    private static Vector3 Place(int row, int col, float height) =>
        new(col * LegionMapCellX - LegionMapHalfWidth, height, LegionMapHalfHeight - row * LegionMapCellZ);

    private static void Set(int cell, float halfWidth, float halfHeight, float markScale)
    {
        MarkScale = markScale;
        (LegionMapCellX, LegionMapCellZ) = (cell, cell);
        (LegionMapHalfWidth, LegionMapHalfHeight) = (halfWidth, halfHeight);
    }
}
