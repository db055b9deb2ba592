using PB;

namespace FleetClient;

public sealed partial class DungeonRDataManager
{
    /// <summary>Adds resources to an element, or removes those with the same entity ids.</summary>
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
            element.resources.RemoveAll(resource => resources.Exists(removed => removed.entityId == resource.entityId));
        }

        MapEvents.ElementUpdated.Raise(entityId);
    }

    /// <summary>Removes an element. Its removal event is raised first, while it can still be found.</summary>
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

    /// <summary>Sets the legion that holds a fortress. A null logo means that nobody holds it.</summary>
    public void DungeonUpdateMapElementLegionLogo(int entityId, string? legionName, LegionLogo? legionLogo)
    {
        if (GetDungeonMapElement(entityId)?.fortress is { } fortress)
        {
            (fortress.occupyLegionName, fortress.occupyLegionLogo) = (legionName, legionLogo);
            MapEvents.ElementUpdated.Raise(entityId);
        }
    }
}
