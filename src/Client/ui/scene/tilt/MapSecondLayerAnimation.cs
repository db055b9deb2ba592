using FleetEngine;

namespace FleetClient;

/// <summary>
/// Animation curves of an object for the transition to the second layer of a map. Time runs from 0 to 1, values are
/// fractions of the movement.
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
