using FleetEngine;

namespace FleetClient;

/// <summary>Camera of the GVE map, a legion's war against the game.</summary>
public sealed class PlayerOptLECS_GVE : PlayerOptLECS
{
    /// <summary>Width and height of a map cell in world units.</summary>
    private const int CellSize = 13;

    private float m_maxRaduis = 520f;

    protected override (float Low, float High) ZoomStepLimits => (300f, 500f);

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt, m_moveOutDist) = (100f, 600f, 150f, 50f);
        base.InitState(rootTran, camera);
    }

    public override void ReInitMaxRadius()
    {
        var (min, max) = (LegionEntranceDataMgr.Instance.MapMinPos, LegionEntranceDataMgr.Instance.MapMaxPos);
        m_maxRaduis = (Math.Max(max.X - min.X, max.Y - min.Y) + 1) * CellSize * 0.5f;
    }

    protected override float MaxRadius() => m_maxRaduis;
}
