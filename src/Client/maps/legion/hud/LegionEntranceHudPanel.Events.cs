using PB;

namespace FleetClient;

public sealed partial class LegionEntranceHudPanel
{
    /// <summary>Label of the galaxy that contains the selected fleet.</summary>
    private LegionEleBottomHudItem? m_selectedHud;
    private int curBornGalaxyId = Model.GetBornGalaxyId();

    protected override void AddListener(bool isAdd)
    {
        MapEvents.LegionMapKnown.Listen(OnEventMapInfoInit, isAdd);
        MapEvents.LegionWarStarted.Listen(OnEventMapInfoInit, isAdd);
        MapEvents.LegionGalaxyAdded.Listen(OnEventMapGalaxyUpdate, isAdd);
        MapEvents.LegionGalaxyUpdated.Listen(OnEventMapGalaxyUpdate, isAdd);
        MapEvents.LegionAreaUnlocked.Listen(OnEventMapBlockUpdate, isAdd);
        MapEvents.LegionZoomStepChanged.Listen(UpdateCameraZoom, isAdd);
        MapEvents.LegionFleetsChanged.Listen(OnEventGalaxyMyFleetUpdate, isAdd);
        MapEvents.LegionBirthChanged.Listen(OnEventMapBornIdUpdate, isAdd);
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
        foreach (var (area, item) in m_blockHUDDict)
        {
            item.UpdateData(Model.IsBlockUnlock(area));
            item.ShowUnlockHud(curShowUnlockAreaHud);
        }

        foreach (var galaxy in m_galaxyHUDDict.Keys)
        {
            Refresh(galaxy);
        }
    }

    private void Refresh(int galaxyId)
    {
        if (m_galaxyHUDDict.TryGetValue(galaxyId, out var label))
        {
            label.UpdateData();
            CreateTopItem(label.m_galaxyData);
        }
    }

    private void OnEventMapGalaxyUpdate(int galaxyId)
    {
        if (View.MapBlockAgent?.IsBlockUnlockByGalaxyId(galaxyId) == true)
        {
            Refresh(galaxyId);
        }
    }

    /// <summary>Shows the area as unlocked before its unlock animation starts.</summary>
    private void OnEventMapBlockUpdate(LegionMapBlockUnlockData area)
    {
        if (m_blockHUDDict.TryGetValue(area.m_areaId, out var item))
        {
            item.UpdateData(isUnlock: true);
            item.ShowUnlockHud(curShowUnlockAreaHud);
        }
    }

    private void OnEventGalaxyMyFleetUpdate(int galaxyId)
    {
        OnEventMapGalaxyUpdate(galaxyId);
        CheckMyFleetJumpping();
    }

    private void OnEventMapBornIdUpdate(int galaxyId)
    {
        Refresh(curBornGalaxyId);
        Refresh(galaxyId);
        curBornGalaxyId = galaxyId;
    }

    private void OnEventSelectFleet()
    {
        if (Model.GetDungeonFleet(CSharpCallLuaPort.Instance.GetSelectMeFleetEI()) is { } fleet)
        {
            SelectFleet(fleet.stellarId, isClick: false);
        }
    }

    private void OnEventSelectFleetClick(int galaxyId) => SelectFleet(galaxyId, isClick: true);

    private void SelectFleet(int galaxyId, bool isClick)
    {
        if (View.MapBlockAgent?.IsBlockUnlockByGalaxyId(galaxyId) == true
            && m_galaxyHUDDict.TryGetValue(galaxyId, out var item))
        {
            if (m_selectedHud != item)
            {
                m_selectedHud?.UnSelectFleet();
            }

            m_selectedHud = item;
            item.SelectFleet(isClick);
        }
    }

    private void CheckMyFleetJumpping()
    {
        var own = new List<DungeonFleet>();
        Model.GetAllMyFleetList(own);
        own.RemoveAll(static fleet =>
            fleet.status is not (FleetStatus.MOVE or FleetStatus.JUMPING or FleetStatus.BIG_MAP_MOVE));
        foreach (var (galaxy, item) in m_galaxyHUDDict)
        {
            item.SetFlesh(own.Exists(fleet => fleet.stellarId == galaxy));
        }
    }
}
