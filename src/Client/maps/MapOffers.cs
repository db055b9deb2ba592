using FleetClient;

// Map members that the Lua scripts can use.
[assembly: Offers(typeof(DungeonLoadManager), "Instance", "Load", "Unload")]
[assembly: Offers(typeof(DungeonManager), "Instance", "IsInit", "SelectDFleet", "RefreshFleetOprState", "DungeonOprState",
    "RefreshOprState", "ShowGroundPointEffect", "ShowOrHideDungeonGO", "GetEntityScale", "GetEntityPos",
    "GetEntityRightPos", "GetSelectedEntity")]
[assembly: Offers(typeof(DungeonRDataManager), "Instance", "GetCurGalaxyId", "GetDungeonFleet", "GetOwnerGateEI",
    "IsInDungeon")]
[assembly: Offers(typeof(DFleetManager), "Instance", "SetIsSelected")]
[assembly: Offers(typeof(DungeonMgr), "Instance", "IsInit", "IsNewDungeon", "IsGveDungeon", "IsGvgDungeon", "SelectDFleet",
    "RefreshFleetOprState", "DungeonOprState", "RefreshOprState", "ShowGroundPointEffect", "ShowOrHideDungeonGO",
    "GetSelectedEntity", "ClearSelect", "GetEntityScale", "GetEntityPos", "GetEntityRightPos", "GetEntityLeftPos", "Update",
    "LateUpdate", "Destroy")]
[assembly: Offers(typeof(BaseDEntity), "m_entityId", "m_dEntityType", "Position", "LocalScale")]
[assembly: Offers(typeof(DungeonCameraMgr), "Instance", "ZoomCamera", "OverZoomCamera")]
[assembly: Offers(typeof(LegionEntranceManager))]
[assembly: Offers(typeof(LegionMapGalaxyBaseAgent))]
[assembly: Offers(typeof(LegionMapLineBaseAgent))]
[assembly: Offers(typeof(LegionMapBlockBaseAgent))]
[assembly: Offers(typeof(LegionMapMiscBaseAgent))]
[assembly: Offers(typeof(LegionMapMoveBaseAgent))]
[assembly: Offers(typeof(LegionMapPathAgent))]
[assembly: Offers(typeof(LegionMapGalaxyDataBase))]
[assembly: Offers(typeof(LegionMapBlockData))]
[assembly: Offers(typeof(LegionEntranceDataMgr), "Instance", "GetGalaxyData", "GetDungeonFleet", "GetBornGalaxyId")]
[assembly: Offers(typeof(Orv.Config.LegionGveGalaxyCategory), "Instance", "Get")]
[assembly: Offers(typeof(Orv.Config.LegionGvgGalaxyCategory), "Instance", "Get")]
[assembly: Offers(typeof(Orv.Config.LegionGveAreaCategory), "Instance", "list")]
[assembly: Offers(typeof(Orv.Config.LegionGvgAreaCategory), "Instance", "list")]
[assembly: Offers(typeof(Orv.Config.LegionGveArea), "capitalGalaxy")]
[assembly: Offers(typeof(Orv.Config.LegionGvgArea), "capitalGalaxy")]
[assembly: Offers(typeof(Orv.Config.LegionGveGalaxy), "galaxyLevel", "galaxyName")]
[assembly: Offers(typeof(Orv.Config.LegionGvgGalaxy), "galaxyLevel", "galaxyName")]
