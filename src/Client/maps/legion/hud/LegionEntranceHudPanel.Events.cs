/*
 * Turns map events into updates of the labels held in the panel's dictionaries. Most handlers end
 * in Refresh, which makes a label read the model again, so the model must be up to date before an
 * event is raised. Galaxies whose labels are still queued are skipped, as a new label reads the
 * current data when it is created. Selection and blinking aren't part of that data, so the panel
 * runs their handlers again after creating the last label.
 */
using PB;

namespace FleetClient;

public sealed partial class LegionEntranceHudPanel
{
    /// <summary>Label of the galaxy that contains the selected fleet.</summary>
    private LegionEleBottomHudItem? m_selectedHud;
    /// <summary>
    /// Last known home galaxy, kept so that its label can be refreshed when the home moves
    /// elsewhere.
    /// </summary>
    private int curBornGalaxyId = Model.GetBornGalaxyId();

    protected override void AddListener(bool isAdd)
    {
        MapEvents.LegionMapReceived.Listen(OnEventMapInfoInit, isAdd);
        MapEvents.LegionWarStarted.Listen(OnEventMapInfoInit, isAdd);
        MapEvents.LegionGalaxyAdded.Listen(OnEventMapGalaxyUpdate, isAdd);
        MapEvents.LegionGalaxyUpdated.Listen(OnEventMapGalaxyUpdate, isAdd);
        MapEvents.LegionAreaUnlocked.Listen(OnEventMapBlockUpdate, isAdd);
        MapEvents.LegionZoomStepChanged.Listen(UpdateCameraZoom, isAdd);
        MapEvents.LegionFleetsChanged.Listen(OnEventGalaxyMyFleetUpdate, isAdd);
        MapEvents.LegionHomeGalaxyChanged.Listen(OnEventMapBornIdUpdate, isAdd);
        MapEvents.LegionFleetSelected.Listen(OnEventSelectFleet, isAdd);
        MapEvents.LegionFleetClicked.Listen(OnEventSelectFleetClick, isAdd);
        MapEvents.LegionAreaShown.Listen(createBlockIdsQueue.Add, isAdd);
        MapEvents.LegionGalaxyOpened.Listen(Refresh, isAdd);
    }

    /// <summary>
    /// Updates all labels after the server has sent the whole map, which may belong to another war with other unlocked areas.
    /// </summary>
    private void OnEventMapInfoInit()
    {
        curBornGalaxyId = Model.GetBornGalaxyId();
        foreach (var (areaId, label) in m_blockHUDDict)
        {
            // The lock state must be set first, because ShowUnlockHud chooses between a fixed and
            // an animated label by it.
            label.UpdateData(Model.IsBlockUnlock(areaId));
            label.ShowUnlockHud(isShowingAreaNames);
        }

        // Refresh may add a ship count but never a galaxy label, so the dictionary isn't changed
        // while its keys are enumerated.
        foreach (var galaxyId in m_galaxyHUDDict.Keys)
        {
            Refresh(galaxyId);
        }
    }

    private void Refresh(int galaxyId)
    {
        if (m_galaxyHUDDict.TryGetValue(galaxyId, out var label))
        {
            label.UpdateData();
            // Creates the ship count when the player's first fleet has arrived in the galaxy.
            CreateTopItem(label.m_galaxyData);
        }
    }

    private void OnEventMapGalaxyUpdate(int galaxyId)
    {
        // Updates for galaxies in locked areas are ignored, as are those that arrive while there
        // is no area agent.
        if (View.MapBlockAgent?.IsBlockUnlockByGalaxyId(galaxyId) == true)
        {
            Refresh(galaxyId);
        }
    }

    /// <summary>Shows the area as unlocked before its unlock animation starts.</summary>
    private void OnEventMapBlockUpdate(LegionMapBlockUnlockData area)
    {
        if (m_blockHUDDict.TryGetValue(area.m_areaId, out var label))
        {
            label.UpdateData(isUnlock: true);
            label.ShowUnlockHud(isShowingAreaNames);
        }
    }

    private void OnEventGalaxyMyFleetUpdate(int galaxyId)
    {
        OnEventMapGalaxyUpdate(galaxyId);
        CheckMyFleetJumpping();
    }

    private void OnEventMapBornIdUpdate(int galaxyId)
    {
        // Labels ask the model whether they are the home. If it moves from galaxy 12 to 30, label
        // 12 loses its home icon here and label 30 gains it below. The field is overwritten last
        // because this line needs the old id.
        Refresh(curBornGalaxyId);
        Refresh(galaxyId);
        curBornGalaxyId = galaxyId;
    }

    private void OnEventSelectFleet()
    {
        // If the selected fleet isn't found, the previous highlight stays.
        if (Model.GetDungeonFleet(CSharpCallLuaPort.Instance.GetSelectMeFleetEI()) is { } fleet)
        {
            SelectFleet(fleet.stellarId, isClick: false);
        }
    }

    private void OnEventSelectFleetClick(int galaxyId) => SelectFleet(galaxyId, isClick: true);

    private void SelectFleet(int galaxyId, bool isClick)
    {
        if (View.MapBlockAgent?.IsBlockUnlockByGalaxyId(galaxyId) == true
            && m_galaxyHUDDict.TryGetValue(galaxyId, out var label))
        {
            // Only one label is highlighted at a time. Selecting the same one again, for example
            // by a tap, doesn't switch its outlines off in between.
            if (m_selectedHud != label)
            {
                m_selectedHud?.UnSelectFleet();
            }

            m_selectedHud = label;
            label.SelectFleet(isClick);
        }
    }

    private void CheckMyFleetJumpping()
    {
        var movingFleets = new List<DungeonFleet>();
        Model.GetAllMyFleetList(movingFleets);
        movingFleets.RemoveAll(static fleet =>
            fleet.status is not (FleetStatus.MOVE or FleetStatus.JUMPING or FleetStatus.BIG_MAP_MOVE));
        foreach (var (galaxyId, label) in m_galaxyHUDDict)
        {
            // Every label gets a value, so those whose fleets have left or stopped moving cease to
            // blink.
            label.SetFlesh(movingFleets.Exists(fleet => fleet.stellarId == galaxyId));
        }
    }
}
