using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Uses the positions of a replay. They end with the fight, so ships then fly straight on during the final camera shot.
/// </summary>
public sealed class LOGMS : MotionState
{
    /// <summary>Positions change only in some frames, so the speed is averaged over about this time in seconds.</summary>
    private const float SpeedTime = 0.25f;

    private float speed;

    public override MotionIdEnum StateId => MotionIdEnum.LOG;

    public override bool Update()
    {
        var (data, time) = (m_owner.MotionData, BattleTimeManager.Instance.m_deltaTime);
        if (!data.m_isSetData)
        {
            return false;
        }

        if (BattleManager.Instance.IsBattleEnd())
        {
            m_ownerSP.SetPosOriginal(m_ownerSP.Position + m_ownerSP.Forward * (speed * time));
            return false;
        }

        var before = m_ownerSP.Position;
        m_ownerSP.Position = data.m_syncPos;
        if (data.m_syncDir.LengthSquared() >= ExecuteMove.ZeroSqr)
        {
            m_ownerSP.RootTran!.Forward = data.m_syncDir;
        }

        if (time > 0f)
        {
            // Limited, as a ship may also jump.
            var current = Vector3.Distance(before, m_ownerSP.Position) / time;
            speed = MathF.Min(
                float.Lerp(speed, current, Maths.Clamp01(time / SpeedTime)),
                m_ownerSP.GetAttribute(AttributeTypeEnum.SP_MaxMoveSpeed));
        }

        return false;
    }
}
