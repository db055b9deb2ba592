namespace FleetClient;

/// <summary>
/// Ids of the startup texts. The comment of an id lists the values that replace the placeholders {0}, {1} and so on.
/// </summary>
public static class LocalTextDefine
{
    public const int GetVersionTimeOut = 1;
    public const int GetResTimeOut = 2;

    /// <summary>Default title of message boxes.</summary>
    public const int Tips = 3;
    public const int UpdateVersionFailed = 4;
    public const int GettingVersionInfo = 5;
    public const int UpdateFinished = 6;
    public const int DataInitiating = 7;
    public const int RequestResExcCheckNetwork = 8;
    public const int Okay = 9;
    public const int GetVersionExcCheckNetwork = 10;

    /// <summary>{0}: installed application version. {1}: required version.</summary>
    public const int OldAppInvaidDownloadNewApp = 11;
    public const int DownloadNewAppAndReinstall = 12;
    public const int GoToDownload = 13;
    public const int QuitGame = 14;
    public const int ServerVersionInfoExcCheck = 15;

    /// <summary>{0}: application version. {1}: content version.</summary>
    public const int AppVersionText = 16;
    public const int ResDownloadFailed = 17;
    public const int Retry = 18;

    /// <summary>{0}: remaining download size.</summary>
    public const int DownloadResByMobileData = 19;
    public const int Download = 20;

    /// <summary>{0}: error message.</summary>
    public const int DownloadFailedCheckNetwork = 21;

    /// <summary>{0}: downloaded size. {1}: total size. {2}: download speed per second.</summary>
    public const int InDownloadingInfoWithSpeed = 22;
    public const int StateCheckingRes = 23;

    /// <summary>{0}: downloaded megabytes. {1}: total megabytes.</summary>
    public const int StateTextFormatDownloading = 24;
    public const int RequestLoginProxyError = 25;
    public const int ContentDamaged = 26;

    /// <summary>Message for required content that can't be loaded: damaged files, or no connection.</summary>
    public static int ContentMissing =>
        vorpack.PathManager.HasDeletedCorruptFiles ? ContentDamaged : RequestResExcCheckNetwork;
}
