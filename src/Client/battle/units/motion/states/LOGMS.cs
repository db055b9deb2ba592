using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Uses the positions of a replay. They end with the fight, so ships then fly straight on during the final camera shot.
/// </summary>
public sealed class LOGMS : MotionState
{
    /// <summary>Positions change only in some frames, so the speed is averaged over about this time in seconds.</summary>
    private const float SpeedSmoothingTime = 0.25f;

    private float averageSpeed;

    public override MotionIdEnum StateId => MotionIdEnum.LOG;

    public override bool Update()
    {
        var (motionData, deltaTime) = (m_owner.MotionData, BattleTimeManager.Instance.m_deltaTime);
        if (!motionData.m_isSetData)
        {
            return false;
        }

        if (BattleManager.Instance.IsBattleEnd())
        {
            m_ownerSP.SetPosOriginal(m_ownerSP.Position + m_ownerSP.Forward * (averageSpeed * deltaTime));
            return false;
        }

        var previousPosition = m_ownerSP.Position;
        m_ownerSP.Position = motionData.m_syncPos;
        if (motionData.m_syncDir.LengthSquared() >= ExecuteMove.ZeroLengthSquared)
        {
            m_ownerSP.RootTran!.Forward = motionData.m_syncDir;
        }

        if (deltaTime > 0f)
        {
            // Limited, as a ship may also jump.
            var frameSpeed = Vector3.Distance(previousPosition, m_ownerSP.Position) / deltaTime;
            averageSpeed = MathF.Min(
                float.Lerp(averageSpeed, frameSpeed, Maths.Clamp01(deltaTime / SpeedSmoothingTime)),
                m_ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed));
        }

        return false;
    }
}
