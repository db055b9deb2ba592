namespace FleetClient;

/// <summary>The numbers of the start's texts, with what the numbers in braces stand for.</summary>
public static class LocalTextDefine
{
    public const int GetVersionTimeOut = 1;
    public const int GetResTimeOut = 2;

    /// <summary>The title of every box.</summary>
    public const int Tips = 3;
    public const int UpdateVersionFailed = 4;
    public const int GettingVersionInfo = 5;
    public const int UpdateFinished = 6;
    public const int DataInitiating = 7;
    public const int RequestResExcCheckNetwork = 8;
    public const int Okay = 9;
    public const int GetVersionExcCheckNetwork = 10;

    /// <summary>The installed version, the required one.</summary>
    public const int OldAppInvaidDownloadNewApp = 11;
    public const int DownloadNewAppAndReinstall = 12;
    public const int GoToDownload = 13;
    public const int QuitGame = 14;
    public const int ServerVersionInfoExcCheck = 15;

    /// <summary>The application's version, that of the content.</summary>
    public const int AppVersionText = 16;
    public const int ResDownloadFailed = 17;
    public const int Retry = 18;

    /// <summary>The size that is still to come.</summary>
    public const int DownloadResByMobileData = 19;
    public const int Download = 20;

    /// <summary>What went wrong.</summary>
    public const int DownloadFailedCheckNetwork = 21;

    /// <summary>What has come, the whole, what comes in a second.</summary>
    public const int InDownloadingInfoWithSpeed = 22;
    public const int StateCheckingRes = 23;

    /// <summary>Megabytes that have come, all megabytes.</summary>
    public const int StateTextFormatDownloading = 24;
    public const int RequestLoginProxyError = 25;
    public const int ContentDamaged = 26;

    /// <summary>Why something that the game needs could not be loaded.</summary>
    public static int ContentMissing =>
        vorpack.PathManager.HasDiscarded ? ContentDamaged : RequestResExcCheckNetwork;
}
