using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Damage number of a critical hit: larger, with a short scale animation.</summary>
public sealed class AreaRangeScaleDMI : AreaRangeDMI
{
    protected override float Size => 1.3f;

    protected override void Begin()
    {
        base.Begin();
        DTNode?.Transform.LocalScale = Vector3.One;
        Move();
    }

    protected override Tween? CreateMotionTween() =>
        DTNode?.Transform.PunchScale(new Vector3(1.15f), 0.2f, vibrato: 4, elasticity: 0.492f);
}
