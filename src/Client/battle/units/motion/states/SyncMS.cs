using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Follows the positions sent by another client. Flies straight ahead until the first one arrives.</summary>
public sealed class SyncMS : MotionState
{
    private const float DriftSpeed = 10f;

    /// <summary>Squared distance below which the ship doesn't move.</summary>
    private const float NearSqr = 50f;

    public override MotionIdEnum StateId => MotionIdEnum.Sync;

    public override void Enter()
    {
        var forward = m_ownerSP.RootTran!.Forward;
        m_owner.MotionData.SetSyncData(m_ownerSP.Position + forward * DriftSpeed, forward, DriftSpeed);
    }

    public override bool Update()
    {
        var (time, data, pos) = (BattleTimeManager.Instance.m_deltaTime, m_owner.MotionData, m_ownerSP.Position);
        var hasDir = data.m_syncDir.LengthSquared() >= ExecuteMove.ZeroSqr;
        var way = data.m_syncPos - pos;
        if (way.LengthSquared() >= NearSqr)
        {
            var share = hasDir ? MathF.Abs(Vector3.Dot(data.m_syncDir, m_ownerSP.RootTran!.Forward)) : 1f;
            m_ownerSP.SetPosOriginal(pos + way * MathF.Min(time * share, 1f));
        }

        if (hasDir)
        {
            m_ownerSP.Rotation = Maths.Nlerp(m_ownerSP.Rotation, Maths.LookRotation(data.m_syncDir), time);
        }

        return false;
    }
}
