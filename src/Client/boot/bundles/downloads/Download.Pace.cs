using FleetEngine;

namespace vorpack;

/// <summary>How all downloads together go on: held or not, and how fast.</summary>
public sealed partial class Download
{
    /// <summary>Holds all or lets them go on; true while they are held.</summary>
    private static bool FollowPause()
    {
        if (IsDownloadPause == (downloadingStatus == EDownloadingStatus.Pause))
        {
            return IsDownloadPause;
        }

        Logger.I(IsDownloadPause ? "download pause " : "download resume ");
        TotalBandwidth = 0;
        downloadingStatus = IsDownloadPause ? EDownloadingStatus.Pause : EDownloadingStatus.Downloading;
        Progressing.ForEach(IsDownloadPause
            ? static download => download.Pause()
            : static download => download.UnPause());
        return IsDownloadPause;
    }

    private static void BeginMeasure() => (TotalBandwidth, lastTotalDownloadedBytes, lastSampleTime) =
        (0, Interlocked.Read(ref received), Clock.RealNow);

    private static void Measure()
    {
        if (Clock.RealNow - lastSampleTime >= 1)
        {
            var total = Interlocked.Read(ref received);
            TotalBandwidth = total - lastTotalDownloadedBytes;
            (lastTotalDownloadedBytes, lastSampleTime) = (total, Clock.RealNow);
        }
    }
}
