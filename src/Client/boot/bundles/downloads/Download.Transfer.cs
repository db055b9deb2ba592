namespace vorpack;

/// <summary>Transfer of one file, which runs on a background thread.</summary>
public sealed partial class Download
{
    internal const string NoReplyError = "The server does not answer.";

    /// <summary>Time without any received data after which a transfer fails.</summary>
    internal static TimeSpan ReceiveTimeout { get; set; } = TimeSpan.FromSeconds(30);

    internal static TimeSpan RetryDelay { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>Speed limit of each running download, in bytes per second; 0 for unlimited.</summary>
    private static long BandwidthPerDownload =>
        MaxBandwidth > 0 ? Math.Max(MaxBandwidth / Math.Max(Progressing.Count, 1), 1) : 0;

    private async Task RunAsync(Task previousTransfer, CancellationToken cancelToken)
    {
        await previousTransfer;
        var previousBytes = downloadedBytes;
        while (!cancelToken.IsCancellationRequested)
        {
            var errorMessage = await TryTransferAsync(cancelToken);
            Interlocked.Exchange(ref bytesOnDisk, info.ResumableBytes);
            if (downloadedBytes > previousBytes)
            {
                // Count only retries without progress, so that slow connections don't give up.
                (previousBytes, retryTimes) = (downloadedBytes, 0);
            }

            if (cancelToken.IsCancellationRequested || errorMessage is null || !CanRetry())
            {
                Finish(errorMessage, cancelToken);
                return;
            }

            await Task.Delay(RetryDelay, cancelToken).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Sets the result, unless the download was paused or cancelled in the meantime.</summary>
    private void Finish(string? errorMessage, CancellationToken cancelToken)
    {
        lock (stateLock)
        {
            if (!cancelToken.IsCancellationRequested)
            {
                error = errorMessage ?? "";
                state = errorMessage is null ? DownloadStatus.Success : DownloadStatus.Failed;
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
    private async Task<string?> TryTransferAsync(CancellationToken cancelToken)
    {
        try
        {
            if (info.fastVerify && info.size > 0 && info.downloadedSize == info.size)
            {
                return null;
            }

            using var timeout = CancellationTokenSource.CreateLinkedTokenSource(cancelToken);
            return await TransferAsync(timeout);
        }
        catch (OperationCanceledException)
        {
            return NoReplyError;
        }
        catch (Exception exception)
        {
            return exception.Message;
        }
    }

    private async Task<string?> TransferAsync(CancellationTokenSource timeout)
    {
        using var file = new PartialFile(info);
        timeout.CancelAfter(ReceiveTimeout);
        using var reply = await DownloadReply.RequestAsync(info.url, file.Length, ReceiveTimeout, timeout.Token);
        if (reply.StartOffset != file.Length)
        {
            file.Restart();
        }

        if (info.size == 0 && reply.Length is { } remaining)
        {
            info.size = file.Length + remaining;
        }

        var limiter = new BandwidthLimiter(TimeProvider.System);
        var buffer = new byte[ReadBufferSize];
        while (!file.IsTooLong && await reply.ReadAsync(buffer, timeout.Token) is > 0 and var count)
        {
            file.Write(buffer.AsSpan(0, count));
            Interlocked.Exchange(ref bytesOnDisk, file.Length);
            Interlocked.Add(ref receivedBytes, count);
            await limiter.ThrottleAsync(count, BandwidthPerDownload, timeout.Token);
            timeout.CancelAfter(ReceiveTimeout);
        }

        if (info.size == 0)
        {
            info.size = file.Length;
        }

        return file.Complete();
    }
}
