using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Rotation of a ship. Angles are in degrees.
public sealed partial class ExecuteMove
{
    /// <summary>Fraction of the rotation speed that is used for large turns.</summary>
    public const float LargeTurnShare = 0.5f;

    /// <summary>Seconds for which a ship keeps the side on which it has started to avoid an obstacle.</summary>
    private const float ShakeTime = 3f;

    /// <summary>Angle above which a turn is slow and steady. Smaller turns ease into the new direction.</summary>
    private const float LargeTurn = 20f;
    private const float SmallTurnShare = 20f;

    /// <summary>Roll angle after a collision below which the ship leans into its turns again.</summary>
    private const float LeastCollisionRoll = 0.1f;

    private readonly BattleTimerWraper checkShakeTW;
    private Vector3 csSPForward;
    private float csLeftOrRight;

    /// <summary>Positive if the direction points to the right.</summary>
    public static float SideOf(Vector3 dir, Vector3 forward) => dir.X * forward.Z - dir.Z * forward.X;

    /// <summary>
    /// True if a new avoidance direction is accepted. For some seconds, only directions further to the first chosen side
    /// are, so that the ship doesn't waver in front of an obstacle.
    /// </summary>
    private bool CheckShake(Vector3 dir)
    {
        if (checkShakeTW.Finish)
        {
            checkShakeTW.Start(false, "", ShakeTime);
            csSPForward = ownerSP.RootTran!.Forward;
            csLeftOrRight = SideOf(dir, csSPForward);
            return true;
        }

        var side = SideOf(dir, csSPForward);
        if (side * csLeftOrRight <= 0f || MathF.Abs(side) < MathF.Abs(csLeftOrRight))
        {
            return false;
        }

        csLeftOrRight = side;
        return true;
    }

    private void Rotate(float time, bool isCanRotate)
    {
        var rotation = ownerSP.Rotation;
        var angles = Maths.ToEuler(rotation);
        if (!RotateSwitch || !isCanRotate)
        {
            ownerSP.Rotation = Maths.Slerp(rotation, Maths.Euler(0, angles.Y, 0), time);
            return;
        }

        var dir = motionData.m_desireDir;
        var yaw = dir.LengthSquared() < ZeroSqr ? 0f : Maths.ToEuler(Maths.LookRotation(dir)).Y;
        var roll = FindRoll(time);
        var speed = MathF.Max(motionData.m_maxAngularSpeed, 0f);
        var turn = yaw - angles.Y;
        if (BattlePlayerManager.Instance.TreatsSidesAlike)
        {
            // Otherwise turns across north count as large, and only one side would make them when the fleets meet.
            turn = Maths.WrapDegrees(turn + 180) - 180;
        }

        if (MathF.Abs(turn) > LargeTurn)
        {
            var step = speed * LargeTurnShare * time;
            ownerSP.Rotation = Maths.Euler(
                0, BattleMathf.MoveTowardsAngle(angles.Y, yaw, step), BattleMathf.MoveTowardsAngle(angles.Z, roll, step));
        }
        else
        {
            yaw = BattleMathf.MoveTowardsAngle(angles.Y, yaw, speed * SmallTurnShare * time);
            ownerSP.Rotation = Maths.Slerp(rotation, Maths.Euler(0, yaw, roll), time);
        }
    }

    private float FindRoll(float time)
    {
        if (!RollSwitch)
        {
            return 0f;
        }

        if (motionData.m_collisionRollAngle is not 0f and var tilt)
        {
            var left = tilt * (1f - Maths.Clamp01(time));
            motionData.m_collisionRollAngle = MathF.Abs(left) < LeastCollisionRoll ? 0f : left;
            return tilt;
        }

        var speed = motionData.m_maxAngularSpeed;
        var share = speed > 0f ? Maths.Clamp01(motionData.m_desireAngle / speed) : 0f;
        var isRight = SideOf(motionData.m_desireDir, ownerSP.RootTran!.Forward) > 0f;
        return (isRight ? -share : share) * motionData.m_maxRollAngle;
    }
}
