using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>A critical hit: larger than others, and with a bump.</summary>
public sealed class AreaRangeScaleDMI : AreaRangeDMI
{
    private const float Size = 1.3f;

    protected override void Begin()
    {
        base.Begin();
        if (DTNode?.Transform is { } node)
        {
            node.LocalScale = new Vector3(Size);
            m_dtSeq = node.PunchScale(new Vector3(1.5f), 0.2f, vibrato: 4, elasticity: 0.492f);
        }
    }
}
