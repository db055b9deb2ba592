using FleetEngine;

namespace vorpack;

/// <summary>State shared by all downloads: queue, limits and statistics.</summary>
public sealed partial class Download
{
    /// <summary>Maximum number of consecutive retries for all failed files together.</summary>
    public const int MaxErrorRetryTimes = 3;

    private static readonly Dictionary<string, Download> Cache = [];

    /// <summary>Last transfer for each local file. It may still be running.</summary>
    private static readonly Dictionary<string, Task> transferTasks = [];

    /// <summary>Bytes received by all downloads since the start.</summary>
    private static long receivedBytes;
    private static double lastSampleTime;
    private static long lastSampleBytes;

    /// <summary>True if the player allowed downloads over the mobile network.</summary>
    public static bool Permit4gDownload { get; set; }

    /// <summary>Network type when the player was last asked for permission.</summary>
    public static Reachability CurrentNetworkStatus { get; set; }

    public static EDownloadingStatus downloadingStatus { get; private set; }

    /// <summary>True to pause all downloads, for example while the player is asked about mobile data.</summary>
    public static bool IsDownloadPause { get; set; }

    public static List<Download> Prepared { get; } = [];

    public static List<Download> Progressing { get; } = [];

    /// <summary>Failed downloads, to be retried after all others have ended.</summary>
    public static List<Download> Errors { get; } = [];

    public static int curErrorRetryTimes { get; set; }

    /// <summary>Raised when the maximum number of retries is reached.</summary>
    public static Action? downloadErrorAction { get; set; }

    public static uint MaxDownloads { get; set; } = 10;

    /// <summary>Total speed limit in bytes per second; 0 for unlimited.</summary>
    public static long MaxBandwidth { get; set; }

    public static int MaxRetryTimes { get; set; } = 3;

    public static uint ReadBufferSize { get; set; } = 4096;

    public static string? FtpUserID { get; set; }

    public static string? FtpPassword { get; set; }

    /// <summary>Current speed of all downloads together: bytes received in the last second.</summary>
    public static long TotalBandwidth { get; private set; }

    public static bool Working => Progressing.Count > 0;

    public static long TotalDownloadedBytes => Cache.Values.Sum(static download => download.downloadedBytes);

    /// <summary>Total size of all files since the queue was last empty.</summary>
    public static long TotalSize => Cache.Values.Sum(static download => download.info.size);

    public static long LeftDownloadSize => TotalSize - TotalDownloadedBytes;
}
