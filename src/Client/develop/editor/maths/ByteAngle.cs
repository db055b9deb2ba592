using System.Numerics;
using FleetEngine;

namespace XPlay;

/// <summary>
/// Stores horizontal directions in a byte, in steps of two degrees. Angles are measured from +z towards +x.
/// </summary>
public static class ByteAngle
{
    /// <summary>Degrees per step.</summary>
    public const byte ByteAngleScale = 2;

    public static float ByteToAngle(byte b) => b * ByteAngleScale;

    /// <summary>Rounds an angle down to a step from 0 to 179.</summary>
    public static byte AngleToByte(float angle)
    {
        var remainder = angle % 360f;
        return (byte)((remainder < 0f ? remainder + 360f : remainder) / ByteAngleScale);
    }

    /// <summary>Rounds an angle down to the precision of a byte.</summary>
    public static float FixedByteAngle(float angle) => ByteToAngle(AngleToByte(angle));

    /// <summary>Horizontal angle of a direction, from -180 to 180 degrees. 0 for vertical directions.</summary>
    public static float AngleYFromDir(Vector3 dir) => Maths.SignedAngle(Maths.Forward, dir with { Y = 0f }, Maths.Up);

    public static Vector3 AngleYToDir(float yAngle)
    {
        var (sin, cos) = MathF.SinCos(yAngle * Maths.DegreesToRadians);
        return Maths.Normalize(new Vector3(sin, 0f, cos));
    }

    public static byte ByteAngleYFromDir(Vector3 dir) => AngleToByte(AngleYFromDir(dir));

    public static float FixedByteAngleYFromDir(Vector3 dir) => ByteToAngle(ByteAngleYFromDir(dir));
}
