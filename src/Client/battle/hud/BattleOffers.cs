using FleetClient;

// Battle classes and members that Lua scripts can use.
[assembly: Offers(typeof(BattleLoadManager), "Instance", "LoadBattle", "EndBattle", "PlayFightLog", "IsEnterBattle",
    "IsLoadingScreenTimed", "GetFightType", "GetS2CFightOver", "GetS2CFightOverBytes")]
[assembly: Offers(typeof(BattleCameraManager), "Instance", "IsExcuteCPBCS")]
[assembly: Offers(typeof(BattleGuideManager))]
[assembly: Offers(typeof(BattleMissionManager), "Instance", "GetBattleMissionDescription")]
[assembly: Offers(typeof(SPMovePathSetupManager), "Instance", "IsDraging")]
[assembly: Offers(typeof(BattlePanel), "Instance", "EnableRootGO")]
[assembly: Offers(typeof(BattleNoteTypeEnum))]
