/*
 * Connects the map's events to the agents for as long as the map is open. Init registers the
 * handlers before it creates the agents, and Destroy removes them before it drops the agents, so
 * handlers reach agents through null checks. Most handlers forward an id to one or two agents,
 * while a received map or a started war runs the whole of InitMap again.
 */
namespace FleetClient;

// Passes data changes on to the agents that draw them.
public sealed partial class LegionEntranceManager
{
    /// <summary>
    /// Adds or removes all handlers through one list, so that whatever Init registers, Destroy
    /// removes. A new event needs only one line here.
    /// </summary>
    private void RegisterListener(bool isAdd)
    {
        MapEvents.LegionMapReceived.Listen(InitMap, isAdd);
        MapEvents.LegionWarStarted.Listen(OnEventLDStart, isAdd);
        MapEvents.LegionAreaAdded.Listen(OnEventBlockInit, isAdd);
        MapEvents.LegionAreaUnlocked.Listen(OnEventBlockUpdate, isAdd);
        MapEvents.LegionAreaShown.Listen(OnEventBlockCreated, isAdd);
        MapEvents.LegionGalaxyAdded.Listen(OnEventGalaxyUpdate, isAdd);
        MapEvents.LegionGalaxyUpdated.Listen(OnEventGalaxyUpdate, isAdd);
        MapEvents.LegionGalaxiesUpdated.Listen(OnEventGalaxyUpdateFinished, isAdd);
        MapEvents.LegionGalaxyOpened.Listen(OnEventGalaxyOpenPerformFinished, isAdd);
        MapEvents.LegionMoveTaskAdded.Listen(OnEventMoveTaskAdd, isAdd);
        MapEvents.LegionMoveTaskRemoved.Listen(OnEventMoveTaskDel, isAdd);
        MapEvents.LegionFleetJumpStarted.Listen(OnEventFleetJumpMoveTask, isAdd);
        MapEvents.LegionZoomStepChanged.Listen(OnEventCameraZoomChanged, isAdd);
    }

    private void OnEventLDStart()
    {
        // Has to come before InitMap, which ends up calling PlayOpenPerform on the same agent;
        // clearing afterwards would hit what that call has just begun.
        MapLineAgent?.ClearRoadAnimations();
        InitMap();
    }

    private void OnEventBlockInit(int areaId) => MapBlockAgent?.SetBlockUnlock(areaId);

    private void OnEventBlockUpdate(LegionMapBlockUnlockData area)
    {
        MapBlockAgent?.UnlockBlock(area);
        MapGalaxyAgent?.OnBlockUpdate(area.m_areaId);
    }

    private void OnEventBlockCreated(int areaId) => MapGalaxyAgent?.OnBlockCreated(areaId);

    /// <summary>
    /// Skips galaxies whose area isn't shown as unlocked yet: the unlock animation raises the event again.
    /// </summary>
    private void OnEventGalaxyUpdate(int galaxyId)
    {
        // Comparing with true also rejects the null that results while there is no area agent.
        if (MapBlockAgent?.IsBlockUnlockByGalaxyId(galaxyId) == true && Model.GetGalaxyData(galaxyId) is { } galaxy)
        {
            MapGalaxyAgent?.UpdateGalaxyData(galaxy);
        }
    }

    private void OnEventGalaxyUpdateFinished() => MapLineAgent?.PlayOpenPerform();

    private void OnEventGalaxyOpenPerformFinished(int galaxyId) => MapGalaxyAgent?.OnGalaxyOpenPerformFinished(galaxyId);

    private void OnEventMoveTaskAdd(int fleetId) => MapMoveAgent?.AddMoveTask(fleetId);

    private void OnEventMoveTaskDel(int fleetId)
    {
        // The fleet leaves both layers: its move task and its drawn path are held by different
        // agents.
        MapMoveAgent?.DelMoveTask(fleetId);
        MapPathAgent?.RemoveFleetMovePath(fleetId);
    }

    private void OnEventFleetJumpMoveTask(int fleetId) => MapPathAgent?.UpdateFleetMovePath(fleetId);

    private void OnEventCameraZoomChanged(int step) => UpdateCameraZoom();

    private void UpdateCameraZoom()
    {
        // Reads the step from the camera instead of taking the event's value, so that Init can
        // call this too. The event is raised only when the step changes, so new agents wouldn't
        // otherwise learn the current one.
        var step = Camera.GetZoomStep();
        MapGalaxyAgent?.UpdateCameraZoom(step);
        MapLineAgent?.UpdateCameraZoom(step);
        MapMoveAgent?.UpdateCameraZoom(step);
    }
}
