namespace FleetClient;

/// <summary>
/// Ids of all events on <see cref="EventManager"/>. Scripts use the same numbers. The comment behind an id lists the types
/// and names of the event's arguments; ids without a comment have none. "Unused in C#" means that C# code neither raises nor
/// handles the event.
/// </summary>
public static class EventIdDefine
{
    public const int Battle_EscBtn_SetActive = 94; // bool isAllowed
    public const int Video_ClickEvent = 95;
    public const int Video_PlayFinish = 96; // unused in C#
    public const int FadeInAndOut_BlackFinish = 97;
    public const int FadeInAndOut_Black = 98;
    public const int FadeInAndOut_Clear = 99;
    public const int FadeInAndOut_CleaFinish = 100;
    public const int Battle_Show_Anim = 101;
    public const int Battle_Hide_Anim = 102;
    public const int UI_Open = 103; // int panelId, bool isLua, bool isOverlay
    public const int UI_Close = 104; // int panelId, bool isOverlay
    public const int DeviceInfo_Tween = 105;
    public const int Battle_SkillPre_Hide = 108; // int panelId
    public const int Loading_Open = 109; // LoadingDefine.LoadingArgs
    public const int Loading_Update = 110; // int percent
    public const int Loading_Close = 111;
    public const int UI_AnimPlayStart = 112; // int panelId
    public const int UI_AnimPlayEnd = 113; // int panelId
    public const int Loading_ImmediatelyRefresh = 114; // int percent
    public const int UI_StateChanged = 115; // int panelId, UIState state

    public const int Battle_Motion_Change = 3035; // long shipEntityId

    public const int Login_UpdateQueueInfo = 5800;
    public const int Login_EnterLoginProcess_End = 10001;
    public const int Login_LoginGameServerSuccess = 10203;
    public const int Login_S2CReconnect = 10307;
    public const int Login2_ReceiveServerList = 10501;
    public const int LoginLoginServerResponse = 10505;
    public const int S2CAntiAddictionCheck = 10506; // bool isVerified
    public const int S2CAntiAddictionAuth = 10507; // bool isVerified
    public const int AuthenticationStateChange = 10508;
    public const int EnterHomeScene = 10509; // bool isEnterGame
    public const int Login2_LoginProcessStateChange = 10601;
    public const int Login2_LoginMsgBack = 10602; // bool areControlsShown
    public const int SdkLoginBackAutoLoginLoginServer = 10701;

    public const int Common_ShowTopPopup = 12001; // TopPopupInfo
    public const int Comon_App_Focus = 12002; // unused in C#
    public const int Comon_App_Pause = 12003; // bool isPaused
    public const int Comon_S2CResult = 12004; // S2CResult

    public const int GameLaunch_StateChange = 13001; // unused in C#
    public const int GameLaunch_Panel_Progress = 13101; // unused in C#

    public const int Network_State_Change = 14001; // unused in C#
    public const int Network_Receive = 14002; // NetMsg
    public const int Network_ShowErrorMsgBox = 14003;
    public const int Network_ConnectFail = 14004;
    public const int Network_DisconnectAndNotReconnect = 14008;
    public const int Network_Disconnect = 14009;
    public const int Network_RefreshNetDelay = 14201; // int milliseconds
    public const int Network_WeekNetWaiting_TimeOut = 14203; // NetMsg
    public const int Network_HeartBeat_Start = 14301; // bool isStarted
    public const int Network_Record_Byte = 14302; // byte[] buffer, int count
    public const int WaitType_Change = 14303; // WaitTypeEnum reason, bool isWaiting
    public const int SubThread_Network_Connect_State_Change = 14304;
    public const int WeekNet_IsNotWaitingNetMsg = 14305;
    public const int WaitType_Clear = 14306;

    public const int SDK_AntiAddiction_AllowLogin = 15001; // unused in C#
    public const int SDK_AntiAddiction_ShowAuthView = 15002; // unused in C#

