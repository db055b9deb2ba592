using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Places and directions of the battle world, and how messages write them.</summary>
public static class PositionHelper
{
    /// <summary>Messages count places in hundredths.</summary>
    private const float MessageScale = 100f;

    public static XYZPos ToXYZPos(Vector3 v) => ToXYZPos(v, new XYZPos());

    /// <summary>The same in a record that is used again.</summary>
    public static XYZPos ToXYZPos(Vector3 v, XYZPos used)
    {
        used.xyz.Clear();
        used.xyz.Add((int)(v.X * MessageScale));
        used.xyz.Add((int)(v.Y * MessageScale));
        used.xyz.Add((int)(v.Z * MessageScale));
        return used;
    }

    /// <summary>What a message leaves out is 0.</summary>
    public static Vector3 ToVector3(XYZPos? pos) =>
        new Vector3(At(pos, 0), At(pos, 1), At(pos, 2)) / MessageScale;

    public static Vector3 RayCastV2ToV3(Vector2 pos) => new(pos.X, 0, pos.Y);

    /// <summary>The way between two places on the field, however high they are.</summary>
    public static float Distance2D(Vector3 from, Vector3 to) => IgnoreYAxis(from - to).Length();

    public static Vector2 IgnoreYAxis(Vector3 v) => new(v.X, v.Z);

    /// <summary>Looks from one place to another; all zero when they are the same.</summary>
    public static Quaternion GetVector3ToQuaternion(Vector3 source, Vector3 dire) =>
        Maths.Normalize(dire - source) is var way && way == Vector3.Zero ? default : Maths.LookRotation(way);

    /// <summary>From one direction to another, clockwise seen from above, 0 to 360 degrees.</summary>
    public static float Vector3ToAngle360(Vector3 from, Vector3 to) =>
        AngleSymbol(from, to) is var angle && IsClockwise(from, to) ? angle : 360f + angle;

    /// <summary>From one direction to another; clockwise, seen from above, is positive.</summary>
    public static float AngleSymbol(Vector3 from, Vector3 to) =>
        IsClockwise(from, to) ? Maths.Angle(from, to) : -Maths.Angle(from, to);

    /// <summary>How far a point of the field is from the endless line through two others.</summary>
    public static float DistanceOfPointToVector(Vector3 startPoint, Vector3 endPoint, Vector3 point)
    {
        var line = IgnoreYAxis(endPoint - startPoint);
        var way = IgnoreYAxis(point - startPoint);
        return line == Vector2.Zero ? way.Length() : MathF.Abs(line.X * way.Y - line.Y * way.X) / line.Length();
    }

    public static Vector3 RotatePointAroundPivot(Vector3 point, Vector3 pivot, Vector3 euler) =>
        pivot + Vector3.Transform(point - pivot, Maths.Euler(euler));

    public static Vector3 RotateRound(Vector3 position, Vector3 center, Vector3 axis, float angle) =>
        center + Vector3.Transform(position - center, Maths.AngleAxis(angle, axis));

    /// <summary>Where something stands that is some way off a turned thing.</summary>
    public static Vector3 TransformToWorldPoint(Vector3 point, Vector3 offset, Vector3 eulerAngle) =>
        RotatePointAroundPivot(point + offset, point, eulerAngle);

    /// <summary>A rotation with these angles added to its own.</summary>
    public static Quaternion SetQuaternion(Quaternion originQua, Vector3 euler) =>
        Maths.Euler(Maths.ToEuler(originQua) + euler);

    private static bool IsClockwise(Vector3 from, Vector3 to) => from.Z * to.X - from.X * to.Z > 0;

    private static int At(XYZPos? pos, int index) => index < pos?.xyz.Count ? pos.xyz[index] : 0;
}
