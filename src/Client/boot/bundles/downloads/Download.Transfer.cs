namespace vorpack;

/// <summary>Transfer of one file, which runs on a background thread.</summary>
public sealed partial class Download
{
    internal const string NoAnswer = "The server does not answer.";

    /// <summary>Time without any received data after which a transfer fails.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    internal static TimeSpan RetryPause { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Speed limit of each running download, in bytes per second; 0 for unlimited.</summary>
    private static long BandwidthShare =>
        MaxBandwidth > 0 ? Math.Max(MaxBandwidth / Math.Max(Progressing.Count, 1), 1) : 0;

    private async Task RunAsync(Task before, CancellationToken stop)
    {
        await before;
        var most = downloadedBytes;
        while (!stop.IsCancellationRequested)
        {
            var fault = await TryTransferAsync(stop);
            Interlocked.Exchange(ref fileBytes, info.KeptBytes);
            if (downloadedBytes > most)
            {
                // Count only retries without progress, so that slow connections don't give up.
                (most, retryTimes) = (downloadedBytes, 0);
            }

            if (stop.IsCancellationRequested || fault is null || !CanRetry())
            {
                Finish(fault, stop);
                return;
            }

            await Task.Delay(RetryPause, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Sets the result, unless the download was paused or cancelled in the meantime.</summary>
    private void Finish(string? fault, CancellationToken stop)
    {
        lock (gate)
        {
            if (!stop.IsCancellationRequested)
            {
                error = fault ?? "";
                state = fault is null ? DownloadStatus.Success : DownloadStatus.Failed;
            }
        }
    }

    private bool CanRetry()
    {
        if (retryEnabled && retryTimes < MaxRetryTimes)
        {
            retryTimes++;
            return true;
        }

        retryEnabled = false;
        return false;
    }

    /// <summary>Tries once to download the rest of the file. Returns an error message, or null if it succeeded.</summary>
    private async Task<string?> TryTransferAsync(CancellationToken stop)
    {
        try
        {
            if (info.fastVerify && info.size > 0 && info.downloadedSize == info.size)
            {
                return null;
            }

            using var patience = CancellationTokenSource.CreateLinkedTokenSource(stop);
            return await TransferAsync(patience);
        }
        catch (OperationCanceledException)
        {
            return NoAnswer;
        }
        catch (Exception problem)
        {
            return problem.Message;
        }
    }

    private async Task<string?> TransferAsync(CancellationTokenSource patience)
    {
        using var file = new PartialFile(info);
        patience.CancelAfter(Patience);
        using var answer = await Answer.AskAsync(info.url, file.Length, Patience, patience.Token);
        if (answer.Start != file.Length)
        {
            file.Restart();
        }

        if (info.size == 0 && answer.Length is { } rest)
        {
            info.size = file.Length + rest;
        }

        var cap = new BandwidthCap(TimeProvider.System);
        var buffer = new byte[ReadBufferSize];
        while (!file.IsTooLong && await answer.ReadAsync(buffer, patience.Token) is > 0 and var count)
        {
            file.Write(buffer.AsSpan(0, count));
            Interlocked.Exchange(ref fileBytes, file.Length);
            Interlocked.Add(ref received, count);
            await cap.CountAsync(count, BandwidthShare, patience.Token);
            patience.CancelAfter(Patience);
        }

        if (info.size == 0)
        {
            info.size = file.Length;
        }

        return file.Complete();
    }
}
