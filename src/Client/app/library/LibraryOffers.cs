using FleetClient;

// Scripts get no files, so what UtilCS does with folders stays closed to them.
[assembly: Offers(typeof(GlobalFunc))]
[assembly: Offers(typeof(BinaryUtil))]
[assembly: Offers(typeof(UIManagerCS), "Instance", "Close", "IsOpen")]
[assembly: Offers(typeof(UtilCS), "m_beginTime", "IsAndroid", "IsEngineEditor", "IsPC", "IsIOS",
    "IsInEditorButNoPlaying", "IsCodeHotFix", "IsPlaying", "IsConnectedInternet", "IsTestViersion", "RegisterEvent",
    "RegisterNetMsgEvent", "RegisterUIEvent", "GetNowTime", "GetTimeSpan", "SetActive", "StringFormat", "GetRandomStr",
    "LoadAndInstantiateAssetFromResources", "QuitGame", "CrashReporterSetUserId", "ReturnToMainScene",
    "ShowTipsReturnToMainScene", "ClearMemory", "LoadString", "EncryptByte", "DecryptByte",
    "StartPerformanceTest")]
