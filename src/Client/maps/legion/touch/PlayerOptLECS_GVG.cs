using FleetEngine;

namespace FleetClient;

/// <summary>Camera of the GVG map, a war between legions.</summary>
public sealed class PlayerOptLECS_GVG : PlayerOptLECS
{
    protected override (float Low, float High) ZoomStepLimits => (90f, 130f);

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt) = (20f, 150f, 50f);
        base.InitState(rootTran, camera);
    }

    protected override float MaxRadius() => 110f;
}