    // Results of the battle that this client simulates itself.
    public const int SimProto_End_Battle = 20003;
    public const int SimProto_FightHitTarget = 20007; // S2CFightHitTarget
    public const int SimProto_FightTimeScale = 20008; // S2CFightTimeScale
    public const int SimProto_FightShipCollide = 20009; // S2CFightShipCollide
    public const int SimProto_FightUpdateBuffs = 20010; // unused in C#
    public const int SimProto_FightUpdateEntities = 20011; // S2CFightUpdateEntities
    public const int LS_Battle_FightShowEntities = 40001; // S2CFightShowEntities
    public const int LS_Battle_FightOperate = 40002; // S2CFightOperate
    public const int LS_Battle_FightUpdateMissions = 40003; // S2CFightUpdateMissions
    public const int LS_Battle_FightElementCollide = 40004; // S2CFightElementCollide
    public const int LS_Battle_FightUpdateDevices = 40005; // S2CFightUpdateDevices
    public const int LS_Battle_TurnOnShield = 40006; // S2CTurnOnShield
    public const int LS_Battle_FightBuffDamage = 40007; // S2CBuffDamage
    public const int LS_Battle_FightLockTarget = 40008; // S2CFightLockTarget
    public const int LS_Battle_FightDroneFly = 40009; // S2CDroneFly

    public const int Battle_Add_Damage_Msg = 30001; // DamageData
    public const int Battle_Add_Head_Msg_Scroll_Info = 30002; // int shipEntityId, string text
    public const int Battle_MC_Up_Press = 30003;
    public const int Battle_MC_Down_Press = 30004;
    public const int Battle_SC_Is_Operating = 30005; // bool isPressed
    public const int Battle_SC_Cancel_Btn_ShowOrHide = 30006; // bool isShown
    public const int Battle_SP_Select_Change = 30007;
    public const int Battle_Normal_Device_Available_Num_Use_Up = 30008; // int64
    public const int Battle_Normal_Device_Shoot_Range_Change = 30009; // int shipEntityId
    public const int Battle_Tactical_Device_State_Change = 30010; // int deviceEntityId
    public const int Battle_SPShotcuts_MultiSelect_Change = 30011; // FingerStateEnum, pointer-event record
    public const int Battle_SP_TargetSP_Change = 30012; // int shipEntityId, int oldTargetId, int newTargetId; -1 for no target
    public const int Battle_CtrlCommand_Refresh = 30013; // long shipEntityId, bool isStyle
    public const int Battle_PlayerSP_Change_To_NonNormal_State = 30014; // unused in C#
    public const int Battle_State_Change = 30015;
    public const int Battle_TimeState_Change = 30016;
    public const int Battle_Normal_Device_Shoot_Range_ShowOrHide = 30017; // bool isShown
    public const int Battle_Is_Shooting_Main_Artillery = 30018; // int shipEntityId, bool isShooting
    public const int Battle_BattleCamera_Shake = 30019;
    public const int BattleTask_Refresh_Info = 30020; // list of BattleMissionLS
    public const int BattleTask_Refresh_Msg = 30021;
    public const int Battle_Head_Msg_Show_Img_Target = 30022; // int shipEntityId, bool isShown
    public const int Battle_Refresh_Buff_Info = 30023; // int shipEntityId
    public const int Battle_Shield_OpenOrClose = 30024; // int shipEntityId, bool isOpen
    public const int BattleTask_Show_Tips = 30025;
    public const int Battle_Trigger_Captain_Skill = 30026; // int shipEntityId, string skillName
    public const int Battle_SP_Part_Broken = 30027; // int shipEntityId, SPHpTypeEnum part
    public const int Battle_SP_RefreshIntelligent = 30028; // unused in C#
    public const int Battle_Embattle_Refresh_SP_Pos = 30029; // int shipEntityId
    public const int Battle_BattleCamera_State_Change = 30030;
    public const int Battle_IsSPForbiddenTransition_Change = 30031; // int shipEntityId
    public const int Battle_SP_Retreating = 30032; // int shipEntityId
    public const int Battle_InterruptRetreat = 30033;
    public const int Battle_SP_Invisibility_Change = 30034; // int shipEntityId
    public const int Battle_SP_Attribute_Change = 30036; // int shipEntityId
    public const int Battle_Add_SP = 30037; // int shipEntityId
    public const int Battle_ActualMoveAroundRadius_Change = 30038; // int shipEntityId
    public const int Battle_LongitudeIndex_Change = 30039; // unused in C#
    public const int Battle_Refresh_HeadMsgItem_Damage = 30040; // int shipEntityId
    public const int Battle_Damage_HitResult = 30100; // HitTargetResult
    public const int Battle_DamageMsg_Is_Finish = 30101; // bool isFinished, BaseDamageMsgItem
    public const int Battle_DamageMsg_Is_Multi = 30102; // bool isMulti, BaseDamageMsgItem
    public const int Battle_DamageMsg_FollowSP = 30103; // int shipEntityId, UiRect, Vector3 relativePosition
    public const int Battle_DamageMsg_FollowSP_Release = 30104; // int shipEntityId
    public const int Battle_Add_Notes = 30110; // BattleNoteTypeEnum type, string text
    public const int Battle_Note_Is_Finish = 30111; // bool isFinished, BaseBattleNotes
    public const int Battle_Time_Pause_Change = 30112; // bool isPaused
    public const int Battle_SC_Cancel_Btn_State = 30113; // bool isEntered
    public const int BattleTask_Begin_DT = 30114;
    public const int Battle_SelfAuto_Change = 30115;
    public const int Battle_Block3D_ShowOrHide = 30116; // bool isBlocked
    public const int Battle_DeviceShow_Load_Finish = 30117;
    public const int Battle_DeviceShow_End = 30118;
    public const int Battle_SP_Change_State = 31000; // int shipEntityId
    public const int Battle_SP_State_Entrance = 31001; // int shipEntityId

