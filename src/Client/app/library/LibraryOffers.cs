using FleetClient;

// Members that scripts can use. The file functions of UtilCS are left out, because scripts have no file access.
[assembly: Offers(typeof(GlobalFunc))]
[assembly: Offers(typeof(BinaryUtil))]
[assembly: Offers(typeof(UIManagerCS), "Instance", "Close", "IsOpen")]
[assembly: Offers(typeof(UtilCS), "m_beginTime", "IsAndroid", "IsEngineEditor", "IsPC", "IsIOS",
    "IsInEditorButNoPlaying", "IsCodeHotFix", "IsPlaying", "IsConnectedInternet", "IsTestViersion", "RegisterEvent",
    "RegisterNetMsgEvent", "RegisterUIEvent", "GetNowTime", "GetTimeSpan", "SetActive", "StringFormat", "GetRandomStr",
    "StringTo2Arr", "LoadAndInstantiateAssetFromResources", "QuitGame", "CrashReporterSetUserId",
    "ReturnToMainScene", "ShowTipsReturnToMainScene", "ClearMemory", "LoadString", "EncryptByte", "DecryptByte",
    "StartPerformanceTest")]

// Login data without the tokens.
[assembly: Offers(typeof(AuthResult), "accountId", "accountName", "auth", "loginNodeId", "optimalApp", "accountBan",
    "loginwaylay", "loginWaylayNotice")]
[assembly: Offers(typeof(AppInfo))]
[assembly: Offers(typeof(QuorvexLoginData), "status", "userId", "game", "channelNo", "bind", "isGuest", "adult", "age",
    "memo", "mmid", "ddid", "nickName")]
