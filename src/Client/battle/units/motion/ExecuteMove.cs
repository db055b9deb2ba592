using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Moves a ship in each frame: selects the point of its path, avoids other ships, rotates, accelerates or brakes. Ships
/// always move in the direction of their bow.
/// </summary>
public sealed partial class ExecuteMove
{
    /// <summary>Squared length below which a vector counts as zero.</summary>
    public const float ZeroLengthSquared = 1e-10f;

    private const float SpeedPerPropulsion = 80f;

    /// <summary>If avoidance shortens the movement to less than this fraction, the ship must avoid an obstacle.</summary>
    private const float FreeMovementFraction = 0.98f;

    private const float MinSpeedFraction = 0.2f;
    private const float Acceleration = 0.4f;
    private const float Deceleration = -0.33f;

    private readonly Engine engine;
    private readonly Spaceship ownerSP;
    private readonly MotionData motionData;

    /// <summary>Initial maximum speed. Never exceeded, even if the attribute increases later.</summary>
    private readonly float maxMoveSpeed;

    private bool isWaitingForAlly;

    public ExecuteMove(Engine engine)
    {
        (this.engine, ownerSP, motionData) = (engine, engine.OwnerSP, engine.MotionData);
        maxMoveSpeed = ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed);
        sideChoiceTimer = BattleTimerWraperPool.Instance.Get(null);
        Init();
    }

    public bool RotateSwitch { get; set; } = true;

    /// <summary>True to lean into turns.</summary>
    public bool RollSwitch { get; set; } = true;

    public bool MoveSwitch { get; set; } = true;

    /// <summary>True to head directly for the end of the path.</summary>
    public bool IsPointToTheEnd { get; set; }

    private bool CanMove => MoveSwitch && !isWaitingForAlly
        && motionData.m_curPathPoint is { PathPointType: not PathPointTypeEnum.Rotate };

    /// <summary>Starts with the ship's current direction.</summary>
    public void Init() =>
        motionData.m_desireDir = ownerSP.RootTran!.Forward with { Y = 0f };

    public void Destory() => BattleTimerWraperPool.Instance.Release(sideChoiceTimer);

    public void UpdateMoveRVO2()
    {
        var deltaTime = BattleTimeManager.Instance.m_deltaTime;
        if (deltaTime <= 0f)
        {
            return;
        }

        var pos = ownerSP.Position;
        var maxSpeed = UpdateMaxSpeed();
        if (engine.MovePath.GetPathPoint(IsPointToTheEnd, maxSpeed, pos) is not { } pathPoint)
        {
            Rotate(deltaTime, ownerSP.GetTargetSP() is not null);
            return;
        }

        motionData.m_curPathPoint = pathPoint;
        isWaitingForAlly = engine.IsLetFriendSPGo(pathPoint.Pos);
        var (dir, distance) = CalculateMovement(pos, pathPoint.Pos, maxSpeed, deltaTime);
        if (dir == Vector3.Zero)
        {
            // There is no direction to turn to, so keep the current one.
            dir = motionData.m_desireDir;
        }

        motionData.m_maxAngularSpeed = ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxRoteSpeed);
        if (distance < FreeMovementFraction * deltaTime * maxSpeed)
        {
            if (CheckShake(dir))
            {
                motionData.m_desireDir = dir;
            }

            motionData.m_desiredSpeed = distance;
            Rotate(deltaTime, true);
            FlyAroundObstacle(deltaTime);
        }
        else
        {
            var forward = ownerSP.RootTran!.Forward;
            motionData.m_desireDir = dir;
            motionData.m_desireAngle = Maths.Angle(dir, forward);
            motionData.m_desiredSpeed = maxSpeed * MathF.Max(MinSpeedFraction, Vector3.Dot(dir, forward));
            Rotate(deltaTime, true);
            FlyUnobstructed(deltaTime);
        }
    }

    /// <summary>Maximum speed, calculated from propulsion and mass. Returns 0 without propulsion.</summary>
    private float UpdateMaxSpeed()
    {
        var propulsion = MathF.Max(ownerSP.GetAttribute(AttributeTypeEnum.SP_Propulsion), 0f);
        var maxSpeed = MathF.Max(ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed), 0f);
        var mass = ownerSP.GetTotalMass();
        if (propulsion == 0f || mass > 0f)
        {
            maxSpeed = MathF.Min(maxSpeed, propulsion == 0f ? 0f : propulsion * SpeedPerPropulsion / mass);
        }

        (motionData.m_propulsion, motionData.m_maxSpeed) = (propulsion, maxSpeed);
        return maxSpeed;
    }

    /// <summary>Movement for this frame. On a path set by the player, the ship avoids only friendly ships.</summary>
    private (Vector3 Dir, float Length) CalculateMovement(Vector3 pos, Vector3 target, float speed, float deltaTime)
    {
        if (engine.MovePath.MovePathType == MovePathTypeEnum.SetByMotionSM)
        {
            engine.AvoidAll();
        }
        else
        {
            engine.AvoidIgnoreEnemy();
        }

        var isStraight = ownerSP.IsInState(SpaceshipStateIdEnum.FightMainArtillery)
            || engine.IsInState(MotionIdEnum.ShutdownEngine) || engine.IsInState(MotionIdEnum.FrontKeepDis)
            || engine.IsInState(MotionIdEnum.MoveOnStandby) || engine.IsInState(MotionIdEnum.Retreat);
        if (isStraight)
        {
            return (Maths.Normalize(target - pos), speed * deltaTime);
        }

        var movement = engine.CalculateMovementDelta(pos, target, speed, speed, deltaTime);
        return (Maths.Normalize(movement), movement.Length());
    }

    private void FlyAroundObstacle(float deltaTime)
    {
        var speed = motionData.m_curSpeed;
        if (CanMove)
        {
            var maxSpeed = 10f * motionData.m_desiredSpeed / deltaTime;
            speed = MathF.Max(speed > maxSpeed ? Maths.Lerp(speed, maxSpeed, deltaTime) : speed, 1f);
        }
        else
        {
            speed = DecaySpeed(speed, deltaTime);
        }

        MoveForward(speed, deltaTime);
    }

    private void FlyUnobstructed(float deltaTime)
    {
        var speed = motionData.m_curSpeed;
        if (CanMove)
        {
            speed += maxMoveSpeed * (speed < motionData.m_desiredSpeed ? Acceleration : Deceleration) * deltaTime;
            speed = Math.Clamp(speed, 0f, MathF.Max(maxMoveSpeed, 0f));
        }
        else
        {
            speed = DecaySpeed(speed, deltaTime);
        }

        MoveForward(speed, deltaTime);
    }

    private static float DecaySpeed(float speed, float deltaTime) => speed * (1f - Maths.Clamp01(deltaTime));

    private void MoveForward(float speed, float deltaTime)
    {
        motionData.m_curSpeed = speed;
        if (speed > 0f)
        {
            // Rotation may lift the bow slightly, so move only horizontally.
            var (pos, movement) = (ownerSP.Position, ownerSP.RootTran!.Forward * (speed * deltaTime));
            ownerSP.SetPosOriginal(pos + movement with { Y = 0f });
        }
    }
}
