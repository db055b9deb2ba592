using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Vector functions of the battle world, and conversion to and from message positions.</summary>
public static class PositionHelper
{
    /// <summary>Messages store positions in 1/100 units.</summary>
    private const float MessageScale = 100f;

    public static XYZPos ToXYZPos(Vector3 v) => ToXYZPos(v, new XYZPos());

    /// <summary>Converts a position for a message. Writes it to an existing object instead of creating one.</summary>
    public static XYZPos ToXYZPos(Vector3 v, XYZPos target)
    {
        target.xyz.Clear();
        target.xyz.Add((int)(v.X * MessageScale));
        target.xyz.Add((int)(v.Y * MessageScale));
        target.xyz.Add((int)(v.Z * MessageScale));
        return target;
    }

    /// <summary>Converts a position of a message. Missing components are 0.</summary>
    public static Vector3 ToVector3(XYZPos? pos) =>
        new Vector3(GetCoordinate(pos, 0), GetCoordinate(pos, 1), GetCoordinate(pos, 2)) / MessageScale;

    public static Vector3 RayCastV2ToV3(Vector2 pos) => new(pos.X, 0, pos.Y);

    /// <summary>Horizontal distance between two positions; ignores their heights.</summary>
    public static float Distance2D(Vector3 from, Vector3 to) => IgnoreYAxis(from - to).Length();

    public static Vector2 IgnoreYAxis(Vector3 v) => new(v.X, v.Z);

    /// <summary>Rotation that looks from one position to another. All components are zero if both are the same.</summary>
    public static Quaternion GetVector3ToQuaternion(Vector3 source, Vector3 destination) =>
        Maths.Normalize(destination - source) is var direction && direction == Vector3.Zero ? default
            : Maths.LookRotation(direction);

    /// <summary>Clockwise angle between two directions seen from above, from 0 to 360 degrees.</summary>
    public static float Vector3ToAngle360(Vector3 from, Vector3 to) =>
        AngleSymbol(from, to) is var angle && IsClockwise(from, to) ? angle : 360f + angle;

    /// <summary>Signed angle between two directions in degrees. Positive is clockwise, seen from above.</summary>
    public static float AngleSymbol(Vector3 from, Vector3 to) =>
        IsClockwise(from, to) ? Maths.Angle(from, to) : -Maths.Angle(from, to);

    /// <summary>Horizontal distance of a point from the infinite line through two others.</summary>
    public static float DistanceOfPointToVector(Vector3 startPoint, Vector3 endPoint, Vector3 point)
    {
        var line = IgnoreYAxis(endPoint - startPoint);
        var offset = IgnoreYAxis(point - startPoint);
        return line == Vector2.Zero ? offset.Length() : MathF.Abs(line.X * offset.Y - line.Y * offset.X) / line.Length();
    }

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 euler) =>
        pivot + Vector3.Transform(point - pivot, Maths.Euler(euler));

    public static Vector3 RotateRound(Vector3 position, Vector3 center, Vector3 axis, float angle) =>
        center + Vector3.Transform(position - center, Maths.AngleAxis(angle, axis));

    /// <summary>World position of an offset from a rotated object.</summary>
    public static Vector3 TransformToWorldPoint(Vector3 point, Vector3 offset, Vector3 eulerAngle) =>
        RotatePointAroundPivot(point + offset, point, eulerAngle);

    /// <summary>Adds Euler angles to those of a rotation.</summary>
    public static Quaternion SetQuaternion(Quaternion originRotation, Vector3 euler) =>
        Maths.Euler(Maths.ToEuler(originRotation) + euler);

    private static bool IsClockwise(Vector3 from, Vector3 to) => from.Z * to.X - from.X * to.Z > 0;

    private static int GetCoordinate(XYZPos? pos, int index) => index < pos?.xyz.Count ? pos.xyz[index] : 0;
}
