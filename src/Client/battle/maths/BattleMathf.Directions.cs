using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Horizontal directions on the battlefield.
public static partial class BattleMathf
{
    /// <summary>Horizontal direction perpendicular to the given one.</summary>
    public static Vector3 GetVerticalDir(Vector3 dir) => dir switch
    {
        { Z: 0 } => -Vector3.UnitZ,
        { X: 0 } => Vector3.UnitX,
        _ => Maths.Normalize(new Vector3(-dir.Z / dir.X, 0, 1)),
    };

    /// <summary>Limits the distance of a position from the origin.</summary>
    public static Vector3 LimitDistance(Vector3 position, Vector3 origin, float maxDistance) =>
        Vector3.Distance(position, origin) > maxDistance ? origin + Maths.Normalize(position - origin) * maxDistance : position;

    public static FourDirTypeEnum FourDirJudge(Vector3 targetPos, Vector3 sourcePos, Vector3 sourceForward) =>
        new Bearing(targetPos, sourcePos, sourceForward) switch
        {
            { IsAhead: true, Angle: < 45 } => FourDirTypeEnum.Forward,
            { IsAhead: false, Angle: > 135 } => FourDirTypeEnum.Back,
            { IsRight: true } => FourDirTypeEnum.Right,
            _ => FourDirTypeEnum.Left,
        };

    /// <summary>Direction of a target relative to a ship.</summary>
    /// <param name="judgeAngle">
    /// Maximum angle in degrees from the bow that counts as ahead, and from the stern that counts as behind.
    /// </param>
    public static DirTypeEnum DirJudge(
        Vector3 targetPos, Vector3 sourcePos, Vector3 sourceForward, float judgeAngle)
    {
        var bearing = new Bearing(targetPos, sourcePos, sourceForward);
        if (bearing.IsAhead)
        {
            return bearing.Angle < judgeAngle ? DirTypeEnum.Forward
                : bearing.IsRight ? DirTypeEnum.ForwardRight : DirTypeEnum.ForwardLeft;
        }

        return bearing.Angle > 180 - judgeAngle ? DirTypeEnum.Back
            : bearing.IsRight ? DirTypeEnum.BackRight : DirTypeEnum.BackLeft;
    }

    /// <summary>
    /// Direction of a target relative to a ship. A target at the same position is neither ahead nor to the right.
    /// </summary>
    private readonly struct Bearing
    {
        public Bearing(Vector3 target, Vector3 source, Vector3 forward)
        {
            forward.Y = 0;
            var direction = Maths.Normalize((target - source) with { Y = 0 });
            IsAhead = Vector3.Dot(forward, direction) > 0;
            IsRight = forward.Z * direction.X - forward.X * direction.Z > 0;
            Angle = Maths.Angle(forward, direction);
        }

        public bool IsAhead { get; }

        public bool IsRight { get; }

        /// <summary>Angle from the bow in degrees.</summary>
        public float Angle { get; }
    }
}
