/*
 * Connects map events to the agents. RegisterListener adds or removes all handlers with one list,
 * InitMap fills the whole map, and the other handlers update only what an event concerns. Agents
 * are null while the map is closed, and calls to them are then skipped.
 */
namespace FleetClient;

// Passes data changes on to the agents that draw them.
public sealed partial class ReprisalBigMapManager
{
    private void RegisterListener(bool register)
    {
        MapEvents.ReprisalMapKnown.Listen(InitMap, register);
        MapEvents.ReprisalGalaxyAdded.Listen(OnEventGalaxyCreated, register);
        MapEvents.ReprisalNodeUpdated.Listen(OnEventNodeUpdate, register);
        MapEvents.ReprisalLayerCleaned.Listen(OnEventLayerBossClean, register);
        MapEvents.ReprisalGalaxyOpened.Listen(OnEventGalaxyOpenPerformFinished, register);
        MapEvents.ReprisalNodesUpdated.Listen(OnEventNodeUpdateFinished, register);
        MapEvents.ReprisalBossUpdated.Listen(OnEventBossUpdate, register);
    }

    private void InitMap()
    {
        // Without a born galaxy, camera and ship stay as they are, but fog, galaxies and roads are
        // still set up.
        if (Model.TryGetBornGalaxyLocationData(out var place))
        {
            Camera.SetFocusPos(place.m_position, isFollowMoveDFleet: false);
            MapMoveAgent?.InitShip(place);
        }

        mapLayerAgent?.InitFogData();
        MapGalaxyAgent?.InitGalaxyData();
        // Must follow InitGalaxyData, because the roads are built from the galaxies that
        // MapGalaxyAgent holds.
        MapLineAgent?.InitLineData(MapGalaxyAgent);
    }

    private void OnEventGalaxyCreated(int galaxyId) => MapLineAgent?.OnGalaxyObjCreateFinish(galaxyId);

    private void OnEventNodeUpdate(int galaxyId)
    {
        MapGalaxyAgent?.UpdateGalaxyData(galaxyId);
        MapLineAgent?.UpdateData(galaxyId);
    }

    private void OnEventLayerBossClean(int layer)
    {
        MapGalaxyAgent?.OnLayerBossClean(layer);
        // Reads the galaxies again, so it runs after their agent has handled the layer.
        MapLineAgent?.InitLineData(MapGalaxyAgent);
        mapLayerAgent?.OnLayerUnlock(layer);
    }

    private void OnEventGalaxyOpenPerformFinished(int galaxyId) =>
        MapGalaxyAgent?.OnGalaxyOpenPerformFinished(galaxyId);

    /// <summary>Plays road animations if the player can see the map. Otherwise the scripts start them later.</summary>
    private void OnEventNodeUpdateFinished()
    {
        if (UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalMap) && !UIManagerCS.Instance.IsOpen(PanelIdEnum.ReprisalEntrance))
        {
            // If the road data is not there yet, the agent remembers the request and InitLineData
            // plays it.
            MapLineAgent?.PlayOpenPerform();
        }
    }

    private void OnEventBossUpdate(int galaxyId) => MapGalaxyAgent?.UpdateGalaxyData(galaxyId);
}
