namespace FleetClient;

/// <summary>Uses the positions of a replay.</summary>
public sealed class LOGMS : MotionState
{
    public override MotionIdEnum StateId => MotionIdEnum.LOG;

    public override bool Update()
    {
        var data = m_owner.MotionData;
        if (data.m_isSetData)
        {
            m_ownerSP.Position = data.m_syncPos;
            if (data.m_syncDir.LengthSquared() >= ExecuteMove.ZeroSqr)
            {
                m_ownerSP.RootTran!.Forward = data.m_syncDir;
            }
        }

        return false;
    }
}
