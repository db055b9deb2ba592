using PB;

namespace FleetClient;

/// <summary>Events of all maps. An integer argument is the id of the entity or galaxy concerned.</summary>
public static class MapEvents
{
    // Inner maps, on which fleets fly between planets.
    public static readonly EventId<int> FleetStatusChanged = new(EventIdDefine.Dungeon_FleetStatus_Change);
    public static readonly EventId<int> FleetAdded = new(EventIdDefine.Dungeon_Add_Fleet);

    /// <summary>Raised when a fleet leaves the map, before it is removed, so that it can still be found.</summary>
    public static readonly EventId<int> FleetRemoving = new(EventIdDefine.Dungeon_Remove_Fleet);

    /// <summary>Raised when a fight has ended: once per fight, not once per fleet.</summary>
    public static readonly EventId<FightShowInfo> FightEnded = new(EventIdDefine.Dungeon_Show_BattleEndHint);
    public static readonly EventId<int> FleetHpChanged = new(EventIdDefine.Dungeon_Refresh_Fleet_Hp);

    /// <summary>Raised when an element has been added and its model created.</summary>
    public static readonly EventId<int> ElementAdded = new(EventIdDefine.Dungeon_Add_Element);

    /// <summary>Raised when an element leaves the map, before it is removed, so that it can still be found.</summary>
    public static readonly EventId<int> ElementRemoving = new(EventIdDefine.Dungeon_Remove_Element);

    /// <summary>Raised when the player has selected an entity, or a point on the ground if the id is 0.</summary>
    public static readonly EventId<int> Chosen = new(EventIdDefine.Dungeon_Operation_Map);
    public static readonly EventId<int> FleetUpdated = new(EventIdDefine.Dungeon_Fleet_Update);
    public static readonly EventId<int> ElementUpdated = new(EventIdDefine.Dungeon_Element_Update);
    public static readonly EventId<int> FleetLevelChanged = new(EventIdDefine.Dungeon_FleetLevel_Update);

    public static readonly EventId LegionMapReceived = new(EventIdDefine.Legion_E_BigMapInfo_Inited);
    public static readonly EventId<int> LegionGalaxyAdded = new(EventIdDefine.Legion_E_MapGalaxy_Init);
    public static readonly EventId<int> LegionGalaxyUpdated = new(EventIdDefine.Legion_E_MapGalaxy_Update);
    public static readonly EventId LegionGalaxiesUpdated = new(EventIdDefine.Legion_E_MapGalaxy_Update_Finished);
    public static readonly EventId<int> LegionGalaxyOpened =
        new(EventIdDefine.Legion_E_Map_Galaxy_Open_Perform_Finished);
    public static readonly EventId LegionWarStarted = new(EventIdDefine.Legion_E_Start);
    public static readonly EventId<int> LegionAreaAdded = new(EventIdDefine.Legion_E_MapBlock_Init);
    public static readonly EventId<int> LegionAreaShown = new(EventIdDefine.Legion_E_Map_Block_Created);
    public static readonly EventId<LegionMapBlockUnlockData> LegionAreaUnlocked =
        new(EventIdDefine.Legion_E_MapBlock_Update);
    public static readonly EventId<int> LegionMoveTaskAdded = new(EventIdDefine.Legion_E_MoveTask_Add);
    public static readonly EventId<int> LegionMoveTaskRemoved = new(EventIdDefine.Legion_E_MoveTask_Del);
    public static readonly EventId<int> LegionFleetJumpStarted = new(EventIdDefine.Legion_E_FleetJump_MoveTask);
    public static readonly EventId<int> LegionZoomStepChanged = new(EventIdDefine.Legion_E_CameraZoomStep_Changed);
    public static readonly EventId<int> LegionFlagAdded = new(EventIdDefine.Legion_E_MapFlag_Add);
    public static readonly EventId<int> LegionFlagRemoved = new(EventIdDefine.Legion_E_MapFlag_Remove);
    public static readonly EventId<int> LegionHomeGalaxyChanged = new(EventIdDefine.Legion_E_MapBornId_Update);

    /// <summary>Raised by the scripts when fleets of the player have entered or left a galaxy.</summary>
    public static readonly EventId<int> LegionFleetsChanged = new(EventIdDefine.Legion_E_GalaxyMyFleet_Update);
    public static readonly EventId LegionFleetSelected = new(EventIdDefine.Legion_E_SelectFleet);
    public static readonly EventId<int> LegionFleetClicked = new(EventIdDefine.Legion_E_SelectFleet_By_Click);

    public static readonly EventId ReprisalMapReceived = new(EventIdDefine.Reprisal_Map_Node_Inited);
    public static readonly EventId<int> ReprisalGalaxyAdded = new(EventIdDefine.Reprisal_Map_Galaxy_Created);
    public static readonly EventId<int> ReprisalZoomStepChanged = new(EventIdDefine.Reprisal_Map_CameraZoomStep_Changed);
    public static readonly EventId<int> ReprisalNodeUpdated = new(EventIdDefine.Reprisal_Map_Node_Update);
    public static readonly EventId ReprisalNodesUpdated = new(EventIdDefine.Reprisal_Map_Node_Update_Finished);
    public static readonly EventId<int> ReprisalBossUpdated = new(EventIdDefine.Reprisal_Map_Node_Update_Boss);
    public static readonly EventId<int> ReprisalLayerUnlocked = new(EventIdDefine.Reprisal_Map_Layer_BossClean);
    public static readonly EventId<int> ReprisalGalaxyOpened =
        new(EventIdDefine.Reprisal_Map_Galaxy_Open_Perform_Finished);
}
