using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Flies a ship for one frame: chooses the point of its path, lets it avoid others, and then turns, speeds up or slows
/// down and moves it. Ships only ever fly where their bow points.
/// </summary>
public sealed partial class ExecuteMove
{
    /// <summary>Directions whose square is below this are none.</summary>
    public const float ZeroSqr = 1e-10f;

    private const float SpeedPerPropulsion = 80f;

    /// <summary>A ship that may fly less than this part of its way has to avoid somebody.</summary>
    private const float FreeShare = 0.98f;

    private const float LeastSpeedShare = 0.2f;
    private const float SpeedingUp = 0.4f;
    private const float SlowingDown = -0.33f;

    private readonly Engine engine;
    private readonly Spaceship ownerSP;
    private readonly MotionData motionData;

    /// <summary>Never exceeded, whatever the ship's attributes come to later.</summary>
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

    /// <summary>Whether the ship leans into turns.</summary>
    public bool RollSwitch { get; set; } = true;

    public bool MoveSwitch { get; set; } = true;

    /// <summary>Whether it looks at the end of its path only.</summary>
    public bool IsPointToTheEnd { get; set; }

    private bool CanFly => MoveSwitch && !isLetFriendSPGo
        && motionData.m_curPathPoint is { PathPointType: not PathPointTypeEnum.Rotate };

    /// <summary>Begins with the course that the ship is on.</summary>
    public void Init() =>
        motionData.m_desireDir = ownerSP.RootTran!.Forward with { Y = BattleDefine.BattlefieldHeight };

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
            // It has nowhere to go: that is no reason to turn.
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

    /// <summary>What the propulsion makes of the ship's mass. Nothing drives a ship without propulsion.</summary>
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

    /// <summary>
    /// The way to make in this frame. On a path of the player's, a ship avoids only those of its own side.
    /// </summary>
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
            // Swinging into a turn lifts the bow a little: that must not take it off the plane of the field.
            var (pos, way) = (ownerSP.Position, ownerSP.RootTran!.Forward * (speed * time));
            ownerSP.SetPosOriginal(pos + way with { Y = 0f });
        }
    }
}
