using System.Numerics;

namespace FleetClient;

/// <summary>
/// How a ship moves at the moment, and how it wants to. Speeds are units a second, angles degrees.
/// </summary>
public sealed class MotionData
{
    private const float UsualRollAngle = 20f;

    /// <summary>Another client has said where the ship is.</summary>
    public bool m_isSetData { get; private set; }

    /// <summary>Where a ship turns back to that has left the field.</summary>
    public Vector3 m_targetPos { get; set; }

    /// <summary>What it last flew to.</summary>
    public PathPoint? m_curPathPoint { get; set; }

    public float m_propulsion { get; set; }

    public float m_curSpeed { get; set; }

    public float m_maxSpeed { get; set; }

    public float m_maxAngularSpeed { get; set; }

    /// <summary>While it avoids others, the way that it may make in this frame.</summary>
    public float m_desiredSpeed { get; set; }

    public Vector3 m_desireDir { get; set; }

    /// <summary>How far it still has to turn.</summary>
    public float m_desireAngle { get; set; }

    /// <summary>How far a collision has tilted it; fades away.</summary>
    public float m_collisionRollAngle { get; set; }

    /// <summary>How far it leans into turns.</summary>
    public float m_maxRollAngle { get; private set; } = UsualRollAngle;

    public Vector3 m_syncPos { get; private set; }

    public Vector3 m_syncDir { get; private set; }

    /// <summary>What is no place or direction is left out.</summary>
    public void SetSyncData(Vector3 pos, Vector3 dir, float speed)
    {
        if (float.IsFinite((pos + dir).LengthSquared()) && float.IsFinite(speed))
        {
            (m_syncPos, m_syncDir, m_curSpeed, m_isSetData) = (pos, dir, speed, true);
        }
    }

    public void Reset()
    {
        (m_propulsion, m_curSpeed, m_maxSpeed, m_desiredSpeed) = (0, 0, 0, 0);
        (m_desireAngle, m_collisionRollAngle, m_maxRollAngle) = (0, 0, UsualRollAngle);
        m_desireDir = default;
    }

    public void Destroy() => m_isSetData = false;
}
