using FleetClient;

// What scripts see of the folders below them: what they use, not how it begins and ends.
[assembly: Offers(typeof(EventManager), "Instance", "AddListener", "RemoveListener", "TriggerEvent",
    "TriggerEventForSubThread", "LogInfo")]
[assembly: Offers(typeof(EventIdDefine))]
[assembly: Offers(typeof(TimerWraperPool), "Instance", "Get", "Release")]
[assembly: Offers(typeof(TimerWraper))]
[assembly: Offers(typeof(AudioManager), "Instance", "PlayAudio", "PlayVoice", "RemoveByAudioId", "RemoveByVoiceId",
    "RemoveByAudioRN", "RemoveByTargetTran", "StopBgm", "ClearPlayQueue", "InitPlayerSetting", "SetVolume",
    "GetAudioMixerGroup", "SetAudioListenerCompParentTran", "ResetAudioListenerCompParentTran")]
[assembly: Offers(typeof(AudioMixerTypeEnum))]
[assembly: Offers(typeof(LanguageManager), "Instance", "GetText", "GetTextStringFormat", "GetUIComText")]
[assembly: Offers(typeof(Sentences), "Translate")]
[assembly: Offers(typeof(TextIdDefine))]
[assembly: Offers(typeof(XmlSetting), "Instance", "FightLogSite", "IsStartGuide")]
[assembly: Offers(typeof(Logger))]

// The player.
[assembly: Offers(typeof(Player), "Instance", "RoleInfo", "IsCloseDebugger", "ChangeSetting", "GetSettingString",
    "GetSettingInt", "GetSettingFloat", "GetVoiceLanguageType", "QualityLevel", "DeviceQualityLevel",
    "SetQualityLevel", "GetQualityLevel", "BloomStatus", "AOStatus", "SetSceneQuality", "SetSceneCamera",
    "GetSuffixByQuality", "FrameRate", "SetFrameRate", "GetFrameRate", "SetDynamicFrameRateStatus",
    "DynamicSetFrameRate", "DynamicResolution", "autoScreenLeftRight", "autoScreenTopBottom", "isNotchScreen")]
[assembly: Offers(typeof(ESettingType))]
[assembly: Offers(typeof(EFrameRate))]
[assembly: Offers(typeof(VoiceLanguageTypeEnum))]
[assembly: Offers(typeof(EQualityLevel))]

// The game server.
[assembly: Offers(typeof(NetworkManager), "Instance", "AddListener", "RemoveListener", "SendMessageForLua",
    "IsWaitingProto", "IsConnectGameServer", "NetworkDelay_GetDelay")]
[assembly: Offers(typeof(NetMsg), "m_msgId", "m_protoId", "m_msgBodyBytes")]
[assembly: Offers(typeof(ProtoIdDefine))]
[assembly: Offers(typeof(HeartBeatManager), "Instance", "ServerTpMsec", "ServerTpSec", "GetNetDelayTime")]

// Assets and scenes. A type is something to pass on, nothing to look into.
[assembly: Offers(typeof(ResManager), "Instance", "Init", "LoadAsset", "LoadLuaAsset", "LoadAssetAsync", "LoadAsyncScene")]
[assembly: Offers(typeof(ResHelper), "GetResPath")]
[assembly: Offers(typeof(ResDefine))]
[assembly: Offers(typeof(ResPathTypeEnum))]
[assembly: Offers(typeof(vorpack.Loadable), "status", "error", "progress", "isDone", "Release")]
[assembly: Offers(typeof(vorpack.Asset), "asset", "subAssets", "Load", "LoadAsync", "LoadWithSubAssets",
    "LoadWithSubAssetsAsync", "IsAssetExist", "IsPersistentAsset")]
[assembly: Offers(typeof(vorpack.AssetExtension))]
[assembly: Offers(typeof(vorpack.RawAsset), "savePath", "offset", "size", "LoadAsync", "Load", "GetSavePath")]
[assembly: Offers(typeof(vorpack.Operation), "status", "progress", "error", "isDone", "Cancel")]
[assembly: Offers(typeof(vorpack.InstantiateObject), "result", "InstantiateAsync", "Destroy")]
[assembly: Offers(typeof(vorpack.Updater), "maxUpdateTimeSlice", "busy")]
[assembly: Offers(typeof(vorpack.Scene), "sceneName", "allowSceneActivation")]
[assembly: Offers(typeof(GameSceneManager), "Instance", "LoadSceneAsync", "GetProgress", "GetCurrSceneName",
    "GetCurrSceneAssetRequest")]
[assembly: Offers(typeof(SceneCameraManager), "Instance", "m_camera", "EnableCamera")]
