using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Rotation of a ship. Angles are in degrees.
public sealed partial class ExecuteMove
{
    /// <summary>Fraction of the rotation speed that is used for large turns.</summary>
    public const float LargeTurnFraction = 0.5f;

    /// <summary>Seconds for which a ship keeps the side on which it has started to avoid an obstacle.</summary>
    private const float SideChoiceTime = 3f;

    /// <summary>Angle above which a turn is slow and steady. Smaller turns ease into the new direction.</summary>
    private const float LargeTurnAngle = 20f;
    private const float SmallTurnFactor = 20f;

    /// <summary>Roll angle after a collision below which the ship leans into its turns again.</summary>
    private const float MinCollisionRoll = 0.1f;

    private readonly BattleTimerWraper sideChoiceTimer;
    private Vector3 sideChoiceForward;
    private float chosenSide;

    /// <summary>Positive if the direction points to the right.</summary>
    public static float GetTurnSide(Vector3 dir, Vector3 forward) => dir.X * forward.Z - dir.Z * forward.X;

    /// <summary>
    /// True if a new avoidance direction is accepted. For some seconds, only directions further to the first chosen side
    /// are, so that the ship doesn't waver in front of an obstacle.
    /// </summary>
    private bool CheckShake(Vector3 dir)
    {
        if (sideChoiceTimer.Finish)
        {
            sideChoiceTimer.Start(false, "", SideChoiceTime);
            sideChoiceForward = ownerSP.RootTran!.Forward;
            chosenSide = GetTurnSide(dir, sideChoiceForward);
            return true;
        }

        var side = GetTurnSide(dir, sideChoiceForward);
        if (side * chosenSide <= 0f || MathF.Abs(side) < MathF.Abs(chosenSide))
        {
            return false;
        }

        chosenSide = side;
        return true;
    }

    private void Rotate(float deltaTime, bool isCanRotate)
    {
        var rotation = ownerSP.Rotation;
        var eulerAngles = Maths.ToEuler(rotation);
        if (!RotateSwitch || !isCanRotate)
        {
            ownerSP.Rotation = Maths.Slerp(rotation, Maths.Euler(0, eulerAngles.Y, 0), deltaTime);
            return;
        }

        var dir = motionData.m_desireDir;
        var yaw = dir.LengthSquared() < ZeroLengthSquared ? 0f : Maths.ToEuler(Maths.LookRotation(dir)).Y;
        var roll = UpdateRoll(deltaTime);
        var turnSpeed = MathF.Max(motionData.m_maxAngularSpeed, 0f);
        var turnAngle = yaw - eulerAngles.Y;
        if (BattlePlayerManager.Instance.TreatsSidesAlike)
        {
            // Otherwise turns across north count as large, and only one side would make them when the fleets meet.
            turnAngle = Maths.WrapDegrees(turnAngle + 180) - 180;
        }

        if (MathF.Abs(turnAngle) > LargeTurnAngle)
        {
            var step = turnSpeed * LargeTurnFraction * deltaTime;
            ownerSP.Rotation = Maths.Euler(
                0, BattleMathf.MoveTowardsAngle(eulerAngles.Y, yaw, step),
                BattleMathf.MoveTowardsAngle(eulerAngles.Z, roll, step));
        }
        else
        {
            yaw = BattleMathf.MoveTowardsAngle(eulerAngles.Y, yaw, turnSpeed * SmallTurnFactor * deltaTime);
            ownerSP.Rotation = Maths.Slerp(rotation, Maths.Euler(0, yaw, roll), deltaTime);
        }
    }

    private float UpdateRoll(float deltaTime)
    {
        if (!RollSwitch)
        {
            return 0f;
        }

        if (motionData.m_collisionRollAngle is not 0f and var collisionRoll)
        {
            var remaining = collisionRoll * (1f - Maths.Clamp01(deltaTime));
            motionData.m_collisionRollAngle = MathF.Abs(remaining) < MinCollisionRoll ? 0f : remaining;
            return collisionRoll;
        }

        var maxTurnSpeed = motionData.m_maxAngularSpeed;
        var fraction = maxTurnSpeed > 0f ? Maths.Clamp01(motionData.m_desireAngle / maxTurnSpeed) : 0f;
        var isRight = GetTurnSide(motionData.m_desireDir, ownerSP.RootTran!.Forward) > 0f;
        return (isRight ? -fraction : fraction) * motionData.m_maxRollAngle;
    }
}
