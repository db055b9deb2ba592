using PB;

namespace FleetClient;

// What the server changes on the open map.
public sealed partial class DungeonRDataManager
{
    /// <summary>Adds goods to an element, or takes away those with the ids of the given ones.</summary>
    public void DungeonUpdateMapElements(bool isAdd, int entityId, List<DungeonResource> resources)
    {
        if (resources.Count == 0 || GetDungeonMapElement(entityId) is not { } element)
        {
            return;
        }

        if (isAdd)
        {
            element.resources.AddRange(resources);
        }
        else
        {
            element.resources.RemoveAll(own => resources.Exists(gone => gone.entityId == own.entityId));
        }

        MapEvents.ElementUpdated.Raise(entityId);
    }

    /// <summary>The element has gone. Those who hear of it can still find it.</summary>
    public void RemoveMapElement(int entityId)
    {
        if (m_mapElementDict.Remove(entityId) && DEntityManager.Instance.Get(entityId) is { } entity)
        {
            entity.Destroy();
            DEntityManager.Instance.Remove(entityId);
        }
    }

    public void DungeonUpdateMapElementDurability(int entityId, int durability)
    {
        if (GetDungeonMapElement(entityId)?.fortress is { } fortress)
        {
            fortress.durability = durability;
            MapEvents.ElementUpdated.Raise(entityId);
        }
    }

    /// <summary>A fortress has been taken; without a logo nobody holds it.</summary>
    public void DungeonUpdateMapElementLegionLogo(int entityId, string? legionName, LegionLogo? legionLogo)
    {
        if (GetDungeonMapElement(entityId)?.fortress is { } fortress)
        {
            (fortress.occupyLegionName, fortress.occupyLegionLogo) = (legionName, legionLogo);
            MapEvents.ElementUpdated.Raise(entityId);
        }
    }
}
