using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Sorts the objects hit by a tap: fleets and ships first, wherever they are along the ray, then elements, then everything
/// else. Within a group the nearest is first.
/// </summary>
/// <param name="getEntity">Returns the entity of a hit object, or null for the ground.</param>
public sealed class FleetFirstCompare(Func<Transform, BaseDEntity?> getEntity) : IComparer<RayHit>
{
    public int Compare(RayHit x, RayHit y)
    {
        var order = GetPriority(y).CompareTo(GetPriority(x));
        return order != 0 ? order : x.Distance.CompareTo(y.Distance);
    }

    private int GetPriority(RayHit hit) => getEntity(hit.Transform)?.m_dEntityType switch
    {
        MapEntityType.FLEET or MapEntityType.SPACESHIP => 2,
        MapEntityType.GATE or MapEntityType.RESOURCE or MapEntityType.PASS_GATE or MapEntityType.BLACK_MARKET
            or MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS => 1,
        _ => 0,
    };
}
