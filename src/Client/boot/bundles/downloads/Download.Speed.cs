using FleetEngine;

namespace vorpack;

public sealed partial class Download
{
    /// <summary>
    /// Pauses or resumes all downloads if <see cref="IsDownloadPause"/> has changed. Returns true if they are paused.
    /// </summary>
    private static bool UpdatePause()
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

    private static void ResetBandwidth() => (TotalBandwidth, lastSampleBytes, lastSampleTime) =
        (0, Interlocked.Read(ref receivedBytes), Clock.RealNow);

    private static void UpdateBandwidth()
    {
        if (Clock.RealNow - lastSampleTime >= 1)
        {
            var totalBytes = Interlocked.Read(ref receivedBytes);
            TotalBandwidth = totalBytes - lastSampleBytes;
            (lastSampleBytes, lastSampleTime) = (totalBytes, Clock.RealNow);
        }
    }
}
