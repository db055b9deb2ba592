using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Moves a fleet. Its logical position follows the server's move task exactly; the visible object follows that position
/// smoothly. In a fight the fleet flies to its position, then turns to its opponent.
/// </summary>
public sealed class DFMoveComp(DFleet owner)
{
    /// <summary>Distance in world units at which a fleet has arrived.</summary>
    private const float ArrivalDistance = 2f;

    /// <summary>Squared distance below which two positions are equal.</summary>
    private const float PositionTolerance = 1e-10f;

    /// <summary>Minimum length of a movement. Shorter ones are skipped.</summary>
    private const float MinStepLength = 0.001f;

    /// <summary>Speed if the fleet's data has none.</summary>
    private const float DefaultSpeed = 60f;

    /// <summary>Greatest angle in degrees at which a fleet faces its opponent.</summary>
    private const float Faces = 1f;

    private const float DefaultTurnSpeed = 5f;
    private const float HunterTurnSpeed = 2f;

    private long m_endTime;
    private Vector3 m_toPosV3;
    private float m_totalDis;
    private float m_accumulationMoveDis;
    private float m_rotateSpeed = DefaultTurnSpeed;
    private float m_moveSpeed;

    /// <summary>True while the fleet follows a move task.</summary>
    public bool m_isMove { get; private set; }

    /// <summary>True when the fleet is in position for a fight and faces its opponent.</summary>
    public bool m_isReadyFight { get; internal set; }

    /// <summary>Milliseconds until the move task ends; negative afterwards.</summary>
    public long GetRestTimeL() => m_endTime - HeartBeatManager.Instance.ServerTpMsec;

    /// <summary>
    /// Starts a move task from the fleet's visible position. The speed is chosen so that the fleet arrives on time.
    /// </summary>
    public void SetDungeonMoveTask(DungeonMoveTask task)
    {
        if (task.beginTime < 0)
        {
            return;
        }

        var (now, beginTime) = (HeartBeatManager.Instance.ServerTpMsec, task.beginTime * 1000L);
        (m_endTime, m_toPosV3) = (task.endTime * 1000L, task.toPos.ToGround());
        if (now >= m_endTime)
        {
            Arrive();
            m_moveSpeed = GetFleetSpeed();
            return;
        }

        m_totalDis = Vector3.Distance(owner.Position, m_toPosV3);
        m_accumulationMoveDis = 0f;
        var remainingMs = (float)Math.Min(m_endTime - beginTime, m_endTime - Math.Max(now, beginTime));
        m_moveSpeed = m_totalDis / (remainingMs < 1f ? 1f : remainingMs + 1f) * 1000f;
        m_isMove = true;
    }

    public void Stop() => m_isMove = false;

    public void Update()
    {
        switch (owner.m_fleetStatus)
        {
            case FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK:
                AdvanceLogicalPosition(Clock.Delta);
                FollowLogicalPosition(Clock.Delta);
                break;
            case FleetStatus.FIGHT:
                Stop();
                if (!FollowLogicalPosition(Clock.Delta))
                {
                    FaceEnemy(Clock.Delta);
                }

                break;
            case FleetStatus.DESTROY:
                Stop();
                break;
            default:
                Stop();
                FollowLogicalPosition(Clock.Delta);
                break;
        }
    }

    private void Arrive()
    {
        m_isMove = false;
        owner.m_pos = m_toPosV3;
    }

    private void AdvanceLogicalPosition(float seconds)
    {
        if (!m_isMove)
        {
            return;
        }

        if (GetRestTimeL() <= 0 || m_accumulationMoveDis > m_totalDis)
        {
            Arrive();
        }
        else if (m_moveSpeed * seconds is >= MinStepLength and var stepLength)
        {
            m_accumulationMoveDis += stepLength;
            owner.m_pos += Maths.Normalize(m_toPosV3 - owner.m_pos) * stepLength;
        }
    }

    /// <summary>
    /// Moves the visible object towards the fleet's logical position. Returns false if it is already there.
    /// </summary>
    private bool FollowLogicalPosition(float seconds)
    {
        var (position, target) = (owner.Position, owner.m_pos);
        var offset = target - position;
        if (offset.LengthSquared() < PositionTolerance)
        {
            return false;
        }

        if (owner.m_fleetStatus == FleetStatus.NPC_TRACE)
        {
            m_rotateSpeed = HunterTurnSpeed;
        }

        if (m_moveSpeed <= 0f)
        {
            m_moveSpeed = GetFleetSpeed();
        }

        RotateTowards(Maths.LookRotation(offset), seconds);
        position = Maths.MoveTowards(position, target, m_moveSpeed * seconds);
        owner.Position = Vector3.DistanceSquared(position, target) <= ArrivalDistance * ArrivalDistance ? target : position;
        return true;
    }

    private void FaceEnemy(float seconds)
    {
        if (DEntityManager.Instance.Get(owner.TargetEI) is not DFleet enemy)
        {
            return;
        }

        var direction = enemy.Position - owner.Position;
        if (direction.LengthSquared() < PositionTolerance)
        {
            m_isReadyFight = true;
            return;
        }

        var rotation = Maths.LookRotation(direction);
        RotateTowards(rotation, seconds);
        if (Maths.Angle(owner.RootTran!.Rotation, rotation) <= Faces)
        {
            owner.RootTran.Rotation = rotation;
            m_isReadyFight = true;
        }
    }

    private void RotateTowards(Quaternion rotation, float seconds)
    {
        var root = owner.RootTran!;
        root.Rotation = Maths.Nlerp(root.Rotation, rotation, m_rotateSpeed * seconds);
    }

    private float GetFleetSpeed() =>
        owner.m_dungeonFleet?.moveSpeed is > 0f and < float.PositiveInfinity and var speed ? speed : DefaultSpeed;
}
