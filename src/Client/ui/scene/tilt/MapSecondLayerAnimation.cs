using FleetEngine;

namespace FleetClient;

/// <summary>
/// How an object moves while a map goes to its second layer: over the time from 0 to 1, the share of each way that is
/// behind it.
/// </summary>
[Scripted]
public sealed class MapSecondLayerAnimation : Component
{
    [Authored]
    public Curve m_curvePosition_x = Curve.Constant(1f);

    [Authored]
    public Curve m_curvePosition_y = Curve.Constant(1f);

    [Authored]
    public Curve m_curvePosition_z = Curve.Constant(1f);

    [Authored]
    public Curve m_curveRotate_x = Curve.Constant(1f);

    [Authored]
    public Curve m_curveRotate_y = Curve.Constant(1f);

    [Authored]
    public Curve m_curveRotate_z = Curve.Constant(1f);

    [Authored]
    public Curve m_curveScale = Curve.Constant(1f);
}
