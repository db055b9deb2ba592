using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>Headings in a byte, by steps of two degrees. A heading counts from +z to +x, seen from above.</summary>
public static class ByteAngle
{
    /// <summary>The degrees of one step.</summary>
    public const byte ByteAngleScale = 2;

    public static float ByteToAngle(byte b) => b * ByteAngleScale;

    /// <summary>The step that a heading has reached, 0 to 179.</summary>
    public static byte AngleToByte(float angle)
    {
        var turn = angle % 360f;
        return (byte)((turn < 0f ? turn + 360f : turn) / ByteAngleScale);
    }

    /// <summary>The heading as a byte would keep it.</summary>
    public static float FixedByteAngle(float angle) => ByteToAngle(AngleToByte(angle));

    /// <summary>The heading of a direction, -180 to 180, however high it points; 0 for straight up and down.</summary>
    public static float AngleYFromDir(Vector3 dir) => Maths.SignedAngle(Maths.Forward, dir with { Y = 0f }, Maths.Up);

    public static Vector3 AngleYToDir(float yAngle)
    {
        var (sin, cos) = MathF.SinCos(yAngle * Maths.DegreesToRadians);
        return Maths.Normalize(new Vector3(sin, 0f, cos));
    }

    public static byte ByteAngleYFromDir(Vector3 dir) => AngleToByte(AngleYFromDir(dir));

    public static float FixedByteAngleYFromDir(Vector3 dir) => ByteToAngle(ByteAngleYFromDir(dir));
}
