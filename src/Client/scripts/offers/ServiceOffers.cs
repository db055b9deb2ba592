using FleetClient;

// Exports of classes in folders that can't reference the script code, without their initialisation and shutdown. Don't
// export members that return tokens or passwords, or that write to arbitrary files.
[assembly: Offers(typeof(EventManager), "Instance", "AddListener", "RemoveListener", "TriggerEvent",
    "TriggerEventForSubThread", "LogInfo")]
[assembly: Offers(typeof(EventIdDefine))]
[assembly: Offers(typeof(TimerWraperPool), "Instance", "Get", "Release")]
[assembly: Offers(typeof(TimerWraper))]
[assembly: Offers(typeof(AudioManager), "Instance", "PlayAudio", "PlayVoice", "Play", "RemoveByAudioId",
    "RemoveByVoiceId", "RemoveByAudioRN", "RemoveByTargetTran", "StopBgm", "ClearPlayQueue", "InitPlayerSetting",
    "SetVolume", "GetAudioMixerGroup", "SetAudioListenerCompParentTran", "ResetAudioListenerCompParentTran")]
[assembly: Offers(typeof(AudioMixerTypeEnum))]
[assembly: Offers(typeof(LanguageManager), "Instance", "GetText", "GetTextStringFormat", "GetUIComText")]
[assembly: Offers(typeof(Sentences), "Translate")]
[assembly: Offers(typeof(TextIdDefine))]
[assembly: Offers(typeof(XmlSetting))]
[assembly: Offers(typeof(EAppEnv))]
[assembly: Offers(typeof(PlayerPrefsUtil))]
[assembly: Offers(typeof(PPDefine))]
[assembly: Offers(typeof(CoroutineRunner))]
[assembly: Offers(typeof(Logger))]

// The player's settings and profile.
[assembly: Offers(typeof(Player), "Instance", "RoleInfo", "IsCloseDebugger", "ChangeSetting", "GetSettingString",
    "GetSettingInt", "GetSettingFloat", "GetVoiceLanguageType", "QualityLevel", "DeviceQualityLevel",
    "SetQualityLevel", "GetQualityLevel", "BloomStatus", "AOStatus", "SetSceneQuality", "SetSceneCamera",
    "GetSuffixByQuality", "GetPerFrameLoadCount", "GetPerFrameLimitCount", "FrameRate", "SetFrameRate", "GetFrameRate",
    "SetDynamicFrameRateStatus", "DynamicSetFrameRate", "DynamicResolution", "autoScreenLeftRight", "autoScreenTopBottom",
    "isNotchScreen")]
[assembly: Offers(typeof(ESettingType))]
[assembly: Offers(typeof(EFrameRate))]
[assembly: Offers(typeof(VoiceLanguageTypeEnum))]
[assembly: Offers(typeof(EQualityLevel))]

// Game server. Waiting requests are exported only as a list of ids: their contents include the login token.
[assembly: Offers(typeof(NetworkManager), "Instance", "Connect", "GetConnectState", "IsConnectSuccess",
    "IsConnectGameServer", "IsLocalServer", "IsNetworkReachability", "AddListener", "RemoveListener", "SendMessageForLua",
    "AddNetMsg", "CanSend", "IsNeedWait", "RecordWaitingBackNetMsg", "OnReviceMsgId", "IsWaitingNetMsg",
    "GetWaitingNetMsgIdString", "IsWaitingProto", "IsReceivedMsgId", "ClearReceivedMsgId", "AddPushMsgId", "C2SLogin",
    "EnterGame", "C2SInitialized", "C2SReconnect", "CreateKcp", "DisconnectKcp", "RecreateKcp", "SyncTime",
    "NetworkDelay_GetDelay", "LastPushIndex", "m_haveLogin")]
[assembly: Offers(typeof(NetworkDefine.ConnectStateEnum))]
[assembly: Offers(typeof(NetworkDefine.ConnectServerTypeEnum))]
[assembly: Offers(typeof(NetMsg))]
[assembly: Offers(typeof(ProtoIdDefine))]
[assembly: Offers(typeof(HeartBeatManager), "Instance", "ServerTpMsec", "SetServerTpMsec", "ServerTpSec",
    "GetNetDelayTime")]

// Assets and scenes. To load an asset, scripts pass its C# type as an argument.
[assembly: Offers(typeof(ResManager), "Instance", "Init", "LoadAsset", "LoadLuaAsset", "LoadAssetAsync", "LoadAsyncScene")]
[assembly: Offers(typeof(ResHelper), "GetResPath")]
[assembly: Offers(typeof(ResDefine))]
[assembly: Offers(typeof(ResPathTypeEnum))]
[assembly: Offers(typeof(vorpack.Loadable), "status", "error", "progress", "isDone", "Release")]
[assembly: Offers(typeof(vorpack.Asset), "asset", "subAssets", "completed", "Load", "LoadAsync", "LoadWithSubAssets",
    "LoadWithSubAssetsAsync", "IsAssetExist", "IsPersistentAsset")]
[assembly: Offers(typeof(vorpack.AssetExtension))]
[assembly: Offers(typeof(vorpack.RawAsset), "savePath", "offset", "size", "completed", "LoadAsync", "Load", "GetSavePath")]
[assembly: Offers(typeof(vorpack.Operation), "status", "progress", "error", "isDone", "completed", "Cancel")]
[assembly: Offers(typeof(vorpack.InitializeVersions))]
[assembly: Offers(typeof(vorpack.Versions), "GetDownloadSizeAsync")]
[assembly: Offers(typeof(vorpack.GetDownloadSize), "changes", "downloadSize", "totalSize", "DownloadAsync")]
[assembly: Offers(typeof(vorpack.DownloadInfo), "bundle", "hash", "size", "url", "downloadedSize", "downloadSize")]
[assembly: Offers(typeof(vorpack.Download), "Progressing", "Working", "TotalSize", "TotalDownloadedBytes",
    "LeftDownloadSize", "TotalBandwidth", "MaxBandwidth", "MaxDownloads", "IsDownloadPause", "Permit4gDownload",
    "CurrentNetworkStatus", "downloadingStatus", "info", "status", "error", "progress", "downloadedBytes", "isDone",
    "Pause", "UnPause", "Cancel")]
[assembly: Offers(typeof(vorpack.Downloader), "GetDownloadURL", "maxDownloads", "maxDownloadSpeed", "maxRetryTimes",
    "DebugUpdate")]
[assembly: Offers(typeof(vorpack.InstantiateObject), "result", "InstantiateAsync", "Destroy")]
[assembly: Offers(typeof(vorpack.Updater), "maxUpdateTimeSlice", "busy")]
[assembly: Offers(typeof(vorpack.Scene), "sceneName", "allowSceneActivation", "completed")]
[assembly: Offers(typeof(GameSceneManager), "Instance", "LoadSceneAsync", "GetProgress", "GetCurrSceneName",
    "GetCurrSceneAssetRequest")]
[assembly: Offers(typeof(SceneCameraManager), "Instance", "m_camera", "EnableCamera")]
