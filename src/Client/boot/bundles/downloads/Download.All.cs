using FleetEngine;

namespace vorpack;

/// <summary>All downloads together: a queue of which so many run at once, with pauses and measures.</summary>
public sealed partial class Download
{
    /// <summary>How many times in a row files that failed are tried again together.</summary>
    public const int MaxErrorRetryTimes = 3;

    private static readonly Dictionary<string, Download> Cache = [];

    /// <summary>The last transfer into each file, as long as it may still be going on.</summary>
    private static readonly Dictionary<string, Task> Transfers = [];

    /// <summary>The bytes that came off the line, ever.</summary>
    private static long received;
    private static double lastSampleTime;
    private static long lastTotalDownloadedBytes;

    /// <summary>Whether the player let downloads use the mobile network.</summary>
    public static bool Permit4gDownload { get; set; }

    /// <summary>The way to the network that the player was asked about last.</summary>
    public static Reachability CurrentNetworkStatus { get; set; }

    public static EDownloadingStatus downloadingStatus { get; private set; }

    /// <summary>While it is set nothing is fetched and nothing ends.</summary>
    public static bool IsDownloadPause { get; set; }

    public static List<Download> Prepared { get; } = [];

    public static List<Download> Progressing { get; } = [];

    /// <summary>Failed ones that may be tried again when all others have ended.</summary>
    public static List<Download> Errors { get; } = [];

    public static int curErrorRetryTimes { get; set; }

    /// <summary>Told when files have failed too often.</summary>
    public static Action? downloadErrorAction { get; set; }

    public static uint MaxDownloads { get; set; } = 10;

    /// <summary>Bytes in a second for all together; 0 for as many as come.</summary>
    public static long MaxBandwidth { get; set; }

    public static int MaxRetryTimes { get; set; } = 3;

    public static uint ReadBufferSize { get; set; } = 4096;

    public static string? FtpUserID { get; set; }

    public static string? FtpPassword { get; set; }

    /// <summary>The bytes that came in the last second.</summary>
    public static long TotalBandwidth { get; private set; }

    public static bool Working => Progressing.Count > 0;

    public static long TotalDownloadedBytes => Cache.Values.Sum(static download => download.downloadedBytes);

    /// <summary>The size of all files since the queue was last empty.</summary>
    public static long TotalSize => Cache.Values.Sum(static download => download.info.size);

    public static long LeftDownloadSize => TotalSize - TotalDownloadedBytes;
}
