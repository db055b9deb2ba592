using FleetEngine;

namespace vorpack;

/// <summary>Updates the downloads every frame and builds their URLs and local paths.</summary>
public sealed class Downloader : Component, IFrameUpdate
{
    /// <summary>URL of the content server until the login proxy provides one.</summary>
    [Authored]
    public string downloadURL = "";

    [Authored]
    public uint maxDownloads = 10;

    /// <summary>Total speed limit of all downloads in bytes per second; 0 for unlimited.</summary>
    [Authored]
    public int maxDownloadSpeed = 4194304;

    [Authored]
    public int maxRetryTimes = 3;

    /// <summary>Returns a custom URL for a file. Null or an empty string uses the default URL.</summary>
    public static Func<string, string?>? CustomDownloader { get; set; }

    /// <summary>Base URL. The platform folder (<see cref="PathManager.PlatformName"/>) is appended.</summary>
    public static string DownloadURL { get; set; } = "";

    /// <summary>Local folder that contains all downloaded content.</summary>
    public static string DownloadDataPath { get; internal set; } = "";

    /// <summary>Path of a content file in the download folder. Creates the folder if needed.</summary>
    /// <exception cref="ArgumentException">The file name points outside the folder.</exception>
    public static string GetDownloadDataPath(string file) => PathManager.PrepareFilePath(DownloadDataPath, file);

    public static string GetDownloadURL(string file) =>
        CustomDownloader?.Invoke(file) is { Length: > 0 } custom
            ? custom
            : $"{DownloadURL}{PathManager.PlatformName}/{file}";

    /// <summary>Applies changes of this component's settings to the running downloads. For developers.</summary>
    public void DebugUpdate()
    {
        (Download.MaxDownloads, Download.MaxBandwidth) = (maxDownloads, maxDownloadSpeed);
        Download.MaxRetryTimes = maxRetryTimes;
    }

    public void FrameUpdate() => Download.UpdateAll();

    protected override void OnCreated()
    {
        DownloadURL = downloadURL;
        Owner.KeepAcrossScenes();
    }

    protected override void OnStarted() => Download.CurrentNetworkStatus = Device.Reachability;

    protected override void OnDestroyed() => Download.ClearAllDownloads();
}