    public const int Dungeon_FleetStatus_Change = 50001; // int fleetEntityId
    public const int Dungeon_Add_Fleet = 50002; // int fleetEntityId
    public const int Dungeon_Remove_Fleet = 50003; // int fleetEntityId
    public const int Dungeon_Show_BattleEndHint = 50004; // FightShowInfo
    public const int Dungeon_Refresh_Fleet_Hp = 50005; // int fleetEntityId
    public const int Dungeon_Add_Element = 50006; // int entityId
    public const int Dungeon_Remove_Element = 50007; // int entityId
    public const int Dungeon_Operation_Map = 50008; // int fleetEntityId; 0 for none
    public const int Dungeon_Fleet_Update = 50009; // int fleetEntityId
    public const int Dungeon_Element_Update = 50010; // int entityId
    public const int Dungeon_FleetLevel_Update = 50011; // int fleetEntityId

    public const int Legion_E_BigMapInfo_Inited = 50501;
    public const int Legion_E_MapGalaxy_Init = 50502; // int galaxyId
    public const int Legion_E_MapGalaxy_Update = 50503; // int galaxyId
    public const int Legion_E_Start = 50504;
    public const int Legion_E_End = 50505; // unused in C#
    public const int Legion_E_MapBlock_Init = 50506; // int areaId
    public const int Legion_E_MapBlock_Update = 50507; // LegionMapBlockUnlockData
    public const int Legion_E_MoveTask_Add = 50508; // int fleetEntityId
    public const int Legion_E_MoveTask_Del = 50509; // int fleetEntityId
    public const int Legion_E_CameraZoomStep_Changed = 50510; // int zoomStep
    public const int Legion_E_GalaxyMyFleet_Update = 50511; // int; raised by scripts
    public const int Legion_E_GalaxyMyFleet_Update_Finish = 50512; // unused in C#
    public const int Legion_E_MapFlag_Add = 50513; // int galaxyId
    public const int Legion_E_MapFlag_Remove = 50514; // int galaxyId
    public const int Legion_E_MapBornId_Update = 50515; // int galaxyId
    public const int Legion_E_FleetJump_MoveTask = 50516; // int fleetEntityId
    public const int Legion_E_SelectFleet = 50517;
    public const int Legion_E_SelectFleet_By_Click = 50518; // int galaxyId
    public const int Legion_E_Map_Block_Created = 50519; // int areaId
    public const int Legion_E_MapGalaxy_Update_Finished = 50520;
    public const int Legion_E_Map_Galaxy_Open_Perform_Finished = 50521; // int galaxyId

    public const int Reprisal_Map_Node_Inited = 50601;
    public const int Reprisal_Map_Galaxy_Created = 50602; // int galaxyId
    public const int Reprisal_Map_CameraZoomStep_Changed = 50603; // int zoomStep
    public const int Reprisal_Map_Node_Update = 50604; // int nodeId
    public const int Reprisal_Map_Layer_BossClean = 50605; // int layer
    public const int Reprisal_Map_Galaxy_Open_Perform_Finished = 50606; // int galaxyId
    public const int Reprisal_Map_Node_Update_Finished = 50607;
    public const int Reprisal_Map_Node_Update_Boss = 50608; // int nodeId

    public const int IndustryVideoStartPlay = 50700; // string clipName; raised for scripts
}
