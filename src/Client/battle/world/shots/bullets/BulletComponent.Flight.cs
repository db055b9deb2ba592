using System.Numerics;

namespace Orv;

// Movement data. Speeds are in units per second, angles in degrees.
public sealed partial class BulletComponent
{
    public bool IsSweepLeft;
    public float CurSweepAngle;

    public float m_curSpeed;

    /// <summary>Range of a bullet, or length of a beam.</summary>
    public float m_maxDistance;

    // Weaving flight: current side, whether it is over, sine of the angle to the target direction at which it changes sides,
    // and turning speed.
    public bool m_isSnakeMoveLeft;
    public bool m_SnakeMoveFinish;
    public float m_vectorCrossValue;
    public float m_angleSpeed;

    /// <summary>True once the heading at ignition is stored. It is the target direction if there is no target.</summary>
    public bool m_isInitCacheOwnerBSEForward;
    public Vector3 m_cacheOwnerBSEForward;

    public bool HadProcceed;
    public float m_delayIgnitionMoveSpeed;
    public float m_delayIgnitionAngle;
    public bool m_isDelayIgnition;
    public bool m_delayIgnitionOver;
    public Vector3 m_delayIgnitionDir;

    /// <summary>
    /// Remaining course corrections. Each turns gradually towards the target, until its maximum angle is reached.
    /// </summary>
    public int m_guideTimes;
    public float m_guideAngularSpeed;
    public float m_curGuideSpeed;
    public float m_curCumulativeGuideAngle;
    public float m_maxCumulativeGuideAngle;
    public Vector3 m_curGuideDir;
    public Vector3 m_lockTargetOffsetV;
    public bool m_isGuideDelayFinish;
    public int curGuideFrame;

    internal void AwakeFlight()
    {
        (IsSweepLeft, CurSweepAngle, m_curSpeed, m_maxDistance) = (false, 0, 0, 0);
        (m_isSnakeMoveLeft, m_SnakeMoveFinish, m_vectorCrossValue, m_angleSpeed) = (false, false, 0, 0);
        (m_isInitCacheOwnerBSEForward, m_cacheOwnerBSEForward) = (false, default);
        (HadProcceed, m_isDelayIgnition, m_delayIgnitionOver) = (false, false, false);
        (m_delayIgnitionMoveSpeed, m_delayIgnitionAngle, m_delayIgnitionDir) = (0, 0, default);
        (m_guideTimes, m_guideAngularSpeed, m_curGuideSpeed, curGuideFrame) = (0, 0, 0, 0);
        (m_curCumulativeGuideAngle, m_maxCumulativeGuideAngle) = (0, 0);
        (m_curGuideDir, m_lockTargetOffsetV, m_isGuideDelayFinish) = (default, default, false);
    }
}
