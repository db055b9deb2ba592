using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Puts first what a tap means: fleets and ships, wherever they are along the ray, then elements, then all the rest; the
/// nearest among equals.
/// </summary>
/// <param name="getDEntityFunc">Tells what was met; none for the ground.</param>
public sealed class FleetFirstCompare(Func<Transform, BaseDEntity?> getDEntityFunc) : IComparer<RayHit>
{
    public int Compare(RayHit x, RayHit y)
    {
        var order = Priority(y).CompareTo(Priority(x));
        return order != 0 ? order : x.Distance.CompareTo(y.Distance);
    }

    private int Priority(RayHit hit) => getDEntityFunc(hit.Transform)?.m_dEntityType switch
    {
        MapEntityType.FLEET or MapEntityType.SPACESHIP => 2,
        MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.PASS_GATE or MapEntityType.BLACK_MARKET
            or MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS => 1,
        _ => 0,
    };
}
