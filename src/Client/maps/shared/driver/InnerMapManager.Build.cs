using FleetEngine;
using PB;

namespace FleetClient;

// Creates the elements, fleets and scenery of a map when it opens.
public abstract partial class InnerMapManager<T>
{
    /// <summary>Scenery of the map's template. Each row is [element id, x, z].</summary>
    protected IEnumerable<int[]> Scenery =>
        (Orv.JsonHelper.FromJson<int[][]>(m_dungeonTemplate?.sceneElementList ?? "[]") ?? [])
        .Where(static row => row is [_, _, _, ..]);

    private void Build()
    {
        var camera = Camera.CameraTransform;
        AddOrnaments(camera);
        foreach (var element in DungeonRDataManager.Instance.GetDungeonMapElements())
        {
            AddElement(element, camera);
        }

        AddFleets();
    }

    /// <summary>
    /// Updates the map after the server has sent it again: existing elements get their new data, others are added or
    /// removed.
    /// </summary>
    internal void Resync()
    {
        var mapData = DungeonRDataManager.Instance;
        List<BaseDEntity> entities = [];
        DEntityManager.Instance.GetAllDEntityData(entities);
        foreach (var element in entities.OfType<DungeonElementBase>())
        {
            var id = element.m_entityId;
            if (mapData.GetDungeonMapElement(id) is { } elementData)
            {
                element.ReplaceData(elementData);
                MapEvents.ElementUpdated.Raise(id);
                continue;
            }

            element.Destroy();
            DEntityManager.Instance.Remove(id);
        }

        var camera = Camera.CameraTransform;
        foreach (var element in mapData.GetDungeonMapElements())
        {
            if (DEntityManager.Instance.Get(element.entityId) is null)
            {
                AddElement(element, camera);
            }
        }

        DFleetManager.Instance.RefreshAll();
    }

    private void AddElement(DungeonMapElement element, Transform? camera)
    {
        switch (element.type)
        {
            case MapEntityType.GATE when DungeonGateManager.Instance.AddDG(element) is { } gate:
                gate.SetCameraTran(camera);
                if (gate.m_isOwnerGate)
                {
                    Camera.InitFocusPoint(gate.Position);
                }

                break;
            case MapEntityType.RESOURCE:
            case MapEntityType.MINE when element.resources.Count > 0
                && DungeonRDataManager.Instance.m_curGalaxyId <= 0: // galaxies have no mines
                DungeonPlanetManager.Instance.AddDP(element)?.SetCameraTran(camera);
                break;
            case MapEntityType.BLACK_MARKET:
                DungeonFuncManager.Instance.AddDF(element)?.SetCameraTran(camera);
                break;
            case MapEntityType.FORTRESS_CORE or MapEntityType.FORTRESS:
                DungeonFornessManager.Instance.AddDF(element)?.SetCameraTran(camera);
                break;
        }
    }

    /// <summary>Creates the scenery, at once or over several frames.</summary>
    protected abstract void AddOrnaments(Transform? camera);

    /// <summary>True if the fleet should be shown.</summary>
    protected virtual bool ShouldShowFleet(DungeonFleet fleet) => fleet.ships.Count > 0;

    /// <summary>Creates all fleets, then continues their fights: both opponents must exist for that.</summary>
    private void AddFleets()
    {
        List<DungeonFleet> fightingFleets = [];
        foreach (var fleet in DungeonRDataManager.Instance.m_dungeonFleets)
        {
            if (fleet.status != FleetStatus.DESTROY && ShouldShowFleet(fleet))
            {
                DFleetManager.Instance.AddDFleet(fleet, isPlayDFEnterPerform: false);
                if (fleet.status == FleetStatus.FIGHT)
                {
                    fightingFleets.Add(fleet);
                }
            }
        }

        foreach (var fleet in fightingFleets)
        {
            if (DFleetManager.Instance.GetDFleet(fleet.entityId) is { m_fleetStatus: FleetStatus.FIGHT } entity)
            {
                entity.FightBegin(fleet.enemyEntityId);
            }
        }

        MapUpdateHandler.PlayFightDamage(fightingFleets);
    }
}
