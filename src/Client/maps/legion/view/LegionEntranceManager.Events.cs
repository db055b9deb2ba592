namespace FleetClient;

// Passes data changes on to the agents that draw them.
public sealed partial class LegionEntranceManager
{
    private void RegisterListener(bool register)
    {
        MapEvents.LegionMapKnown.Listen(InitMap, register);
        MapEvents.LegionWarStarted.Listen(OnEventLDStart, register);
        MapEvents.LegionAreaAdded.Listen(OnEventBlockInit, register);
        MapEvents.LegionAreaUnlocked.Listen(OnEventBlockUpdate, register);
        MapEvents.LegionAreaShown.Listen(OnEventBlockCreated, register);
        MapEvents.LegionGalaxyAdded.Listen(OnEventGalaxyUpdate, register);
        MapEvents.LegionGalaxyUpdated.Listen(OnEventGalaxyUpdate, register);
        MapEvents.LegionGalaxiesUpdated.Listen(OnEventGalaxyUpdateFinished, register);
        MapEvents.LegionGalaxyOpened.Listen(OnEventGalaxyOpenPerformFinished, register);
        MapEvents.LegionMoveAdded.Listen(OnEventMoveTaskAdd, register);
        MapEvents.LegionMoveRemoved.Listen(OnEventMoveTaskDel, register);
        MapEvents.LegionFleetJumps.Listen(OnEventFleetJumpMoveTask, register);
        MapEvents.LegionZoomStepChanged.Listen(OnEventCameraZoomChanged, register);
    }

    private void OnEventLDStart()
    {
        MapLineAgent?.ForgetOpenings();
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
        MapMoveAgent?.DelMoveTask(fleetId);
        MapPathAgent?.RemoveFleetMovePath(fleetId);
    }

    private void OnEventFleetJumpMoveTask(int fleetId) => MapPathAgent?.UpdateFleetMovePath(fleetId);

    private void OnEventCameraZoomChanged(int step) => UpdateCameraZoom();

    private void UpdateCameraZoom()
    {
        var step = Camera.GetZoomStep();
        MapGalaxyAgent?.UpdateCameraZoom(step);
        MapLineAgent?.UpdateCameraZoom(step);
        MapMoveAgent?.UpdateCameraZoom(step);
    }
}
