using FleetClient;

// What scripts see of maps.
[assembly: Offers(typeof(DungeonLoadManager), "Instance", "Load", "Unload")]
[assembly: Offers(typeof(DungeonManager), "Instance", "IsInit", "SelectDFleet", "RefreshFleetOprState", "DungeonOprState",
    "RefreshOprState", "ShowGroundPointEffect", "ShowOrHideDungeonGO", "GetEntityScale", "GetEntityPos",
    "GetEntityRightPos")]
[assembly: Offers(typeof(DungeonRDataManager), "Instance", "GetCurGalaxyId", "GetOwnerGateEI",
    "IsInDungeon")]
[assembly: Offers(typeof(DungeonMgr), "Instance", "IsInit", "IsNewDungeon", "IsGveDungeon", "IsGvgDungeon", "SelectDFleet",
    "RefreshFleetOprState", "DungeonOprState", "RefreshOprState", "ShowGroundPointEffect", "ShowOrHideDungeonGO",
    "GetEntityScale", "GetEntityPos", "GetEntityRightPos", "GetEntityLeftPos")]
[assembly: Offers(typeof(DungeonCameraMgr), "Instance", "ZoomCamera", "OverZoomCamera")]
[assembly: Offers(typeof(LegionEntranceManager), "Instance", "IsInit", "SelectGalaxyById", "SelectDFleet", "MapMiscAgent",
    "MapGalaxyAgent", "GetMapElementPosition")]
[assembly: Offers(typeof(LegionMapMiscBaseAgent), "UpdateFleet", "UpdateFleetFinish", "SelectFleet")]
[assembly: Offers(typeof(LegionMapGalaxyBaseAgent), "GetGalaxyName", "GetGalaxyAreaId", "GetSelectGalaxyId")]
[assembly: Offers(typeof(LegionEntranceDataMgr), "Instance", "GetGalaxyData", "GetDungeonFleet", "GetBornGalaxyId")]
[assembly: Offers(typeof(Orv.Config.LegionGveGalaxyCategory), "Instance", "Get")]
[assembly: Offers(typeof(Orv.Config.LegionGvgGalaxyCategory), "Instance", "Get")]
[assembly: Offers(typeof(Orv.Config.LegionGveAreaCategory), "Instance", "list")]
[assembly: Offers(typeof(Orv.Config.LegionGvgAreaCategory), "Instance", "list")]
[assembly: Offers(typeof(Orv.Config.LegionGveArea), "capitalGalaxy")]
[assembly: Offers(typeof(Orv.Config.LegionGvgArea), "capitalGalaxy")]
[assembly: Offers(typeof(Orv.Config.LegionGveGalaxy), "galaxyLevel", "galaxyName")]
[assembly: Offers(typeof(Orv.Config.LegionGvgGalaxy), "galaxyLevel", "galaxyName")]
