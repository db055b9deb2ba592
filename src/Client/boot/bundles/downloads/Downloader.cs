using FleetEngine;

namespace vorpack;

/// <summary>Runs the downloads in every frame, and says where files come from and go to.</summary>
public sealed class Downloader : Component, IFrameUpdate
{
    /// <summary>The content server until the login proxy has named one.</summary>
    [Authored]
    public string downloadURL = "";

    [Authored]
    public uint maxDownloads = 10;

    /// <summary>Bytes in a second.</summary>
    [Authored]
    public int maxDownloadSpeed = 4194304;

    [Authored]
    public int maxRetryTimes = 3;

    /// <summary>Answers a file's address in place of the usual one; none or an empty one leaves that.</summary>
    public static Func<string, string?>? CustomDownloader { get; set; }

    /// <summary>Stands in front of the platform's folder, see <see cref="PathManager.PlatformName"/>.</summary>
    public static string DownloadURL { get; set; } = "";

    /// <summary>Holds all content that was fetched.</summary>
    public static string DownloadDataPath { get; internal set; } = "";

    /// <summary>The place of a content file in the download folder, which is made when it is missing.</summary>
    /// <exception cref="ArgumentException">The name leads out of the folder.</exception>
    public static string GetDownloadDataPath(string file) => PathManager.Below(DownloadDataPath, file);

    public static string GetDownloadURL(string file) =>
        CustomDownloader?.Invoke(file) is { Length: > 0 } custom
            ? custom
            : $"{DownloadURL}{PathManager.PlatformName}/{file}";

    /// <summary>Puts this component's own measures in force.</summary>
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
