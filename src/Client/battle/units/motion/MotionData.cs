using System.Numerics;

namespace FleetClient;

/// <summary>Current and desired movement of a ship. Speeds are in units per second, angles in degrees.</summary>
public sealed class MotionData
{
    private const float DefaultRollAngle = 20f;

    /// <summary>True if another client or a replay has sent the ship's position.</summary>
    public bool m_isSetData { get; private set; }

    /// <summary>Destination of a ship that has left the battlefield and returns.</summary>
    public Vector3 m_targetPos { get; set; }

    /// <summary>Last destination on the path.</summary>
    public PathPoint? m_curPathPoint { get; set; }

    public float m_propulsion { get; set; }

    public float m_curSpeed { get; set; }

    public float m_maxSpeed { get; set; }

    public float m_maxAngularSpeed { get; set; }

    /// <summary>While avoiding obstacles, the length of the movement in this frame.</summary>
    public float m_desiredSpeed { get; set; }

    public Vector3 m_desireDir { get; set; }

    /// <summary>Remaining angle of the current turn.</summary>
    public float m_desireAngle { get; set; }

    /// <summary>Roll angle caused by a collision. Decreases over time.</summary>
    public float m_collisionRollAngle { get; set; }

    /// <summary>Maximum roll angle in turns.</summary>
    public float m_maxRollAngle { get; private set; } = DefaultRollAngle;

    public Vector3 m_syncPos { get; private set; }

    public Vector3 m_syncDir { get; private set; }

    /// <summary>Sets the received position. Ignores invalid numbers.</summary>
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
        (m_desireAngle, m_collisionRollAngle, m_maxRollAngle) = (0, 0, DefaultRollAngle);
        m_desireDir = default;
    }

    public void Destroy() => m_isSetData = false;
}
