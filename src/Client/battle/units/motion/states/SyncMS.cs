/*
 * Moves the ship a fraction of the way to the last received position in each frame and turns it
 * towards the received direction. Enter must run first, as it supplies initial data for Update.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Follows the positions sent by another client. Flies straight ahead until the first one arrives.</summary>
public sealed class SyncMS : MotionState
{
    private const float DriftSpeed = 10f;

    /// <summary>Squared distance below which the ship doesn't move.</summary>
    private const float MinDistanceSquared = 50f;

    public override MotionIdEnum StateId => MotionIdEnum.Sync;

    public override void Enter()
    {
        var forward = m_ownerSP.RootTran!.Forward;
        m_owner.MotionData.SetSyncData(m_ownerSP.Position + forward * DriftSpeed, forward, DriftSpeed);
    }

    public override bool Update()
    {
        var (deltaTime, motionData, pos) = (BattleTimeManager.Instance.m_deltaTime, m_owner.MotionData, m_ownerSP.Position);
        var hasDirection = motionData.m_syncDir.LengthSquared() >= ExecuteMove.ZeroLengthSquared;
        var offset = motionData.m_syncPos - pos;
        if (offset.LengthSquared() >= MinDistanceSquared)
        {
            // Slows the ship while it isn't aligned with the received direction: at a dot product
            // of 0.5 and a frame of 0.02 s it covers 1% of the offset. The limit of 1 prevents
            // overshooting in long frames.
            var alignment = hasDirection ? MathF.Abs(Vector3.Dot(motionData.m_syncDir, m_ownerSP.RootTran!.Forward)) : 1f;
            m_ownerSP.SetPosOriginal(pos + offset * MathF.Min(deltaTime * alignment, 1f));
        }

        if (hasDirection)
        {
            m_ownerSP.Rotation = Maths.Nlerp(m_ownerSP.Rotation, Maths.LookRotation(motionData.m_syncDir), deltaTime);
        }

        return false;
    }
}
