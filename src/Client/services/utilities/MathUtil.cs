using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Converts numbers and positions between the formats of tables or messages and those of scenes.</summary>
public static class MathUtil
{
    /// <summary>Converts from ten-thousandths: 10000 becomes 1.</summary>
    public static float ConvertFromTenThousand(int value) => value / 10000f;

    /// <summary>Converts to ten-thousandths: 1 becomes 10000. Rounds up.</summary>
    public static int ConvertToTenThousand(float value) => Maths.ToInt(MathF.Ceiling(value * 10000f));

    /// <summary>Converts a scene position to a map position on the ground plane, without fractions.</summary>
    public static DungeonPos V3ToDungeonPos(Vector3 v) => new() { x = MathF.Truncate(v.X), y = MathF.Truncate(v.Z) };

    public static Vector3 DungeonPosToV3(DungeonPos v) => new(v.x, 0f, v.y);
}
