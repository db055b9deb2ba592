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
    public const float ZeroSqr = 1e-10f;

    private const float SpeedPerPropulsion = 80f;

    /// <summary>If avoidance shortens the movement to less than this fraction, the ship must avoid an obstacle.</summary>
    private const float FreeShare = 0.98f;

    private const float LeastSpeedShare = 0.2f;
    private const float SpeedingUp = 0.4f;
    private const float SlowingDown = -0.33f;

    private readonly Engine engine;
    private readonly Spaceship ownerSP;
    private readonly MotionData motionData;

    /// <summary>Initial maximum speed. Never exceeded, even if the attribute increases later.</summary>
    private readonly float maxMoveSpeed;

    private bool isLetFriendSPGo;

    public ExecuteMove(Engine engine)
    {
        (this.engine, ownerSP, motionData) = (engine, engine.OwnerSP, engine.MotionData);
        maxMoveSpeed = ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed);
        checkShakeTW = BattleTimerWraperPool.Instance.Get(null);
        Init();
    }

    public bool RotateSwitch { get; set; } = true;

    /// <summary>True to lean into turns.</summary>
    public bool RollSwitch { get; set; } = true;

    public bool MoveSwitch { get; set; } = true;

    /// <summary>True to head directly for the end of the path.</summary>
    public bool IsPointToTheEnd { get; set; }

    private bool CanFly => MoveSwitch && !isLetFriendSPGo
        && motionData.m_curPathPoint is { PathPointType: not PathPointTypeEnum.Rotate };

    /// <summary>Starts with the ship's current direction.</summary>
    public void Init() =>
        motionData.m_desireDir = ownerSP.RootTran!.Forward with { Y = 0f };

    public void Destory() => BattleTimerWraperPool.Instance.Release(checkShakeTW);

    public void UpdateMoveRVO2()
    {
        var time = BattleTimeManager.Instance.m_deltaTime;
        if (time <= 0f)
        {
            return;
        }

        var pos = ownerSP.Position;
        var limit = FindSpeedLimit();
        if (engine.MovePath.GetPathPoint(IsPointToTheEnd, limit, pos) is not { } point)
        {
            Rotate(time, ownerSP.GetTargetSP() is not null);
            return;
        }

        motionData.m_curPathPoint = point;
        isLetFriendSPGo = engine.IsLetFriendSPGo(point.Pos);
        var (dir, length) = FindWay(pos, point.Pos, limit, time);
        if (dir == Vector3.Zero)
        {
            // There is no direction to turn to, so keep the current one.
            dir = motionData.m_desireDir;
        }

        motionData.m_maxAngularSpeed = ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxRoteSpeed);
        if (length < FreeShare * time * limit)
        {
            if (CheckShake(dir))
            {
                motionData.m_desireDir = dir;
            }

            motionData.m_desiredSpeed = length;
            Rotate(time, true);
            FlyAvoiding(time);
        }
        else
        {
            var forward = ownerSP.RootTran!.Forward;
            motionData.m_desireDir = dir;
            motionData.m_desireAngle = Maths.Angle(dir, forward);
            motionData.m_desiredSpeed = limit * MathF.Max(LeastSpeedShare, Vector3.Dot(dir, forward));
            Rotate(time, true);
            FlyFreely(time);
        }
    }

    /// <summary>Maximum speed, calculated from propulsion and mass. Returns 0 without propulsion.</summary>
    private float FindSpeedLimit()
    {
        var propulsion = MathF.Max(ownerSP.GetAttribute(AttributeTypeEnum.SP_Propulsion), 0f);
        var limit = MathF.Max(ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed), 0f);
        var mass = ownerSP.GetTotalMass();
        if (propulsion == 0f || mass > 0f)
        {
            limit = MathF.Min(limit, propulsion == 0f ? 0f : propulsion * SpeedPerPropulsion / mass);
        }

        (motionData.m_propulsion, motionData.m_maxSpeed) = (propulsion, limit);
        return limit;
    }

    /// <summary>Movement for this frame. On a path set by the player, the ship avoids only friendly ships.</summary>
    private (Vector3 Dir, float Length) FindWay(Vector3 pos, Vector3 target, float speed, float time)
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
            return (Maths.Normalize(target - pos), speed * time);
        }

        var way = engine.CalculateMovementDelta(pos, target, speed, speed, time);
        return (Maths.Normalize(way), way.Length());
    }

    private void FlyAvoiding(float time)
    {
        var speed = motionData.m_curSpeed;
        if (CanFly)
        {
            var cap = 10f * motionData.m_desiredSpeed / time;
            speed = MathF.Max(speed > cap ? Maths.Lerp(speed, cap, time) : speed, 1f);
        }
        else
        {
            speed = Decay(speed, time);
        }

        Fly(speed, time);
    }

    private void FlyFreely(float time)
    {
        var speed = motionData.m_curSpeed;
        if (CanFly)
        {
            speed += maxMoveSpeed * (speed < motionData.m_desiredSpeed ? SpeedingUp : SlowingDown) * time;
            speed = Math.Clamp(speed, 0f, MathF.Max(maxMoveSpeed, 0f));
        }
        else
        {
            speed = Decay(speed, time);
        }

        Fly(speed, time);
    }

    private static float Decay(float speed, float time) => speed * (1f - Maths.Clamp01(time));

    private void Fly(float speed, float time)
    {
        motionData.m_curSpeed = speed;
        if (speed > 0f)
        {
            // Rotation may lift the bow slightly, so move only horizontally.
            var (pos, way) = (ownerSP.Position, ownerSP.RootTran!.Forward * (speed * time));
            ownerSP.SetPosOriginal(pos + way with { Y = 0f });
        }
    }
}
