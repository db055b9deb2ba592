using FleetEngine;
using PB;

namespace FleetClient;

// What stands and flies on a map when it opens.
public abstract partial class InnerMapManager<T>
{
    /// <summary>Where the scenery stands: element, x and z of each piece.</summary>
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
    /// The server has told of the whole map again: what stands there takes its new record, what has come or gone
    /// meanwhile is added or removed.
    /// </summary>
    internal void Renew()
    {
        var data = DungeonRDataManager.Instance;
        List<BaseDEntity> present = [];
        DEntityManager.Instance.GetAllDEntityData(present);
        foreach (var element in present.OfType<DungeonElementBase>())
        {
            var id = element.m_entityId;
            if (data.GetDungeonMapElement(id) is { } record)
            {
                element.Renew(record);
                continue;
            }

            element.Destroy();
            DEntityManager.Instance.Remove(id);
        }

        var camera = Camera.CameraTransform;
        foreach (var element in data.GetDungeonMapElements())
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
            case MapEntityType.MINE when element.resources.Count > 0:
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

    /// <summary>Begins to put up the scenery.</summary>
    protected abstract void AddOrnaments(Transform? camera);

    /// <summary>Whether anything of a fleet can be seen.</summary>
    protected virtual bool IsThere(DungeonFleet fleet) => fleet.ships.Count > 0;

    /// <summary>Fleets that fight already go on with it, once all are there.</summary>
    private void AddFleets()
    {
        List<DungeonFleet> fighting = [];
        foreach (var fleet in DungeonRDataManager.Instance.m_dungeonFleets)
        {
            if (fleet.status != FleetStatus.DESTROY && IsThere(fleet))
            {
                DFleetManager.Instance.AddDFleet(fleet, isPlayDFEnterPerform: false);
                if (fleet.status == FleetStatus.FIGHT)
                {
                    fighting.Add(fleet);
                }
            }
        }

        foreach (var fleet in fighting)
        {
            if (DFleetManager.Instance.GetDFleet(fleet.entityId) is { m_fleetStatus: FleetStatus.FIGHT } entity)
            {
                entity.FightBegin(fleet.enemyEntityId);
            }
        }

        MapUpdates.BeginFights(fighting);
    }
}
