using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Conversions between the numbers of tables and messages and those of scenes.</summary>
public static class MathUtil
{
    /// <summary>10000 is 1.</summary>
    public static float ConvertFromTenThousand(int value) => value / 10000f;

    /// <summary>1 is 10000; fractions are rounded up.</summary>
    public static int ConvertToTenThousand(float value) => Maths.ToInt(MathF.Ceiling(value * 10000f));

    /// <summary>A point of the ground as maps name it, without its fractions.</summary>
    public static DungeonPos V3ToDungeonPos(Vector3 v) => new() { x = MathF.Truncate(v.X), y = MathF.Truncate(v.Z) };

    public static Vector3 DungeonPosToV3(DungeonPos v) => new(v.x, 0f, v.y);
}
